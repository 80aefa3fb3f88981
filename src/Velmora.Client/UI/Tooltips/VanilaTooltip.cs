namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>What something is, on a tag over everything else that points at it.</summary>
public sealed partial class VanilaTooltip : Widget
{
    public required Tooltip PanelImage { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <param name="title">A key of the texts, like the content.</param>
    /// <param name="content">What there is to say.</param>
    /// <param name="part">What it is about.</param>
    public void Show(string title, string content, RectTransform part) =>
        Tell(L10nManager.Localize(title), L10nManager.Localize(content), part);

    /// <summary>The same with words that are put together already.</summary>
    public void Tell(string title, string content, RectTransform part)
    {
        Show(ignoreShowAnimation: true);
        PanelImage.PointAt(part, title, content);
    }
}
