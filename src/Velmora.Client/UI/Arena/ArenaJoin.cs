namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The gate of the arena: the seasons of a championship hang over the ring, and the chosen one tells what it gives.</summary>
public sealed partial class ArenaJoin : Widget
{
    public required ArenaJoinSeasonScroll _scroll { get; init; }

    /// <summary>Which of the seasons hangs in the middle.</summary>
    public required PagerDots _barScroll { get; init; }

    public required ArenaJoinSeasonInfo _info { get; init; }

    /// <summary>Stands where the button would be, and says why there is none.</summary>
    public required Label _bottomButtonText { get; init; }

    public required PushButton _joinButton { get; init; }

    public required ArenaJoinMissionButton _missionButton { get; init; }

    public required Button _backButton { get; init; }

    public required SceneObject baseArenaJoinObject { get; init; }

    public void TutorialActionSeasonPassGuidePopup() => Find<SeasonPassNewPopup>().Show();
}
