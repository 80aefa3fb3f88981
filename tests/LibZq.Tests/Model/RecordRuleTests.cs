/*
 * Checks stored game records on their own: crafting slots, arenas, bounties, raids, collections,
 * shop shards, redeem codes, towers, runes and rankings. A test builds a record in memory or reads
 * it from a short text tree, drives it through a few calls, and compares the state, the text of a
 * failure, or what comes back after a round trip through the stored form. Many steps build on the
 * ones before, so calls within a test can't be reordered without new expected numbers. Rows
 * supplies the tables, and the two addresses and the currency below are only read.
 */
namespace Velmora.Tests.Model;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Battle;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus;
using Velmora.Model.Collection;
using Velmora.Model.EnumType;
using Velmora.Model.Event;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.CombinationSlot;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using static Velmora.Tests.Model.Forms;

public class RecordRuleTests
{
    private static readonly Address A = new("0000000000000000000000000000000000000001");
    private static readonly Address B = new("0000000000000000000000000000000000000002");
    private static readonly Currency Qmz = Currency.Legacy("QMZ", 2, null);

    [Fact]
    public void Slots_are_busy_until_their_work_is_done()
    {
        // The lookup returns an old slot for index 2 alone. That one keeps the address it was
        // stored under, B, while the gaps are filled with new slots whose addresses are derived
        // from the avatar A and the index.
        var slots = AllCombinationSlotState.MigrationLegacySlotState(i => i == 2 ? new CombinationSlotState(B, 0) : null, A);
        Assert.Equal([0, 1, 2, 3], slots.Select(slot => slot.Index));
        Assert.Equal((B, CombinationSlotState.DeriveAddress(A, 1)), (slots.GetSlot(2).Address, slots.GetSlot(1).Address));

        var food = ItemFactory.CreateItemUsable(Rows.Consumable[20100], Bag.Id(1), 130);
        var slot = slots.GetSlot(2);
        // Work starts at block 100 and ends at 130, so the slot needs 130 - 100 = 30 blocks. It is
        // still busy at 129 and free at 130 itself; the end block is inclusive.
        slot.Update(new CombinationConsumable5.ResultModel { Id = Bag.Id(2), ItemUsable = food }, 100, 130, 7);
        Assert.Equal((30, false, true), (slot.RequiredBlockIndex, slot.ValidateV2(129), slot.ValidateV2(130)));
        // Finishing early with 3 hourglasses moves the end from 130 to 110. The old result is
        // replaced by a rapid one that keeps the id, records the cost, and pulls the item's own
        // required block down to 110 as well, so slot and item stay in step.
        slot.UpdateV2(110, ItemFactory.CreateMaterial(Rows.Material[30200]), 3);
        Assert.True(slot.ValidateV2(110));
        var result = Assert.IsType<RapidCombination5.ResultModel>(slot.Result);
        Assert.Equal((Bag.Id(2), 3, 110), (result.Id, result.Cost.Values.Single(), result.ItemUsable!.RequiredBlockIndex));

        Assert.Equal(
            "CombinationSlot 4 not found in AllCombinationSlotState",
            Assert.Throws<CombinationSlotNotFoundException>(() => slots.GetSlot(4)).Message);
        // Unlocking an index that has no slot yet creates it already open, which is why index 4
        // can be found afterwards and adding it again counts as a duplicate.
        slots.UnlockSlot(A, 4);
        Assert.True(slots.GetSlot(4).ValidateV2(0));
        Assert.Throws<DuplicatedCombinationSlotIndexException>(() => slots.AddSlot(A, 4));
        // Index 8 is out of range, while 5 is accepted but starts out locked.
        Assert.Throws<ArgumentOutOfRangeException>(() => new CombinationSlotState(A, 8));
        var locked = new CombinationSlotState(A, 5);
        // The elements run from left to right: a locked slot is not usable even at block 0, the
        // first unlock reports a change, and the second reports that there was nothing left to do.
        Assert.Equal([false, true, false], [locked.ValidateV2(0), locked.Unlock(), locked.Unlock()]);
    }

