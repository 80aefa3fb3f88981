namespace Velmora.UI;

using Libzarn.Action;
using Libzarn.Types.Assets;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The window in which runes are raised with rune stones.</summary>
public sealed partial class Rune : Widget
{
    private const int MaxTryCountLimit = 30, FirstRune = 30001, Tutorial = 231000;
    private const string TutorialCheckKey = "Tutorial_Check_Rune";

    private int _runeId = FirstRune;
    private int _levelBonus;
    private RuneItem? _selected;

    /// <summary>What the chosen tries cost when the player saw their price.</summary>
    private ((long Qmz, long Crystal, long RuneStone) Least, (long Qmz, long Crystal, long RuneStone) Most) _shownCost;

    /// <summary>The rune as it was when its level-up was sent.</summary>
    private (RuneItem Rune, int TryCount)? _sent;

    public required Button CloseButton { get; init; }

    public required RuneLevelBonus RuneLevelBonus { get; init; }

    public required RuneStoneEnhancementInventoryScroll Scroll { get; init; }

    public required Label RuneNameText { get; init; }

    public required Label GradeText { get; init; }

    public required Label LevelBonusCoef { get; init; }

    public required RuneOptionView RuneOptionView { get; init; }

    public required Image RuneImage { get; init; }

    public required RuneCostItem StoneCost { get; init; }

    public required RuneCostItem CrystalCost { get; init; }

    public required RuneCostItem QmzCost { get; init; }

    public required StepSlider TryCountSlider { get; init; }

    /// <summary>The chance of the next try, and how many are made.</summary>
    public required Label ChanceText { get; init; }

    public required PushButton LevelUpButton { get; init; }

    public required SceneObject MaxLevel { get; init; }

    public required SceneObject LoadingObject { get; init; }

    public required Animator Motion { get; init; }

    private int TryCount => (int)TryCountSlider.Slider.Value;

