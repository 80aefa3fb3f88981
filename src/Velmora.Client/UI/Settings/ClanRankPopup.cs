namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The clans, the strongest first, and one's own below them.</summary>
public sealed partial class ClanRankPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required ClanRankCell myInfo { get; init; }

    public required ScrollView clanRankScroll { get; init; }

    public required Func<ClanRankCell> cell { get; init; }

    public required SceneObject preloadingObject { get; init; }

    public required SceneObject missingObject { get; init; }

    public required Label missingText { get; init; }
}