    [Fact]
    public void Tickets_of_the_arena()
    {
        var info = new ArenaInformation(A, 1, 2);
        // A new record holds 8 tickets, so this leaves none and the next use has to fail. Its
        // message shows the balance still at 0, and a negative count is refused separately so that
        // it can't add tickets.
        info.UseTicket(8);
        Assert.Equal("[ArenaInformation] have(0) < use(1)", Assert.Throws<NotEnoughTicketException>(() => info.UseTicket(1)).Message);
        Assert.Throws<ArgumentOutOfRangeException>(() => info.UseTicket(-3));
        // The argument is the highest number of purchases allowed, not an amount to buy. The first
        // purchase passes with 0 below 1; the second fails with 1 no longer below 1.
        info.BuyTicket(1);
        Assert.Equal(
            "[ArenaInformation] PurchasedTicketCount(1) >= MAX(1)",
            Assert.Throws<ExceedTicketPurchaseLimitException>(() => info.BuyTicket(1)).Message);
        // A reset refills the tickets to 8 and stores the given reset count, but leaves the number
        // of purchases at 1.
        info.ResetTicket(3);
        Assert.Equal((8, 3, 1), (info.Ticket, info.TicketResetCount, info.PurchasedTicketCount));

        // The constructor takes 990 as it is, since 990 + 20 gives 1010. A loss is held at a
        // floor: 1010 - 30 would be 980, and the score stops at 1000.
        var score = new ArenaScore(A, 1, 2, 990);
        score.AddScore(20);
        Assert.Equal(1010, score.Score);
        score.AddScore(-30);
        Assert.Equal(1000, score.Score);

        // The reader wraps its own failure, so the version message sits in the inner exception.
        var failure = Assert.Throws<ArgumentException>(() => new ArenaParticipant(Tree.Of("[2]")));
        Assert.Equal("Unsupported state version. Expected: 1, Actual: 2.", failure.InnerException!.Message);
    }

    /// <summary>
    /// The result, and the score gained, the enemy's score, the challenges left and the record under each version of the rule.
    /// </summary>
    [Theory]
    [InlineData(BattleLog.Result.TimeOver, "0 1000 5 0-0-1", "0 1000 4 0-0-1", "0 1000 4 0-0-1")]
    [InlineData(BattleLog.Result.Lose, "0 1000 4 0-1-0", "LOSE2 1000 4 0-1-0", "LOSE3 1000 4 0-1-0")]
    public void Battles_of_the_older_arena(BattleLog.Result result, string third, string fourth, string fifth)
    {
        // The score lost in a defeat comes from the helper of the matching version, so LOSE2 and
        // LOSE3 are filled in here instead of being repeated as numbers in the data. Rows without
        // these words pass through unchanged.
        fourth = fourth.Replace("LOSE2", $"{ArenaScoreHelper.GetScoreV2(1000, 1000, result)}");
        fifth = fifth.Replace("LOSE3", $"{ArenaScoreHelper.GetScoreV3(1000, 1000, result).ChallengerScoreDelta}");
        // A battle that runs out of time costs no challenge under the third rule, 5 stay, but
        // costs one under the later two. A defeat costs a challenge under all three, yet changes
        // the score only from the fourth on.
        Assert.Equal(third, Fight((info, enemy) => info.UpdateV3(Avatars.New(), enemy, result)));
        Assert.Equal(fourth, Fight((info, enemy) => info.UpdateV4(enemy, result)));
        Assert.Equal(fifth, Fight((info, enemy) => info.UpdateV5(enemy, result)));

        // Updates change the record in place, so each rule gets two fresh ones at 1000 points. The
        // fight runs before the text is built, which lets the text show the state after it.
        static string Fight(Func<ArenaInfo, ArenaInfo, int> fight)
        {
            var info = Info(A, 1000);
            var enemy = Info(B, 1000);
            var gained = fight(info, enemy);
            return $"{gained} {enemy.Score} {info.DailyChallengeCount} {info.ArenaRecord.Win}-{info.ArenaRecord.Lose}-{info.ArenaRecord.Draw}";
        }
    }

