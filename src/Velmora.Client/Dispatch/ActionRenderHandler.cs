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
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using StateRoot = Libzarn.Common.HashDigest<System.Security.Cryptography.SHA256>;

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

    /// <summary>Nobody waits for it any more, or it could not be shown; but it has happened.</summary>
    private static readonly Render CatchUp = new(_ => true, ActionHandler.CatchUpAsync);

    private IDisposable? _subscription;
    private Task _last = Task.CompletedTask;
    private (long BlockIndex, StateRoot State)? _told;

    public static ActionRenderHandler Instance => Game.instance.ActionRenderHandler;

    public BattleWatch Battle { get; } = new();

    public Currency GoldCurrency { get; set; }

    /// <summary>What the chain has come to, as far as it was told. A block's own state is the one before its actions.</summary>
    public StateRoot NewestState =>
        _told is { } told && told.BlockIndex >= Game.instance.Agent.BlockIndex ? told.State : Game.instance.Agent.BlockTipStateRootHash;

    public void Start(ActionRenderer actionRenderer)
    {
        Stop();
        _subscription = actionRenderer.ActionRenderSubject.Subscribe(evaluation => InTurn(() => ShowAsync(evaluation)).Forget("What the chain has told"));
        RxProps.Start();
    }

    public void Stop()
    {
        _subscription?.Dispose();
        RxProps.Stop();
    }

    public void OnBlockRendered(long blockIndex) => WorldOpenFront.OnBlockRendered(blockIndex);

    public void RequestRefresh()
    {
        _told = null;
        WorldOpenFront.RequestRefresh();
    }

    public Task<bool> RefreshBoostScheduleAsync() => BoostScheduleFrontHelper.RefreshFromNodeAsync();

    public void ForgetActionsBefore(long blockIndex) => Game.instance.ActionManager?.ForgetBefore(blockIndex);

    /// <summary>Whatever reads the chain and shows it does so one after another: nothing older is ever shown over what is newer. Each fails for itself.</summary>
    internal async Task InTurn(Func<Task> step)
    {
        TaskCompletionSource done = new();
        (var before, _last) = (_last, done.Task);
        try
        {
            await before;
            await step();
        }
        finally
        {
            done.SetResult();
        }
    }

    /// <summary>The account and its hero as the chain has them now.</summary>
    internal Task ReloadAsync() => InTurn(() => ActionHandler.ReloadAsync(new ActionEvaluation<ActionBase> { OutputState = NewestState }));

    private async Task ShowAsync(ActionEvaluation<ActionBase> evaluation)
    {
        _told = (evaluation.BlockIndex, evaluation.OutputState);
        var sent = Game.instance.ActionManager?.Settle(evaluation);
        try
        {
            Report(evaluation, sent);
            var isShown = false;
            foreach (var render in Renders)
            {
                isShown |= await TryShowAsync(render, evaluation);
            }

            if (!isShown && sent is not null)
            {
                await TryShowAsync(CatchUp, evaluation);
            }

            if (Battle.IsExpected(evaluation.Action) && !Battle.IsShowing)
            {
                Battle.OverAsync().Forget("a battle that failed or has nothing to see");
            }
        }
        finally
        {
            sent?.EndMarks();
        }
    }

    /// <summary>False when there was nothing to show, or not all of it was shown.</summary>
    private async Task<bool> TryShowAsync(Render render, ActionEvaluation<ActionBase> evaluation)
    {
        try
        {
            if (render.Concerns(evaluation))
            {
                await render.Show(evaluation);
                return true;
            }
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            if (Battle.IsExpected(evaluation.Action))
            {
                ActionHandler.LeaveStage(e); // it will never be seen
            }
        }

        return false;
    }

    private static void Report(ActionEvaluation<ActionBase> evaluation, PendingActions.Entry? sent)
    {
        if (evaluation.Exception is { } failure)
        {
            Action<string> log = sent is null ? QmDebug.Log : QmDebug.LogError; // others may fail as they like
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
    }
}
