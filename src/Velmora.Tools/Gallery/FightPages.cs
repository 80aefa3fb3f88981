namespace Velmora.Tools.Gallery;

using Libzarn.Action;
using SkiaSharp;
using Velmora.Art;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData.Play;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Fights = Velmora.Battle.Fights;
using LiveStage = Velmora.Game.Battle.Stage;

/// <summary>A real fight of somebody who has come so far, as players see it.</summary>
internal static class FightPages
{
    private static readonly (int Stage, double At)[] Moments = [(7, 1), (7, 4), (7, 7), (7, 10), (20, 12), (49, 16), (49, 24)];

    public static IEnumerable<Page> All => Moments.Select((moment, i) => new Page($"fight-live-{i + 1}", () => Draw(moment.Stage, moment.At)));

    private static SKImage Draw(int stageId, double at)
    {
        using var host = TestHost.Start();
        ArtCatalogue.Tell();
        SampleTables.Tell();
        Templates.Register(typeof(Game).Assembly);
        Scene.Place(new("Camera", new Camera2D()));
        SampleTables.FillIn(Game.Open().TableSheets);
        Playthrough road = new(SampleTables.All, seed: 5, crafts: true);
        road.PlayUntil(stageId - 1, lastDay: 60);
        var fight = new Fights(SampleTables.All, new Random(stageId), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true }
            .Stage(new(road.Avatar, new AllRuneState(), new RuneSlotState(BattleType.Adventure), []), worldId: 1, stageId).Single();
        BattleRenderer.Instance.OnPrepareStage += log =>
        {
            BattleRenderer.Instance.Take(log);
            LiveStage.instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(log));
        };
        BattleRenderer.Instance.PrepareStage(fight.Log);
        host.Until(() => LiveStage.instance.IsPlaying, realTime: true);
        host.Advance(at);
        return host.Snapshot();
    }
}
