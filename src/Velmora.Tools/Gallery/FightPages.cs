namespace Velmora.Tools.Gallery;

using Libzarn.Action;
using SkiaSharp;
using Velmora.Arena;
using Velmora.Art;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData.Play;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Arena = Velmora.Game.Battle.Arena;
using Fights = Velmora.Battle.Fights;
using LiveStage = Velmora.Game.Battle.Stage;

/// <summary>A real fight of somebody who has come so far, as players see it.</summary>
internal static class FightPages
{
    private static readonly (int Stage, double At)[] Moments = [(7, 1), (7, 4), (7, 7), (7, 10), (20, 12), (49, 16), (49, 24)];

    private static readonly double[] DuelMoments = [2.2, 4, 6, 8, 11, 16, 22];

    private static readonly double[] RaidMoments = [0.6, 3, 5, 8, 12, 20, 30, 44];

    private static readonly double[] PrologueMoments = [3, 7.5, 11, 13, 18, 22, 25, 26, 28, 31, 34, 37, 38, 39, 40, 41];

    public static IEnumerable<Page> All =>
    [
        .. Moments.Select((moment, i) => new Page($"fight-live-{i + 1}", () => Draw(moment.Stage, moment.At))),
        .. DuelMoments.Select((at, i) => new Page($"duel-live-{i + 1}", () => DrawDuel(at))),
        .. PrologueMoments.Select((at, i) => new Page($"prologue-live-{i + 1}", () => DrawPrologue(at))),
        new("fight-costume", () => DrawCostume(40100010)), new("fight-floor", DrawFloor),
        new("moment-defeat", DrawDefeat), new("moment-victory", DrawVictory),
        .. RaidMoments.Select((at, i) => new Page($"raid-live-{i + 1}", () => DrawRaid(210001 + (i % 2), at))),
        new("raid-mirrored", () => DrawRaid(210002, at: 12, isMirrored: true)),
    ];

    private static TestHost Begin()
    {
        var host = TestHost.Start();
        ArtCatalogue.Tell();
        SampleTables.Tell();
        Templates.Register(typeof(Game).Assembly);
        Scene.Place(new("Camera", new Camera2D()));
        SampleTables.FillIn(Game.Open().TableSheets);
        return host;
    }

    /// <summary>Somebody who has come so far.</summary>
    private static AvatarState Play(int stageId, int seed)
    {
        Playthrough road = new(SampleTables.All, seed, crafts: true);
        road.PlayUntil(stageId - 1, lastDay: 60);
        return road.Avatar;
    }

    private static SKImage DrawDuel(double at)
    {
        using var host = Begin();
        ArenaPlayerDigest Digest(int seed) => new(Play(30, seed), new AllRuneState(), new RuneSlotState(BattleType.Arena));
        var player = Digest(5);
        var enemy = Digest(8);
        var tables = SampleTables.All;
        var log = new ArenaSimulator(new Random(3), hpModifier: 5)
            .Simulate(player, enemy, tables.Arena, [], [], tables.Get<BuffLimitSheet>(), tables.Get<BuffLinkSheet>());
        Arena.Instance.Enter(new(log, player, enemy, default, default));
        host.Advance(at);
        return host.Snapshot();
    }

    /// <summary>So long after it began, without the time for what is said.</summary>
    private static SKImage DrawPrologue(double at)
    {
        using var host = Begin();
        Prologue.Instance.StartPrologue();
        while (at > 0)
        {
            host.Advance(0.1);
            if (Widget.TryFind<PrologueDialogPopup>(out var talk) && talk.IsActive())
            {
                talk.Skip();
            }
            else
            {
                at -= 0.1;
            }
        }

        return host.Snapshot();
    }

