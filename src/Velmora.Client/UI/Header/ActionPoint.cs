namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>The hero's action points: how many there are, when the free refill of the day is ready, and the ways to refill them.</summary>
public sealed class ActionPoint : Component, IPointerEnter, IPointerExit
{
    public const int MaxActionPoint = DailyReward.ActionPointMax, DailyRewardInterval = (int)DailyReward.DailyRewardInterval;

    private const float GaugeSeconds = 0.5f;

    /// <summary>Until this stage is won, a refill is offered only when too few action points are left for a fight.</summary>
    private const int RequiredStage = GameConfig.RequiredStage.ChargeAP;

    public required Counter Counter { get; init; }

    /// <summary>How far the free refill has come; it stands behind the time that is left.</summary>
    public required Bar Refill { get; init; }

    /// <summary>Shown when the free refill is ready and too few action points are left for a fight.</summary>
    public required Badge IsFull { get; init; }

    /// <summary>Whether a potion would add action points.</summary>
    public static bool CanDrink =>
        !NowCharging && ReactiveAvatarState.ActionPoint != MaxActionPoint && !BattleRenderer.Instance.IsOnBattle.Value;

    public static bool NowCharging =>
        States.Instance.CurrentAvatarState is { } avatar && GameConfigStateSubject.ActionPointState.ContainsKey(avatar.Address);

    /// <summary>Whether too few action points are left for a fight.</summary>
    private static bool IsTired => ReactiveAvatarState.ActionPoint < TableSheets.Instance.StageSheet[1].GetCostOfPlay();

    /// <summary>Speaks up whenever the action points or their free refill may have changed.</summary>
    internal static Observable<Unit> Changes => ReactiveAvatarState.ObservableActionPoint
        .Merge(ReactiveAvatarState.ObservableDailyRewardReceivedIndex)
        .Merge(Game.Instance.Agent.BlockIndexSubject.OnMain())
        .AsUnitObservable();

    /// <summary>Whether the free refill of the day is ready.</summary>
    internal static bool IsRefillReady => Filled == DailyRewardInterval;

    /// <summary>How far the free refill has come, from 0 to <see cref="DailyRewardInterval"/>.</summary>
    private static long Filled =>
        Math.Clamp(Game.Instance.Agent.BlockIndex - ReactiveAvatarState.DailyRewardReceivedIndex, 0, DailyRewardInterval);

    /// <summary>Asks first, since a refill replaces the action points that are left.</summary>
    /// <param name="confirmCallback">Refills them.</param>
    /// <param name="wayKey">The text of the button that was pressed.</param>
    public static void ShowRefillConfirmPopup(System.Action confirmCallback, string wayKey)
    {
        var question = Widget.Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(
            "UI_CONFIRM", "UI_AP_REFILL_CONFIRM_CONTENT", wayKey, type: IconAndButtonSystem.SystemType.Information);
        question.ConfirmCallback = confirmCallback;
        question.CancelCallback = null;
    }

    /// <summary>Whether refills are offered to this hero now.</summary>
    private static bool CanAsk => IsTired || States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(RequiredStage) == true;

    public void ShowMaterialNavigationPopup()
    {
        if (CanAsk)
        {
            ShowRefills();
        }
        else
        {
            Widget.Find<VanilaTooltip>().Close(ignoreCloseAnimation: true); // the message lies across it
            OneLineSystem.Demand("UI_REFILL_BEFORE_EMPTY_FORMAT", RequiredStage);
        }
    }

    /// <summary>Shows the free refill of the day and the potions.</summary>
    internal static void ShowRefills() => Widget.Find<MaterialNavigationPopup>().ShowAP(
        Numbers.Of(ReactiveAvatarState.ActionPoint, MaxActionPoint),
        HeaderMenuStatic.CountUsable(CostType.ApPotion),
        Filled,
        DailyRewardInterval,
        CanDrink,
        () => ActionManager.Instance.ChargeActionPoint(),
        GetDailyReward,
        ignoreShowAnimation: true);

    public void OnPointerEnter(PointerEvent e) => Widget.Find<VanilaTooltip>()
        .Show("UI_PROSPERITY_DEGREE", CanAsk ? "UI_PROSPERITY_DEGREE_DESCRIPTION" : "UI_PROSPERITY_DEGREE_LATER", Counter.Left!.Rect);

    public void OnPointerExit(PointerEvent e) => Widget.Find<VanilaTooltip>().Close(ignoreCloseAnimation: true);

    protected override void OnCreated()
    {
        Counter.SetAction(ShowMaterialNavigationPopup);
        var marks = GameConfigStateSubject.ActionPointState;
        Counter.WaitsWhile(marks.Added.Merge(marks.Removed)
            .Select(_ => Unit.Default)
            .Merge(ReactiveAvatarState.Address.Select(_ => Unit.Default))
            .Select(_ => NowCharging));
    }

    protected override void OnActivated()
    {
        Show();
        OwnWhileActive(Changes.Subscribe(_ => Show(GaugeSeconds)));
    }

    internal static void GetDailyReward()
    {
        NotificationSystem.Tell("UI_RECEIVING_DAILY_REWARD");
        ActionManager.Instance.DailyReward();
    }

    private void Show(float seconds = 0)
    {
        var left = DailyRewardInterval - Filled;
        Counter.ShowOf(ReactiveAvatarState.ActionPoint, MaxActionPoint, left > 0 ? left.BlockRangeToCountdown() : "0", seconds);
        Refill.Value = (float)Filled / DailyRewardInterval;
        IsFull.Show(left == 0 && IsTired);
    }
}