    [Fact]
    public void Weeks_of_the_older_arena()
    {
        var week = new WeeklyArenaState(1);
        // Avatars 1 and 2 tie on score to show how ties are broken, and avatar 3 has the best
        // score but is inactive.
        foreach (var (number, score, cp, active) in new[]
        {
            (1, 1200, 500, true), (2, 1200, 300, true), (3, 1800, 100, false), (4, 1000, 1, true),
        })
        {
            week.Update(Info(new Address($"{number:x40}"), score, cp, active));
        }

        // Higher scores come first, and at 1200 each the lower combat point wins: avatar 2 with
        // 300 stands before avatar 1 with 500. Inactive avatars are still ranked, so avatar 3
        // leads.
        Assert.Equal("1:3 2:2 3:1 4:4", Show(week.GetArenaInfos()));
        // Asking for 9 entries from rank 3 stops at the last one, and neighbours above the first
        // rank are simply missing. A first rank past the end, 5 of 4, is an error instead.
        Assert.Equal("3:1 4:4", Show(week.GetArenaInfos(3, 9)));
        Assert.Equal("1:3 2:2", Show(week.GetArenaInfos(new Address($"{3:x40}"), 1, 1)));
        Assert.Throws<ArgumentOutOfRangeException>(() => week.GetArenaInfos(5));

        // The entry holds a field no arena record would write and a number with leading zeros.
        // Getting it back unchanged shows that entries nobody has touched are kept as stored and
        // not parsed and written anew.
        var odd = (Dictionary)Tree.Of(
            $"{{ \"address\": {One} \"resetIndex\": \"1\" \"ended\": false \"map\": {{ {Two}: {{ \"level\": \"007\" }} }} }}");
        Assert.Equal(odd, new WeeklyArenaState(odd).Serialize());

        // The next week takes its avatars from a week that was read back. Inactive avatar 3 is not
        // carried over, which leaves three entries, and the given block decides whether the old
        // scores are kept or start again at 1000.
        var stored = new WeeklyArenaState(week.Serialize());
        Assert.Equal("1000 1000 1000", Open(3024000));
        Assert.Equal("1200 1200 1000", Open(2968000));

        string Open(long block)
        {
            var next = new WeeklyArenaState(2);
            next.Update(stored, block);
            return string.Join(' ', next.GetArenaInfos().Select(entry => entry.arenaInfo.Score));
        }

        // The last hex digit of the address is enough to name an avatar, because they were
        // numbered from 1 to 4.
        static string Show(List<(int rank, ArenaInfo arenaInfo)> infos) =>
            string.Join(' ', infos.Select(entry => $"{entry.rank}:{entry.arenaInfo.AvatarAddress.ToHex()[^1]}"));
    }

    [Fact]
    public void Three_bounties_for_each_character()
    {
        var board = new BountyBoard(1);
        Assert.Equal(default, board.TotalBounty());
        board.AddOrUpdate(A, "Ann", Qmz * 100);
        board.AddOrUpdate(B, "Bob", Qmz * 250);
        // The limit counts by address, so another name does not open a new entry. This is the
        // second investment of A and the next one is the third.
        board.AddOrUpdate(A, "Other", Qmz * 50);
        board.AddOrUpdate(A, "Ann", Qmz * 1);
        // The fourth investment of A is refused and adds nothing: the total stays at 100 + 250 +
        // 50 + 1 = 401. The one from B does not count towards the limit of A.
        Assert.Equal(
            $"Avatar {A} already invested 3 times.",
            Assert.Throws<MaxInvestmentCountExceededException>(() => board.AddOrUpdate(A, "Ann", Qmz * 1)).Message);
        Assert.Equal((Qmz * 401, "Ann"), (board.TotalBounty(), board.Investors[0].Name));

        // A reward is either an item or an asset, so of each pair of ids one is set and the other
        // stays null. Here the fixed reward is a material and the random one a rune.
        board.SetReward(Rows.Sheet<AdventureBossWantedRewardSheet>("1,1,Material,600201,Rune,10001,100")[1], new ScriptedRandom(1));
        Assert.Equal(
            (600201, null, null, 10001),
            (board.FixedRewardItemId, board.FixedRewardFavId, board.RandomRewardItemId, board.RandomRewardFavId));

        // The end is taken as given, and the start of the next season is counted from it: 1500 +
        // 200 = 1700.
        var season = new SeasonInfo(3, 1000, 600, 200, endBlockIndex: 1500);
        Assert.Equal((1500, 1700), (season.EndBlockIndex, season.NextStartBlockIndex));
    }

