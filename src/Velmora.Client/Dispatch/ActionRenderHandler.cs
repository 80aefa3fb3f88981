namespace Velmora.Dispatch;

using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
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
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>Brings what the chain has evaluated to the screens, one action after another.</summary>
public sealed class ActionRenderHandler : IRenderHandling
{
    private static readonly IReadOnlyList<Render> Renders =
    [
        .. StageRenders.All, .. EventDungeonRenders.All, .. WorldRenders.All, .. TowerRenders.All,
        .. ArenaRenders.All, .. WorldBossRenders.All, .. AdventureBossRenders.All,
        .. CraftRenders.All, .. CustomCraftRenders.All, .. UnlockRenders.All, .. EnhancementRenders.All, .. MeltingRenders.All,
        .. RuneRenders.All, .. PetRenders.All, .. CollectionRenders.All, .. SummonRenders.All,
        .. MarketRenders.All, .. AssetRenders.All, .. ClaimRenders.All, .. StakingRenders.All,
        .. AvatarRenders.All, .. PledgeRenders.All, .. GiftRenders.All, .. TableRenders.All,
    ];

    /// <summary>For the player's actions that nobody waits for: he has stopped waiting, or another program of his has sent them.</summary>
    private static readonly Render CatchUp = new(
        evaluation => evaluation.Signer == States.Instance.AgentState?.Address, ActionHandler.CatchUpAsync);

    private IDisposable? _subscription;
    private Task _last = Task.CompletedTask;
    private bool _hasGap;

    public static ActionRenderHandler Instance => Game.Instance.ActionRenderHandler;

    public BattleWatch Battle { get; } = new();

    public Currency GoldCurrency { get; set; }

    /// <summary>The last evaluation that the chain has told.</summary>
    public ActionEvaluation<ActionBase> Newest { get; private set; }

    /// <summary>Whether the action that is being shown was sent from here, and not by another program of the player.</summary>
    internal bool IsSentHere { get; private set; }

    /// <summary>Whether something that the chain has told is still being brought to the screens.</summary>
    internal bool IsShowing => !_last.IsCompleted;

    public void Start(ActionRenderer actionRenderer)
    {
        Stop();
        _subscription = actionRenderer.ActionRenderSubject.Subscribe(
            evaluation => InTurn(() => ShowAsync(evaluation)).Forget("What the chain has told"));
        RxProps.Start();
    }

    public void Stop()
    {
        _subscription?.Dispose();
        RxProps.Stop();
    }

    public void OnBlockRendered(long blockIndex)
    {
        QmDebug.Log("[BlockRenderHandler] Render actions end");
        WorldOpenFront.OnBlockRendered(blockIndex);
        LocalLayerActions.Instance.UnregisterCreatedBefore(blockIndex - LocalLayerActions.Lifetime);
    }

    public void RequestRefresh() => WorldOpenFront.RequestRefresh();

    public Task InTurn(Func<Task> work)
    {
        return _last = WorkAfter(_last);

        async Task WorkAfter(Task before)
        {
            // A failure does not stop the next one.
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            await work();
        }
    }

    public Task ReadTablesAsync()
    {
        var root = Game.Instance.Agent.BlockTipStateRootHash;
        return InTurn(() => TableRenders.ReadAsync(root));
    }

    public bool TakeGap()
    {
        var hadGap = _hasGap;
        _hasGap = false;
        return hadGap;
    }

    /// <summary>Something could not be read: with the next block, all of the hero is read anew.</summary>
    internal void NoteGap() => _hasGap = true;

    private async Task ShowAsync(ActionEvaluation<ActionBase> evaluation)
    {
        Newest = evaluation.Exception is null ? evaluation : Newest;
        var sent = Game.Instance.ActionManager?.Settle(evaluation);
        IsSentHere = sent is not null;
        // The player was led home, and no fight will tell him how it went. Once it is refused, he rightly reads that no answer came.
        var isLedHome = sent is { IsAwaited: false, How: { IsBattle: true } or { IsSweep: true } };
        sent?.IsAnswered = !isLedHome || evaluation.Exception is null;
        var isRead = true;
        try
        {
            isRead = await ShowAsync(evaluation, sent);
        }
        finally
        {
            sent?.EndMarks();
        }

        if (sent is not null && evaluation.Exception is null && (isLedHome || !isRead))
        {
            ActionManager.TellDoneAsync(sent, isRead ? Task.CompletedTask : Reading.UntilAnsweredAsync(ActionHandler.ReadHeroAsync))
                .Forget("The end of an action that is not shown");
        }
    }

    /// <summary>False when the node was away while something was read that the action has done.</summary>
    private async Task<bool> ShowAsync(ActionEvaluation<ActionBase> evaluation, PendingActions.Entry? sent)
    {
        if (evaluation.Exception is { } failure)
        {
            // Failures of other players' actions are no errors here, and neither is a mistyped code.
            Action<string> log = sent is null || evaluation.Action is Velmora.Action.RedeemCode ? QmDebug.Log : QmDebug.LogError;
            log($"{evaluation.Action.GetType().Name}: {(failure.InnerException ?? failure).Message}");
        }

        if (sent is not null)
        {
            var type = evaluation.Action.GetActionTypeAttribute()!.TypeIdentifier.Inspect();
            Analyzer.Track("Vantor/ActionRender", ("ActionType", type), ("Elapsed", (Clock.Real - sent.QueuedAt).TotalSeconds));
            if (!type.Contains("transfer_", StringComparison.Ordinal))
            {
                Widget.Find<HeaderMenuStatic>().UpdatePortalRewardDaily();
            }
        }

        // A refusal is shown by the program that has sent the action; others of the same player only read the hero.
        var isRefusedElsewhere = evaluation.Exception is not null && sent is null;
        var renders = isRefusedElsewhere ? [] : Renders.Where(render => render.Concerns(evaluation)).ToArray();
        var isRead = true;
        foreach (var render in renders.Length == 0 && CatchUp.Concerns(evaluation) ? [CatchUp] : renders)
        {
            try
            {
                await render.Show(evaluation);
            }
            catch (NoHeroException e)
            {
                QmDebug.Log($"{evaluation.Action.GetType().Name}: {e.Message}"); // whoever is chosen next is read completely
            }
            catch (NodeUnreachableException e) when (evaluation.Exception is null)
            {
                QmDebug.Log($"{evaluation.Action.GetType().Name} is done, and cannot be shown. {e.Message}");
                NoteGap();
                isRead = false;
            }
            catch (Exception e)
            {
                QmDebug.LogException(e);
                NoteGap();
                var reason = evaluation.Exception is null ? new UnshownActionException(e) : e;
                if (Battle.IsExpected(evaluation.Action))
                {
                    ActionHandler.LeaveStage(reason); // this battle will not be shown
                }
                else if (sent is { How.IsSweep: true } && !BattleRenderer.Instance.IsOnBattle.Value)
                {
                    ActionHandler.LeaveSweep(reason);
                }
            }
        }

        if (isRead && Battle.IsExpected(evaluation.Action) && !Battle.IsShowing)
        {
            await Battle.OverAsync(); // the battle has failed, or has nothing to show
        }

        return isRead;
    }
}
