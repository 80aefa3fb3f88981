namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Renderers;

/// <summary>A fight was sent in its season, and came into a block after it.</summary>
public sealed class SeasonOverException(Exception refusal) : Exception(refusal.Message, refusal)
{
    /// <summary>Why the chain has refused the action.</summary>
    internal static Exception ReasonOf<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        var reason = evaluation.Exception!.InnerException ?? evaluation.Exception;
        return IsLate(evaluation.Action, evaluation.BlockIndex) ? new SeasonOverException(reason) : reason;
    }

    private static bool IsLate(ActionBase action, long block)
    {
        var tables = TableSheets.Instance;
        return action switch
        {
            AdventureBossAction hunt => Game.Instance.AdventureBossData.SeasonInfo.Value is var known
                && (known.Season > hunt.Season || (known.Season == hunt.Season && known.EndBlockIndex < block)),
            Raid => !WorldBossFrontHelper.IsItInSeason(block),
            InfiniteTowerBattle tower => tables.InfiniteTowerScheduleSheet.Values.Any(
                season => season.InfiniteTowerId == tower.InfiniteTowerId && season.HasEnded(block)),
            EventDungeonBattle fight => HasEnded(fight.EventScheduleId),
            EventDungeonBattleSweep sweep => HasEnded(sweep.EventScheduleId),
            _ => false,
        };

        bool HasEnded(int id) => tables.EventScheduleSheet.TryGetValue(id, out var season) && season.DungeonEndBlockIndex < block;
    }
}
