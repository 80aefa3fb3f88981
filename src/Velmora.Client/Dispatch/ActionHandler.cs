namespace Velmora.Dispatch;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>The steps of which renders are made: each reads one thing after the action, and shows it.</summary>
public static class ActionHandler
{
    /// <summary>Reads on a worker, and returns to the main thread.</summary>
    public static Task<TResult> Read<T, TResult>(this ActionEvaluation<T> evaluation, Func<IAgent, ActionEvaluation<T>, TResult> read)
        where T : ActionBase
    {
        var agent = Game.Instance.Agent;
        return Workers.Run(() => read(agent, evaluation));
    }

    /// <summary>Reads what the chosen hero has after the action. When another one was chosen meanwhile, it is nobody's here.</summary>
    public static async Task ReadHeroAsync<T, TResult>(
        this ActionEvaluation<T> evaluation, Func<IAgent, HashDigest<SHA256>, Address, TResult> read, Action<TResult> show)
        where T : ActionBase
    {
        var hero = ActionManager.Hero;
        var result = await evaluation.Read((agent, after) => read(agent, after.OutputState, hero));
        if (IsHero(hero))
        {
            show(result);
        }
    }

    /// <summary>Other heroes of the account are left alone until they are chosen.</summary>
    public static bool IsHero(Address avatar) => avatar == States.Instance.CurrentAvatarState?.Address;

    /// <summary>Battles that were sent from elsewhere, or before a newer one, are not shown.</summary>
    public static bool IsExpectedBattle<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => ActionRenderHandler.Instance.Battle.IsExpected(evaluation.Action);

    /// <summary>Reads the account and its balances.</summary>
    public static Task UpdateAgentStateAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        var address = States.Instance.AgentState!.Address;
        return Task.WhenAll(
            ReadAsync(), UpdateBalancesAsync(evaluation, [ActionRenderHandler.Instance.GoldCurrency, Currencies.Crystal]));

