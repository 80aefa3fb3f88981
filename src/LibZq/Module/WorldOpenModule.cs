namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>Which openings of the worlds were confirmed, and from which block on they hold.</summary>
public static class WorldOpenModule
{
    public static Address OpenKey(int openId) => Addresses.WorldOpen.Derive($"open_{openId}");

    public static bool TryGetConfirmedBlock(this IWorldState state, int openId, out long block)
    {
        var stored = state.GetAccountState(Addresses.WorldOpen).GetState(OpenKey(openId)) as Integer?;
        block = stored ?? 0;
        return stored is not null;
    }

    /// <summary>A confirmation is for ever.</summary>
    public static IWorld ConfirmOpen(this IWorld world, int openId, long blockIndex) => world.TryGetConfirmedBlock(openId, out _)
        ? world
        : world.SetAccount(
            Addresses.WorldOpen, world.GetAccount(Addresses.WorldOpen).SetState(OpenKey(openId), (Integer)blockIndex));

    public static bool IsPending(this IWorldState state, WorldOpenSheet.Row row, long block) =>
        row.IsValid && !state.TryGetConfirmedBlock(row.Id, out _) && block < row.FallbackBlockIndex;

    public static bool IsSelfApplied(this IWorldState state, WorldOpenSheet.Row row, long block) => block >= row.FallbackBlockIndex
        || (state.TryGetConfirmedBlock(row.Id, out var confirmed)
            && block - confirmed >= row.EffectiveDelayBlock
            && block >= row.MinBlockIndex);

    public static long SelfAppliedBlock(this IWorldState state, WorldOpenSheet.Row row)
    {
        if (!state.TryGetConfirmedBlock(row.Id, out var confirmed))
        {
            return row.FallbackBlockIndex;
        }

        var afterDelay = confirmed > long.MaxValue - row.EffectiveDelayBlock ? long.MaxValue : confirmed + row.EffectiveDelayBlock;
        return Math.Min(row.FallbackBlockIndex, Math.Max(afterDelay, row.MinBlockIndex));
    }

    public static bool IsApplied(this IWorldState state, WorldOpenSheet sheet, WorldOpenSheet.Row? open, long block) =>
        Chain(sheet, open) is { } chain && chain.All(row => state.IsSelfApplied(row, block));

    /// <summary>From which block on the opening holds when nothing more is confirmed.</summary>
    public static bool TryGetAppliedBlock(this IWorldState state, WorldOpenSheet sheet, WorldOpenSheet.Row? open, out long appliedBlock)
    {
        var chain = Chain(sheet, open);
        appliedBlock = chain?.Max(state.SelfAppliedBlock) ?? 0;
        return chain is not null;
    }

    /// <summary>The opening and all that it builds on; nothing when one of them is missing, invalid or its own ground.</summary>
    private static List<WorldOpenSheet.Row>? Chain(WorldOpenSheet sheet, WorldOpenSheet.Row? open)
    {
        List<WorldOpenSheet.Row> chain = [];
        for (var row = open; row is { IsValid: true } && !chain.Contains(row);)
        {
            chain.Add(row);
            if (row.PrerequisiteOpenId is not { } prerequisite)
            {
                return chain;
            }

            row = sheet.TryGetValue(prerequisite, out var next) ? next : null;
        }

        return null;
    }
}
