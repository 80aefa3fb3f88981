namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuyItemInformationPopup
{
    private const int MostMaterials = 5;

    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.CombinationResultPopupButton, SubmitButton)];

    [Template("UI/Prefabs/UI_BuyItemInformationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_BuyItemInformationPopup", 410, 420, board =>
    {
        var group = board.With(
            new VerticalGroup { Padding = new(26, 46, 26, 26), Spacing = 12, ControlsWidth = true, ExpandsWidth = true });
        board.With(new FitContent { FitsHeight = true });
        var food = Header(board, "UI_CONSUMABLE");
        var gear = Header(board, "UI_EQUIPMENT");
        var head = board.Add("Head", At.Size(null, 98));
        var body = board.Stack(At.Size(), spacing: 10);
        var detail = board.ItemTooltipDetail(head, body, new(board.SceneObject.Transform.Parent!.SceneObject));
        var failure = board.Text(At.Size(null, 98), Look.Heading.At(21).To(Align.MiddleCenter), "UI_COMBINATION_FAIL");
        failure.SceneObject.SetActive(false);
        var materials = board.Add("Materials", At.Size(null, 88));
        var row = materials.Row(At.Fill(0, 28, 0, 0), 8);
        return new BuyItemInformationPopup
        {
            VerticalLayoutGroup = group,
            ConsumableHeader = food,
            EquipmentHeader = gear,
            ItemInformation = detail,
            ItemParts = [head.SceneObject, body.SceneObject],
            FailureText = failure,
            ItemNameText = detail.ItemName,
            CpText = detail.Icons.CombatPowerText,
            MaterialView = materials.SceneObject,
            MaterialText = materials.Heading(At.Across(0, 22), "UI_MATERIALS_USED"),
            MaterialItems = [.. Enumerable.Range(0, MostMaterials).Select(_ => row.Cell(At.Size(60, 60)))],
            SubmitButton = board.Add("Submit", At.Size(null, 60)).TextButton(At.Center(240, 60), "UI_WORKSHOP_TAKE"),
            TouchHandler = board.Beside(),
        };
    });

    private static SceneObject Header(Box board, string key)
    {
        var cloth = board.Banner(key, width: 230).Whole;
        cloth.Add(new LayoutItem { Ignored = true });
        return cloth;
    }
}
