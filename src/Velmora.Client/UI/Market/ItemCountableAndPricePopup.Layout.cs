namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed partial class ItemCountableAndPricePopup
{
    private const float Left = 214, Line = 50;

    [Template("UI/Prefabs/UI_ItemCountableAndPricePopup")]
    private static SceneObject Create() => Kit.Popup("UI_ItemCountableAndPricePopup", 640, 422, board =>
    {
        var item = board.ItemInLight(At.TopLeft(44, 84, 142, 142));
        var count = board.Add("Count", At.TopLeft(Left, 62, 386, Line));
        var price = board.Add("Price", At.TopLeft(Left, 150, 386, Line));
        board.Text(At.TopLeft(Left + 4, 40, 200, 20), Look.Quiet.At(14.5f), "UI_AMOUNT");
        board.Text(At.TopLeft(Left + 4, 128, 160, 20), Look.Quiet.At(14.5f), "UI_TOTAL_PRICE");
        var steps = board.Row(At.TopLeft(Left, 208, 386, 44), 6, Align.MiddleLeft);
        var field = count.NumberField(At.Left(Line + 4, 124, Line));
        field.TextLabel.Alignment = Align.MiddleCenter;
        field.TextLabel.Size = 22;
        var each = board.Label(At.TopLeft(Left + 126, 128, 156, 20), Look.Quiet.At(14.5f).To(Align.MiddleRight));
        CostButton Submit() => board.CostButton(At.BottomRight(30, 28, 330, 60));
        return new ItemCountableAndPricePopup
        {
            TitleText = board.Banner(width: 330),
            ItemView = item,
            CountInputField = field,
            RemoveCountButton = count.RoundButton(At.Left(0, Line, Line), "icon/minus"),
            AddCountButton = count.RoundButton(At.Left(182, Line, Line), "icon/plus"),
            AddMaximumCountButton = count.TextButton(At.Right(0, 138, Line), "UI_MAXIMUM", Dye.Heather),
            NotificationButton = count.RoundButton(At.Right(0, 40, 40), "icon/help"),
            PriceInputField = price.PriceField(At.Fill(0, 0, 104, 0), hasParts: true),
            ResetPriceButton = price.Button(At.Right(0, 96, Line), Dye.Heather, "= 1"),
            AddPriceButton = [.. Enumerable.Range(0, 5).Select(i => Step(steps, i))],
            UnitPrice = each,
            UnitPriceInvalidText = board.Text(
                At.TopLeft(Left + 4, 262, 380, 26), Look.Body.At(16).To(Align.MiddleLeft), "UI_PRICE_INVALID").SceneObject,
            EarningsText = board.Label(At.TopLeft(Left + 4, 258, 380, 26), Look.Quiet.At(14.5f).To(Align.MiddleLeft)),
            WorthText = board.Label(
                At.TopLeft(Left + 4, 284, 384, 42), Look.Quiet.At(14.5f).To(Align.TopLeft) with { Wraps = true }),
            AlbumText = board.Label(At.TopLeft(22, 246, 184, 82), Look.Body.At(14.5f).To(Align.TopCenter) with { Wraps = true }),
            CancelButton = board.TextButton(At.BottomLeft(30, 28, 190, 60), "UI_CANCEL", Dye.Heather).TurnsBack(),
            SubmitButton = Submit(),
            ReregisterButton = Submit(),
        };
    });

    private static PushButton Step(Box steps, int power)
    {
        long[] amounts = [1, 10, 100, 1000, 10000];
        return steps.Button(At.Size(72, 42), Dye.Heather, amounts[power].Signed(), size: 16);
    }
}
