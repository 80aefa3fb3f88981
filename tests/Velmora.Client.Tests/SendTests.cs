namespace Velmora.Client.Tests;

using System.Collections;
using System.Reflection;
using Libzarn.Crypto;
using R3;
using Tagvex;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Dispatch.Arena;
using Velmora.Dispatch.Forge;
using Velmora.Dispatch.Growth;
using Velmora.Dispatch.Market;
using Velmora.Dispatch.Staking;
using Velmora.Dispatch.Summon;
using Velmora.Dispatch.Tables;
using Velmora.Dispatch.Tower;
using Velmora.Dispatch.Transfers;
using Velmora.Dispatch.Workshop;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.Collection;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

public class SendTests
{
    private static readonly Codec Codec = new();

    /// <summary>After these the player is led home when he cannot see them.</summary>
    private static readonly string[] Fights =
    [
        "HackAndSlash", "HackAndSlashSweep", "EventDungeonBattle", "EventDungeonBattleSweep", "InfiniteTowerBattle", "BattleArena",
        "RankingBattle", "Raid", "ExploreAdventureBoss", "SweepAdventureBoss",
    ];

    /// <summary>The changes are shown until the chain has spoken; the marks end in any case.</summary>
    [Theory]
    [InlineData("success", true)]
    [InlineData("failure", true)]
    [InlineData("silence", false)]
    [InlineData("dropped", true)]
    [InlineData("lost connection", true)]
    public void What_each_send_has_changed_comes_back(string outcome, bool isGivenBack)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Equip(game);
        List<string> faults = [];
        foreach (var (name, send) in Sends())
        {
            Equip(game);
            var things = Things();
            var marks = Marks();
            var sent = game.Agent.Calls("EnqueueAction").Count;
            send(ActionManager.Instance);
            Assert.Equal(sent + 1, game.Agent.Calls("EnqueueAction").Count);
            switch (outcome)
            {
                case "silence":
                    game.Host.Advance(61, real: true);
                    break;
                case "dropped":
                    game.Ended.OnNext((LastOf(game), ActionFate.Lost));
                    game.Host.Settle();
                    break;
                case "lost connection":
                    game.Ended.OnNext((LastOf(game), ActionFate.Done));
                    game.Host.Settle();
                    break;
                default:
                    game.Evaluate(outcome == "failure" ? new InvalidOperationException("no", new InvalidOperationException()) : null);
                    break;
            }

            if (Marks() != marks)
            {
                faults.Add($"{name}: {marks} became {Marks()}");
            }

            if (isGivenBack && Things() != things)
            {
                faults.Add($"{name}: {things} became {Things()}");
            }
        }

