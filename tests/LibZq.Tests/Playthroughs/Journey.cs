/*
 * Plays one game on a GameChain of its own, from the first stage to a finished trade, with
 * assertions along the way. Play runs the legs in a fixed order, and each builds on what the
 * former left: the stage reached, the sword worn, the height of the chain. Climber fights and
 * crafts for Player, while the buyer is needed only in Trade. The hash returned at the end stands
 * for the whole state, so two runs can be compared by it.
 */
namespace Velmora.Tests.Playthroughs;

using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.Stat;
using Velmora.Module;
using Velmora.Network;
using Velmora.Tests.Action;
using Velmora.Tests.Chains;

/// <summary>The whole road of a new player, every step of it a signed transaction in a block.</summary>
internal sealed class Journey
{
    /// <summary>
    /// Recipe ids for Climber.Craft. Later legs tell the products apart by ItemSubType: Weapon for
    /// this one, Armor for the other.
    /// </summary>
    private const int Sword = 1;
    private const int Mail = 2;

    private readonly ChainPlayer _buyer;

    /// <summary>
    /// Property initialisers run before this body, so Chain exists by now and both players join the
    /// same one.
    /// </summary>
    public Journey()
    {
        Player = new ChainPlayer(Chain, 1).Join();
        _buyer = new ChainPlayer(Chain, 2).Join();
        Climber = new(Player);
    }

    public GameChain Chain { get; } = new();

    public ChainPlayer Player { get; }

    public Climber Climber { get; }

    /// <summary>Plays everything and tells the world's hash at the end.</summary>
    public string Play()
    {
        FightToTheWall();
        PassIt();
        GrowAnItem();
        TakeTheDailyReward();
        Trade();
        return Chain.World.Trie.Hash.ToString();
    }

    private void FightToTheWall()
    {
        // Advance returns false when the next stage is not won, which ends the climb with Stage at
        // the last one won.
        while (Climber.Advance())
        {
        }

        Assert.InRange(Climber.Stage, 9, 14);
        Assert.True(Player.State.Level > 4);
    }

    private void PassIt()
    {
        // Kept now because Stage moves on as soon as the wall falls.
        var wall = Climber.Stage + 1;
        foreach (var recipe in new[] { Sword, Mail })
        {
            Climber.Craft(recipe);
            // The piece just crafted is the last in the bag and not ready yet, so wearing it must
            // be refused. This has to be tried before Finish makes it ready.
            Assert.Equal(
                "RequiredBlockIndexException",
                Chain.Do(Player.Key, Wearing(Player.Bag.Equipments.Last().ItemId)).Failure?.GetType().Name);
            Climber.Finish(0);
        }

        // Each failed try is followed by a Gather; only a win ends the loop.
        while (!Climber.Advance())
        {
            Climber.Gather();
        }

        Assert.True(Player.State.WorldInformation.IsStageCleared(wall));
        Assert.Equal(2, Player.State.Inventory.Equipments.Count(item => item.Equipped));
    }

    private void GrowAnItem()
    {
        // One sword is already worn, and this second one is made to be fed to it. Single below
        // fails unless exactly one is worn and one is not.
        Climber.Craft(Sword);
        Climber.Finish(0);
        Equipment[] swords = [.. Player.Bag.Equipments.Where(item => item.ItemSubType is ItemSubType.Weapon)];
        var kept = swords.Single(sword => sword.Equipped);
        var fed = swords.Single(sword => !sword.Equipped);
        Player.Do(new ItemEnhancement { AvatarAddress = Player.Avatar, ItemId = kept.ItemId, MaterialIds = [fed.ItemId], SlotIndex = 1 });
        Climber.Finish(1);
        // Single also proves that the fed sword is gone. The one left keeps its id and has risen
        // to level 1.
        var grown = Player.Bag.Equipments.Single(item => item.ItemSubType is ItemSubType.Weapon);
        Assert.Equal((kept.ItemId, 1), (grown.ItemId, grown.Level));
        Assert.True(grown.StatsMap.GetBaseStat(StatType.ATK) > kept.StatsMap.GetBaseStat(StatType.ATK));
        Climber.Gather();
        Assert.Contains(Player.Bag.Equipments, item => item.ItemId == grown.ItemId && item.Equipped);
    }

    private void TakeTheDailyReward()
    {
        var reward = new DailyReward { AvatarAddress = Player.Avatar };
        Assert.IsType<RequiredBlockIndexException>(Chain.Do(Player.Key, reward).Failure);
        // One block short of the interval, because the move itself goes into the block after.
        Chain.WaitUntil(DailyReward.DailyRewardInterval - 1);
        Player.Do(reward);
        Assert.Equal(DailyReward.ActionPointMax, Chain.World.GetActionPoint(Player.Avatar));
    }

    private void Trade()
    {
        var gold = Chain.World.GetGoldCurrency();
        Chain.Do(Role.Operator, new MintAssets([new(_buyer.Address, gold * 100, null)], null));
        Climber.Craft(Sword);
        Climber.Finish(0);
        // Picks the new sword, which is not worn, and the mail, which is offered although it is
        // worn. The grown sword stays with the player.
        Guid[] offered =
            [.. Player.Bag.Equipments.Where(item => !item.Equipped || item.ItemSubType is ItemSubType.Armor).Select(item => item.ItemId)];
        Assert.Equal(2, offered.Length);
        // The first is priced at 50 gold and the second at 51.
        Player.Do(new RegisterProduct
        {
            AvatarAddress = Player.Avatar,
            RegisterInfos = offered.Select((id, i) => new RegisterInfo
            {
                AvatarAddress = Player.Avatar, Type = ProductType.NonFungible, TradableId = id, ItemCount = 1, Price = gold * (50 + i),
            }),
        });
        Assert.DoesNotContain(Player.Bag.Equipments, item => offered.Contains(item.ItemId));

        // Copied before anything is bought, since Listings reads the current world whenever it is
        // walked through.
        ItemProductInfo[] listings = [.. Listings()];
        _buyer.Do(new BuyProduct { AvatarAddress = _buyer.Avatar, ProductInfos = [listings[0]] });
        Player.Do(new CancelProductRegistration { AvatarAddress = Player.Avatar, ProductInfos = [listings[1]] });
        Assert.Empty(Listings());
        Assert.Contains(_buyer.Bag.Equipments, item => item.ItemId == listings[0].TradableId);
        Assert.Contains(Player.Bag.Equipments, item => item.ItemId == listings[1].TradableId);
        // The buyer had 100 and paid 50. The seller ends with 46, which is 4 less than the price.
        Assert.Equal((gold * 50, gold * 46), (_buyer.Balance(gold), Player.Balance(gold)));
    }

    private IEnumerable<ItemProductInfo> Listings() =>
        Chain.World.ProductsOf(Player.Avatar).Select(product => (ItemProductInfo)product.ToRequest());

    /// <summary>
    /// Stage 1 was won long before, so only the equipment can be a reason for refusal.
    /// </summary>
    private HackAndSlash Wearing(Guid itemId) => new() { AvatarAddress = Player.Avatar, WorldId = 1, StageId = 1, Equipments = [itemId] };
}
