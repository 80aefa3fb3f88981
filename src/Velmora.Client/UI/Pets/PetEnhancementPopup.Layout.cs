namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetEnhancementPopup
{
    [Template("UI/Prefabs/UI_PetEnhancementPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PetEnhancementPopup", 780, 486, box =>
    {
        var view = box.Window(At.TopLeft(32, 40, 344, 352), "place/den");
        var pet = view.Companion(At.Bottom(108, 0, 0), 1.5f);
        var info = Info(box, box.Banner(width: 300), At.BottomLeft(62, 34, 286, 30), view);

        // What is not seen leaves no gap.
        var sheet = box.Column(At.DownRight(32, 352, 32, 26), 13, Align.MiddleCenter);
        var levels = sheet.Row(At.Size(340, 44), 18);
        var now = levels.Snug(Look.Value.At(25), 40);
        levels.Image(At.Size(26, 26), "icon/next");
        var next = levels.Snug(Look.Heal.At(34), 44);
        var words = sheet.Parchment(At.Size(352, 126)).Label(At.Fill(20, 10, 20, 12), Look.Paper.At(17));
        var choice = sheet.Add("Choice", At.Size(352, 62));
        var steps = choice.Steps(At.Along(0, 44));
        var price = sheet.Add("Price", At.Size(352, 42));
        price.Text(At.Left(8, 160, 30), Look.Quiet.At(15), "UI_SOUL_STONES");
        var stones = price.Add("Stones", At.Right(0, 132, 38), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull") });
        var submit = sheet.CostButton(At.Size(352, 66), size: 24);
        return new PetEnhancementPopup
        {
            PetSkeletonGraphic = pet,
            PetInfoView = info,
            ContentText = words,
            SubmitButton = submit,
            Slider = steps,
            LevelUpUIList = [levels.SceneObject, choice.SceneObject],
            CurrentLevelText = now,
            TargetLevelText = next,
            SoulStoneImage = stones.Image(At.Left(3, 34, 34), null),
            SoulStoneCostText = stones.Label(At.Fill(38, 0, 10, 1), Look.Amount.At(17)),
            SoulStoneIconButton = stones.With(new Button()),
            CostObject = price.SceneObject,
            Grown = sheet.Summit(At.Size(), "UI_PET_GROWN").SceneObject,
        };
    });

    private static PetInfoView Info(Box box, Label name, At gauge, Box view)
    {
        var stones = box.ProgressBar(gauge);
        Box root = new(stones.SceneObject);
        return box.With(new PetInfoView
        {
            PetNameText = name,
            GradeText = view.Grade(At.TopLeft(12, 14, 110, 28)),
            SoulStoneGaugeSlider = stones,
            SoulStoneImage = root.Image(At.Left(-22, 50, 50), null),
            SoulStoneText = root.Figures(At.Fill(20, 1, 0, 1)),
        });
    }
}
