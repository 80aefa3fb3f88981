namespace Velmora.Tools.Timeline;

using Libzarn.Action;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.LocalNet.Services;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;

/// <summary>
/// The heroes of the house, as a player meets them: they fight in the arena, sell what they do not wear, and call the adventure boss.
/// </summary>
internal sealed class Neighbours(Realm realm, Address player)
{
    private long _builtOn;

    private static Address Keeper(int index) => Realm.KeyOf(100 + index).Address;

    private static Address HeroOf(int index) => Addresses.GetAvatarAddress(Keeper(index), 0);

    /// <summary>Those who wait in the arena, and by how many stages they are ahead.</summary>
    public IReadOnlyList<(Address Hero, int Ahead)> Opponents { get; private set; } = [];

    public IEnumerable<ItemProduct> Offers => Market.OffersOf<ItemProduct>(realm.World).Where(offer => offer.SellerAvatarAddress != player);

    /// <summary>Makes the neighbours as strong as the player has become, once a day.</summary>
    public void Grow(long day, AvatarState me, int stage, long cp)
    {
        if (day == _builtOn)
        {
            return;
        }

        _builtOn = day;
        HeroSmith smith = new(realm.World);
        var equal = smith.FindEqual(me, cp);
        Opponents = [.. Residents.StagesFromPlayer.Select((ahead, i) =>
        {
            var place = Residents.PlaceOf(i, stage, equal, me.Level);
            var hero = smith.Build(
                place.Strength,
                place.Level,
                things => new(0, "Neighbour", default, place.Level, things.Concat(smith.FindGoods(things, me.Level))) { IsExact = true });
            Build(i, place.Stage, hero);
            return (HeroOf(i), ahead);
        })];
    }

    /// <summary>What he offers at a fair price.</summary>
    public void Buy()
    {
        if (HouseTrade.FindBargain(
            realm.World, address => Enumerable.Range(0, Residents.StagesFromPlayer.Length).Any(i => Keeper(i) == address)) is { } offer)
        {
            realm.Do(Role.Operator, new MintAssets([new(Keeper(0), offer.Price, null)], null));
            realm.Do(Keeper(0), HouseTrade.Buy(HeroOf(0), offer));
        }
    }

    public void CallBoss()
    {
        while (HouseBoss.NextStep(realm.World, realm.Height, Keeper(0), HeroOf(0)) is var (step, cost))
        {
            Afford(Keeper(0), step, cost);
        }
    }

    public void Save()
    {
        if (HouseSavings.NextStep(realm.World, Realm.AddressOf(Role.GuildOwner)) is var (step, cost))
        {
            Afford(Realm.AddressOf(Role.GuildOwner), step, cost);
        }
    }

    private void Afford(Address keeper, IAction step, FungibleAssetValue cost)
    {
        realm.Do(Role.Operator, new MintAssets([new(keeper, cost, null)], null));
        realm.Do(keeper, step);
    }

    private void Build(int index, int stage, CreateOrReplaceAvatar hero)
    {
        var keeper = Keeper(index);
        var address = HeroOf(index);
        realm.Do(keeper, hero);
        realm.Do(keeper, new ClearStage { AvatarAddress = address, TargetStage = stage });
        realm.Change(world => world.SetActionPoint(address, DailyReward.ActionPointMax));
        Equipment[] worn = [.. HeroSmith.OutfitOf(realm.World.GetInventoryV2(address))];
        realm.Do(
            keeper,
            new Battle { MyAvatarAddress = address, EnemyAvatarAddress = player, Equipments = [.. worn.Select(item => item.ItemId)] });
        if (stage < GameConfig.RequireClearedStageLevel.ActionsInShop)
        {
            return;
        }

        foreach (var old in Offers.Where(offer => offer.SellerAvatarAddress == address).ToArray())
        {
            realm.Do(keeper, HouseTrade.TakeBack(old));
        }

        while (HouseTrade.FindOffer([.. Offers], address, SpareOf(address, worn)) is { } spare)
        {
            realm.Do(keeper, HouseTrade.Offer(address, item => HouseTrade.PriceOf(realm.World, item), spare));
        }
    }

    private IEnumerable<Equipment> SpareOf(Address hero, Equipment[] worn) => realm.World.GetInventoryV2(hero).Equipments
        .Where(item => item.RequiredBlockIndex <= realm.Height && !Array.Exists(worn, own => own.ItemId == item.ItemId));
}
