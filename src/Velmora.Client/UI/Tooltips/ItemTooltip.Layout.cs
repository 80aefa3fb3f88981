namespace Velmora.UI;

using Velmora.Engine;

public abstract partial class ItemTooltip
{
    private const float Width = 366, Height = 560;

    [Template("UI/Prefabs/UI_EquipmentTooltip")]
    private static SceneObject Equipment() => Create<EquipmentTooltip>();

    [Template("UI/Prefabs/UI_ConsumableTooltip")]
    private static SceneObject Consumable() => Create<ConsumableTooltip>();

    [Template("UI/Prefabs/UI_CostumeTooltip")]
    private static SceneObject Costume() => Create<CostumeTooltip>();

    [Template("UI/Prefabs/UI_MaterialTooltip")]
    private static SceneObject Material() => Create<MaterialTooltip>();

    private static SceneObject Create<T>()
        where T : ItemTooltip, new() => Kit.Screen($"UI_{typeof(T).Name}", null, page =>
    {
        page.Veil();
        var board = page.Stack(At.TopLeft(16, 76, Width), "ui/panel", new(24, 22, 24, 20), 10);
        var head = board.Add("Head", At.Size(null, 98));
        var scroll = board.ScrollIn(Height, out var body, 10);
        var (places, signs, help) = Places(board);
        var submit = board.Add("Submit", At.Size(null, 56), new HorizontalGroup
        {
            Spacing = 10,
            ControlsWidth = true,
            ControlsHeight = true,
            ExpandsWidth = true,
            ExpandsHeight = true,
        });
        var enhance = submit.TextButton(At.Size(), "UI_ENHANCE", Dye.Heather);
        enhance.Lock(EnhancementStage);
        var act = submit.Button(At.Size());
        return new T
        {
            Panel = board.Rect,
            Detail = board.ItemTooltipDetail(head, body, page),
            Scrollbar = scroll,
            SubmitButtonContainer = submit.SceneObject,
            EnhancementButton = enhance,
            SubmitButton = act,
            SubmitLock = new Box(act.SceneObject).LockCover(foot: -13),
            BuyPanel = Buy(board),
            SellPanel = Sell(board),
            AcquisitionGroup = places.SceneObject,
            AcquisitionPlaceButtons = signs,
            DescriptionButton = help,
            AcquisitionPlaceDescription = page.Tooltip(),
        };
    });

    private static (Box Group, IReadOnlyList<SignButton> Signs, Button Help) Places(Box board)
    {
        var group = board.Add("Places", At.Size(null, 126));
        group.Heading(At.Across(0, 22, 0, 32), "UI_FOUND_AT");
        var row = group.Row(At.Across(28, 96), 6);
        return (group, [.. Enumerable.Range(0, 4).Select(_ => row.PlaceSign(At.Size(76, 96)))], group.RoundButton(
            At.TopRight(0, -4, 30, 30), "icon/help"));
    }

    private static ItemTooltipBuy Buy(Box board)
    {
        var part = board.Stack(At.Size());
        return part.With(new ItemTooltipBuy { Timer = Timer(part), Button = part.CostButton(At.Size(null, 60)) });
    }

    private static ItemTooltipSell Sell(Box board)
    {
        var part = board.Stack(At.Size());
        return part.With(new ItemTooltipSell
        {
            Timer = Timer(part),
            RetrieveButton = part.CostButton(At.Size(null, 50), size: 19, dye: Dye.Heather),
            RegisterButton = part.CostButton(At.Size(null, 54), size: 19),
        });
    }

    private static LabelledPart Timer(Box part)
    {
        var line = part.Add("Time", At.Size(null, 28));
        return new(line.SceneObject, line.Timer(At.Center(160, 28)));
    }
}
