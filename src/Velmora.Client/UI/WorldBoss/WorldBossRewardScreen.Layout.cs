namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossRewardScreen
{
    [Template("UI/Prefabs/UI_WorldBossRewardScreen")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBossRewardScreen", null, page =>
    {
        page.Night(0.8f);
        page.Burst(At.Center(), "PraiseVFX", isSteady: true);
        var cloth = page.Celebration(At.Top(60, 470, 86));
        page.Image(At.Top(160, 216, 216), "contest/hoard");
        var crystal = page.Add("Crystal", At.Top(384, 260, 62));
        crystal.Image(At.Left(34, 58, 58), "icon/crystal");
        return new WorldBossRewardScreen
        {
            TitleText = cloth.Label,
            CrystalCountText = new(crystal.SceneObject, crystal.Label(At.Fill(104, 0, 0, 2), Look.Title.At(44).To(Align.MiddleLeft))),
            Runes = page.Rewards(At.Top(466, 700, 78), 78, 14),
            TouchArea = page.Add("Touch", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button()),
            ContinueText = page.Label(At.Bottom(30, 480, 30), Look.Caption.At(17)),
        };
    });
}
