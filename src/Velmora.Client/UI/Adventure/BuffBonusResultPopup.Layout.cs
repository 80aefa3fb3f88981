namespace Velmora.UI;

using Velmora.Engine;
using BuffRank = Velmora.TableData.CrystalRandomBuffSheet.Row.BuffRank;

public sealed partial class BuffBonusResultPopup
{
    private const float CardWidth = 122, CardHeight = 176;

    [Template("UI/Prefabs/UI_BuffBonusResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_BuffBonusResultPopup", null, page =>
    {
        const int most = 10; // how many the better draw gives
        page.Night(0.97f);
        page.Image(At.Top(-194, 720, 720), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var ground = page.Image(At.Top(62, 170, 170), null);
        var icon = page.Image(At.Top(86, 122, 122), null);
        var name = page.Celebration(At.Top(250, 420, 74));
        name.Rays.Enabled = false;
        name.Label.Size = 32;
        var cards = page.Add(
            "Cards", At.Bottom(112, 0, CardHeight + 16), new HorizontalGroup { Spacing = 12, Alignment = Align.MiddleCenter },
            new FitContent { FitsWidth = true }, new Fitting { Margin = 18 });
        var steps = page.Row(At.Bottom(20, 440, 70), 19);
        return new BuffBonusResultPopup
        {
            SelectedBuffBg = ground,
            SelectedBuffIcon = icon,
            SelectedBuffText = name.Label,
            BuffViewParents = [.. Enumerable.Range(0, most).Select(_ => Card(cards))],
            RetryButton = steps.TextButton(At.Size(170, 54), "UI_BUFF_RETRY", Dye.Heather),
            CloseButton = Take(steps),
        };
    });

    private static PushButton Take(Box row)
    {
        var button = row.MainButton(At.Size(228, 70), size: 25);
        button.Says("UI_BUFF_TAKE");
        return button;
    }

    private static BonusBuffView Card(Box row)
    {
        var root = row.Add("BuffView", At.Size(CardWidth, CardHeight));
        var chosen = root.Surface(At.Fill(), "ui/strip/chosen");
        var back = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        chosen.Rect.SiblingIndex = 1;
        var cell = root.PassiveCell(At.Top(14, 78, 78));
        var glitter = new[] { BuffRank.SS, BuffRank.S, BuffRank.A }
            .ToDictionary(rank => rank, rank => root.Burst(At.Top(53), $"BuffRank{rank}VFX", isSteady: true).SceneObject);
        var flag = root.Add("Rank", At.Top(80, 52, 24), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
        return root.With(new BonusBuffView
        {
            Button = root.With(new Button { Target = back }),
            Cell = cell,
            GradeBg = flag.SceneObject.Get<Image>()!,
            RankEffects = glitter,
            GradeIcon = flag.Label(At.Fill(8, 0, 8, 1), Look.Flag.At(14)),
            NameText = root.Label(At.Fill(8, 106, 8, 32), Look.Heading.At(14).To(Align.MiddleCenter) with { Wraps = true }),
            EffectText = root.Label(At.Bottom(10, CardWidth - 12, 18), Look.Quiet.At(13).To(Align.MiddleCenter)),
            Selected = chosen.SceneObject,
        });
    }
}