    [Fact]
    public void A_raffle_keeps_its_place_without_rewards()
    {
        // The stored form is a list read by position. With a winner but no rewards set, the empty
        // places must not shift the winner and the name or come back as anything but null.
        var board = new ExploreBoard(1) { RaffleWinner = A, RaffleWinnerName = "Ann" };
        var read = new ExploreBoard((List)board.Encoded());
        Assert.Equal((A, "Ann", null, null), (read.RaffleWinner, read.RaffleWinnerName, read.RaffleReward, read.FixedRewardItemId));
    }

    [Fact]
    public void Raids()
    {
        var raider = new RaiderState { HighScore = 800 };
        // A score of 500 leaves the high score at 800 but still counts towards the total. The 900
        // that follows raises both, to 900 and 500 + 900 = 1400. Paid and unpaid battles both add
        // to the number of challenges.
        raider.Update(Avatars.New(5), 99, 500, payQmz: true, 7);
        raider.Update(Avatars.New(5), 99, 900, payQmz: false, 8);
        Assert.Equal(
            (900, 1400, 2, 2, 10200000),
            (raider.HighScore, raider.TotalScore, raider.RemainChallengeCount, raider.TotalChallengeCount, raider.IconId));

        var record = new WorldBossKillRewardRecord { { 1, true }, { 3, false }, { 2, true } };
        // The answer is no for 3, which is stored as false, and yes for 4, which has no entry of
        // its own. The keys come back in the order they were added, not sorted.
        Assert.Equal((false, true), (record.IsClaimable(3), record.IsClaimable(4)));
        Assert.Equal([1, 3, 2], record.Keys);
    }

    [Fact]
    public void Collections_burn_what_they_ask_for()
    {
        var bag = Bag.Of("m3 w");
        var material = new FungibleCollectionMaterial { ItemId = 30200, ItemCount = 2 };
        // Burning 2 of 3 leaves one, so the same request fails the second time, and it fails
        // without taking the one that is left.
        material.BurnMaterial(Rows.Material[30200], bag, 0);
        Assert.Equal("m1 w", Bag.Show(bag));
        Assert.Equal(
            "failed to load material from inventory",
            Assert.Throws<ItemDoesNotExistException>(() => material.BurnMaterial(Rows.Material[30200], bag, 0)).Message);
        Assert.Equal(
            "FungibleCollectionMaterial does not support Costume",
            Assert.Throws<InvalidItemTypeException>(() => material.BurnMaterial(Rows.Costume[40100], bag, 0)).Message);

        // A non-fungible material is found by its own id and must also match the requirement.
        // Asking for level 1 fails and leaves the weapon in the bag, so the call without a level
        // can still burn it.
        var weapon = new NonFungibleCollectionMaterial { ItemId = 10100, NonFungibleId = Bag.Id(1) };
        Assert.Equal(
            "failed to load Equipment",
            Assert.Throws<ItemDoesNotExistException>(() =>
                weapon.BurnMaterial(Rows.Equipment[10100], bag, new() { ItemId = 10100, Level = 1 }, 0)).Message);
        weapon.BurnMaterial(Rows.Equipment[10100], bag, new() { ItemId = 10100 }, 0);
        Assert.Equal("m1", Bag.Show(bag));
    }

    [Fact]
    public void Summaries_of_orders_leave_the_shop_when_they_expire()
    {
        var shop = new ShardedShopStateV2(A);
        // An order expires 10 blocks after its start, so the three below end at blocks 15, 13 and
        // 19.
        OrderDigest Digest(int id, long start) => new(A, start, start + 10, Bag.Id(id), Bag.Id(9), Qmz * 1, 0, 0, 0, 1);
        shop.Add(Digest(1, 5), 0);
        shop.Add(Digest(2, 3), 0);
        // Digests are kept in order of their blocks, not of adding, so order 2 comes first. An id
        // already listed is refused even with another start.
        Assert.Equal([Bag.Id(2), Bag.Id(1)], shop.OrderDigestList.Select(digest => digest.OrderId));
        Assert.Throws<DuplicateOrderIdException>(() => shop.Add(Digest(1, 7), 0));
        // Adding also clears out what has expired by the given block: at 14, order 2 with its end
        // at 13 is gone, while order 1 stays until 15.
        shop.Add(Digest(3, 9), 14);
        Assert.Equal([Bag.Id(1), Bag.Id(3)], shop.OrderDigestList.Select(digest => digest.OrderId));

        // Weapons are spread over several shops by the first hex digit of the order id, here 3.
        // Costumes share one address whatever the id is, and a subtype without a shop is refused.
        var id = new Guid("3abc0000-0000-0000-0000-000000000000");
        Assert.Equal(Addresses.Shop.Derive("order-Weapon-3"), ShardedShopStateV2.DeriveAddress(ItemSubType.Weapon, id));
        Assert.Equal(Addresses.Shop.Derive("FullCostume"), ShardedShopState.DeriveAddress(ItemSubType.FullCostume, id));
        Assert.Equal(
            "Unsupported ItemType: Aura",
            Assert.Throws<InvalidItemTypeException>(() => ShardedShopState.DeriveAddress(ItemSubType.Aura, id)).Message);
    }

