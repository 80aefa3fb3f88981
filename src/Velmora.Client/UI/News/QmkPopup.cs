namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Games of others that know the hero, too.</summary>
public sealed partial class QmkPopup : PopupWidget
{
    public required EventView eventView { get; init; }

    public required ScrollView eventScrollViewport { get; init; }

    public required Button closeButton { get; init; }

    public required Func<EventChoice> originEventNoticeItem { get; init; }

    public required Sprite comingSoonBannerSprite { get; init; }

    public required Sprite comingSoonNoticeSprite { get; init; }

    /// <summary>They stand on a rail below the chosen banner.</summary>
    public required IReadOnlyList<QmkServerBlock> qmkServerBlocks { get; init; }

    public required SceneObject qmkNoticeObject { get; init; }
}
