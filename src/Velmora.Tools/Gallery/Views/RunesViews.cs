/*
 * Lists gallery views of the rune screen, its tooltip and the results of raising a rune. Views of
 * the rune screen start from Best, the hero's highest rune, while the result views go through
 * Raise, which writes a chosen level into the shared rune state and opens the result screen
 * without running an action.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.Widget;
using Rune = Velmora.UI.Rune;

internal static class RunesViews
{
    private const int Howl = 10003, Highest = 50;

    public static IEnumerable<View> All =>
    [
        new("magic-rune", Hero.Played, _ => Find<Rune>().Show(Best.RuneId)),
        new("magic-rune-narrow", Hero.Played, _ => Find<Rune>().Show(Best.RuneId)) { Size = View.Narrow },
        new("magic-rune-most", Hero.Played, _ =>
        {
            var rune = Best;
            // LevelUp takes the number of levels to add, not the target: a rune at level 20 gets
            // 50 - 20 = 30 more.
            rune.LevelUp(Highest - rune.Level);
            Find<Rune>().Show(rune.RuneId);
        }),
        new("magic-rune-wait", Hero.Played, _ => Find<RuneCombineResultScreen>().Show(
            new RuneItem(TableSheets.Instance.RuneListSheet[Howl], 0).Icon, L10nManager.Localize("UI_RUNE_LEVEL_UP_PROCESSING"))),
        new("magic-rune-result", Hero.Played, _ => Raise(5, 8, tries: 3, seed: 1), Seconds: 4),
        new("magic-rune-nothing", Hero.Played, _ => Raise(45, 45, tries: 1, seed: 2), Seconds: 6),
        new("magic-rune-bonus", Hero.Played, _ =>
        {
            // The bonus button belongs to the rune screen, so that has to be open first.
            Find<Rune>().Show(Best.RuneId);
            Find<Rune>().RuneLevelBonus.InfoButton.Press();
        }),
        new("magic-rune-tooltip", Hero.Played, _ => Find<RuneTooltip>().Show(
            new InventoryItem(Best), L10nManager.Localize("UI_EQUIP"), interactable: true, () => { }, () => { })),
    ];

    /// <summary>
    /// Looked up again at each use, so it follows changes to the state; the hero needs at least one
    /// rune.
    /// </summary>
    private static RuneState Best => States.Instance.AllRuneState!.Runes.Values.MaxBy(rune => rune.Level)!;

    /// <summary>The hero has tried to raise a rune.</summary>
    private static void Raise(int before, int after, int tries, int seed)
    {
        RuneState rune = new(Howl);
        rune.LevelUp(after);
        // The state holds the level after the attempt, while the item passed below carries the
        // level before. With 5 and 8 the screen can show a rise; with 45 and 45 it shows none.
        States.Instance.AllRuneState!.Runes[Howl] = rune;
        // The fixed seed makes the outcome of the tries repeat from run to run.
        Find<RuneEnhancementResultScreen>().Show(
            new RuneItem(TableSheets.Instance.RuneListSheet[Howl], before), tries, new Libzarn.Action.Random(seed), (1, 1));
    }
}
