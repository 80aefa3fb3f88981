namespace Velmora.UI;

/// <summary>Something that flies over all windows once.</summary>
public abstract class AnimationWidget : HudWidget
{
    public override WidgetType WidgetType => WidgetType.Animation;

    public bool IsPlaying { get; set; }
}
