namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>One text beside what it is about. The next press closes it.</summary>
public sealed class SimpleTooltip : Widget
{
    public required Tooltip TooltipText { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <summary>Tells what a thing is.</summary>
    public void Show(ItemBase itemBase, SceneObject target) => Show(itemBase.GetLocalizedDescription(), target);

    public void Show(string message, SceneObject target)
    {
        Show(ignoreShowAnimation: true);
        TooltipText.PointAt((RectTransform)target.Transform, message, string.Empty);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!TooltipText.SceneObject.ActiveSelf)
        {
            Close(ignoreCloseAnimation: true);
        }
    }

    [Template("UI/Prefabs/UI_SimpleTooltip")]
    private static SceneObject Create() => Kit.Screen(
        "UI_SimpleTooltip", null, frame => new SimpleTooltip { TooltipText = new Box(frame.Rect.Parent!.SceneObject).Tooltip() });
}
