namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using LiveStage = Velmora.Game.Battle.Stage;

/// <summary>Moments of real fights. They are looked at, and not tested like the views.</summary>
internal static class FightPages
{
    private const int Pet = 1003, Disguise = 40100010;

    private static readonly (int Stage, double At)[] Moments = [(7, 1), (7, 4), (7, 7), (7, 10), (20, 12), (49, 16), (49, 24)];

    private static readonly double[] DuelMoments = [2.2, 4, 6, 8, 11, 16, 22];

    private static readonly double[] RaidMoments = [0.6, 3, 5, 8, 12, 20, 30, 44];

    private static readonly double[] PrologueMoments = [3, 7.5, 11, 13, 18, 22, 25, 26, 28, 31, 34, 37, 38, 39, 40, 41];

    public static IEnumerable<Page> All =>
    [
        .. Fights.Select(Page.Of),
        new("moment-defeat", () => Shoot(
            () => Bouts.Ending(fight => fight.ClearedWaveNumber == 0), () => LiveStage.Instance.SelectedPlayer is { IsAlive: false },
            [0, 0.2, 0.4, 0.6, 0.8, 1, 1.3, 1.6, 2, 2.4, 3, 3.6, 5, 6, 6.5, 7, 8, 10])),
        new("moment-victory", () => Shoot(
            () => Bouts.OnStage(3), () => Widget.TryFind<BattleResultPopup>(out var result) && result.IsActive(),
            [0, 0.5, 1, 2, 3, 4, 5, 6, 7])),
    ];

    private static IEnumerable<View> Fights =>
    [
        .. Moments.Select((moment, i) =>
            new View($"fight-live-{i + 1}", Hero.Young, g => g.Watch(Bouts.OnStage(moment.Stage)), Seconds: moment.At)),
        .. DuelMoments.Select((at, i) => new View($"duel-live-{i + 1}", Hero.Played, g => g.Watch(Bouts.InArena()), Seconds: at)),
        .. RaidMoments.Select((at, i) =>
            new View($"raid-live-{i + 1}", Hero.Played, g => g.Watch(Bouts.WithBoss(210001 + (i % 2))), Seconds: at)),
        new("raid-wide", Hero.Played, g => g.Watch(Bouts.WithBoss(210002)), Seconds: 5) { Size = View.Wide },
        new("raid-mirrored", Hero.Played, g =>
        {
            g.Watch(Bouts.WithBoss(210002));
            g.Host.Advance(0.1);
            RaidStage.Instance.ReverseX();
        }, Seconds: 12),
        .. PrologueMoments.Select((at, i) =>
            new View($"prologue-live-{i + 1}", Hero.Nobody, g => Tell(g, at), Seconds: 0) { HasVillage = false }),
        new("fight-costume", Hero.Young, g =>
        {
            Game.Instance.SavedPetId = Pet;
            var worn = (Costume)ItemFactory.CreateItem(
                TableSheets.Instance.CostumeItemSheet[Disguise], new Libzarn.Action.Random(0));
            worn.Equip();
            States.Instance.CurrentAvatarState!.Inventory.AddItem(worn);
            g.Watch(Bouts.OnStage(7));
        }, Seconds: 5),
    ];

    /// <summary>The first story, without the time for what is said.</summary>
    private static void Tell(Ground g, double until)
    {
        Prologue.Instance.StartPrologue();
        while (until > 0)
        {
            g.Host.Advance(0.1);
            if (Widget.TryFind<PrologueDialogPopup>(out var talk) && talk.IsActive())
            {
                talk.Skip();
            }
            else
            {
                until -= 0.1;
            }
        }
    }

    private static SKImage Shoot(Func<BattleLog> fight, Func<bool> begins, double[] moments)
    {
        using Ground ground = new(new("moment", Hero.Young, _ => { }));
        ground.Watch(fight());
        ground.Host.Until(begins, limit: 300);
        return MomentPages.Shoot(ground.Host, moments);
    }
}