    private ConditionalButton LevelUp => LevelUpButton.Conditional();

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.RuneStone);
        UpdateView();
        if (_levelBonus > 0 && HeroMemory.Once(TutorialCheckKey))
        {
            TutorialController.Instance.Play(Tutorial);
        }
    }

    /// <summary>Opens with the rune chosen.</summary>
    public void Show(int runeId, bool ignoreShowAnimation = false)
    {
        _runeId = runeId;
        Show(ignoreShowAnimation);
    }

    /// <summary>Chooses the rune.</summary>
    public void Choose(int runeId)
    {
        _runeId = runeId;
        UpdateView();
    }

    /// <summary>
    /// Repeats the chain's level-up with its random seed, and shows the result. One that another program has sent only changes the rune.
    /// </summary>
    public void OnActionRender(IRandom random, FungibleAssetValue runeStone, (long Before, long After) cp)
    {
        if (!ActionRenderHandler.Instance.IsSentHere)
        {
            _sent = _sent is { } waiting ? (ReadRune(waiting.Rune.Row), waiting.TryCount) : null;
        }
        else if (_sent is { } sent && sent.Rune.RuneStone.Currency.Ticker == runeStone.Currency.Ticker)
        {
            // Only the level-up that was sent last: an older one may come late.
            _sent = null;
            Lobby.ShowAtHome(() => Find<RuneEnhancementResultScreen>().Show(sent.Rune, sent.TryCount, random, cp));
        }

        UpdateView();
        Motion.Play("LevelUp");
    }

    public void TutorialActionClickCombinationRuneCombineButton()
    {
        Enhance();
        HeroMemory.Keep(TutorialCheckKey);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        RuneLevelBonus.InfoButton.SetAction(() => Find<RuneLevelBonusEffectPopup>().Show(_levelBonus));
        Scroll.Context.OnClick.Subscribe(item => Choose(item.Row.Id)).AddTo(this);
        LevelUp.OnSubmitSubject.Subscribe(_ => Enhance()).AddTo(this);
        LevelUp.OnClickDisabledSubject.Subscribe(_ => TellWhatIsMissing()).AddTo(this);
        TryCountSlider.Slider.Changed.Subscribe(_ => ShowTryCount()).AddTo(this);
        StoneCost.Button.SetAction(() => Find<MaterialNavigationPopup>().ShowStones(_selected!.RuneStone.Currency.Ticker));
        CrystalCost.Button.SetAction(() => Find<MaterialNavigationPopup>().ShowCurrency(CostType.Crystal));
        QmzCost.Button.SetAction(() => Find<MaterialNavigationPopup>().ShowCurrency(CostType.QMZ));

        // The window is brought up to date also after a level-up that has failed, or was never answered.
        LoadingHelper.RuneEnhancement.Where(_ => IsActive()).Subscribe(_ => UpdateView()).AddTo(this);
    }

    /// <summary>What was missing may come while the page stands open.</summary>
    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Observable.Merge(
                ReactiveAvatarState.ObservableStones.Where(ticker => ticker == _selected?.RuneStone.Currency.Ticker).AsUnitObservable(),
                AgentStateSubject.Gold.AsUnitObservable(), AgentStateSubject.Crystal.AsUnitObservable())
            .Where(_ => !LevelUp.Interactable && !LoadingHelper.RuneEnhancement.Value)
            .Subscribe(_ => UpdateView()));
        OwnWhileActive(BoostScheduleFrontHelper.Turns.Subscribe(_ => Follow()));
    }

    private void GoBack() => GoBack(() => Find<CombinationMain>().Show());

    /// <summary>The rune as it is now.</summary>
    private static RuneItem ReadRune(RuneListSheet.Row row) =>
        new(row, States.Instance.AllRuneState?.TryGetRuneState(row.Id, out var rune) is true ? rune.Level : 0);

    /// <summary>All runes as they are now, and the chosen one on the slab.</summary>
    private void UpdateView()
    {
        var tables = TableSheets.Instance;
        var runes = States.Instance.AllRuneState ?? new();
        RuneItem[] items = [.. tables.RuneListSheet.OrderedList!.Select(ReadRune)];
        _levelBonus = RuneFrontHelper.CalculateRuneLevelBonus(runes);
        RuneLevelBonus.BonusText.Text = _levelBonus.Parted();
        _selected = items.FirstOrDefault(item => item.Row.Id == _runeId) ?? items[0];
        Scroll.Context.SelectedId = _selected.Row.Id;
        Scroll.UpdateContents(items);
        ShowSelected(_selected);
    }

    private void ShowSelected(RuneItem rune)
    {
        RuneImage.Sprite = rune.Icon;
        RuneNameText.Text = L10nManager.LocalizeRuneName(rune.Row.Id);
        LevelBonusCoef.Text = $"+{rune.Row.BonusCoef}";
        GradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{rune.Row.Grade}"), rune.Row.Grade);
        if (IsActive())
        {
            Find<HeaderMenuStatic>().SetRuneStone(rune.Icon, rune.RuneStone.ToAmount(), rune.RuneStone.Currency.Ticker);
        }

        var isGrown = rune.NextCost is null;
        var isBusy = LoadingHelper.RuneEnhancement.Value;
        MaxLevel.SetActive(isGrown);
        LevelUpButton.SceneObject.SetActive(!isGrown);
        LevelUp.Interactable = rune.HasNotification && !isBusy;
        LoadingObject.SetActive(isBusy);
        var most = rune.GetMaxTryCount(MaxTryCountLimit, BoostScheduleFrontHelper.NextBlockIndex);
        TryCountSlider.Container.SetActive(rune.CostRow is not null);
        TryCountSlider.Slider.Interactable = most > 0;
        TryCountSlider.Slider.SetRange(1, Math.Max(1, most));
        TryCountSlider.Slider.SetSilently(1);
        ShowTryCount();
    }

    private void ShowTryCount()
    {
        if (_selected is { } rune)
        {
            var (worst, best) = (ChancesOf(rune).Min(), ChancesOf(rune).Max());
            var chance = worst < best ? Numbers.Range($"{worst}", $"{best}%") : $"{best}%";
            ChanceText.Text = worst < 100
                ? $"{L10nManager.Localize("UI_CHANCE")}: {chance}{(TryCount > 1 ? $" × {TryCount}" : string.Empty)}"
                : string.Empty;
            RuneOptionView.Show(rune.OptionRow, rune.Level, TryCount, isCertain: worst == 100, (RuneUsePlace)rune.Row.UsePlace);
            RuneLevelBonus.Reward.Show(
                RuneFrontHelper.CalculateRuneLevelBonusReward(_levelBonus),
                rune.NextCost is null ? null : (rune.Row.Id, rune.Level + TryCount));
            var (least, most) = _shownCost = CostOf(rune);
            StoneCost.IconImage.Sprite = rune.Icon;
            StoneCost.Show(least.RuneStone, most.RuneStone, rune.EnoughRuneStone);
            CrystalCost.Show(least.Crystal, most.Crystal, rune.EnoughCrystal);
            QmzCost.Show(least.Qmz, most.Qmz, rune.EnoughQmz);
        }
    }

    private ((long Qmz, long Crystal, long RuneStone) Least, (long Qmz, long Crystal, long RuneStone) Most) CostOf(RuneItem rune) =>
        rune.CostRow?.GetCostRange(rune.Level, TryCount, BoostScheduleFrontHelper.NextBlockIndex) ?? default;

    /// <summary>The chances, in percent, of all levels that the tries can reach.</summary>
    private IEnumerable<int> ChancesOf(RuneItem rune) => Enumerable.Range(rune.Level + 1, TryCount).Select(
        level => rune.CostRow?.TryGetCost(level, out var cost) is true ? Math.Min(cost.LevelUpSuccessRate, RuneHelper.Certain) / 100 : 100);

    private void Enhance()
    {
        if (_selected is { HasNotification: true } rune && !LoadingHelper.RuneEnhancement.Value && IsPriceSafe(rune))
        {
            _sent = (rune, TryCount);
            Motion.Play("LevelUp");
            ActionManager.Instance.RuneEnhancement(rune.Row.Id, TryCount);
            Find<RuneCombineResultScreen>().Show(rune.Icon, L10nManager.Localize("UI_RUNE_LEVEL_UP_PROCESSING"));
        }
    }

    /// <summary>Whether the price is still the one that is shown, and the purse pays for all tries until the action lands.</summary>
    private bool IsPriceSafe(RuneItem rune)
    {
        bool[] isSafe =
        [
            .. Enumerable.Range(0, 3).Select(later => BoostScheduleFrontHelper.NextBlockIndex + later)
                .Select(block => rune.GetMaxTryCount(MaxTryCountLimit, block) >= TryCount),
        ];
        var isAsShown = CostOf(rune) == _shownCost;
        if (isAsShown && isSafe.All(safe => safe))
        {
            return true;
        }

        NotificationSystem.Refuse(isAsShown && isSafe[0] ? "UI_BOOST_SCHEDULE_BOUNDARY" : "UI_BOOST_SCHEDULE_CHANGED");
        Follow();
        return false;
    }

    /// <summary>Shows the price as it is now; the number of tries stays, as far as the purse allows.</summary>
    private void Follow()
    {
        var wished = TryCount;
        UpdateView();
        TryCountSlider.Slider.Value = wished;
    }

    private void TellWhatIsMissing()
    {
        if (LoadingHelper.RuneEnhancement.Value)
        {
            NotificationSystem.Refuse("UI_CAN_NOT_ENTER_RUNE_MENU");
        }
        else if (_selected is { NextCost: { } cost } rune)
        {
            var popup = Find<PaymentPopup>();
            if (!rune.EnoughRuneStone)
            {
                popup.ShowLackRuneStone(rune.Row, cost.RuneStoneQuantity);
            }
            else if (!rune.EnoughQmz)
            {
                popup.ShowLackPaymentQMZ(cost.QmzQuantity.Parted());
            }
            else
            {
                popup.ShowLackPaymentCrystal(cost.CrystalQuantity);
            }
        }
    }
}
