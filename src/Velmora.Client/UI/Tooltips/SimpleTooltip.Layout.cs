namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SimpleTooltip
{
    [Template("UI/Prefabs/UI_SimpleTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_SimpleTooltip", null, page =>
    {
        var tag = page.Stack(At.Center(290), "ui/tag", new(18, 11, 18, 14));
        tag.Rect.Pivot = new(0.5f, -0.2f);
        var tip = tag.Add(
            "Tip", At.Bottom(-11.5f, 22, 14), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false },
            new LayoutItem { Ignored = true });
        tip.Rect.Pivot = new(0.5f, 0.15f);
        return new SimpleTooltip { tooltipText = tag.Words(Look.Paper.At(16)), Tag = tag.Rect };
    });
}
