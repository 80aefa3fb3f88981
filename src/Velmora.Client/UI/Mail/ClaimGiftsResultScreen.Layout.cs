namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ClaimGiftsResultScreen
{
    [Template("UI/Prefabs/UI_ClaimGiftsResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_ClaimGiftsResultScreen", "place/cradle", page =>
    {
        var place = page.Ground().Share(0, 0.65f);
        var light = place.Image(At.Center(760, 760, 0, 10), "ui/rays/won");
        light.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var stand = place.Add("Stand", At.Bottom(112, 0, 0));
        stand.Rect.LocalScale = new(172, 172, 1);
        var cloth = page.Share(0.58f, 1, right: 44);
        var board = cloth.Stack(At.Right(0, 400, 10), "ui/panel", new(26, 44, 26, 26), 12);
        board.SceneObject.Add(new CanvasGroup());
        var name = board.Add("Name", At.Size(null, 8)).Banner(width: 310, y: -66);
        var power = board.Row(At.Size(null, 54), 12, Align.MiddleCenter);
        power.Image(At.Size(50, 50), "icon/power");
        var strength = power.Snug(Look.Hit.At(36), 54);
        var paper = board.Stack(At.Size(), "ui/parchment", new(20, 12, 20, 14), 2);
        Label[] stats =
            [.. Enumerable.Range(0, 6).Select(_ => paper.Label(At.Size(null, 28), Look.PaperValue.At(19).To(Align.MiddleCenter)))];
        var others = board.Rewards(At.Size(null, 68), 64);
        return new ClaimGiftsResultScreen
        {
            FullCostumeBg = light.SceneObject,
            TitleBg = place.Add("TitleGround", At.Fill()).SceneObject,
            TitleSocket = place.Add("Title", At.Bottom(62, 204, 32)).Rect,
            Hero = stand.With(new HeroStand { Room = 1.1f }),
            Result = new(name, strength, stats),
            Others = others,
            CloseButton = board.TextButton(At.Size(null, 60), "UI_OK"),
        };
    });
}