    [Fact]
    public void A_code_is_good_for_one_reward()
    {
        var first = new PrivateKey();
        var second = new PrivateKey();
        string Hex(byte[] bytes) => Convert.ToHexString(bytes);
        // The sheet lists the public key with its reward, and the code a player enters is the
        // private key. Redeeming derives the public key from the code and looks it up, so the
        // sheet can't be used to work out a code.
        var codes = new RedeemCodeState(Rows.Sheet<RedeemCodeListSheet>($"1,7,{Hex(first.PublicKey.Format(false))}"));
        var code = Hex([.. first.ByteArray]);

        Assert.Equal(7, codes.Redeem(code, A));
        Assert.Equal($"Code already used by {A}", Assert.Throws<DuplicateRedeemException>(() => codes.Redeem(code, B)).Message);
        Assert.Throws<InvalidRedeemCodeException>(() => codes.Redeem(Hex([.. second.ByteArray]), A));
        Assert.Equal(2, codes.Map.Count);
        // The compressed form names the same key that is already listed, and the update is
        // refused. Only the new key below gets in, and it survives storing and reading back.
        Assert.Throws<SheetRowValidateException>(
            () => codes.Update(Rows.Sheet<RedeemCodeListSheet>($"2,8,{Hex(first.PublicKey.Format(true))}")));
        codes.Update(Rows.Sheet<RedeemCodeListSheet>($"2,8,{Hex(second.PublicKey.Format(false))}"));
        Assert.Equal(8, new RedeemCodeState((Dictionary)codes.Serialize()).Map[second.PublicKey].RewardId);
    }

    [Fact]
    public void Free_tickets_of_a_tower_come_by_the_day()
    {
        var info = new InfiniteTowerInfo(A, 7, 4);
        // The first call only starts the clock at 1000. Block 11799 is one short of a full day of
        // 10800, and the third call is exactly three days on: 3 × 2 tickets would be 6, but the
        // limit is 5. The calls run in this order as the comparison walks the sequence.
        Assert.Equal(
            [false, false, true],
            new[] { 1000L, 11799, 1000 + (3 * 10800) }.Select(block => info.TryRefillDailyTickets(2, 5, block, 10800)));
        Assert.Equal((5, 33400), (info.RemainingTickets, info.LastTicketRefillBlockIndex));
        info.TryUseTickets(5);
        Assert.True(info.TryRefillDailyTickets(2, 5, 33400 + 10800 + 5000, 10800));
        Assert.Equal((2, 33400 + 10800), (info.RemainingTickets, info.LastTicketRefillBlockIndex)); // half a day is not lost
        // With 2 + 3 = 5 tickets, a request for 6 or for -1 is answered with false and takes
        // nothing, so the request for 5 still succeeds.
        info.AddTickets(3);
        Assert.Equal([false, false, true], new[] { 6, -1, 5 }.Select(info.TryUseTickets));
        info.PerformSeasonReset(9, 3, 5);
        Assert.Equal((1, 0, 9), (info.RemainingTickets, info.TotalTicketsUsed, info.LastResetBlockIndex));

        // Without a schedule a new record starts with 0 tickets; once the sheet is in the world,
        // the row for tower 255 gives it 3. The sheet is stored as text, so it needs its own
        // header line.
        IWorld world = new World(MockWorldState.CreateModern());
        Assert.Equal(0, world.GetInfiniteTowerInfo(A, 255).RemainingTickets);
        world = world.SetLegacyState(
            Addresses.GetSheetAddress<InfiniteTowerScheduleSheet>(), new Text("header\n1,255,1,100,5,3,10800,1,10"));
        Assert.Equal(3, world.GetInfiniteTowerInfo(A, 255).RemainingTickets);
        // Floors 5 and 2 are cleared twice and 9 once. The world is immutable, so the result must
        // be assigned for the next clear to build on it.
        foreach (var floor in new[] { 5, 2, 5, 2, 9 })
        {
            world = world.RecordFloorClear(255, floor, 77);
        }

        var board = new InfiniteTowerBoardState((List)world.GetAccount(Addresses.InfiniteTowerBoard).GetState(new Address($"{255:x40}"))!);
        // Floors with equal counts are listed with the lower floor first. The average is taken
        // over floors that were cleared, 5 clears / 3 floors, rounded to 1.67.
        Assert.Equal([2, 5], board.GetTopFloorsByClearCount(2));
        Assert.Equal((5, 3, 2, 1.67), (board.GetStatistics()["total_clears"], board.GetTotalClearedFloors(), board.GetFloorClearCount(
            5), board.GetStatistics()["average_clear_count"]));
    }

