namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AddHammerPopup
{
    private const float Left = 214, Line = 50;

    [Template("UI/Prefabs/UI_AddHammerPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AddHammerPopup", 640, 440, board =>
    {
        var item = board.ItemInLight(At.TopLeft(50, 58, 126, 126));
        board.Banner("UI_ADD_HAMMER_TITLE", width: 300);
        var levels = board.Add("Levels", At.Across(48, 62, Left, 40));
        levels.Image(At.Center(36, 36), "icon/next");
        var rail = board.Add(
            "Experience", At.Across(120, 28, Left, 40), new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var next = rail.Bar(At.Fill(4), Dye.Heather);
        var now = rail.Bar(At.Fill(4));
        now.SceneObject.Get<Image>()!.Enabled = false;
        var count = board.Row(At.Across(288, Line, 30, 30), 8);
        var reset = count.RoundButton(At.Size(Line, Line), "icon/cross");
        var field = count.NumberField(At.Size(130, Line));
        field.TextLabel.Alignment = Align.MiddleCenter;
        field.TextLabel.Size = 24;
        PushButton[] steps =
            [.. ((string[])["+1", "+10", "+100"]).Select(step => count.Button(At.Size(76, Line), Dye.Heather, step, size: 17))];
        return new AddHammerPopup
        {
            BaseSlot = item,
            LevelTexts = new(
                levels.Label(At.Fill(0, 0, 214, 0), Look.Place.At(34).To(Align.MiddleRight)),
                levels.Label(At.Fill(214, 0, 0, 0), Look.Place.At(46).To(Align.MiddleLeft)),
                board.Label(At.Across(154, 22, Left, 40), Look.Quiet.At(15).To(Align.MiddleCenter))),
            EnhancementExpSlider = rail.With(
                new EnhancementExpSlider { Slider = now, Next = next, PercentText = rail.Figures(At.Fill(8, 4, 8, 4)) }),
            HammerInformation = board.Entry(At.Across(202, 73, 30, 30)),
            HammerCount = new(field, count.TextButton(At.Size(120, Line), "UI_MAXIMUM", Dye.Heather), reset, steps),
            ApplyButton = board.TextButton(At.Bottom(26, 280, 60), "UI_ADD_HAMMER"),
        };
    });
}
