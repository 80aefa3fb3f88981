namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who can be challenged in this round, and how one stands oneself.</summary>
public sealed partial class ArenaBoard : Widget
{
    public required ArenaBoardPlayerScroll _playerScroll { get; init; }

    public required Button _backButton { get; init; }

    /// <summary>The player's own hero, in the ring.</summary>
    public required RectTransform stand { get; init; }

    public required LevelFace _characterView { get; init; }

    public required Label _myName { get; init; }

    public required Label _myCp { get; init; }

    /// <summary>The rank.</summary>
    public required Label _myRating { get; init; }

    public required Label _myScore { get; init; }

    public required Label _myScoreChangesInRound { get; init; }

    public required Label _myWinLose { get; init; }

    public required Label _myWinLoseChangesInRound { get; init; }

    /// <summary>A press shows the ranking of the clans.</summary>
    public required Button _clanObj { get; init; }

    public required Image _myClanIcon { get; init; }

    public required Image _clanEmptyIcon { get; init; }

    public required Label _myClanName { get; init; }

    /// <summary>Seen as long as new opponents are being looked for.</summary>
    public required SceneObject _loadingObj { get; init; }

    public required PushButton _refreshBtn { get; init; }

    public required Label _refeshCountText { get; init; }

    public required Label _roundText { get; init; }
}