        Assert.Equal(string.Empty, string.Join('\n', faults));
    }

    /// <summary>
    /// The node is silent for longer than a player waits, and he presses again. He reads it once, the log has it
    /// once, and the chain is given one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_pressed_again_after_a_silence_is_told_and_paid_once(bool hasLeft)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty); // no rules have run
        game.Agent.Answer("IsTxStagedAsync", _ => true);
        Equip(game);
        List<string> faults = [], home = [];
        foreach (var (name, send) in Sends().Where(send => !hasLeft || !IsOfArena(send.Name)))
        {
            using var entering = Lobby.OnLobbyEnterEvent.Take(1).Subscribe(_ => home.Add(name));
            Equip(game);
            var before = game.Agent.Calls("EnqueueAction").Count;
            var errors = game.Host.Errors.Count;
            send(ActionManager.Instance);
            var left = hasLeft && game.Leave() ? 1 : 0;
            game.Host.Advance(65, real: true);
            send(ActionManager.Instance);
            for (var i = hasLeft ? before + 1 : before; i < game.Agent.Calls("EnqueueAction").Count; i++)
            {
                left += (IsOfArena(name) && i > before) || game.Leave(i) ? 1 : 0; // its service is asked first
            }

            game.Host.Advance(3);
            var lines = game.Host.Errors.Skip(errors).ToArray();
            if (left != 1
                || !(IsQuiet(name) ? lines is [] : lines is [var line] && line.Contains("Error Code: ", StringComparison.Ordinal)))
            {
                faults.Add($"{name}: {left} left, {string.Join(" | ", lines)}");
            }

            entering.Dispose();
            game.Evaluate();
        }

        Assert.Equal(string.Empty, string.Join('\n', faults));
        Assert.Equal(Fights.Where(name => !hasLeft || !IsOfArena(name)), home);

        static bool IsOfArena(string name) => name == "BattleArena" || name.StartsWith("TransferAssetsFor", StringComparison.Ordinal);

        // The arena's windows tell of theirs, and the start accepts its patron again.
        static bool IsQuiet(string name) => name == "ApprovePledge" || (name != "BattleArena" && IsOfArena(name));
    }

    [Fact]
    public void What_is_sent_is_what_the_rules_read()
    {
        using var game = new TestGame();
        Equip(game);
        var known = typeof(ActionManager).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public))
            .Where(method => method.GetParameters() is [{ ParameterType: var first }, ..] && first == typeof(ActionManager))
            .Select(method => method.Name);
        Assert.Equal(known.Distinct().Order(), Sends().Select(send => send.Name).Order());
        foreach (var (name, send) in Sends())
        {
            send(ActionManager.Instance);
            var value = LastOf(game).PlainValue;
            var read = (ActionBase)new QMActionLoader().LoadAction(0, Codec.Decode(Codec.Encode(value)));
            Assert.True(LastOf(game).GetType() == read.GetType() && value.Equals(read.PlainValue), name);
        }
    }

    /// <summary>Lists all moves whose things leave the bag before the chain answers.</summary>
    [Fact]
    public void Things_that_are_spent_are_gone_at_once()
    {
        using var game = new TestGame();
        Equip(game);
        foreach (var row in TableSheets.Instance.MaterialItemSheet.Values.Where(
            row => row.ItemSubType is ItemSubType.Scroll or ItemSubType.Circle))
        {
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateMaterial(row), 1000);
        }

        Equip(game);
        string[] spending =
        [
            .. Sends().Where(send =>
            {
                var before = Things();
                send.Send(ActionManager.Instance);
                return Things() != before;
            }).Select(send => send.Name),
        ];
        Assert.Equal(
            [
                "HackAndSlashSweep", "CombinationEquipment", "CombinationConsumable", "RapidCombination", "EventConsumableItemCrafts",
                "EventMaterialItemCrafts", "CustomEquipmentCraft", "ItemEnhancement", "Grinding", "Synthesize",
                "RegisterProduct", "CancelProductRegistration", "ReRegisterProduct", "ChargeActionPoint",
            ],
            spending);
    }

    [Fact]
    public void Who_waits_hears_what_came_of_it()
    {
        using var game = new TestGame();
        game.Host.ExpectError("Nothing came");
        var heard = string.Empty;
        void Send() => ActionManager.Instance.Send(new DailyReward())
            .Subscribe(_ => heard = "yes", result => heard = result.IsFailure ? result.Exception.GetType().Name : heard);
        Send();
        game.Evaluate(action: new DailyReward()); // another one
        Assert.Empty(heard);
        game.Evaluate();
        Assert.Equal("yes", heard);
        Send();
        game.Host.Advance(40, real: true);
        game.Evaluate(action: new DailyReward(), signer: GameWorld.Player(2)); // what others do makes no wait longer
        game.Host.Advance(21, real: true);
        Assert.Equal("ActionTimeoutException", heard);
        game.Host.Advance(1);

        var message = Widget.Find<IconAndButtonSystem>();
        message.Close(ignoreCloseAnimation: true);
        BattleRenderer.Instance.IsOnBattle.Value = true; // whoever fights reads it at home
        Send();
        game.Host.Advance(62, real: true);
        Assert.False(message.IsActive());
        Lobby.Enter();
        game.Host.Advance(1);
        Assert.True(message.IsActive());
    }

    /// <summary>The connection was away. Whoever tried again would pay twice, unless the rules have refused it.</summary>
    [Theory]
    [InlineData(ActionFate.Done, true)]
    [InlineData(ActionFate.Lost, false)]
    public void What_was_done_unheard_is_told_as_done(ActionFate fate, bool isDone)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Equip(game);
        List<string> faults = [];
        foreach (var (name, send) in Sends().Where(send => send.Name is
            "HackAndSlash" or "HackAndSlashSweep" or "AuraSummon" or "RuneSummon" or "RuneEnhancement" or "Synthesize"))
        {
            Equip(game);
            Widget.Find<OneLineSystem>().Show();
            var errors = game.Host.Errors.Count;
            var home = 0;
            using var entering = Lobby.OnLobbyEnterEvent.Subscribe(_ => home++);
            send(ActionManager.Instance);
            game.Leave();
            game.Ended.OnNext((LastOf(game), fate));
            game.Host.Advance(3);
            var isTold = game.Host.Texts().Any(text => text.StartsWith("The connection was gone", StringComparison.Ordinal));
            var isRefused = game.Host.Errors.Skip(errors).Any(error => error.Contains("Error Code: 27", StringComparison.Ordinal));
            if ((isTold, isRefused, home) != (isDone, !isDone, name.StartsWith("Hack", StringComparison.Ordinal) ? 1 : 0))
            {
                faults.Add($"{name}: {isTold} {isRefused} {home}");
            }

            game.Host.Advance(20);
        }

        Assert.Equal(string.Empty, string.Join('\n', faults));
    }

    /// <summary>
    /// The node goes between its answer and the reads for the picture, or there is a real fault, which has a number. Whoever read "try
    /// again" would pay again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_done_and_cannot_be_shown_is_never_told_as_failed(bool isNodeAway)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Equip(game);
        var isCut = false;
        foreach (var read in (string[])
            ["GetState", "GetStateAsync", "GetStateBulkAsync", "GetAvatarStatesAsync", "GetAgentStateAsync", "GetBalanceAsync"])
        {
            game.Agent.Wrap(read, answer => !isCut ? answer()
                : throw (isNodeAway ? new NodeUnreachableException(read, null) : new InvalidOperationException("odd")));
        }

        // No boss is awake for a raid, and a new hero is read as often as it takes.
        (string Name, Action<ActionManager> Send)[] sends = [.. Sends().Where(send => send.Name is not ("Raid" or "CreateAvatar"))];
        // The arena's windows tell of its payments, and nothing is read for the others.
        string[] silent =
        [
            "TransferAssetsForArenaBoardRefresh", "TransferAssetsForBattleTicketPurchase", "RedeemCode", "ApprovePledge", "PatchTableSheet",
        ];
        List<string> faulty = [];
        foreach (var (name, send) in sends)
        {
            Equip(game);
            Widget.Find<OneLineSystem>().Show();
            var errors = game.Host.Errors.Count;
            send(ActionManager.Instance);
            isCut = true;
            game.Evaluate();
            game.Host.Until(() => !ActionRenderHandler.Instance.IsShowing, realTime: true);
            game.Host.Advance(1);
            Assert.False(IsTold(), name); // he would not see yet what he has got
            isCut = false;
            if (isNodeAway && !silent.Contains(name))
            {
                game.Host.Until(IsTold, realTime: true);
            }

            game.Host.Advance(10);
            Assert.False(IsTold(), name);
            faulty.AddRange(game.Host.Errors.Skip(errors).Where(error => error.Contains("Error Code: ", StringComparison.Ordinal))
                .Select(error => error.Contains("Error Code: 102, Key: ERROR_INVALID_RENDER", StringComparison.Ordinal) ? name : error));
        }

        Assert.Equal(isNodeAway ? [] : sends.Select(send => send.Name).Intersect(Fights), faulty);

        bool IsTold() => game.Host.Texts().Any(text => text.StartsWith("The connection was gone", StringComparison.Ordinal));
    }

    [Fact]
    public void The_cup_waits_for_the_last_of_two_refills()
    {
        using var game = new TestGame();
        Equip(game);
        ActionManager.Instance.DailyReward();
        ActionManager.Instance.ChargeActionPoint();
        game.Evaluate();
        Assert.True(ActionPoint.NowCharging);
        game.Evaluate(action: (ActionBase)game.Agent.Calls("EnqueueAction")[^2][0]!);
        Assert.False(ActionPoint.NowCharging);
    }

    /// <summary>
    /// The answer comes while the node is asked for the action, or when the player reads already that there was none. Whoever believed
    /// that would pay again.
    /// </summary>
    [Theory]
    [InlineData("ChargeActionPoint", 61)]
    [InlineData("ChargeActionPoint", 70)]
    [InlineData("HackAndSlash", 61)]
    [InlineData("HackAndSlash", 70)]
    [InlineData("HackAndSlashSweep", 70)]
    public void A_late_answer_takes_back_that_none_came(string name, int seconds)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        game.Agent.Answer("IsTxStagedAsync", _ => new TaskCompletionSource<bool>().Task);
        Equip(game);
        const BattleType kind = BattleType.Adventure;
        game.Chain.World = game.Chain.World
            .SetLegacyState(ItemSlotState.DeriveAddress(GameWorld.Avatar(1), kind), new ItemSlotState(kind).Serialize())
            .SetLegacyState(RuneSlotState.DeriveAddress(GameWorld.Avatar(1), kind), new RuneSlotState(kind).Serialize());
        Widget.Find<OneLineSystem>().Show();
        Sends().Single(send => send.Name == name).Send(ActionManager.Instance);
        Assert.True(game.Leave());
        game.Host.Advance(seconds, real: true);
        var message = Widget.Find<IconAndButtonSystem>();
        Assert.Equal(seconds > 65, message.IsActive());
        Assert.Equal(seconds > 65, game.Host.Texts().Any(text => text.Contains("It may still be done", StringComparison.Ordinal)));
        game.Evaluate();
        game.Host.Advance(1);
        Assert.Equal(
            name != "ChargeActionPoint",
            game.Host.Texts().Any(text => text.StartsWith("The connection was gone", StringComparison.Ordinal)));
        game.Host.Advance(8, real: true);
        Assert.False(message.IsActive());
    }

    /// <summary>The service of the arena does not take the fight, or the node is away before it can be asked.</summary>
    [Fact]
    public void Whoever_is_kept_from_a_duel_hears_why_and_once()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Equip(game);
        game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        game.Host.Recorded.Web.Answer(string.Empty, _ => new(WebResult.StatusError, 500, "refused", []));
        ActionManager.Instance.BattleArena(GameWorld.Avatar(2), [], [], [], 1, new("token", 7)).Subscribe(_ => { }, _ => { });
        Assert.False(game.Leave());
        game.Ended.OnNext((LastOf(game), ActionFate.Lost));
        game.Host.Advance(3);
        Assert.Equal(["1068"], game.Host.Errors.Where(error => error.Contains("Error Code: ", StringComparison.Ordinal))
            .Select(error => error.Split("Error Code: ")[1][..4]));

        game.Agent.Answer("GetAvatarStatesAsync", _ => throw new NodeUnreachableException("GetAvatarStates", null));
        var told = game.Host.Errors.Count;
        Task Pay() =>
            ActionManager.Instance.TransferAssetsForBattleTicketPurchase(GameWorld.Player(1), GameWorld.Player(3), 2, GameWorld.Gold * 10);
        var other = Pay();
        var paying = Pay();
        game.Ended.OnNext((LastOf(game), ActionFate.Lost));
        game.Host.Until(() => other.IsCompleted || paying.IsCompleted);
        game.Host.Settle();
        Assert.Equal((false, true, told), (other.IsCompleted, paying.Exception is not null, game.Host.Errors.Count));
    }

    /// <summary>All that a player can send.</summary>
    internal static IEnumerable<(string Name, Action<ActionManager> Send)> Sends()
    {
        var tables = TableSheets.Instance;
        var hero = States.Instance.CurrentAvatarState!.Address;
        var bag = States.Instance.CurrentAvatarState.Inventory;
        Equipment[] weapons = [.. bag.Equipments.Take(6)];
        var material = tables.MaterialItemSheet.ApStone;
        var event1 = tables.EventScheduleSheet.First!;
        var price = GameWorld.Gold * 10;
        RecipeInfo recipe = new(1, null, 100, new Dictionary<int, int> { [material.Id] = 2 }, new Dictionary<int, int>());
        RegisterInfo offer =
            new() { AvatarAddress = hero, Price = price, TradableId = weapons[5].ItemId, ItemCount = 1, Type = ProductType.NonFungible };
        ItemProductInfo product = new()
        {
            ProductId = Guid.NewGuid(), Price = price, AgentAddress = GameWorld.Player(1), AvatarAddress = hero,
            Type = ProductType.NonFungible, TradableId = weapons[0].ItemId,
        };
        PurchaseInfo old = new(Guid.NewGuid(), Guid.NewGuid(), hero, hero, ItemSubType.Weapon, price);
        CombinationSlotState slot = new(CombinationSlotState.DeriveAddress(hero, 0), 0);
        slot.Update(null, 0, 5000);
        return
        [
            Of("CreateAvatar", manager => manager.CreateAvatar(1, "Wren", 0, 0, 0, 0)),
            Of("HackAndSlash", manager => manager.HackAndSlash([], [], [], [], 1, 1)),
            Of("HackAndSlashSweep", manager => manager.HackAndSlashSweep([], [], [], 1, 5, 1, 1)),
            Of("HackAndSlashRandomBuff", manager => manager.HackAndSlashRandomBuff(false, 5)),
            Of("EventDungeonBattle", manager => manager.EventDungeonBattle(event1.Id, 1, 1, [], [], [], [], true)),
            Of("EventDungeonBattleSweep", manager => manager.EventDungeonBattleSweep(event1.Id, 1, 1, [], [], [], [], 2)),
            Of("UnlockWorld", manager => manager.UnlockWorld([2], 5)),
            Of("InfiniteTowerBattle", manager => manager.InfiniteTowerBattle([], [], [], [], 1, 1, false, false)),
            Of("BattleArena", manager => manager.BattleArena(GameWorld.Avatar(2), [], [], [], 1, new("token", 7))),
            Of("RankingBattle", manager => manager.RankingBattle(GameWorld.Avatar(2), [], [])),
            Paid(
                "TransferAssetsForArenaBoardRefresh",
                manager => manager.TransferAssetsForArenaBoardRefresh(GameWorld.Player(1), GameWorld.Player(3), price)),
            Paid(
                "TransferAssetsForBattleTicketPurchase",
                manager => manager.TransferAssetsForBattleTicketPurchase(GameWorld.Player(1), GameWorld.Player(3), 2, price * 2)),
            Of("Raid", manager => manager.Raid([], [], [], [], false)),
            Of("ClaimRaidReward", manager => manager.ClaimRaidReward()),
            Of("ClaimWorldBossReward", manager => manager.ClaimWorldBossReward()),
            Of("Wanted", manager => manager.Wanted(1, price)),
            Of("ExploreAdventureBoss", manager => manager.ExploreAdventureBoss([], [], [], [], 1)),
            Of("SweepAdventureBoss", manager => manager.SweepAdventureBoss([], [], [], 1)),
            Of("UnlockFloor", manager => manager.UnlockFloor(true, 1)),
            Of("ClaimAdventureBossReward", manager => manager.ClaimAdventureBossReward()),
            Of("CombinationEquipment", manager => manager.CombinationEquipment(recipe, 0, true, false, 1)),
            Of("CombinationConsumable", manager => manager.CombinationConsumable(recipe, 0)),
            Of("RapidCombination", manager => manager.RapidCombination(slot, 0)),
            Of("EventConsumableItemCrafts", manager => manager.EventConsumableItemCrafts(event1.Id, recipe, 0)),
            Of("EventMaterialItemCrafts", manager => manager.EventMaterialItemCrafts(event1.Id, 1, new() { [material.Id] = 1 })),
            Of("CustomEquipmentCraft", manager => manager.CustomEquipmentCraft(0, 1, 1)),
            Of("UnlockCombinationSlot", manager => manager.UnlockCombinationSlot(5)),
            Of("UnlockEquipmentRecipe", manager => manager.UnlockEquipmentRecipe([2, 3], 10)),
            Of("ItemEnhancement", manager => manager.ItemEnhancement(weapons[0], [weapons[1]], 0, [])),
            Of("Grinding", manager => manager.Grinding([weapons[2]], true, 5)),
            Of("Synthesize", manager => manager.Synthesize([weapons[3], weapons[4]], false, Grade.Normal, ItemSubType.Weapon)),
            Of("RuneEnhancement", manager => manager.RuneEnhancement(1, 0)),
            Of("UnlockRuneSlot", manager => manager.UnlockRuneSlot(1)),
            Of("PetEnhancement", manager => manager.PetEnhancement(1, 1)),
            Of(
                "ActivateCollection",
                manager => manager.ActivateCollection(1, [new FungibleCollectionMaterial { ItemId = material.Id, ItemCount = 1 }])),
            Of("AuraSummon", manager => manager.AuraSummon(tables.EquipmentSummonSheet.First!.GroupId, 1)),
            Of("RuneSummon", manager => manager.RuneSummon(tables.RuneSummonSheet.First!.GroupId, 1)),
            Of("CostumeSummon", manager => manager.CostumeSummon(tables.CostumeSummonSheet.First!.GroupId, 1)),
            Of("RegisterProduct", manager => manager.RegisterProduct(hero, [offer], false)),
            Of("CancelProductRegistration", manager => manager.CancelProductRegistration(hero, [product], true)),
            Of("ReRegisterProduct", manager => manager.ReRegisterProduct(hero, [(product, offer)], true)),
            Of("BuyProduct", manager => manager.BuyProduct(hero, [product])),
            Of("Buy", manager => manager.Buy([old])),
            Of("TransferAsset", manager => manager.TransferAsset(GameWorld.Player(1), GameWorld.Player(2), price)),
            Of("TransferAssets", manager => manager.TransferAssets(GameWorld.Player(1), [(GameWorld.Player(2), price)])),
            Of("ClaimItems", manager => manager.ClaimItems([(hero, [price])])),
            Of("Stake", manager => manager.Stake(50, hero)),
            Of("ClaimStakeReward", manager => manager.ClaimStakeReward(hero)),
            Of("ClaimReward", manager => manager.ClaimReward()),
            Of("ClaimUnbonded", manager => manager.ClaimUnbonded()),
            Of("DailyReward", manager => manager.DailyReward()),
            Of("ChargeActionPoint", manager => manager.ChargeActionPoint()),
            Of("RedeemCode", manager => manager.RedeemCode("code")),
            Of("ClaimGifts", manager => manager.ClaimGifts(hero, 1)),
            Of("ClaimPatrolReward", manager => manager.ClaimPatrolReward()),
            Of("ApprovePledge", manager => manager.ApprovePledge(GameWorld.Player(3))),
            Of("PatchTableSheet", manager => manager.PatchTableSheet(nameof(StageSheet), "id")),
        ];

        static (string Name, Action<ActionManager> Send) Of<T>(string name, Func<ActionManager, Observable<T>> send) =>
            (name, manager => send(manager).Subscribe(_ => { }, _ => { }));

        static (string Name, Action<ActionManager> Send) Paid(string name, Func<ActionManager, Task> pay) =>
            (name, manager => pay(manager).ContinueWith(end => end.Exception, TaskScheduler.Default));
    }

    /// <summary>A hero with something to spend.</summary>
    internal static void Equip(TestGame game, int clearedStage = 0)
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            game.ChooseHero(clearedStage);
            var tables = TableSheets.Instance;
            foreach (var row in tables.EquipmentItemSheet.Values.Where(row => row.ItemSubType == ItemSubType.Weapon).Take(6))
            {
                game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0));
            }

            game.Chain.World = game.Chain.World
                .WithItem(1, ItemFactory.CreateMaterial(tables.MaterialItemSheet.ApStone), 50)
                .WithItem(
                    1, ItemFactory.CreateMaterial(tables.MaterialItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Hourglass)),
                    5000);
        }

        game.Reread();
    }

    private static ActionBase LastOf(TestGame game) => (ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!;

    private static string Things() => string.Join(' ', States.Instance.CurrentAvatarState!.Inventory.Items
        .Select(entry => $"{entry.ItemBase.Id}x{entry.Count}").Order(StringComparer.Ordinal));

    /// <summary>All that says that something is under way.</summary>
    internal static string Marks() => string.Join(' ', typeof(LoadingHelper).GetProperties(BindingFlags.Static | BindingFlags.Public)
        .Select(property => (property.Name, Value: property.GetValue(null)!))
        .Select(mark =>
            $"{mark.Name}={(mark.Value is IEnumerable list ? string.Join(',', list.Cast<object>()) : mark.Value.GetType().GetProperty("Value")!.GetValue(mark.Value))}")
        .Append($"charging={GameConfigStateSubject.ActionPointState.Count}")
        .Append($"patrol={PatrolReward.Claiming.Value}")
        .Append($"pet={States.Instance.PetStates.IsLocked(1)}"));
}
