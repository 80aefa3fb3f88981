namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>A few words over what they are about. The next press takes them away.</summary>
public sealed partial class SimpleTooltip : Widget
{
    public required Label tooltipText { get; init; }

    public required RectTransform Tag { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    public void Show(ItemBase itemBase, RectTransform target) => Show(L10nManager.Localize($"ITEM_DESCRIPTION_{itemBase.Id}"), target);

    public void Show(string message, RectTransform target)
    {
        tooltipText.Text = message;
        Show();
        Tag.Position = target.Position;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Input.PointerWentDown)
        {
            Close();
        }
    }
}
