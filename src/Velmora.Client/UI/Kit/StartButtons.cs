namespace Velmora.UI;

using Velmora.Engine;

public static class StartButtons
{
    /// <summary>The main button of a screen when it asks for something.</summary>
    /// <param name="box">Where it lies.</param>
    /// <param name="at">Its place, brass and all.</param>
    /// <param name="key">What it does.</param>
    public static CostButton StartButton(this Box box, At at, string key)
    {
        var setting = box.Add("Start", at, 260, 90, new Image { Sprite = Assets.Load<Sprite>("ui/setting"), TakesHits = false });
        var button = setting.Button(At.Fill(7), Dye.Amber, size: 28);
        button.Says(key);
        button.Setting = setting.SceneObject;
        var costs = new Box(button.Face.SceneObject).Column(At.Fill(12, 0, 10, 0), 3, Align.MiddleRight);
        return new Box(button.SceneObject).With(new CostButton
        {
            Button = button, IsStacked = true,
            Hollow = () => costs.Add(
                "Hollow", At.Size(CostButtons.HollowWidth, 31), new Image { Sprite = Assets.Load<Sprite>("ui/hollow"), TakesHits = false }),
        });
    }
}
