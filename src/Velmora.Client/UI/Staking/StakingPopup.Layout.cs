namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed partial class StakingPopup
{
    private const float View = 330, Left = 380;

    private const int Levels = 8;

    [Template("UI/Prefabs/UI_StakingPopup")]
    private static SceneObject Create() => Kit.Popup("UI_StakingPopup", 830, 536, board =>
    {
        var tree = board.Image(At.TopLeft(28, 40, View, 320), "vista/savings/0");
        var medal = new Box(tree.SceneObject)
            .Add("Level", At.TopLeft(-8, -8, 96, 34), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        var tabs = board.WordTabs(At.TopLeft(Left + 6, 46, 420, 48), "UI_STAKING_NOW", "UI_STAKING_LEVELS");
        var now = Page(board, tabs[0]);
        var later = Page(board, tabs[1]);
        later.SceneObject.SetActive(false);

        var paper = board.Parchment(At.TopLeft(28, 374, View, 136));
        var shown = paper.Add("Shown", At.Fill());
        var edited = paper.Add("Edited", At.Fill());
        shown.Image(At.TopLeft(18, 14, 50, 50), "icon/coin");
        var unbond = shown.Add("Unbond", At.Along(10, 46, 14, 14));
        var field = edited.PriceField(At.Across(14, 48, 14, 14), isAsked: true);
        var quill = shown.RoundButton(At.TopRight(14, 6, 42, 42), "icon/quill");
        new Box(quill.SceneObject).Text(At.TopRight(0, 44, 120, 18), Look.PaperQuiet.To(Align.MiddleRight), "UI_STAKING_CHANGE");
        PushButton Begin(string key) => shown.TextButton(At.Along(14, 50, 50, 50), key);

        var harvest = now.Add("Harvest", At.Across(0, 30));
        var every = harvest.Label(At.Fill(2, 0, 130, 0), Look.Heading.At(18));
        var ripe = now.Row(At.Across(36, 72), 4, Align.MiddleLeft);
        var buffs = now.Grid(At.Across(196, 92), 400, 28, 4);
        var share = now.Surface(At.Along(0, 70), "ui/strip");
        share.Image(At.Left(12, 44, 44), "icon/coin");
        var take = share.TextButton(At.Right(12, 100, 46), "UI_TAKE", Dye.Heather);
        var levels = later.Scroll(At.Fill(), out var list, 6);
        var story = board.Parchment(At.Fill(14, 26, 14, 14));
        story.Text(At.Across(360, 56, 30, 30), Look.Paper.At(18), "UI_STAKING_DESCRIPTION");
        board.Banner("UI_MENU_STAKING", width: 230);
        return new StakingPopup
        {
            LevelIconImage = tree,
            LevelImages = [.. Enumerable.Range(0, 9).Select(stage => $"vista/savings/{stage}")],
            LevelText = medal.Label(At.Fill(14, 0, 14, 1), Look.Flag.At(16)),
            DefaultUIParent = shown.SceneObject,
            EditingUIParent = edited.SceneObject,
            StakedQmzValueText = shown.Label(At.TopLeft(78, 12, 180, 38), Look.PaperValue.At(34)),
            DepositText = shown.Label(At.TopLeft(80, 49, 114, 20), Look.PaperQuiet.At(14.5f)),
            QmzEditButton = quill,
            SavingMark = shown.Spinner(At.TopRight(16, 8, 38, 38)).SceneObject,
            StakingQmzInputField = field,
            EditCancelButton = edited.TextButton(At.BottomLeft(14, 14, 142, 50), "UI_CANCEL", Dye.Heather).TurnsBack(),
            EditSaveButton = edited.TextButton(At.BottomRight(14, 14, 148, 50), "UI_SAVE"),
            UnbondContainer = unbond.SceneObject,
            UnbondBlockText = unbond.Label(At.Fill(6, 0, 124, 0), Look.PaperQuiet.At(14.5f) with { Wraps = true }),
            UnbondButton = unbond.TextButton(At.Right(0, 112, 46), "UI_STAKING_UNBOND", Dye.Heather),
            MigrateButton = Begin("UI_STAKING_MIGRATE"),
            StakingStartButton = Begin("UI_STAKING_START"),
            StakingInformationObject = story.SceneObject,
            StakingLevelImage = story.Framed(At.TopLeft(32, 32, 360, 322), "vista/savings/growth"),
            StakingRewardImage = story.Framed(At.TopRight(32, 32, 360, 322), "vista/savings/harvest"),
            InformationBg = story.With(new Button()),
            UnderstoodButton = story.TextButton(At.Bottom(18, 210, 56), "UI_OK"),
            CurrentBenefitsTab = now.SceneObject,
            LevelBenefitsTab = later.SceneObject,
            CurrentBenefitsTabButton = tabs[0],
            LevelBenefitsTabButton = tabs[1],
            RewardIntervalText = every,
            RemainingBlockText = harvest.Timer(At.Right(0, 122, 28)),
            InterestBenefitsViews = [.. Enumerable.Range(0, 7).Select(_ => ripe.Cell(At.Size(55, 55)))],
            ArchiveButton = now.TextButton(At.Across(120, 58, 60, 60), "UI_TAKE_RIPE"),
            BuffBenefitsViews = [.. ((string[])["icon/arena", "icon/crystal", "icon/sap"]).Select(icon => Buff(buffs, icon))],
            RewardQmzText = share.Label(At.Fill(66, 6, 130, 32), Look.Value.At(20)),
            SharePowerText = share.Label(At.Fill(66, 38, 130, 12), Look.Quiet),
            QmzArchiveButton = take,
            QmzLoadingIndicator = new Box(take.SceneObject).Spinner(At.Center(38, 38)).SceneObject,
            LevelScroll = levels,
            LevelViews = Steps(list),
        };
    });

    private static Box Page(Box board, WordTab tab)
    {
        var page = board.Add("Page", At.Fill(Left, 112, 28, 28));
        tab.OnObject = page.SceneObject;
        return page;
    }

    private static LabelledPart Buff(Box lines, string icon)
    {
        var line = lines.Add("Buff", At.Size(400, 28));
        line.Image(At.Left(2, 28, 28), icon);
        return new(line.SceneObject, line.Label(At.Fill(40, 0, 0, 0), Look.Body.At(16.5f).To(Align.MiddleLeft)));
    }

    /// <summary>Whoever points at the discount reads what becomes cheaper.</summary>
    private static LabelledPart DiscountMark(Box line)
    {
        var part = line.Add("Discount", At.TopLeft(124, 8, 66, 24), new Image { Colour = Colour.Clear });
        part.With(new Hint { Words = () => (L10nManager.Localize("STAGE_AP_BONUS"), string.Empty) });
        part.Image(At.Left(0, 22, 22), "icon/sap");
        return new(part.SceneObject, part.Label(At.Fill(25, 0, 0, 0), Look.Quiet.To(Align.MiddleLeft)));
    }

    private static IReadOnlyList<StakingLevel> Steps(Box list) =>
        [.. Enumerable.Range(1, Levels).Select(level =>
        {
            var line = list.Surface(At.Size(null, 88), "ui/strip");
            var own = line.Add("Own", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/strip/chosen"), TakesHits = false });
            line.Image(At.Left(9, 50, 50), $"vista/savings/{level}");
            return line.With(new StakingLevel
            {
                Highlight = own.SceneObject,
                Name = line.Label(At.TopLeft(70, 8, 140, 24), Look.Heading.At(17)),
                Required = line.Label(At.TopRight(14, 8, 200, 24), Look.Quiet.To(Align.MiddleRight)),
                Discount = DiscountMark(line),
                Rewards = line.Rewards(At.BottomLeft(70, 8, 332, 44), 44, 4, Align.MiddleLeft),
            });
        })];
}
