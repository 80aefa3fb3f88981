/*
 * Drives a local network, or the game's own rules without one, to check how the house's residents
 * trade, dress and grow in answer to a player. Most tests start a host, let Grow put a player on
 * the chain, wait with Until or UntilGrown, and then assert on the next world state. Blocks are
 * asked for through ProduceAsync, so what was sent has to be followed by a block before a test
 * reads its effect. The two theories need no host: they build heroes with HeroSmith and look at
 * their goods or let them fight.
 */
namespace Velmora.Journeys;

using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.GameData.Play;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Network;
using Velmora.TableData;
using Velmora.Tests;

/// <summary>
/// Holds no fields, so tests share nothing: what a test needs, its host, key or world, it makes
/// itself, and the hosts are disposed when their scope ends.
/// </summary>
public class ResidentTests
{
    /// <summary>Nobody else is there to buy; what is too dear stays.</summary>
    [Fact]
    public async Task A_fair_offer_finds_a_buyer()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 2 });
        PrivateKey key = new();
        var seller = Addresses.GetAvatarAddress(key.Address, 0);
        // The order within the transaction counts: the avatar in slot 0 must exist before it is
        // replaced by a level 50 hero. He gets two pieces of the same id, at levels 1 and 2, so
        // that there is one to price fairly and one too dearly.
        net.Node.Send(
            key,
            new CreateAvatar { Name = "Otter" },
            new CreateOrReplaceAvatar(0, "Otter", default, 50, [(10110000, 1), (10110000, 2)], []),
            new ClearStage { AvatarAddress = seller, TargetStage = 17 });
        await net.ProduceAsync(1);
        var world = net.Chain.GetNextWorldState()!;
        var gold = world.GetGoldCurrency();
        // Zip below pairs the pieces in inventory order with 10 and 1000, so the first one,
        // remembered here, is the one offered for 10.
        var sold = world.GetAvatarState(seller)!.Inventory.Equipments.First().ItemId;
        net.Node.Send(key, new RegisterProduct
        {
            AvatarAddress = seller,
            RegisterInfos = world.GetAvatarState(seller)!.Inventory.Equipments.Zip([10, 1000], (item, price) =>
                new RegisterInfo
                {
                    AvatarAddress = seller, TradableId = item.ItemId, ItemCount = 1, Type = ProductType.NonFungible, Price = gold * price,
                }),
        });
        // The seller starts with no gold, so any whole coin in his balance means that a resident
        // has bought.
        await Until(net, () => Balance() > 0);
        // MajorUnit drops fractions and a part of the price may be held back: from 10 gold, a
        // payout of 9.2 would read as 9.
        Assert.InRange(Balance(), 9, 10);
        // Single fails unless exactly one offer of this seller is left, and its price tells that
        // it is the dear one.
        Assert.Equal(gold * 1000, Assert.Single(
            Market.OffersOf<ItemProduct>(net.Chain.GetNextWorldState()!), offer => offer.SellerAvatarAddress == seller).Price);

        var buyer = net.Now().GetHeroes().Single(hero => hero.Inventory.Equipments.Any(item => item.ItemId == sold));
        Assert.DoesNotContain(HouseTrade.OwnOf(buyer), item => item.ItemId == sold); // he does not sell it on

        // Reads the chain anew at every call, which Until relies on when it asks again after each
        // block.
        long Balance() => (long)net.Chain.GetNextWorldState()!.GetBalance(key.Address, gold).MajorUnit;
    }

    [Fact]
    public async Task The_only_resident_fights_nobody_and_sells_all_the_same()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 1 });
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await Grow(net, key, level: 50, stage: 40, strength: 3500);
        await UntilGrown(net, stage: 40);
        // The player registers nothing here, so the count over the whole market is the resident's
        // own.
        await Until(net, () => Offers() == HouseTrade.OffersEach);
        // Thirty more blocks give the resident time to list too much; without them the next check
        // would merely repeat the one above.
        await Pass(net, 30);
        Assert.Equal(HouseTrade.OffersEach, Offers()); // nor do they become more

        int Offers() => Market.OffersOf<ItemProduct>(net.Chain.GetNextWorldState()!).Count();
    }

    /// <summary>Without a crowd the only saver would get all new coins: some thousand an hour.</summary>
    [Fact]
    public async Task The_new_coins_are_shared_with_a_crowd()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 1 });
        PrivateKey key = new();
        net.Newcomers.Welcome(key.Address);
        await net.ProduceAsync(1);
        net.Node.Send(
            key, new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address }, new CreateAvatar { Name = "Otter" }, new Stake(600));
        // The guild's stake has to be in place before measuring, or part of the span would run
        // under other shares.
        await Until(net, () => net.Chain.GetNextWorldState()!.GetStaked(net.Keys[Role.GuildOwner].Address).Sign > 0);
        // This first claim takes what has gathered so far, so that the difference below covers
        // just the time between two claims.
        net.Node.Send(key, new ClaimReward());
        await net.ProduceAsync(2);
        var before = Coins();
        await net.ProduceAsync(1200);
        net.Node.Send(key, new ClaimReward());
        await net.ProduceAsync(2);
        // About 1200 blocks lie between the claims, so 5 coins would be some 0.004 a block. A
        // share without the crowd would land far above 6.
        Assert.InRange(Coins() - before, 4, 6);

        // Goes through the quantity string because the fraction matters here, and parses it the
        // same way whatever the machine's culture is.
        decimal Coins() => decimal.Parse(
            net.Chain.GetNextWorldState()!.GetBalance(key.Address, net.Chain.GetNextWorldState()!.GetGoldCurrency()).GetQuantityString(),
            CultureInfo.InvariantCulture);
    }

    /// <summary>A hero of the house may be ahead of his customers; his goods are not.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(120)]
    [InlineData(290)]
    public void What_is_sold_can_be_worn(int level)
    {
        HeroSmith smith = new(GameWorld.New());
        var needs = smith.Get<ItemRequirementSheet>();
        IReadOnlyList<(int Id, int Level)> worn = [];
        // The callback is used to catch the chosen pieces: the assignment inside the argument
        // fills worn while the hero is built. The hero is 60 levels ahead of the customers, for
        // example 80 against 20.
        smith.Build(50_000_000, level + 60, equipments => new(0, "Wren", default, level + 60, worn = equipments));
        var goods = smith.FindGoods(worn, level).ToList();
        // Makes the case worth testing: at least one worn piece must be beyond the customers, else
        // there would be nothing to hold back from the goods.
        Assert.Contains(worn, piece => needs[piece.Id].Level > level);
        Assert.Equal(HouseTrade.OffersEach, goods.Count);
        // The lower bound is an integer half: goods for level 20 need 10 to 20, those for level
        // 290 need 145 to 290.
        Assert.All(goods, piece => Assert.InRange(needs[piece.Id].Level, level / 2, level));
    }

    /// <summary>Makes a hero of this strength, who shows it in a fight.</summary>
    private static async Task Grow(LocalNetHost net, PrivateKey key, int level, int stage, long strength)
    {
        var hero = Addresses.GetAvatarAddress(key.Address, 0);
        // Build returns an action that replaces the hero in slot 0, so a test can call Grow again
        // later to make the same player stronger.
        var order = new HeroSmith(net.Chain.GetNextWorldState()!)
            .Build(strength, level, items => new(0, "Otter", default, level, items));
        net.Node.Send(key, order, new ClearStage { AvatarAddress = hero, TargetStage = stage });
        await net.ProduceAsync(1);
        // The ids of the new pieces are read from the chain, which is why a block has to come
        // between the hero's creation and his fight.
        var outfit = HeroSmith.OutfitOf(net.Chain.GetNextWorldState()!.GetInventoryV2(hero)).Select(item => item.ItemId);
        // The fight names the outfit to wear. It is sent without a block of its own, so callers
        // must let blocks pass before the residents can see it.
        net.Node.Send(key, new HackAndSlash { AvatarAddress = hero, WorldId = 1, StageId = 1, Equipments = [.. outfit] });
    }

    private static Address HeroOf(PrivateKey key) => Addresses.GetAvatarAddress(key.Address, 0);

    /// <summary>Waits until the house has answered a player who has come this far.</summary>
    private static async Task UntilGrown(LocalNetHost net, int stage)
    {
        // The position of a key in KeysOf is also its index in StagesFromPlayer, so the order must
        // be kept up to the check.
        await Until(net, () => Residents.KeysOf(net).Select(HeroOf).Index().All(IsGrown));

        // A resident without an avatar or a cleared stage counts as not grown, and polling goes
        // on. The match is exact: with the player at stage 40, an offset of -1 demands stage 39,
        // and 40 would not do.
        bool IsGrown((int Index, Address Hero) resident) =>
            net.Chain.GetNextWorldState()!.GetAvatarState(resident.Hero)?.WorldInformation is { } lands
                && lands.TryGetLastClearedStageId(out var last)
                && last == stage + Residents.StagesFromPlayer[resident.Index];
    }

    /// <summary>What nobody wants makes room for what is better now, also when its seller has no action points left.</summary>
    [Fact]
    public async Task Offers_do_not_grow_old()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 2 });
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await Grow(net, key, level: 50, stage: 40, strength: 3500);
        await Until(net, () => Offers().Count() == 2 * HouseTrade.OffersEach);
        await net.ProduceAsync(2000);
        // Taken after both residents have filled their offers and 2000 blocks have gone by, so a
        // later registration must be a new offer.
        var today = net.Chain.Tip.Index;
        foreach (var tired in Residents.KeysOf(net))
        {
            // Leaves one play's worth at 5 points each: 120 points give 120 / 5 - 1 = 23 plays,
            // which use 115 and leave 5.
            var plays = (int)(net.Chain.GetNextWorldState()!.GetActionPoint(HeroOf(tired)) / 5) - 1;
            net.Node.Send(tired, new HackAndSlash { AvatarAddress = HeroOf(tired), WorldId = 1, StageId = 1, TotalPlayCount = plays });
        }

        await net.ProduceAsync(1);
        // Proves that the residents are really tired before the player improves; otherwise the
        // test could pass without showing what it is for.
        Assert.All(Residents.KeysOf(net), tired => Assert.InRange(net.Chain.GetNextWorldState()!.GetActionPoint(HeroOf(tired)), 0, 5));
        await Grow(net, key, level: 100, stage: 90, strength: 8000);
        // A whole interval of blocks is sure to cross into a new arena round, in which the
        // residents catch up with the stronger player.
        await net.ProduceAsync(net.Now().GetGameConfigState()!.DailyArenaInterval);
        await Until(net, () => Offers().Any(offer => offer.RegisteredBlockIndex > today));

        IEnumerable<ItemProduct> Offers() => Market.OffersOf<ItemProduct>(net.Chain.GetNextWorldState()!);
    }

    /// <summary>Skills without strength make whoever buys them weaker.</summary>
    [Fact]
    public async Task Blunt_goods_leave_the_market_and_a_restart_brings_sharp_ones()
    {
        const string table = nameof(EquipmentItemOptionSheet);
        using TemporaryFolder folder = new();
        // The data lies in a folder rather than in memory, because the second host below must find
        // the chain of the first.
        LocalNetOptions options = new() { Data = folder["net"], BlockInterval = null, Warmup = 0, Residents = 1 };
        // The inner scope disposes the first host before another one opens the same folder.
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            // Works on the raw table text: a piece such as "3,7,ATK" becomes "0,0,", which removes
            // the two numbers and the stat's name. Options for other stats stay as they are.
            var blunt = Regex.Replace(GameDataFolder.Find().ReadTable(table), @"\d+,\d+,ATK", "0,0,");
            // Goes out ahead of the player's transactions, so that the patch is in force when the
            // residents answer him.
            net.Node.Send(Role.Operator, Tables.Patch(table, blunt));
            PrivateKey key = new();
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await Grow(net, key, level: 50, stage: 40, strength: 3500);
            await UntilGrown(net, stage: 40);
            await Pass(net, 20);
            var seller = Residents.KeysOf(net)[0];
            var things = net.Chain.GetNextWorldState()!.GetInventoryV2(HeroOf(seller)).Equipments.Where(HouseTrade.IsBlunt);
            // Signed with the resident's own key, this puts his blunt pieces on the market at 100
            // gold apiece, whatever they are.
            net.Node.Send(seller, HouseTrade.Offer(HeroOf(seller), _ => net.Now().GetGoldCurrency() * 100, things));
            await net.ProduceAsync(1);
            // Without this check an offer that was refused would look the same as one that was
            // withdrawn later.
            Assert.Contains(Goods(net), HouseTrade.IsBlunt);
            await Pass(net, 60);
            // Two checks in one: a single thing is still on offer, and it is a belt.
            Assert.IsType<Belt>(Assert.Single(Goods(net)));
        }

        await using var again = await LocalNetHost.StartAsync(options);
        await Pass(again, 60);
        Assert.Equal(HouseTrade.OffersEach, Goods(again).Length);
        Assert.DoesNotContain(Goods(again), HouseTrade.IsBlunt);

        static ITradableItem[] Goods(LocalNetHost net) =>
            [.. Market.OffersOf<ItemProduct>(net.Chain.GetNextWorldState()!).Select(offer => offer.TradableItem)];
    }

    [Fact]
    public async Task No_two_residents_are_alike_and_those_ahead_wear_more()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 8 });
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await Grow(net, key, level: 50, stage: 40, strength: 3500);
        await UntilGrown(net, stage: 40);
        var world = net.Chain.GetNextWorldState()!;
        // Eight residents, eight different levels: a single pair at the same level would make the
        // count 7.
        Assert.Equal(8, Residents.KeysOf(net).Select(own => world.GetAvatarState(HeroOf(own))!.Level).Distinct().Count());
        // Keeps the order of KeysOf, so the array can be read with indices found in
        // StagesFromPlayer. It sums the outfit alone, without the hero's level.
        var strengths = Residents.KeysOf(net)
            .Select(own => world.GetInventoryV2(Addresses.GetAvatarAddress(own.Address, 0)))
            .Select(bag => HeroSmith.OutfitOf(bag).Sum(item => CPHelper.GetCP(item)))
            .ToArray();
        // Both offsets must occur among the first eight entries, since strengths has no more than
        // eight.
        var behind = Array.IndexOf(Residents.StagesFromPlayer, -4);
        var ahead = Array.IndexOf(Residents.StagesFromPlayer, 1);
        Assert.True(strengths[ahead] > strengths[behind], "Whoever is further ahead wears no more");
    }

    [Fact]
    public async Task Who_undresses_finds_no_weaker_opponents()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 1 });
        PrivateKey key = new();
        // Depends on the key alone, so it can be worked out before the resident has an avatar.
        var resident = Addresses.GetAvatarAddress(Residents.KeysOf(net)[0].Address, 0);
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await Grow(net, key, level: 50, stage: 40, strength: 3500);
        await UntilGrown(net, stage: 40);
        var before = Armour();
        // Two empty outfits would be equal as well, and the comparison at the end would prove
        // nothing.
        Assert.NotEmpty(before);
        // The same fight as in Grow but with no equipment named, so the player now shows himself
        // undressed.
        net.Node.Send(key, new HackAndSlash { AvatarAddress = Addresses.GetAvatarAddress(key.Address, 0), WorldId = 1, StageId = 1 });
        await Pass(net, 60);
        Assert.Equal(before, Armour());

        // Compares the kind of each piece by Id, not the single piece by ItemId.
        IEnumerable<int> Armour() =>
            HeroSmith.OutfitOf(net.Chain.GetNextWorldState()!.GetInventoryV2(resident)).Select(item => item.Id).ToList();
    }

    /// <summary>What a player gains during a round changes nobody, neither while the network runs nor when it starts again.</summary>
    [Fact]
    public async Task Nobody_grows_because_of_a_restart()
    {
        using TemporaryFolder folder = new();
        LocalNetOptions options = new() { Data = folder["net"], BlockInterval = null, Warmup = 0, Residents = 2 };
        PrivateKey key = new();
        string[] before;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await Grow(net, key, level: 80, stage: 40, strength: 5000);
            await UntilGrown(net, stage: 40);
            // Lets the residents settle first, so that a late step of their first growth is not
            // taken for an answer to what follows.
            await Pass(net, 60);
            before = Seen(net);
            // Level and strength rise while the stage stays at 40: a gain within the round, which
            // must still go unanswered after the restart.
            await Grow(net, key, level: 90, stage: 40, strength: 6000);
            await Pass(net, 60);
            Assert.Equal(before, Seen(net));
        }

        await using var again = await LocalNetHost.StartAsync(options);
        await Pass(again, 60);
        Assert.Equal(before, Seen(again));

        // Level and power are put into words so that a failed comparison shows at once which
        // resident changed and by how much.
        static string[] Seen(LocalNetHost net) =>
        [
            .. Residents.KeysOf(net).Select(HeroOf).Select(hero =>
                $"level {net.Now().GetAvatarState(hero)!.Level}, power {net.Now().GetCp(hero, BattleType.Arena)}"),
        ];
    }

    /// <summary>Neighbours grow when a round of the arena begins. Those behind the player wait until he has left them far behind.</summary>
    [Fact]
    public async Task Whoever_improves_overtakes_his_neighbours()
    {
        await using var net = await LocalNetHost.StartAsync(
            new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0, Residents = 3 });
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await Grow(net, key, level: 100, stage: 40, strength: 8000);
        await UntilGrown(net, stage: 40);
        await Pass(net, 60);
        var before = Levels();
        await Grow(net, key, level: 108, stage: 42, strength: 8800);
        await Pass(net, 60);
        // Blocks alone bring no growth; the round has to change first, as it does next.
        Assert.Equal(before, Levels());

        await net.ProduceAsync(net.Now().GetGameConfigState()!.DailyArenaInterval);
        await Pass(net, 60);
        int[] ahead = [.. Residents.StagesFromPlayer.Take(3)];
        // Pins the offsets that the expected levels below are built on, so a change to
        // StagesFromPlayer fails here and not in a puzzling level.
        Assert.Equal([0, -1, 1], ahead);
        // The equal takes the player's new level 108, the one behind keeps his old level, and the
        // one a stage ahead stands 3 levels higher, at 111.
        Assert.Equal([108, before[1], 111], Levels());

        int[] Levels() => [.. Residents.KeysOf(net).Select(own => net.Now().GetAvatarState(HeroOf(own))!.Level)];
    }

    /// <summary>Lets blocks come until it is so. The house follows them as fast as the machine lets it.</summary>
    private static async Task Until(LocalNetHost net, Func<bool> isSo)
    {
        // Asks before the first block, so nothing is produced if it is so already. A condition
        // that does not come true fails the test after 1001 blocks instead of hanging it.
        for (var i = 0; !isSo(); i++)
        {
            Assert.InRange(i, 0, 1000);
            await Pass(net, 1);
        }
    }

    private static async Task Pass(LocalNetHost net, int blocks)
    {
        for (var i = 0; i < blocks; i++)
        {
            await net.ProduceAsync(1);
            // The house works alongside the test. The short pause after each block gives it time
            // to react, which one ProduceAsync call for many blocks does not.
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }
    }

    /// <summary>
    /// A player finds some neighbours who are stronger, and more who are weaker. With those near him either may win; far behind him nobody
    /// does. A little more strength can turn nearly all fights between two heroes, so several players meet their equals.
    /// </summary>
    [Theory]
    [InlineData(12)]
    [InlineData(20)]
    [InlineData(55)]
    public void A_player_stands_among_his_neighbours(int stage)
    {
        GameTables tables = new(GameDataFolder.Find());
        // Averages six playthroughs, since the luck of one seed could make an equal fight look
        // one-sided. The assertions inside MeetNeighbours still hold for each seed.
        Assert.InRange(Enumerable.Range(1, 6).Average(seed => MeetNeighbours(tables, stage, seed)), 0.2, 0.8);
    }

    /// <returns>The share of fights that the player wins against his equal.</returns>
    private static double MeetNeighbours(GameTables tables, int stage, int seed)
    {
        const int fights = 40;
        Playthrough playthrough = new(tables, seed, crafts: true);
        // Ends the test if the player has not reached the stage by day 200, as the hero would then
        // not fit the stage used below.
        Assert.True(playthrough.PlayUntil(stage, lastDay: 200));
        var player = playthrough.Avatar;
        var worn = player.Inventory.Equipments.Where(item => item.Equipped).ToList();
        var cp = CpOf(player, worn);
        ItemSlotState slots = new(BattleType.Adventure);
        slots.UpdateEquipment([.. worn.Select(item => item.ItemId)]);
        // The slots of the worn pieces are written into the world before the smith is made from
        // it, so that he can see what the player wears.
        var world = GameWorld.New().SetLegacyState(ItemSlotState.DeriveAddress(player.Address, BattleType.Adventure), slots.Serialize());
        var smith = new HeroSmith(world);
        var equal = smith.FindEqual(player, cp);
        var neighbours = Residents.StagesFromPlayer.Index().Select(resident =>
        {
            var place = Residents.PlaceOf(resident.Index, stage, equal, player.Level);
            // Runs the building action directly on the world, without a chain. The resulting state
            // is read and dropped, so each neighbour starts from the same world and the same
            // random seed.
            var hero = smith.Build(place.Strength, place.Level, items => new(0, "Wren", default, place.Level, items))
                .Execute(world, new Libzarn.Action.Random(1), 0, GameWorld.Player(1)).GetAvatarState(GameWorld.Avatar(1))!;
            // The seeds 0 to 39 make the fights differ from one another yet repeat exactly in the
            // next run. This seed is the lambda's own and hides the method's parameter.
            var wins = Enumerable.Range(0, fights).Count(seed => new ArenaSimulator(new Libzarn.Action.Random(seed), 5, 400000).Simulate(
                Digest(player, worn), Digest(hero, hero.Inventory.Equipments), tables.Arena, [], [],
                tables.Get<BuffLimitSheet>(), tables.Get<BuffLinkSheet>()).Result is ArenaLog.ArenaResult.Win);
            // Sorting by Ahead gives the positions used below their meaning: the first is furthest
            // behind, the last furthest ahead.
            return (Ahead: resident.Item, hero.Level, Cp: CpOf(hero, hero.Inventory.Equipments), Wins: wins);
        }).OrderBy(neighbour => neighbour.Ahead).ToList();

        TestContext.Current.TestOutputHelper!.WriteLine($"{player.Level} {cp}: {string.Join(", ", neighbours)}");
        Assert.InRange(neighbours.Count(neighbour => neighbour.Cp > cp), 1, 4);
        Assert.InRange(neighbours.Count(neighbour => neighbour.Level > player.Level), 0, 1);
        // With 40 fights the bound is 40 * 9 / 10 = 36 wins against the neighbour who is furthest
        // behind.
        Assert.InRange(neighbours[0].Wins, fights * 9 / 10, fights);
        // Takes the second from the top as the equal. The cast comes before the division, so 20
        // wins of 40 give 0.5 and not 0.
        return (double)neighbours[^2].Wins / fights;

        // Player and neighbours go through the same sum, with the optional parts left empty, so
        // their numbers can be compared.
        long CpOf(AvatarState hero, IEnumerable<Equipment> equipments) => CPHelper.TotalCP(
            [.. equipments], [], [], hero.Level, tables.Get<CharacterSheet>()[hero.CharacterId], tables.Get<CostumeStatSheet>(), [], 0);

        static ArenaPlayerDigest Digest(AvatarState hero, IEnumerable<Equipment> equipments) =>
            new(hero, [], [.. equipments], new AllRuneState(), new RuneSlotState(BattleType.Arena));
    }
}
