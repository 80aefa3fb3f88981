namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>What something is, on a sheet that can be put anywhere.</summary>
public sealed partial class VanilaTooltip : Widget
{
    public required Image panelImage { get; init; }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    /// <summary>A touch beside the sheet takes it away.</summary>
    public required Button closeMask { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <param name="title">A key of the texts, like the content.</param>
    /// <param name="content">What there is to say.</param>
    /// <param name="position">In the world.</param>
    public void Show(string title, string content, Vector3 position)
    {
        (titleText.Text, contentText.Text) = (L10nManager.Localize(title), L10nManager.Localize(content));
        panelImage.Transform.Position = position with { Z = 0 };
        Show();
    }

    public void SetSize(float width, float height) => panelImage.Rect.SizeDelta = new(width, height);

    protected override void OnCreated()
    {
        base.OnCreated();
        closeMask.SetAction(() => Close());
    }
}
