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
    public Address MyAvatarAddress;
    public int AccountCount;
    public int ChampionshipId;
    public int Round;
    public List<Guid> Costumes = [];
    public List<Guid> Equipments = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("myAvatarAddress", MyAvatarAddress.Serialize()),
        ("accountCount", AccountCount.Serialize()),
        ("championshipId", ChampionshipId.Serialize()),
        ("round", Round.Serialize()),
        ("costumes", Costumes.SerializeOrdered()),
        ("equipments", Equipments.SerializeOrdered()));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var random = context.GetRandom();
        return Enumerable.Range(0, Math.Max(0, AccountCount))
            .Aggregate(context.PreviousState, (world, _) => AddDummy(world, context, random));
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        MyAvatarAddress = plainValue["myAvatarAddress"].ToAddress();
        AccountCount = plainValue["accountCount"].ToInteger();
        ChampionshipId = plainValue["championshipId"].ToInteger();
        Round = plainValue["round"].ToInteger();
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
    }

    private IWorld AddDummy(IWorld world, IActionContext context, IRandom random)
    {
        var (agent, dummy) = world.CreateAvatarState(
            random.DrawPrivateKey().Address, context.BlockIndex, context.PreviousState.GetRankingState(),
            address => address.ToHex()[..4].ToLowerInvariant());
        if (!world.TryGetAvatarState(context.Signer, MyAvatarAddress, out var own))
        {
            throw new FailedLoadStateException("error");
        }

        foreach (var entry in own.Inventory.Items)
        {
            dummy.Inventory.AddItem(entry.ItemBase);
        }

        world = world.SetAgentState(agent.Address, agent).SetAvatarState(dummy.Address, dummy);
        world.GetSheet<ArenaSheet>().RequireRound(ChampionshipId, Round, nameof(CreateArenaDummy));
        return world.EnterArena(dummy, ChampionshipId, Round, Costumes, Equipments, nameof(CreateArenaDummy)).World;
    }
}
