namespace Velmora.UI;

/// <summary>Something that flies once over all windows.</summary>
public abstract class AnimationWidget : HudWidget
{
    public override WidgetType WidgetType => WidgetType.Animation;

    public bool IsPlaying { get; set; }
}
