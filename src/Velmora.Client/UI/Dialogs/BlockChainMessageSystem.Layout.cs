namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BlockChainMessageSystem
{
    [Template("UI/Prefabs/UI_BlockChainMessageSystem")]
    private static SceneObject Create() => Kit.Screen("UI_BlockChainMessageSystem", null, page =>
    {
        var panel = page.Add("Panel", At.Top(70, 124, 38, -150), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        panel.Spinner(At.Left(8, 28, 28));
        return new BlockChainMessageSystem
        {
            Panel = panel.SceneObject,
            MessageText = panel.Text(At.Fill(44, 0, 10, 1), Look.Caption.At(15).To(Align.MiddleLeft), "UI_BLOCK_CHAIN_MINING"),
        };
    });
}
