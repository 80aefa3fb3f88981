namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ZarnAccountInfoCell
{
    internal static ZarnAccountInfoCell Create() => ScrollLists.Cell(252, cell =>
    {
        var card = cell.Parchment(At.Fill());
        var title = card.Heading(At.Across(16, 26, 14, 14), onPaper: true);
        var none = card.Add("None", At.Fill(14, 50, 14, 16));
        none.Image(At.Top(0, 72, 72), "icon/acorn").Colour = new(1, 1, 1, 0.75f);
        none.Text(At.Across(78, 44), Look.Paper.At(15), "SDESC_NO_ACCOUNT");
        var some = card.Add("Some", At.Fill(14, 50, 14, 16));
        var face = some.Portrait(At.Top(-4, 54, 54));
        var lines = some.Column(At.Fill(4, 54, 4, 56), 0, Align.TopLeft);
        return new ZarnAccountInfoCell
        {
            TitleText = title,
            NoAccountGroup = none.SceneObject,
            CreateButton = none.TextButton(At.Bottom(0, 180, 52), "BTN_CREATE_A_NEW_CHARACTER", Dye.Heather),
            AccountGroup = some.SceneObject,
            Face = face,
            AccountTexts = [.. Enumerable.Range(0, 3).Select(_ => lines.Label(At.Size(180, 24), Look.PaperValue.At(15)))],
            ImportKeyButton = some.Button(At.Bottom(0, 180, 52), size: 18),
        };
    });
}
