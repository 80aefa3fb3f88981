namespace Velmora.Lookup;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.TableData;

/// <summary>What is better or cheaper for a while, by a schedule that operators change at any time.</summary>
public static class BoostScheduleFrontHelper
{
    private static readonly Address SheetAddress = Addresses.GetSheetAddress<BoostScheduleSheet>();

    /// <summary>The first block in which an action that is sent now can land.</summary>
    public static long NextBlockIndex => Game.Instance.Agent.BlockIndex + 1;

    /// <summary>Tells when the calendar lets other boosts count than before.</summary>
    public static Observable<Unit> Turns => TurnsOf(null);

    /// <inheritdoc cref="Turns"/>
    /// <param name="target">What the boosts are for; null for anything.</param>
    public static Observable<Unit> TurnsOf(string? target) => Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(0)
        .Select(_ => string.Join(' ', TableSheets.Instance.BoostScheduleSheet.Values
            .Where(boost => boost.Target == (target ?? boost.Target) && boost.Lasts(NextBlockIndex))
            .Select(boost => boost.Id)))
        .DistinctUntilChanged()
        .Skip(1)
        .AsUnitObservable();

    public static BoostScheduleSheet.Row? FindActiveNow(string target, int targetId) => Find(target, targetId, NextBlockIndex);

    /// <summary>Whether the boost may be another one by the time an action lands.</summary>
    public static bool IsBoundaryAhead(string target, int targetId)
    {
        var now = FindActiveNow(target, targetId);
        return Find(target, targetId, NextBlockIndex + 1) != now || Find(target, targetId, NextBlockIndex + 2) != now;
    }

    public static long GetHammerExp(int hammerId) => ItemEnhancement.GetHammerExp(
        TableSheets.Instance.EnhancementCostSheetV3, hammerId, FindActiveNow(BoostScheduleSheet.Targets.EnhancementHammerExp, hammerId));

    /// <summary>
    /// The schedule at a state root, or today's where it cannot be read; an action saw that of its previous state. Not for the main thread.
    /// </summary>
    public static BoostScheduleSheet GetBoostSchedule(this IAgent agent, HashDigest<SHA256> stateRootHash)
    {
        try
        {
            return Read(agent.GetState(stateRootHash, ReservedAddresses.LegacyAccount, SheetAddress));
        }
        catch (Exception e)
        {
            QmDebug.LogWarning($"[BoostSchedule] failed to read the sheet at {stateRootHash}; falling back to the current one. {e}");
            return TableSheets.Instance.BoostScheduleSheet;
        }
    }

    private static BoostScheduleSheet.Row? Find(string target, int targetId, long blockIndex) =>
        TableSheets.Instance.BoostScheduleSheet.FindActive(target, targetId, blockIndex);

    private static BoostScheduleSheet Read(IValue value)
    {
        BoostScheduleSheet sheet = new();
        if (value is Text csv)
        {
            sheet.Set(csv);
        }

        return sheet;
    }
}