    [Fact]
    public void Tickets_of_a_dungeon_belong_to_an_interval()
    {
        var info = new EventDungeonInfo(1, 9);
        Assert.Equal(
            "interval(1) must be greater than ResetTicketsInterval(1).",
            Assert.Throws<ArgumentException>(() => info.ResetTickets(1, 5)).Message);
        // A reset sets the tickets to 5 and does not add them to the 9 from before, or the request
        // for 6 would succeed. Unlike the tower, a negative count throws, while 0 is a valid
        // request.
        info.ResetTickets(2, 5);
        Assert.Throws<ArgumentException>(() => info.TryUseTickets(-1));
        Assert.Equal([true, false, true], new[] { 0, 6, 5 }.Select(info.TryUseTickets));
    }

    /// <summary>
    /// Runes as "slot:rune"; 10001 is a stat rune, 10002 a skill rune, 10003 only for raids. The slots afterwards, or the failure.
    /// </summary>
    [Theory]
    [InlineData("0:10001", "0:10001", "0:10001")]
    [InlineData("1:10001", "", nameof(SlotIsLockedException))]
    [InlineData("0:10001 8:10001", nameof(DuplicatedRuneIdException), nameof(DuplicatedRuneIdException))]
    [InlineData("0:10004 8:10001", "0:10004 8:10001", nameof(DuplicatedRuneIdException))]
    [InlineData("3:10001", nameof(SlotRuneTypeException), nameof(SlotRuneTypeException))]
    [InlineData("0:10003", nameof(IsEquippableRuneException), nameof(IsEquippableRuneException))]
    [InlineData("0:7", nameof(RuneListNotFoundException), nameof(RuneListNotFoundException))]
    [InlineData("12:10001", nameof(SlotNotFoundException), nameof(SlotNotFoundException))]
    [InlineData("0:10001 0:10004", nameof(DuplicatedRuneSlotIndexException), nameof(DuplicatedRuneSlotIndexException))]
    public void Runes_go_into_slots(string runes, string first, string second)
    {
        var sheet = Rows.Sheet<RuneListSheet>("10001,1,1,1,7,1", "10002,1,2,1,7,1", "10003,1,1,1,4,1", "10004,1,1,1,7,1");
        List<RuneSlotInfo> Infos(string text) =>
            [.. text.Split(' ').Select(word => word.Split(':')).Select(pair => new RuneSlotInfo(int.Parse(pair[0]), int.Parse(pair[1])))];

        // The first version empties the slots and passes over a locked one without a word, where
        // the second throws. The second also refuses to swap two runes that are already equipped,
        // though it accepts a rune that stays in its slot.
        Assert.Equal(first, Equip((slots, infos) => slots.UpdateSlot(infos, sheet)));
        Assert.Equal(second, Equip((slots, infos) => slots.UpdateSlotV2(infos, sheet)));

        string Equip(Action<RuneSlotState, List<RuneSlotInfo>> update)
        {
            var slots = new RuneSlotState(BattleType.Adventure);
            // Both versions start from the same two equipped runes, so an empty text means that
            // the update cleared them, not that there were none.
            slots.UpdateSlot(Infos("0:10001 8:10004"), sheet);
            return Record.Exception(() => update(slots, Infos(runes))) is { } failure
                ? failure.GetType().Name
                : string.Join(' ', slots.GetRuneSlot().Where(slot => slot.RuneId.HasValue).Select(slot => $"{slot.Index}:{slot.RuneId}"));
        }
    }

