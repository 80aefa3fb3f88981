namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.GameData.Play;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests;

public class ResidentTests
{
    /// <summary>Nobody else is there to buy; what is too dear stays.</summary>
    [Fact]
    public async Task A_fair_offer_finds_a_buyer()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 2 });
        PrivateKey key = new();
        var seller = Addresses.GetAvatarAddress(key.Address, 0);
        net.Node.Send(
            key,
            new CreateAvatar { name = "Otter" },
            new CreateOrReplaceAvatar(0, "Otter", default, 50, [(10110000, 1), (10110000, 2)], []),
            new ClearStage { AvatarAddress = seller, TargetStage = 17 });
        await net.ProduceAsync(1);
        var world = net.Chain.GetNextWorldState()!;
        var gold = world.GetGoldCurrency();
        net.Node.Send(key, new RegisterProduct
        {
            AvatarAddress = seller,
            RegisterInfos = world.GetAvatarState(seller)!.inventory.Equipments.Zip([10, 1000], (item, price) =>
                new RegisterInfo { AvatarAddress = seller, TradableId = item.ItemId, ItemCount = 1, Type = ProductType.NonFungible, Price = gold * price }),
        });
        for (var i = 0; i < 200 && Balance() == 0; i++)
        {
            await net.ProduceAsync(1);
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }

        Assert.InRange(Balance(), 9, 10);
        Assert.Equal(gold * 1000, Assert.Single(Market.OffersOf<ItemProduct>(net.Chain.GetNextWorldState()!), offer => offer.SellerAvatarAddress == seller).Price);

        long Balance() => (long)net.Chain.GetNextWorldState()!.GetBalance(key.Address, gold).MajorUnit;
    }

    /// <summary>Whoever has played so far beats those behind him, not those far ahead, and finds some with whom either may win.</summary>
    [Fact]
    public void Residents_are_as_strong_as_they_should_be()
    {
        const int stage = 60, fights = 20;
        GameTables tables = new(GameDataFolder.Find());
        Playthrough playthrough = new(tables, seed: 3, crafts: true);
        Assert.True(playthrough.PlayUntil(stage, lastDay: 200));
        var player = playthrough.Avatar;
        var worn = player.inventory.Equipments.Where(item => item.equipped).ToList();
        var cp = CPHelper.TotalCP(worn, [], [], player.level, tables.Get<CharacterSheet>()[player.characterId], tables.Get<CostumeStatSheet>(), [], 0);
        ItemSlotState slots = new(BattleType.Adventure);
        slots.UpdateEquipment([.. worn.Select(item => item.ItemId)]);
        var world = GameWorld.New().SetLegacyState(ItemSlotState.DeriveAddress(player.address, BattleType.Adventure), slots.Serialize());
        var smith = new HeroSmith(world);
        var equal = smith.FindEqual(player, cp);
        var sheet = tables.Get<SweepRequiredCPSheet>();

        Assert.InRange(WinsAgainst(-4), fights * 3 / 4, fights);
        Assert.InRange(WinsAgainst(0) + WinsAgainst(2), fights / 2, fights * 3 / 2);
        Assert.InRange(WinsAgainst(8), 0, 2);

        int WinsAgainst(int stagesAway)
        {
            var order = smith.Build(equal * sheet[stage + stagesAway].RequiredCP / sheet[stage].RequiredCP, player.level + stagesAway, (level, items) => new(0, "Wren", default, level, items));
            var hero = order.Execute(world, new Libzarn.Action.Random(1), 0, GameWorld.Player(1)).GetAvatarState(GameWorld.Avatar(1))!;
            return Enumerable.Range(0, fights).Count(seed => new ArenaSimulator(new Libzarn.Action.Random(seed), 5, 400000).Simulate(
                Digest(player, worn.Select(item => item.ItemId)),
                Digest(hero, hero.inventory.Equipments.Select(item => item.ItemId)),
                tables.Arena, [], [], tables.Get<BuffLimitSheet>(), tables.Get<BuffLinkSheet>()).Result is ArenaLog.ArenaResult.Win);
        }

        static ArenaPlayerDigest Digest(AvatarState hero, IEnumerable<Guid> equipments) => new(hero, [.. equipments], [], new AllRuneState(), new RuneSlotState(BattleType.Arena));
    }
}
