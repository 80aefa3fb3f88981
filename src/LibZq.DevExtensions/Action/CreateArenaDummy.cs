namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Testbed;

/// <summary>Fills a round of the arena with opponents, all equipped like the signer's character.</summary>
[ActionType("create_arena_dummy")]
public class CreateArenaDummy : GameAction
{
    public Address myAvatarAddress;
    public int accountCount;
    public int championshipId;
    public int round;
    public List<Guid> costumes = [];
    public List<Guid> equipments = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("myAvatarAddress", myAvatarAddress.Serialize()),
        ("accountCount", accountCount.Serialize()),
        ("championshipId", championshipId.Serialize()),
        ("round", round.Serialize()),
        ("costumes", costumes.SerializeOrdered()),
        ("equipments", equipments.SerializeOrdered()));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var random = context.GetRandom();
        return Enumerable.Range(0, Math.Max(0, accountCount))
            .Aggregate(context.PreviousState, (world, _) => AddDummy(world, context, random));
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        myAvatarAddress = plainValue["myAvatarAddress"].ToAddress();
        accountCount = plainValue["accountCount"].ToInteger();
        championshipId = plainValue["championshipId"].ToInteger();
        round = plainValue["round"].ToInteger();
        costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
    }

    private IWorld AddDummy(IWorld world, IActionContext context, IRandom random)
    {
        var (agent, dummy) = world.CreateAvatarState(
            random.DrawPrivateKey().Address, context.BlockIndex, context.PreviousState.GetRankingState(),
            address => address.ToHex()[..4].ToLowerInvariant());
        if (!world.TryGetAvatarState(context.Signer, myAvatarAddress, out var own))
        {
            throw new FailedLoadStateException("error");
        }

        foreach (var entry in own.inventory.Items)
        {
            dummy.inventory.AddItem(entry.item);
        }

        world = world.SetAgentState(agent.address, agent).SetAvatarState(dummy.address, dummy);
        world.GetSheet<ArenaSheet>().RequireRound(championshipId, round, nameof(CreateArenaDummy));
        return world.EnterArena(dummy, championshipId, round, costumes, equipments, nameof(CreateArenaDummy)).World;
    }
}
