namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Buys a character the way into further worlds.</summary>
[ActionType("unlock_world2")]
public class UnlockWorld : AvatarAction, IUnlockWorldV1
{
    public List<int> WorldIds { get; set; } = [];

    IEnumerable<int> IUnlockWorldV1.WorldIds => WorldIds;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("w", WorldIds.Select(id => id.Serialize()).Serialize()),
        ("a", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        WorldIds = plainValue["w"].ToList(StateExtensions.ToInteger);
        AvatarAddress = plainValue["a"].ToAddress();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        if (WorldIds.Count == 0 || WorldIds.Exists(id => id is < 2 or GameConfig.VeduruveredWorldId))
        {
            throw new InvalidWorldException();
        }

        var world = context.PreviousState;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException($"Can't find AvatarState {AvatarAddress}");
        var address = AvatarAddress.Derive("world_ids");
        var unlocked = world.TryGetLegacyState(address, out List? stored)
            ? stored.ToList(StateExtensions.ToInteger)
            : [1, GameConfig.VeduruveredWorldId];
        var ids = WorldIds.Order().ToArray();
        var sheet = world.GetSheet<WorldUnlockSheet>();
        world.TryGetSheet(out WorldSheet? worlds);
        foreach (var id in ids)
        {
            if (unlocked.Contains(id))
            {
                throw new AlreadyWorldUnlockedException($"World {id} Already unlocked.");
            }

            if (worlds is not null && worlds.TryGetValue(id, out var row)
                && !WorldOpenGate.IsStageOpen(world, row, row.StageBegin, context.BlockIndex))
            {
                throw new StageNotOpenedException(row.StageBegin, id);
            }

            CheckProgress(avatar.WorldInformation, unlocked, sheet.OrderedList!.First(row => row.WorldIdToUnlock == id));
            unlocked.Add(id);
        }

        var cost = CrystalCalculator.CalculateWorldUnlockCost(ids, sheet);
        world = cost.Sign > 0 ? world.Pay(context, Addresses.UnlockWorld, cost, "UnlockWorld ") : world;
        return world.SetLegacyState(address, unlocked.Select(id => id.Serialize()).Serialize());
    }

    /// <summary>A world is bought behind the one before it, and only by who has come so far.</summary>
    private static void CheckProgress(WorldInformation progress, List<int> unlocked, WorldUnlockSheet.Row row)
    {
        if (!progress.IsWorldUnlocked(row.WorldId) || !unlocked.Contains(row.WorldId))
        {
            throw new FailedToUnlockWorldException($"unlock ${row.WorldId} first.");
        }

        if (!progress.IsWorldUnlocked(row.WorldIdToUnlock) && !progress.IsStageCleared(row.StageId))
        {
            throw new FailedToUnlockWorldException($"{row.WorldIdToUnlock} is locked.");
        }
    }
}
