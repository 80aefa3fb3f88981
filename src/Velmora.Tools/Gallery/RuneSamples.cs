namespace Velmora.Tools.Gallery;

using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.UI.Model;

internal static class RuneSamples
{
    private const int Howl = 10003;

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Rune>("magic-rune"), Drawn.Of<Rune>("magic-rune-most", Most),
        Drawn.Of<Rune>("magic-rune-narrow", width: 1024, height: 768),
        Drawn.Of<RuneCombineResultScreen>("magic-rune-wait"), Drawn.Of<RuneEnhancementResultScreen>("magic-rune-result", seconds: 4),
        Drawn.Of<RuneEnhancementResultScreen>("magic-rune-nothing", Fail, seconds: 6),
        Drawn.Of<RuneLevelBonusEffectPopup>("magic-rune-bonus", behind: "place/stones"),
        Drawn.Of<RuneTooltip>("magic-rune-tooltip", behind: "place/dressing"),
    ];

    private static RuneListSheet Runes => SampleTables.All.Get<RuneListSheet>();

    [Sample]
    private static void Fill(Rune rune)
    {
        Tell();
        HeaderSamples.Over(rune, AssetVisibleState.RuneStone);
        rune.Choose(Howl);
    }

    private static void Most(Rune rune)
    {
        States.Instance.AllRuneState!.Runes[Howl].LevelUp(45);
        rune.Choose(Howl);
    }

    /// <summary>A hero with nine runes, and stones for some of them.</summary>
    private static void Tell()
    {
        SamplePlayer.Tell();
        AllRuneState runes = new();
        var i = 0;
        foreach (var row in Runes.OrderedList!)
        {
            if (i is < 9 or 11)
            {
                runes.AddRuneState(row.Id, row.Id == Howl ? 5 : 34 - (i * 3));
            }

            States.Instance.SetCurrentAvatarBalance(
                RuneHelper.ToCurrency(SampleTables.All.Get<RuneSheet>()[row.Id]) * (i++ % 3 == 2 ? 64 : i % 2));
        }

        States.Instance.SetAllRuneState(runes);
    }

    [Sample]
    private static void Fill(RuneCombineResultScreen screen) =>
        screen.Show(new RuneItem(Runes[Howl], 0).Icon, L10nManager.Localize("UI_RUNE_LEVEL_UP_PROCESSING"), ignoreShowAnimation: true);

    [Sample]
    private static void Fill(RuneEnhancementResultScreen screen)
    {
        Tell();
        States.Instance.AllRuneState!.Runes[Howl].LevelUp(3);
        screen.Show(new RuneItem(Runes[Howl], 5), 3, new Libzarn.Action.Random(1), (1, 1));
    }

    private static void Fail(RuneEnhancementResultScreen screen)
    {
        Tell();
        States.Instance.AllRuneState!.Runes[Howl].LevelUp(40);
        screen.Show(new RuneItem(Runes[Howl], 45), 1, new Libzarn.Action.Random(2), (1, 1));
    }

    [Sample]
    private static void Fill(RuneLevelBonusEffectPopup popup) => popup.Show(1240);

    [Sample]
    private static void Fill(RuneTooltip sheet)
    {
        Tell();
        sheet.Show(new InventoryItem(new RuneState(Howl, 28)), L10nManager.Localize("UI_EQUIP"), interactable: true, () => { }, () => { });
    }
}
