namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossStageBuff
{
    [Template("UI/Prefabs/UI_AdventureBossStageBuff")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossStageBuff", null, page =>
    {
        var chip = page.Add("Buff", At.Top(104, 290, 40), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(At.Left(-8, 48, 48), "icon/fury");
        return new AdventureBossStageBuff { Board = chip.Rect, TextStageBuff = chip.Label(At.Fill(44, 0, 16, 1), Look.Caption.At(17)) };
    });
}
