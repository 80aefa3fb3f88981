namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuffBonusResultPopup
{
    private const float CardWidth = 122, CardHeight = 150;

    [Template("UI/Prefabs/UI_BuffBonusResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_BuffBonusResultPopup", null, page =>
    {
        const int most = 6;
        page.Night(0.88f);
        page.Image("ui/rays/won", At.Top(-194, 720, 720)).SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var back = page.Image("ui/medallion/plum", At.Top(62, 170, 170));
        var icon = page.Image(null, At.Top(86, 122, 122));
        var name = page.Celebration(At.Top(250, 420, 74));
        name.Rays.Enabled = false;
        name.Label.Size = 32;
        var cards = page.Row(At.Bottom(112, 1000, CardHeight + 16), 12);
        return new BuffBonusResultPopup
        {
            selectedBuffBg = back,
            selectedBuffIcon = icon,
            selectedBuffText = name.Label,
            buffViewParents = [.. Enumerable.Range(0, most).Select(_ => Card(cards))],
            retryButton = page.TextButton("UI_BUFF_RETRY", At.Bottom(27, 170, 54, -222), Dye.Heather),
            closeButton = Take(page),
        };
    });

    private static PushButton Take(Box page)
    {
        var button = page.MainButton(At.Bottom(20, 228, 70), " ", size: 25);
        button.Label!.Says("UI_BUFF_TAKE");
        return button;
    }

    private static BonusBuffView Card(Box row)
    {
        var root = row.Add("BuffView", At.Size(CardWidth, CardHeight));
        var chosen = root.Surface("ui/strip/chosen", At.Fill());
        var back = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        chosen.Rect.SiblingIndex = 1;
        var cell = root.Cell(At.Top(14, 78, 78));
        (cell.Interactable, cell.Colours) = (false, StateColours.None);
        var flag = root.Add("Rank", At.Top(80, 52, 24), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
        return root.With(new BonusBuffView
        {
            button = root.With(new Button { Target = back }),
            cell = cell,
            gradeBg = flag.SceneObject.Get<Image>()!,
            gradeIcon = flag.Label(Look.Flag.At(14), At.Fill(8, 0, 8, 1)),
            nameText = root.Label(Look.Heading.At(14).To(Align.MiddleCenter) with { Wraps = true }, At.Fill(8, 106, 8, 6)),
            selected = chosen.SceneObject,
        });
    }
}
