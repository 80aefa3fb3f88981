namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>
/// What something is, on a tag over everything else that points at it. The tag comes as soon as the pointer rests there, so keys are still
/// meant for the page below.
/// </summary>
public sealed partial class VanilaTooltip : Widget
{
    private Widget? _page;

    public required Tooltip PanelImage { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <param name="title">A key of the texts, like the content.</param>
    /// <param name="content">What there is to say.</param>
    /// <param name="part">What it is about.</param>
    public void Show(string title, string content, RectTransform part) =>
        Tell(L10nManager.Localize(title), L10nManager.Localize(content), part);

    /// <summary>Shows words that are put together already, beside a part of a page.</summary>
    public void Tell(string title, string content, RectTransform part)
    {
        _page = part.SceneObject.GetInParents<Widget>();
        Show(ignoreShowAnimation: true);
        PanelImage.PointAt(part, title, content);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    /// <summary>The tag does not outlast a page that fades away below the pointer.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_page?.AnimationState.Value == AnimationStateType.Closing)
        {
            Close(ignoreCloseAnimation: true);
        }
    }
}
