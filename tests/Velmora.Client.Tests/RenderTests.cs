namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Garages;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.Growth;
using Velmora.Dispatch.Transfers;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Collection;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Renderers;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class RenderTests
{
    /// <summary>Every kind of action whose reads fail, and then one whose reads do not.</summary>
    [Fact]
    public void Renders_that_fail_do_not_stop_the_next()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        SendTests.Equip(game);
        var isCut = true;
        foreach (var read in (string[])["GetStateAsync", "GetAvatarStatesAsync", "GetAgentStateAsync", "GetBalanceAsync"])
        {
            game.Agent.Wrap(read, answer => isCut ? throw new TimeoutException("The node is silent.") : answer());
        }

        var marks = SendTests.Marks();
        foreach (var (_, send) in SendTests.Sends())
        {
            send(ActionManager.Instance);
            game.Evaluate();
        }

        Assert.Equal(marks, SendTests.Marks());
        Assert.Equal((true, false), (ActionRenderHandler.Instance.TakeGap(), ActionRenderHandler.Instance.TakeGap()));
        isCut = false;
        ActionManager.Instance.UnlockWorld([3, 4], 10);
        game.Evaluate();
        Assert.Contains(4, States.Instance.UnlockedWorldIds);
        Assert.Contains(game.Host.Notes, note => note.Contains("[Widget][LoadingScreen] Close", StringComparison.Ordinal));
    }

    [Fact]
    public void A_mistyped_code_is_no_error()
    {
        using var game = new TestGame().WithHero();
        ActionManager.Instance.RedeemCode("lantern");
        game.Evaluate(new ArgumentOutOfRangeException("privateKey", "The key must be 32 bytes."));
        Assert.Empty(game.Host.Errors);
        Assert.Contains(game.Host.Notes, note => note.Contains("The key must be 32 bytes.", StringComparison.Ordinal));
    }

    /// <summary>What an earlier run has sent is told while the game still starts, or while a hero is chosen.</summary>
    [Fact]
    public void Before_there_is_a_hero_nothing_that_is_told_does_harm()
    {
        ActionBase[] actions;
        using (TestGame earlier = new())
        {
            SendTests.Equip(earlier);
            foreach (var (_, send) in SendTests.Sends())
            {
                send(ActionManager.Instance);
            }

            actions = [.. earlier.Agent.Calls("EnqueueAction").Select(call => (ActionBase)call[0]!)];
        }

        using var game = new TestGame();
        game.Game.TableSheets = ShippedTables.All;
        List<string> faults = [];
        game.Host.ExpectError(string.Empty);
        foreach (var action in actions.Where(action => action is not (CreateAvatar or Velmora.Action.RedeemCode)))
        {
            foreach (var signer in (Libzarn.Crypto.Address[])[game.Player, GameWorld.Player(2)])
            {
                var errors = game.Host.Errors.Count;
                game.Evaluate(action: action, signer: signer);
                faults.AddRange(game.Host.Errors.Skip(errors).Select(error => $"{action.GetType().Name}: {error}"));
            }
        }

        Assert.Empty(faults);
    }

    /// <summary>The player has turned to another hero, who could not be read: now he has none, and chooses anew.</summary>
    [Fact]
    public void What_a_hero_has_done_does_no_harm_when_nobody_is_chosen_any_more()
    {
        using TestGame game = new();
        SendTests.Equip(game);
        var leaves = false;
        game.Agent.Wrap("GetBalanceAsync", read =>
        {
            if (leaves)
            {
                leaves = false;
                States.Instance.DeselectAvatar();
            }

            return read();
        });
        string[] names =
        [
            "HackAndSlashSweep", "EventDungeonBattleSweep", "ClaimRaidReward", "CombinationEquipment", "ItemEnhancement", "Grinding",
            "RegisterProduct", "BuyProduct",
        ];
        var sends = SendTests.Sends().Where(send => names.Contains(send.Name)).ToArray();
        Assert.Equal(names.Length, sends.Length);
        foreach (var (_, send) in sends)
        {
            var choosing = States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash);
            game.Host.Until(() => choosing.IsCompleted, realTime: true);
            send(ActionManager.Instance);
            leaves = true;
            game.Evaluate();
            Assert.Null(States.Instance.CurrentAvatarState);
            Assert.Empty(game.Host.Errors);
        }
    }

    /// <summary>The node answers slowly, and the player has gone on with another hero.</summary>
    [Fact]
    public void What_one_hero_has_is_not_shown_with_another()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var rune = States.Instance.RuneCurrencies.First();
        game.Chain.World = game.Chain.World.Mint(GameWorld.Avatar(1), rune * 5).SetActionPoint(GameWorld.Avatar(1), 3)
            .SetLegacyState(GameWorld.Avatar(1).Derive("world_ids"), new[] { 1, 2, 3 }.Select(id => id.Serialize()).Serialize());
        TaskCompletionSource answer = new();
        game.Agent.Wrap("GetBalanceAsync", read => Later((FungibleAssetValue)read()!));
        game.Agent.Wrap("GetStateAsync", read => Later((IValue)read()!));
        ActionEvaluation<RewardGold> evaluation = new(new(), game.Player, 7, null, default, null, default, 1, null);
        var reading = Task.WhenAll(
            ActionHandler.UpdateBalancesAsync(evaluation, [rune]), ActionHandler.UpdateActionPointAsync(evaluation),
            States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, States.Instance.CurrentAvatarState!));
        States.Instance.UpdateCurrentAvatarState(new(States.Instance.CurrentAvatarState!) { Address = GameWorld.Avatar(2) });
        ReactiveAvatarState.UpdateActionPoint(100);
        States.Instance.UnlockedWorldIds.Set([1]);
        answer.SetResult();
        game.Host.Until(() => reading.IsCompleted, realTime: true);
        Assert.Empty(States.Instance.CurrentAvatarBalances);
        Assert.Equal([1], States.Instance.UnlockedWorldIds);
        Assert.Equal(100, ReactiveAvatarState.ActionPoint);

        async Task<T> Later<T>(T value)
        {
            await answer.Task;
            return value;
        }
    }

    /// <summary>A gift comes while the purse is read after a gap in the connection.</summary>
    [Fact]
    public void What_is_told_later_is_shown_later()
    {
        using var game = new TestGame();
        game.ChooseHero();
        TaskCompletionSource answer = new();
        var old = States.Instance.GoldBalanceState!;
        ActionRenderHandler.Instance.InTurn(async () =>
        {
            await answer.Task;
            States.Instance.SetGoldBalanceState(old);
        }).Forget("The purse");
        game.Chain.World = game.Chain.World.WithGold(1, 70);
        game.Evaluate(action: new RewardGold());
        answer.SetResult();
        game.Host.Settle();
        Assert.Equal(game.Chain.World.GetBalance(game.Player, GameWorld.Gold), States.Instance.GoldBalanceState!.Gold);
        Assert.NotEqual(old.Gold, States.Instance.GoldBalanceState.Gold);
    }

    [Fact]
    public void What_is_read_beside_is_read_again_when_no_node_answers()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError("The node gave no answer");
        game.Agent.Wrap("GetStateBulkAsync", _ => throw new NodeUnreachableException("GetBulkState", null));
        States.Instance.UpdateHammerPointStates([1]);
        game.Host.Settle();
        Assert.True(ActionRenderHandler.Instance.TakeGap());
    }

    /// <summary>The player has another hero on a second device. What this one has is left alone, but both pay from one purse.</summary>
    [Fact]
    public void Lands_and_gifts_are_for_the_hero_who_has_asked()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Chain.World = game.Chain.World.Mint(game.Player, Currencies.Crystal * 7);
        game.Evaluate(action: new UnlockWorld { AvatarAddress = GameWorld.Avatar(2), WorldIds = [3] });
        game.Evaluate(action: new ClaimGifts(GameWorld.Avatar(2), 1));
        Assert.DoesNotContain(3, States.Instance.UnlockedWorldIds);
        Assert.Empty(States.Instance.ClaimedGiftIds);
        Assert.DoesNotContain(game.Host.Notes, note => note.Contains("[Widget][LoadingScreen]", StringComparison.Ordinal));
        Assert.Equal(game.Chain.World.GetBalance(game.Player, Currencies.Crystal), States.Instance.CrystalBalance);
    }

    [Fact]
    public void A_small_gift_is_shown_too()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Evaluate(action: new ClaimGifts(GameWorld.Avatar(1), 21));
        Assert.Equal([21], States.Instance.ClaimedGiftIds);
        Assert.True(Widget.Find<MailRewardScreen>().IsActive());
    }

    [Fact]
    public void Whoever_does_not_get_what_he_wants_is_told_so()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        SendTests.Equip(game);
        var notes = Widget.Find<OneLineSystem>();
        notes.Show();
        Refuse(() => ActionManager.Instance.ClaimPatrolReward(), "NOTIFICATION_PATROL_REWARD_CLAIMED_FAILE");
        Refuse(() => ActionManager.Instance.ClaimWorldBossReward(), "NOTIFICATION_WORLDBOSS_REWARD_CLAIMED_FAILED");
        Refuse(
            () => ActionManager.Instance.ActivateCollection(1, [new FungibleCollectionMaterial { ItemId = 1, ItemCount = 1 }]),
            "NOTIFICATION_COLLECTION_FAIL");
        void Refuse(System.Action send, string key)
        {
            send();
            game.Evaluate(new InvalidOperationException());
            game.Host.Advance(5);
            Assert.Contains(
                L10nManager.Localize(key), notes.SceneObject.GetAllInChildren<Label>(inactive: true).Select(label => label.PlainText));
        }
    }

    /// <summary>Whatever has no words of its own for it. Another program with the same key may have spent what it takes.</summary>
    [Theory]
    [InlineData("", "ERROR_UNKNOWN")]
    [InlineData("money", "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE")]
    [InlineData("potions", "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE")]
    public void What_the_chain_refuses_is_told_once(string lack, string told)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        SendTests.Equip(game);
        var notes = Widget.Find<OneLineSystem>();
        notes.Show();
        InvalidOperationException refusal = new("Refused", lack switch
        {
            "money" => new InsufficientBalanceException("Too little", GameWorld.Player(1), GameWorld.Gold * 1),
            "potions" => new NotEnoughMaterialException("Too little"),
            _ => null,
        });
        game.Evaluate(refusal, new PetEnhancement { AvatarAddress = GameWorld.Avatar(1), PetId = 1 });
        game.Host.Advance(1);
        Assert.DoesNotContain(L10nManager.Localize(told), Texts()); // the other program, which has sent it, tells

        ActionManager.Instance.PetEnhancement(1, 1);
        game.Evaluate(refusal);
        game.Host.Advance(1);
        Assert.Single(Texts(), L10nManager.Localize(told));

        IEnumerable<string> Texts() => notes.SceneObject.GetAllInChildren<Label>(inactive: true).Select(label => label.PlainText);
    }

    [Fact]
    public void What_strangers_do_touches_nothing()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        var mine = States.Instance.CurrentAvatarState;
        States.Instance.UpdateCurrentAvatarState(new(mine!) { Address = GameWorld.Avatar(2), Inventory = mine!.Inventory });
        foreach (var (_, send) in SendTests.Sends())
        {
            send(ActionManager.Instance);
        }

        // Tables and the adventure boss are everybody's.
        States.Instance.UpdateCurrentAvatarState(mine);
        var gift = GameWorld.Gold * 5;
        ActionBase[] actions =
        [
            .. game.Agent.Calls("EnqueueAction")
                .Select(call => (ActionBase)call[0]!)
                .Where(action => action is not (PatchTableSheet or Wanted or ClaimAdventureBossReward)),
            new GrantItems([(GameWorld.Avatar(2), [gift])]), new MintAssets([new(GameWorld.Player(2), gift, null)], null),
            new RequestPledge { AgentAddress = GameWorld.Player(2) },
            new UnloadFromMyGarages(GameWorld.Avatar(2), [(GameWorld.Player(2), gift)], null, null), new RewardGold(),
        ];
        foreach (var info in actions.OfType<BuyProduct>().SelectMany(deal => deal.ProductInfos).Cast<ItemProductInfo>())
        {
            info.AgentAddress = GameWorld.Player(2);
        }

        var reads = game.Agent.Count;
        var notes = game.Host.Notes.Count;
        List<string> faults = [];
        foreach (var action in actions)
        {
            game.Evaluate(action: action, signer: GameWorld.Player(2));
            if ((game.Agent.Count, game.Host.Notes.Count, States.Instance.CurrentAvatarState) != (reads, notes, mine))
            {
                faults.Add(action.GetType().Name);
                reads = game.Agent.Count;
                notes = game.Host.Notes.Count;
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Letters_that_come_during_a_fight_are_new_after_it()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var sold = Guid.NewGuid();
        FavProduct crystal = new() { Type = ProductType.FungibleAssetValue, Price = GameWorld.Gold * 3, Asset = Currencies.Crystal * 5 };
        var after = TestGame.Hero();
        after.MailBox.Add(new ProductSellerMail(7, sold, 7, sold, crystal));
        after.MailBox.Add(new ClaimItemsMail(7, Guid.NewGuid(), 7, [], [], null));
        after.MailBox.Add(new ClaimItemsMail(7, Guid.NewGuid(), 7, [], [], null));
        after.MailBox.Add(new PatrolRewardMail(7, Guid.NewGuid(), 7, [], []));
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, after);
        ActionRenderHandler.Instance.Battle.Expect(new HackAndSlash());
        game.Evaluate(
            action: new BuyProduct
            {
                AvatarAddress = GameWorld.Avatar(2),
                ProductInfos = [new ItemProductInfo { ProductId = sold, AgentAddress = game.Player, AvatarAddress = hero.Address }],
            },
            signer: GameWorld.Player(2));
        game.Evaluate(action: new GrantItems([(hero.Address, [])]), signer: GameWorld.Player(2));
        game.Evaluate(action: new GrantItems([(hero.Address, [])]), signer: GameWorld.Player(2));
        game.Evaluate(action: new ClaimPatrolReward(hero.Address));
        var heard = ActionRenderHandler.Instance.InTurn(() => Task.CompletedTask);
        game.Host.Until(() => heard.IsCompleted, realTime: true);
        Assert.Empty(States.Instance.CurrentAvatarState!.MailBox);
        var over = ActionRenderHandler.Instance.Battle.OverAsync();
        game.Host.Until(() => over.IsCompleted, realTime: true);
        Assert.DoesNotContain(States.Instance.CurrentAvatarState!.MailBox, mail => !mail.New);
    }

    /// <summary>A battle is shown; or it fails, is never heard of, or never sent: the hero does not stand still.</summary>
    [Theory]
    [InlineData("shown")]
    [InlineData("failure")]
    [InlineData("silence")]
    [InlineData("dropped")]
    public async Task News_of_the_hero_wait_for_the_end_of_his_battle(string end)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        var before = game.ChooseHero();
        var after = TestGame.Hero();
        HackAndSlash action = new();
        ActionManager.Instance.Send(action, new() { IsBattle = true });
        var battle = ActionRenderHandler.Instance.Battle;
        await battle.TellAsync(after);
        Assert.Same(before, States.Instance.CurrentAvatarState);
        switch (end)
        {
            case "shown":
                await battle.ShowAsync(action, () => { }, () => battle.TellAsync(after));
                Assert.Same(before, States.Instance.CurrentAvatarState);
                await battle.OverAsync();
                break;
            case "failure":
                game.Evaluate(new InvalidOperationException());
                break;
            case "silence":
                game.Host.Advance(61, real: true);
                break;
            default:
                game.Ended.OnNext((action, ActionFate.Lost));
                game.Host.Settle();
                break;
        }

        Assert.NotSame(before, States.Instance.CurrentAvatarState);
        Assert.False(battle.Pending);
    }

    /// <summary>The fight that is seen is the one that the chain has decided.</summary>
    [Theory]
    [InlineData(1, 1, 1, 0)]
    [InlineData(2, 1, 3, 3)]
    [InlineData(3, 6, 5, 3)]
    [InlineData(4, 9, 5, 3)]
    [InlineData(5, 30, 5, 0)]
    [InlineData(11, 13, 10, 0)]
    public void A_stage_is_fought_again_as_the_chain_has_decided_it(int seed, int stage, int playCount, int shownWaves)
    {
        using var game = new TestGame();
        SendTests.Equip(game, clearedStage: stage - 1);
        StageFight? seen = null;
        BattleRenderer.Instance.OnPrepareStage += fight => BattleRenderer.Instance.Take(seen = fight);
        var before = States.Instance.CurrentAvatarState!;
        ActionManager.Instance.HackAndSlash(
            [], [.. before.Inventory.Equipments.Take(1).Select(item => item.ItemId)], [], [], 1, stage, playCount: playCount);
        Assert.Null(game.Run(seed: seed));
        var after = game.Chain.World.GetAvatarState(GameWorld.Avatar(1))!;
        Assert.Equal(after.WorldInformation.IsStageCleared(stage), seen!.Log.IsClear);
        Assert.Equal(playCount > 1, seen.Several is not null);
        if (seen.Several is { } result)
        {
            Assert.Equal(after.Exp - before.Exp, result.Exp);
            Assert.Equal(playCount, result.ClearedCountForEachWaves.Sum());
            Assert.Equal(shownWaves, seen.Log.ClearedWaveNumber); // the first victory, or else the first fight
        }

        Assert.Same(before, States.Instance.CurrentAvatarState);
        var over = ActionRenderHandler.Instance.Battle.OverAsync();
        game.Host.Until(() => over.IsCompleted, realTime: true);
        var now = States.Instance.CurrentAvatarState!;
        Assert.Equal(
            (after.Exp, after.Level, after.Inventory.Items.Sum(entry => entry.Count)),
            (now.Exp, now.Level, now.Inventory.Items.Sum(entry => entry.Count)));
        Assert.Equal(game.Chain.World.GetActionPoint(now.Address), ReactiveAvatarState.ActionPoint);
    }

    [Fact]
    public void What_is_paid_during_a_fight_is_paid_after_it()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
        var fight = game.Chain.Run((ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!, game.Player, seed: 1);
        var read = fight.OutputState;
        var showing = fight.ShowAsync(
            BattleType.Adventure,
            _ => { },
            now =>
            {
                read = now.OutputState;
                return Task.CompletedTask;
            });
        game.Host.Until(() => showing.IsCompleted);
        ActionManager.Instance.TransferAsset(game.Player, GameWorld.Player(2), GameWorld.Gold * 1);
        Assert.Null(game.Run());
        var over = ActionRenderHandler.Instance.Battle.OverAsync();
        game.Host.Until(() => over.IsCompletedSuccessfully, realTime: true);
        Assert.Equal(game.Agent.Object.BlockTipStateRootHash, read);
        Assert.NotEqual(fight.OutputState, read);
    }
}