    private static SKImage DrawRaid(int boss, double at, bool isMirrored = false)
    {
        using var host = Begin();
        Challenger hero = new(Play(80, seed: 5), new(), new(BattleType.Raid), []);
        States.Instance.UpdateCurrentAvatarState(hero.Avatar);
        var fight = new Fights(SampleTables.All, new Random(3), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true }
            .Raid(hero, boss);
        RaidStage.Instance.Play(new(boss, fight.Log, new(hero.Avatar, hero.Runes, hero.RuneSlots), fight.DamageDealt));
        if (isMirrored)
        {
            host.Advance(0.1);
            RaidStage.Instance.ReverseX();
        }

        host.Advance(at);
        return host.Snapshot();
    }

    private static SKImage Draw(int stageId, double at)
    {
        using var host = Begin();
        Fight(host, stageId, Play(stageId, seed: 5));
        host.Advance(at);
        return host.Snapshot();
    }

    /// <summary>Somebody went too far: his last blow, his fall, and what he can do now.</summary>
    private static SKImage DrawDefeat()
    {
        using var host = Begin();
        Game.Instance.SavedPetId = 1003;
        var hero = Play(12, seed: 5);
        SamplePlayer.Tell();
        States.Instance.UpdateCurrentAvatarState(hero);
        Fight(host, 24, hero);
        host.Until(() => LiveStage.Instance.SelectedPlayer is { IsAlive: false }, limit: 300);
        return MomentPages.Shoot(host, [0, 0.2, 0.4, 0.6, 0.8, 1, 1.3, 1.6, 2, 2.4, 3, 3.6, 5, 6, 6.5, 7, 8, 10]);
    }

    /// <summary>Somebody in a full costume, with a companion in the basket.</summary>
    private static SKImage DrawCostume(int costume)
    {
        using var host = Begin();
        Game.Instance.SavedPetId = 1003;
        var hero = Play(20, seed: 5);
        var worn = (Costume)ItemFactory.CreateItem(SampleTables.All.Get<CostumeItemSheet>()[costume], new Random(0));
        worn.Equip();
        hero.Inventory.AddItem(worn);
        Fight(host, 7, hero);
        host.Advance(5);
        return host.Snapshot();
    }

    /// <summary>The way goes on behind a victory.</summary>
    private static SKImage DrawVictory()
    {
        using var host = Begin();
        var hero = Play(20, seed: 5);
        SamplePlayer.Tell();
        States.Instance.UpdateCurrentAvatarState(hero);
        Fight(host, 3, hero);
        host.Until(() => Widget.TryFind<BattleResultPopup>(out var result) && result.IsActive(), limit: 300);
        return MomentPages.Shoot(host, [0, 0.5, 1, 2, 3, 4, 5, 6, 7]);
    }

    /// <summary>On a floor of the tower, under two effects.</summary>
    private static SKImage DrawFloor()
    {
        const int floor = 10;
        using var host = Begin();
        var hero = Play(80, seed: 5);
        SamplePlayer.Tell();
        States.Instance.UpdateCurrentAvatarState(hero);
        Challenger challenger = new(hero, new AllRuneState(), new RuneSlotState(BattleType.InfiniteTower), []);
        var fight = new Fights(SampleTables.All, new Random(floor), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true }
            .TowerFloor(challenger, towerId: 1, floor, isCleared: false);
        LiveStage.Instance.StageType = StageType.InfiniteTower;
        Widget.Find<InfiniteTowerStageCondition>().SetConditions(fight.Conditions);
        Play(host, fight.Log);
        host.Advance(5);
        return host.Snapshot();
    }

    private static void Fight(TestHost host, int stageId, AvatarState hero) => Play(
        host,
        new Fights(SampleTables.All, new Random(stageId), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true }
            .Stage(new(hero, new AllRuneState(), new RuneSlotState(BattleType.Adventure), []), worldId: 1, stageId).Single().Log);

    private static void Play(TestHost host, BattleLog fight)
    {
        BattleRenderer.Instance.OnPrepareStage += log =>
        {
            BattleRenderer.Instance.Take(log);
            LiveStage.Instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(log));
        };
        BattleRenderer.Instance.PrepareStage(fight);
        host.Until(() => LiveStage.Instance.IsPlaying, realTime: true);
    }
}
