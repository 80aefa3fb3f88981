/*
 * Frame for actions that pay out world boss rewards. Run checks that the avatar named in the
 * payload is one of the signer's own, then passes the previous state to Claim, which a subclass
 * fills in. FindSeason, Read and Give serve that subclass: they pick the season, load a stored
 * list and mint the assets.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes a reward of the world boss that the fight itself did not give.</summary>
public abstract class WorldBossClaim : AvatarAction
{
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("a", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue["a"].ToAddress();

    /// <summary>
    /// Sealed, so a subclass cannot skip the ownership test: a foreign avatar ends in the exception
    /// before Claim runs.
    /// </summary>
    protected sealed override IWorld Run(IActionContext context, string addressesHex) =>
        Addresses.CheckAvatarAddrIsContainedInAgent(context.Signer, AvatarAddress)
            ? Claim(context, context.PreviousState)
            : throw new InvalidAddressException();

    protected abstract IWorld Claim(IActionContext context, IWorld world);

    /// <summary>This season or, when there is none, the last one.</summary>
    private protected static WorldBossListSheet.Row FindSeason(WorldBossListSheet sheet, long blockIndex) =>
        sheet.OrderedList!.FirstOrDefault(row => row.StartedBlockIndex <= blockIndex && blockIndex <= row.EndedBlockIndex)
        ?? sheet.FindPreviousRowByBlockIndex(blockIndex);

    /// <summary>
    /// Each mint starts from the world that the one before it returned; with no assets the world
    /// comes back unchanged.
    /// </summary>
    private protected IWorld Give(IWorld world, IActionContext context, IEnumerable<FungibleAssetValue> assets) => assets.Aggregate(
        world, (world, asset) => world.MintReward(context, context.Signer, AvatarAddress, asset));

    private protected static T Read<T>(IWorldState world, Address address, Func<List, T> reader) =>
        world.TryGetLegacyState(address, out List? stored) ? reader(stored) : throw new FailedLoadStateException(address, typeof(T));
}
