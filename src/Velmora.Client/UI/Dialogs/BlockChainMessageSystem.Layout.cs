namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BlockChainMessageSystem
{
    [Template("UI/Prefabs/UI_BlockChainMessageSystem")]
    private static SceneObject Create() => Kit.Screen("UI_BlockChainMessageSystem", null, page =>
    {
        var panel = page.Add("Panel", At.Top(2, 108, 24, -150), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        panel.Spinner(At.Left(7, 20, 20));
        return new BlockChainMessageSystem
        {
            Panel = panel.SceneObject,
            MessageText = panel.Text(At.Fill(33, 0, 8, 1), Look.Caption.At(14).To(Align.MiddleLeft), "UI_BLOCK_CHAIN_MINING"),
        };
    });
}
