namespace Velmora.Client.Tests;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.State.Modifiers;
using Velmora.Tests;

public class StateTests
{
    /// <summary>However often his record is read, what is gone is gone once.</summary>
    [Fact]
    public void What_the_player_has_spent_stays_gone_until_it_is_given_back()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var hero = States.Instance.CurrentAvatarState!.Address;
        var before = Stones();
        var change = LocalChange.ApStones(hero, 3);
        change.Make();
        Assert.Equal(before - 3, Stones());
        Wait(game, States.Instance.AddOrReplaceAvatarStateAsync(hero, 0));
        Wait(game, States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, forceNewSelection: true));
        Wait(game, States.Instance.AddOrReplaceAvatarStateAsync(States.Instance.CurrentAvatarState!, 0));
        Assert.Equal(before - 3, Stones());
        change.TakeBack();
        Wait(game, States.Instance.AddOrReplaceAvatarStateAsync(hero, 0));
        Assert.Equal(before, Stones());

        static int Stones() => States.Instance.CurrentAvatarState!.Inventory.Items
            .Where(entry => entry.ItemBase.ItemSubType == ItemSubType.ApStone).Sum(entry => entry.Count);
    }

    /// <summary>Letters of the client lie with the others, and only before the hero to whom they were written.</summary>
    [Fact]
    public void Letters_of_the_client_are_forgotten_with_the_next_hero()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero().Address;
        var letters = LocalMailHelper.Instance;
        var written = new ClaimItemsMail(1, Guid.NewGuid(), 1, [], [], "own");
        letters.Add(hero, written);
        letters.Add(GameWorld.Avatar(2), new ClaimItemsMail(1, Guid.NewGuid(), 1, [], [], "another's"));
        ReactiveAvatarState.UpdateMailBox(new() { new ClaimItemsMail(2, Guid.NewGuid(), 2, [], [], "chain") });
        game.Host.Settle();
        Assert.Equal(["chain", "own"], letters.MailBox!.OfType<ClaimItemsMail>().Select(mail => mail.Memo));
        Event.OnUpdateAddresses.OnNext(default);
        ReactiveAvatarState.UpdateMailBox(new());
        game.Host.Settle();
        Assert.Empty(letters.MailBox!);
    }

    /// <summary>A hero of whom only half could be read is not chosen: the next try reads him whole.</summary>
    [Fact]
    public void A_choice_that_fails_can_be_made_again()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var root = game.Agent.Object.BlockTipStateRootHash;
        var isCut = true;
        States.Instance.DeselectAvatar();
        game.Agent.Wrap("GetStateBulkAsync", answer => isCut ? throw new TimeoutException() : answer());
        Assert.Throws<TimeoutException>(() => Wait(game, States.Instance.SelectAvatarAsync(0, root)));
        Assert.Null(States.Instance.CurrentAvatarState);
        isCut = false;
        var told = 0;
        using var subscription = States.Instance.AvatarSelected.Subscribe(_ => told++);
        Wait(game, States.Instance.SelectAvatarAsync(0, root));
        game.Host.Settle();
        Assert.Equal((1, 0), (told, States.Instance.CurrentAvatarKey));
        Assert.Equal([1, GameConfig.VeduruveredWorldId], States.Instance.UnlockedWorldIds);
    }

    /// <summary>A late answer is about an older state of the chain.</summary>
    [Fact]
    public void Of_two_readings_of_a_purse_the_newer_one_counts()
    {
        using var game = new TestGame();
        game.ChooseHero();
        Wait(game, States.Instance.InitAvatarBalancesAsync(default));
        var shown = States.Instance.CurrentAvatarBalances.ToArray();
        var first = new TaskCompletionSource();
        var second = new TaskCompletionSource();
        game.Agent.Answer(
            "GetBalanceAsync", arguments => ReadAsync((HashDigest<SHA256>)arguments[0]! == default, (Currency)arguments[^1]!));
        Task[] readings =
        [
            States.Instance.InitAvatarBalancesAsync(default),
            States.Instance.InitAvatarBalancesAsync(game.Agent.Object.BlockTipStateRootHash),
        ];
        first.SetResult();
        game.Host.Settle();
        Assert.Equal(shown, States.Instance.CurrentAvatarBalances); // nothing is empty meanwhile
        second.SetResult();
        Wait(game, Task.WhenAll(readings));
        Assert.All(States.Instance.CurrentAvatarBalances.Values, balance => Assert.Equal(2, balance.MajorUnit));

        async Task<FungibleAssetValue> ReadAsync(bool isOld, Currency currency)
        {
            await (isOld ? first : second).Task;
            return currency * (isOld ? 1 : 2);
        }
    }

    [Fact]
    public void What_is_not_to_be_used_yet_is_not_worn()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var weapons = States.Instance.CurrentAvatarState!.Inventory.Equipments.Take(2).ToArray();
        weapons[0].RequiredBlockIndex = game.Chain.BlockIndex + 1;
        ItemSlotState worn = new(BattleType.Arena);
        worn.UpdateEquipment([weapons[0].ItemId, weapons[1].ItemId, Guid.NewGuid()]);
        States.Instance.UpdateItemSlotState(worn);
        Assert.Equal([weapons[1]], States.Instance.GetEquippedItems(BattleType.Arena).Equipments);
        Assert.Same(worn, States.Instance.ItemSlotStates[0][BattleType.Arena]);
    }

    /// <summary>Changes that are seen before the chain has spoken, and that no move of today makes.</summary>
    [Fact]
    public void What_is_set_beforehand_is_seen_at_once()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var hero = States.Instance.CurrentAvatarState!;
        var thing = hero.Inventory.Equipments.First();
        LocalLayerModifier.SetItemEquip(hero.Address, thing, equip: true);
        Assert.True(thing.Equipped);
        LocalLayerModifier.SetItemEquip(hero.Address, thing.ItemId, equip: false);
        Assert.False(thing.Equipped);
        LocalLayer.Instance.ClearAvatarModifiers<EquipMark>(hero.Address);
        thing.Equip();
        Assert.True(LocalLayer.Instance.Modify(hero).Inventory.Equipments.First().Equipped);
        LocalLayerModifier.SetItemEquip(hero.Address, thing.ItemId, equip: false);
        LocalLayer.Instance.Modify(TestGame.Hero()); // the thing has been sold
        thing.Equip();
        Assert.True(LocalLayer.Instance.Modify(hero).Inventory.Equipments.First().Equipped);

        LocalChange.RequiredIndex(hero.Address, ((ITradableItem)thing).TradableId, 900).Make();
        Assert.Equal(900, thing.RequiredBlockIndex);

        hero.WorldInformation = new(Dictionary.Empty);
        LocalLayerModifier.AddWorld(hero.Address, 2);
        Assert.True(hero.WorldInformation.TryGetWorld(2, out var world) && !world.IsUnlocked);

        var work = LocalChange.SlotResult(hero.Address, 0, null, 10, 5000);
        work.Make();
        Assert.DoesNotContain(0, States.Instance.GetAvailableCombinationSlotState(hero, 100)!.Keys);
        work.TakeBack();
        Assert.Contains(0, States.Instance.GetAvailableCombinationSlotState(hero, 100)!.Keys);
    }

    [Fact]
    public void Whoever_asks_hears_what_is_known_and_then_the_answer()
    {
        using var game = new TestGame();
        TaskCompletionSource<string?> reading = new();
        AsyncUpdatableRxProp<string> record = new(_ => reading.Task);
        List<string?> heard = [];
        using var listening = record.SubscribeWithUpdateOnce(heard.Add, default);
        Assert.True(record.IsUpdating);
        reading.SetResult("new");
        game.Host.Settle();
        record.UpdateAsync(default, forceNotify: false).Forget("The same once more");
        game.Host.Settle();
        Assert.False(record.IsUpdating);
        Assert.Equal([null, "new"], heard);
    }

    /// <summary>Two questions are under way: the later one may fail, or be answered first.</summary>
    [Theory]
    [InlineData(null, "old")]
    [InlineData("new", "new")]
    public void The_latest_answer_that_came_counts(string? later, string expected)
    {
        using var game = new TestGame();
        TaskCompletionSource<string?>[] readings = [new(), new()];
        var asked = 0;
        AsyncUpdatableRxProp<string> record = new(_ => readings[asked++].Task);
        var both = readings.Select(_ => record.UpdateAsync(default)).ToArray();
        if (later is null)
        {
            readings[1].SetException(new TimeoutException());
        }
        else
        {
            readings[1].SetResult(later);
        }

        game.Host.Settle();
        readings[0].SetResult("old");
        game.Host.Settle();
        Assert.Equal((later is null, expected), (both[1].Exception is not null, record.Value));
    }

    [Fact]
    public void A_cost_is_paid_until_the_chain_has_told_of_it()
    {
        using var game = new TestGame();
        List<string> paid = [];
        Guid[] ids = [Guid.NewGuid(), Guid.NewGuid(), Guid.NewGuid()];
        foreach (var (i, id) in ids.Index())
        {
            LocalLayerActions.Instance.Register(id, (_, _, _) => paid.Add($"{i}"), 100 + i);
        }

        LocalLayerActions.Instance.SetRendered(ids[1], true);
        ActionRenderHandler.Instance.OnBlockRendered(1101);
        LocalLayerActions.Instance.PayCost(game.Agent.Object, States.Instance, TableSheets.Instance);
        Assert.Equal(["2"], paid);
    }

    [Fact]
    public void Of_equal_scores_the_weaker_hero_stands_first()
    {
        var form = (Dictionary)new ArenaInfo(TestGame.Hero(), ShippedTables.All.CharacterSheet, active: true).Serialize();
        ArenaInfoList all = new();
        all.Update([Info(1, 100, 500), Info(2, 100, 300), Info(3, 90, 900)]);
        Assert.Equal([300, 500, 900], all.OrderedArenaInfos.Select(info => info.CombatPoint));
        Assert.Equal([1, 2, 3], all.GetArenaInfos(GameWorld.Avatar(3), 5, 5).Select(entry => entry.Rank));
        Assert.Equal([2, 3], all.GetArenaInfos(2).Select(entry => entry.Rank));
        Assert.Empty(all.GetArenaInfos(GameWorld.Avatar(4)));
        Assert.Throws<ArgumentOutOfRangeException>(() => all.GetArenaInfos(4));

        ArenaInfo Info(int player, int score, long power) => new(form
            .SetItem("avatarAddress", GameWorld.Avatar(player).Serialize())
            .SetItem("score", score.Serialize())
            .SetItem("combatPoint", power.Serialize()));
    }

    /// <summary>Before they had a record together, each rune had its own.</summary>
    [Fact]
    public void Runes_of_the_older_form_are_known()
    {
        using var game = new TestGame();
        game.ChooseHero();
        RuneState rune = new(TableSheets.Instance.RuneListSheet.First!.Id);
        rune.LevelUp(7);
        game.Chain.World = game.Chain.World.SetLegacyState(RuneState.DeriveAddress(GameWorld.Avatar(1), rune.RuneId), rune.Serialize());
        Assert.Equal(7, game.Agent.Object.GetAllRuneState(game.Agent.Object.BlockTipStateRootHash, GameWorld.Avatar(1))
            .GetRuneState(rune.RuneId).Level);
    }

    /// <summary>A hero has dressed before a rest. What the chain has heard since counts more; a sold thing takes off no other.</summary>
    [Theory]
    [InlineData("nothing", 2)]
    [InlineData("a fight", 1)]
    [InlineData("a sale", 1)]
    [InlineData("damage", 1)]
    public void A_hero_wears_what_he_has_put_on_unless_something_has_happened(string happened, int worn)
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var hero = States.Instance.CurrentAvatarState!;
        var weapons = States.Instance.CurrentAvatarState!.Inventory.Equipments.Take(2).ToArray();
        var chosen = States.Instance.CurrentItemSlotStates[BattleType.Arena];
        KeptOutfit.PutOn(hero, chosen);
        chosen.UpdateEquipment([.. weapons.Select(weapon => weapon.ItemId)]);
        KeptOutfit.Keep(hero.Address, BattleType.Arena);
        if (happened == "a sale")
        {
            hero.Inventory.RemoveNonFungibleItem(weapons[0].ItemId);
        }

        if (happened == "damage")
        {
            var preferences = game.Host.Engine.Services.Preferences;
            var key = $"WORN_{hero.Address}_{BattleType.Arena}";
            var id = $"{weapons[0].ItemId}";
            preferences.Set(key, preferences.GetText(key).Replace(id, id[..^1] + "x", StringComparison.Ordinal));
        }

        ItemSlotState told = new(BattleType.Arena);
        told.UpdateEquipment(happened == "a fight" ? [weapons[1].ItemId] : []);
        Assert.Equal(worn, KeptOutfit.PutOn(hero, told).Equipments.Count);
    }

    [Fact]
    public void Tickets_come_with_the_blocks()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero().Address;
        InfiniteTowerInfo climbed = new(hero, 3, 4);
        climbed.PerformSeasonReset(1000, 3, 10);
        var world = game.Chain.World;
        var tower = Addresses.InfiniteTowerInfo.Derive("3");
        game.Game.TableSheets = new();
        game.Game.TableSheets.InfiniteTowerScheduleSheet.Set(
            "id,infinite_tower_id,start_block_index,end_block_index,daily_free_tickets,max_tickets,reset_interval_blocks,floor_begin,floor_end\n1,3,900,2000,3,10,100,1,50");
        RxProps.ArenaSeasonResponses.Value =
            [new()
            {
                Id = 1, StartBlockIndex = 1000, EndBlockIndex = 9000, RoundInterval = 1000, BattleTicketPolicy = new(5, 0, []),
                Rounds = [new(1, 1000, 9000)],
            }];

        game.Chain.BlockIndex = 1250;
        game.Blocks.OnNext(1250);
        game.Host.Settle();
        Assert.Equal((1, 10, 50, 100), Of(RxProps.InfiniteTowerTicketProgress.Value)); // a season begins with one
        game.Chain.World = world.SetAccount(tower, world.GetAccount(tower).SetState(hero, climbed.Serialize()));
        Wait(game, RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash));
        Assert.Equal((7, 10, 50, 100), Of(RxProps.InfiniteTowerTicketProgress.Value));
        Assert.Equal((5, 5, 250, 1000), Of(RxProps.ArenaTicketsProgress.Value));
        Assert.Equal("1h 40m", RxProps.ArenaTicketsProgress.Value.RemainTimespanToReset);

        // Nobody should pay for what a service leaves out.
        RxProps.ArenaSeasonResponses.Value = [RxProps.ArenaSeasonResponses.Value[0] with { RoundInterval = 0 }];
        game.Chain.BlockIndex = 2001;
        game.Blocks.OnNext(2001);
        game.Host.Settle();
        Assert.Equal(default, Of(RxProps.InfiniteTowerTicketProgress.Value));
        Assert.Null(RxProps.InfiniteTowerInfo.Value);
        game.Chain.BlockIndex = 9002;
        game.Blocks.OnNext(9002);
        game.Host.Settle();
        Assert.Equal((5, 5, 0, 0), Of(RxProps.ArenaTicketsProgress.Value)); // no season

        static (int, int, int, int) Of(RxProps.TicketProgress progress) =>
            (progress.CurrentTickets, progress.MaxTickets, progress.ProgressedBlockRange, progress.TotalBlockRange);
    }

    private static void Wait(TestGame game, Task task)
    {
        game.Host.Until(() => task.IsCompleted, realTime: true);
        task.GetAwaiter().GetResult();
    }
}