        async Task ReadAsync()
        {
            if (await evaluation.Read((agent, after) => agent.GetAgentState(after.OutputState, address)) is { } state)
            {
                await States.Instance.SetAgentStateAsync(state);
            }
        }
    }

    /// <summary>Reads the balances in these currencies, of the account or of the hero.</summary>
    public static async Task UpdateBalancesAsync<T>(ActionEvaluation<T> evaluation, IReadOnlyCollection<Currency> currencies)
        where T : ActionBase
    {
        var account = States.Instance.AgentState!.Address;
        var avatar = States.Instance.CurrentAvatarState?.Address ?? default;
        var agent = Game.Instance.Agent;
        var purses = currencies.ToLookup(currency => Currencies.PickAddress(currency, account, avatar) == account);
        await Task.WhenAll(ReadAsync(account, purses[true]), IsHero(avatar) ? ReadAsync(avatar, purses[false]) : Task.CompletedTask);

        async Task ReadAsync(Address owner, IEnumerable<Currency> monies)
        {
            var balances = await Task.WhenAll(monies.Select(money => agent.GetBalanceAsync(evaluation.OutputState, owner, money)));
            if (owner == account || IsHero(owner))
            {
                Array.ForEach(balances, States.Instance.SetBalance);
            }
        }
    }

    public static async Task UpdateCurrentAvatarStateAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        if (States.Instance.CurrentAvatarState is { Address: var address })
        {
            await ActionRenderHandler.Instance.Battle.TellAsync(
                await evaluation.Read((agent, after) => agent.GetAvatarState(after.OutputState, address)));
        }
    }

    public static Task UpdateActionPointAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        return evaluation.ReadHeroAsync((agent, root, hero) => agent.GetState(root, (Addresses.ActionPoint, hero)), value =>
        {
            if (value is Integer points)
            {
                ReactiveAvatarState.UpdateActionPoint(points);
            }
        });
    }

    /// <summary>Reads the hero's outfit for battles of this kind.</summary>
    public static Task UpdateSetsAsync<T>(ActionEvaluation<T> evaluation, BattleType battleType)
        where T : ActionBase => Task.WhenAll(
            evaluation.ReadHeroAsync(
                (agent, root, hero) => agent.GetItemSlotState(root, hero, battleType), States.Instance.UpdateItemSlotState),
            evaluation.ReadHeroAsync(
                (agent, root, hero) => agent.GetRuneSlotState(root, hero, battleType), States.Instance.UpdateRuneSlotState));

    public static Task ReloadAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => Task.WhenAll(UpdateAgentStateAsync(evaluation), UpdateCurrentAvatarStateAsync(evaluation));

    /// <summary>Handles a failure: reads the hero again, and shows the player this text.</summary>
    public static Func<ActionEvaluation<T>, Task> Refuse<T>(string key)
        where T : ActionBase => async evaluation =>
    {
        await ReloadAsync(evaluation);
        OneLineSystem.Refuse(key);
    };

    /// <summary>Handles a failure of an action that has no text of its own for it: only a lack of money or things is named.</summary>
    public static Task Refuse<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => Refuse<T>(
            evaluation.Exception!.InnerException
                is InsufficientBalanceException or NotEnoughFungibleAssetValueException or NotEnoughMaterialException
                ? "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE"
                : "ERROR_UNKNOWN")(evaluation);

    /// <summary>Reads everything that a fight can change.</summary>
    public static async Task CatchUpAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            return;
        }

        await ReloadAsync(evaluation);
        await Task.WhenAll(
            UpdateActionPointAsync(evaluation),
            RxProps.EventDungeonInfo.UpdateAsync(evaluation.OutputState),
            RxProps.InfiniteTowerInfo.UpdateAsync(evaluation.OutputState),
            WorldBossStates.SetAsync(evaluation.OutputState, evaluation.BlockIndex),
            RxProps.ArenaInfo.UpdateAsync(evaluation.OutputState));
    }

    /// <summary>The hero as the chain has him now. Without a node he is read with the next block.</summary>
    public static async Task ReloadAsync()
    {
        try
        {
            await ReadHeroAsync();
        }
        catch (NodeUnreachableException e)
        {
            QmDebug.Log($"The hero is read with the next block. {e.Message}");
            ActionRenderHandler.Instance.NoteGap();
        }
    }

    internal static async Task ReadHeroAsync()
    {
        if (States.Instance.CurrentAvatarState is { Address: var address }
            && (await Game.Instance.Agent.GetAvatarStatesAsync([address])).GetValueOrDefault(address) is { } avatar)
        {
            await ActionRenderHandler.Instance.Battle.TellAsync(avatar);
            await ReloadPointsAsync(address);
        }
    }

    private static async Task ReloadPointsAsync(Address hero)
    {
        var agent = Game.Instance.Agent;
        var points = await agent.GetStateAsync(Addresses.ActionPoint, hero);
        var refilled = await agent.GetStateAsync(Addresses.DailyReward, hero);
        if (States.Instance.CurrentAvatarState?.Address == hero && (points, refilled) is (Integer left, Integer block))
        {
            ReactiveAvatarState.UpdateActionPoint(left);
            ReactiveAvatarState.UpdateDailyRewardReceivedIndex(block);
        }
    }

    /// <summary>Shows the quests that the hero has just done as ready to be paid out.</summary>
    public static void RenderQuest(AvatarState avatar) => Offer(avatar, LocalLayer.Instance.PaidAnew(avatar));

    /// <summary>Shows quests as ready to be paid out.</summary>
    internal static void Offer(AvatarState avatar, IEnumerable<int> quests)
    {
        foreach (var id in quests)
        {
            LocalLayerModifier.AddReceivableQuest(avatar.Address, id);
        }
    }

    public static async Task LeaveSweep<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        await ReloadAsync(evaluation);
        LeaveSweep(SeasonOverException.ReasonOf(evaluation));
    }

    /// <summary>
    /// Leaves a sweep whose result will not be shown. A player who no longer waits for it stays where he is: he may be in a fight, or
    /// choose a hero.
    /// </summary>
    public static void LeaveSweep(Exception reason)
    {
        if (Widget.TryFind<SweepResultPopup>(out var result) && result.IsActive())
        {
            result.Close();
            Game.BackToMainAsync(reason);
        }
        else
        {
            Lobby.ShowAtHome(() => Game.PopupError(reason));
        }
    }

    public static Task LeaveStage<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        LeaveStage(SeasonOverException.ReasonOf(evaluation));
        return Task.CompletedTask;
    }

    /// <summary>Leaves a stage whose battle will not be shown.</summary>
    public static void LeaveStage(Exception reason)
    {
        Widget.Find<StageLoadingEffect>().Close();
        var result = Widget.Find<BattleResultPopup>();
        var isResultShown = result.IsActive();
        result.Close();
        Game.BackToMainAsync(reason, isResultShown);
    }

    /// <summary>The hero as he is now, with a word on the quests that he has done since he was last known.</summary>
    internal static async Task PublishAsync(AvatarState avatar)
    {
        var old = States.Instance.AvatarStates.Values.FirstOrDefault(known => known.Address == avatar.Address)?.QuestList
            .Where(quest => quest.Complete).Select(quest => quest.Id).ToHashSet();
        var done = avatar.QuestList.Where(
            quest => quest is { Complete: true, IsPaidInAction: false } && old?.Contains(quest.Id) != true).ToArray();
        if (done.Length > 0)
        {
            NotificationSystem.Push(
                MailType.System,
                done is [var quest]
                    ? L10nManager.Localize("NOTIFICATION_QUEST_COMPLETE", quest.GetContent())
                    : L10nManager.Localize("NOTIFICATION_MULTIPLE_QUEST_COMPLETE", done.Length),
                NotificationCell.NotificationType.Information);
        }

        foreach (var (key, known) in States.Instance.AvatarStates)
        {
            if (known.Address == avatar.Address)
            {
                await States.Instance.AddOrReplaceAvatarStateAsync(avatar, key);
            }
        }
    }
}
