namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Lookup;

/// <summary>A sheet that stays beside what it explains, also when that is another part from one moment to the next.</summary>
public abstract class TooltipWidget<T> : Widget
    where T : Model.Tooltip
{
    public required RectTransform Panel { get; init; }

    public T? Shown { get; private set; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <summary>The point of the explained part at which the sheet hangs.</summary>
    protected abstract PivotPresetType TargetPivotPresetType { get; }

    protected virtual Vector2 OffsetFromTarget => new(10, 0);

    protected virtual Vector2 MarginFromParent => new(10, 10);

    /// <summary>Without anything to explain, the sheet closes.</summary>
    public void Show(T? model)
    {
        if (model is null)
        {
            Close();
            return;
        }

        Shown = model;
        Show();
        UpdateAnchoredPosition(model.Target.Value);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Shown = null;
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Anew each frame: the sheet still grows while it opens, and what it explains may move.</summary>
    protected override void OnLateFrame()
    {
        if (Shown is { } model)
        {
            UpdateAnchoredPosition(model.Target.Value);
        }
    }

    protected virtual void UpdateAnchoredPosition(RectTransform? target)
    {
        Layout.Now(Panel); // its height follows from its words
        Panel.MoveToRelatedPosition(target, TargetPivotPresetType, OffsetFromTarget);
        Panel.MoveInsideOfParent(MarginFromParent);
    }
}
