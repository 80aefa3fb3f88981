namespace Velmora.Tests.Chains;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;

/// <summary>Somebody who plays on a chain, with one character. Each move is a transaction in a block of its own.</summary>
public sealed class ChainPlayer(GameChain chain, int number)
{
    public GameChain Chain => chain;

    public PrivateKey Key { get; } = GameWorld.Key(number);

    public Address Address => Key.Address;

    public Address Avatar => Addresses.GetAvatarAddress(Address, 0);

    public AvatarState State => chain.World.GetAvatarState(Avatar)!;

    public Inventory Bag => chain.World.GetInventoryV2(Avatar);

    /// <summary>The way of every new account: the patron's pledge, the answer to it, a character.</summary>
    public ChainPlayer Join()
    {
        chain.Do(Role.Patron, new RequestPledge { AgentAddress = Address, RefillZida = 10 });
        Do(new ApprovePledge { PatronAddress = GameNetwork.Keys[Role.Patron].Address });
        Do(new CreateAvatar { Name = $"Player{number}" });
        return this;
    }

    /// <summary>A move that must succeed.</summary>
    public Move Do(IAction action) => chain.Do(Key, action).Check();

    public int Count(int itemId) => Bag.Items.Where(entry => entry.ItemBase.Id == itemId).Sum(entry => entry.Count);

    public FungibleAssetValue Balance(Currency currency) => chain.World.GetBalance(Address, currency);

    /// <summary>Fights with the best equipment that is ready and allowed; whether the stage was won, the move tells.</summary>
    public Move Fight(int stageId) => Do(new HackAndSlash
    {
        AvatarAddress = Avatar, WorldId = 1, StageId = stageId, Equipments = [.. BestEquipment().Select(item => item.ItemId)],
    });

    public IEnumerable<Equipment> BestEquipment()
    {
        var world = chain.World;
        var state = State;
        var levels = world.GetSheet<TableData.ItemRequirementSheet>();
        return state.Inventory.Equipments
            .Where(item => item.RequiredBlockIndex <= chain.Height && levels[item.Id].Level <= state.Level)
            .GroupBy(item => item.ItemSubType)
            .Select(type => type.MaxBy(item => CPHelper.GetCP(item))!);
    }
}