    [Theory]
    [InlineData(6)]
    [InlineData(8)]
    public void Older_characters_get_the_slots_that_came_later(int count)
    {
        var full = (List)new RuneSlotState(BattleType.Arena).Serialize();
        // The stored form is the battle type followed by the list of slots. Cutting that list to
        // its first 6 or 8 entries imitates an older record, and reading it must add the missing
        // slots in their default state.
        Assert.Equal(full, new RuneSlotState(new List(full[0], new List(((List)full[1]).Take(count)))).Serialize());
    }

    [Fact]
    public void Rankings_fill_one_record_after_the_other()
    {
        var ranking = new RankingState();
        // One ranking map holds 500 avatars. The loop fills 499 places, so address 600 still gets
        // the first map and 601 is the first to be sent on to another.
        for (var i = 0; i < 499; i++)
        {
            Assert.Equal(RankingStateBase.Derive(0), ranking.UpdateRankingMap(new Address($"{i:x40}")));
        }

        Assert.Equal(
            [0, 1],
            new[] { 600, 601 }.Select(i => ranking.UpdateRankingMap(new Address($"{i:x40}")) == RankingStateBase.Derive(0) ? 0 : 1));
        var stored = new RankingState((Dictionary)ranking.Serialize());
        // A state that was just read hands back the same object each time, without building it
        // again. Reading the map first, as Touch does, must still lead to an equal stored form.
        Assert.Same(stored.Serialize(), stored.Serialize());
        Assert.Equal(ranking.Serialize(), Touch(stored).Serialize());
        Assert.Equal((150, 100), (stored.RankingMap.Count, new RankingState0().RankingMap.Count));

        static RankingState Touch(RankingState state) => state.RankingMap.Count > 0 ? state : throw new InvalidOperationException();
    }

    [Fact]
    public void Small_records()
    {
        var points = new HammerPointState(A, 1);
        points.AddHammerPoint(98);
        // 98 + 5 would be 103 and is held at the row's maximum of 100. The second sheet has no row
        // for recipe 1, and the points stay at 100.
        points.AddHammerPoint(5, Rows.Sheet<CrystalHammerPointSheet>("1,100,5"));
        points.AddHammerPoint(5, Rows.Sheet<CrystalHammerPointSheet>("2,100,5"));
        Assert.Equal(100, points.HammerPoint);

        var buffs = Rows.Sheet<CrystalRandomBuffSheet>("7,A,210000,0.1", "5,SS,100000,0.1", "3,SS,220000,0.1");
        var skills = new CrystalRandomSkillState(A, 1);
        skills.Update([7, 5, 3]);
        // Buffs 5 and 3 share the top rank SS, and 3 is chosen. It points to a debuff, which can
        // be built with a chance of 100; buff 5 points to an attack, and that kind is refused.
        Assert.Equal(3, skills.GetHighestRankSkill(buffs));
        Assert.Equal(100, CrystalRandomSkillState.GetSkill(3, buffs, Rows.Skill).Chance);
        Assert.Throws<ArgumentException>(() => CrystalRandomSkillState.GetSkill(5, buffs, Rows.Skill));

        var pet = new PetState(7);
        pet.Update(9);
        // The pet is busy until block 9 and free at 9 itself.
        Assert.Equal((false, true), (pet.Validate(8), pet.Validate(9)));
        Assert.Equal(
            (A, 2),
            (new GoldBalanceState(A, Qmz * 1).Add(Qmz * 1).Address, (int)new GoldBalanceState(A, Qmz * 1).Add(Qmz * 1).Gold.MajorUnit));
    }

    /// <summary>
    /// Builds the record from its stored form, which allows any score, combat point and activity to
    /// be set without playing battles. Numbers are stored as quoted text, and only doubled braces
    /// are filled in, so the single ones belong to the tree.
    /// </summary>
    private static ArenaInfo Info(Address avatar, int score, int cp = 1, bool active = true) => new((Dictionary)Tree.Of(
        $$"""
        {
          "avatarAddress": 0x{{avatar.ToHex()}} "score": "{{score}}" "combatPoint": "{{cp}}" "dailyChallengeCount": "5"
          "active": {{(active ? "true" : "false")}} "receive": false
        }
        """));
}
