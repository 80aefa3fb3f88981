namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Login
{
    /// <summary>The stumps of the nest, from the middle of the screen, and the size of the hero on each.</summary>
    private static readonly (float X, float Y, float Size)[] Stumps = [(-288, -183, 114), (0, -201, 130), (288, -183, 114)];

    [Template("UI/Prefabs/UI_Login")]
    private static SceneObject Create() => Kit.Screen("UI_Login", "place/nest", page =>
    {
        page.Fireflies();
        page.Add("Title", At.Top(40, 0, 0)).Banner("UI_CHOOSE_HERO", width: 360, y: 0);
        var ground = page.LowGround();
        var stands = Stumps.Select(stump =>
        {
            var stand = ground.Add("Stand", At.Center(0, 0));
            Place(stand.Rect, stump);
            return stand.With(new HeroStand { Sky = 0.6f });
        }).ToArray();
        return new Login
        {
            BackButton = page.RoundButton(At.TopLeft(10, 6, 58, 58), "icon/back").TurnsBack(), Players = stands,
            Slots = [.. Stumps.Select(stump => Slot(ground, stump.X, stump.Y))],
        };
    });

    private static void Place(RectTransform stand, (float X, float Y, float Size) stump)
    {
        stand.AnchoredPosition = new(stump.X, stump.Y);
        stand.LocalScale = new(stump.Size, stump.Size, 1);
    }

    private static LoginPlayerSlot Slot(Box page, float x, float y)
    {
        var slot = page.Add("Slot", At.Center(230, 400, x, y + 94), new Image { Colour = Colour.Clear });
        var names = slot.Add("Name", At.Bottom(14, 204, 52), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });
        var shield = names.Add("Level", At.Left(-15, 46, 48), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        var create = slot.Add("Create", At.Fill());
        var light = create.Image(At.Bottom(4, 340, 340), "ui/rays/won");
        Image disc = new() { Sprite = Dye.Heather.Of("medallion"), TakesHits = false };
        var medal = create.Add("Plus", At.Bottom(128, 92, 92), disc);
        medal.Image(At.Fill(20), "icon/plus");
        create.Add("Flag", At.Bottom(24, 180, 34), new Image { Sprite = Dye.Heather.Of("flag"), TakesHits = false })
            .Text(At.Fill(16, 0, 16, 2), Look.Flag.At(18), "UI_NEW_HERO");
        return slot.With(new LoginPlayerSlot
        {
            Button = slot.With(new Button()),
            NameView = names.SceneObject,
            LabelLevel = shield.Label(At.Fill(2, 0, 2, 3), Look.Badge.At(16)),
            LabelName = names.Label(At.Fill(34, 0, 14, 1), Look.Heading.At(20).To(Align.MiddleCenter) with { Cuts = true }),
            CreateView = create.SceneObject,
            Light = light,
            Medal = disc,
        });
    }
}
