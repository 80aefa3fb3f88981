namespace Velmora.Tools.Timeline;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Arena;
using Velmora.Battle;
using Velmora.LocalNet.Services;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.TableData;

/// <summary>The heroes of the house, as a player meets them: they fight in the arena, sell what they do not wear, and call the adventure boss.</summary>
internal sealed class Neighbours(Realm realm, Address player)
{
    private const int OffersEach = 3, Savings = 50, Bounty = 100, Courtesy = 100;

    private static readonly int[] StagesFromPlayer = [0, 1, -1, 2, -2, 4, -4];

    private long _builtOn;

    private static Address Keeper(int index) => Realm.KeyOf(100 + index).Address;

    private static Address HeroOf(int index) => Addresses.GetAvatarAddress(Keeper(index), 0);

    /// <summary>Those who wait in the arena, and by how many stages they are ahead.</summary>
    public IReadOnlyList<(Address Hero, int Ahead)> Opponents { get; private set; } = [];

    public IEnumerable<ItemProduct> Offers => Market.OffersOf<ItemProduct>(realm.World).Where(offer => offer.SellerAvatarAddress != player);

    /// <summary>They grow with him, once a day.</summary>
    public void Grow(long day, AvatarState me, int stage, long cp)
    {
        if (day == _builtOn)
        {
            return;
        }

        _builtOn = day;
        HeroSmith smith = new(realm.World);
        var (equal, required) = (smith.FindEqual(me, cp), realm.World.GetSheet<SweepRequiredCPSheet>());
        Opponents = [.. StagesFromPlayer.Select((ahead, i) =>
        {
            var wanted = Math.Max(1, stage + ahead);
            Build(i, wanted, smith.Build(
                equal * required[wanted].RequiredCP / required[stage].RequiredCP,
                Math.Max(1, me.level + wanted - stage),
                (level, equipments) => new(0, "Neighbour", default, level, equipments.Concat(equipments.Take(OffersEach)))));
            return (HeroOf(i), ahead);
        })];
    }

    /// <summary>What he offers at a fair price.</summary>
    public void Buy()
    {
        if (HouseTrade.FindBargain(realm.World, address => Enumerable.Range(0, StagesFromPlayer.Length).Any(i => Keeper(i) == address)) is { } offer)
        {
            realm.Do(Role.Operator, new MintAssets([new(Keeper(0), offer.Price, null)], null));
            realm.Do(Keeper(0), HouseTrade.Buy(HeroOf(0), offer));
        }
    }

    public void CallBoss()
    {
        var latest = realm.World.GetLatestAdventureBossSeason();
        if (realm.Height < latest.NextStartBlockIndex + Courtesy)
        {
            return;
        }

        var gold = realm.World.GetGoldCurrency();
        realm.Do(Role.Operator, new MintAssets([new(Keeper(0), gold * (Savings + Bounty), null)], null));
        if (realm.World.GetLegacyState(Velmora.Model.Stake.StakeState.DeriveAddress(Keeper(0))) is null)
        {
            realm.Do(Keeper(0), new Stake(Savings));
        }

        realm.Do(Keeper(0), new Wanted { Season = (int)latest.Season + 1, AvatarAddress = HeroOf(0), Bounty = gold * Bounty });
    }

    private void Build(int index, int stage, CreateOrReplaceAvatar hero)
    {
        var (keeper, address) = (Keeper(index), HeroOf(index));
        realm.Do(keeper, hero);
        realm.Do(keeper, new ClearStage { AvatarAddress = address, TargetStage = stage });
        realm.Change(world => world.SetActionPoint(address, DailyReward.ActionPointMax));
        Equipment[] worn = [.. realm.World.GetInventoryV2(address).Equipments.DistinctBy(item => item.ItemSubType)];
        realm.Do(keeper, new Battle { myAvatarAddress = address, enemyAvatarAddress = player, equipments = [.. worn.Select(item => item.ItemId)] });
        var spare = realm.World.GetInventoryV2(address).Equipments.Where(item => !worn.Any(own => own.ItemId == item.ItemId)).ToList();
        if (spare.Count > 0 && stage >= GameConfig.RequireClearedStageLevel.ActionsInShop)
        {
            realm.Do(keeper, new RegisterProduct
            {
                AvatarAddress = address,
                RegisterInfos = spare.Select(item => new RegisterInfo
                {
                    AvatarAddress = address,
                    TradableId = ((ITradableItem)item).TradableId,
                    ItemCount = 1,
                    Type = ProductType.NonFungible,
                    Price = HouseTrade.PriceOf(realm.World, item),
                }),
            });
        }
    }
}
