namespace Velmora.UI;

using Libzarn.Action;
using Libzarn.Types.Assets;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI.Model;
using RunePrice = ((long Qmz, long Crystal, long RuneStone) Least, (long Qmz, long Crystal, long RuneStone) Most);

/// <summary>Rune stones are laid on the old slab, and the signs on them grow stronger.</summary>
public sealed partial class Rune : Widget
{
    private const int MaxTryCountLimit = 30, FirstRune = 30001, Tutorial = 231000;

    private int _runeId = FirstRune;
    private int _levelBonus;
    private RuneItem? _selected;
    private RunePrice _price;

    /// <summary>The rune as it was when its level-up was sent.</summary>
    private (RuneItem Rune, int TryCount)? _sent;

    public required Button closeButton { get; init; }

    public required RuneLevelBonus runeLevelBonus { get; init; }

    public required RuneStoneEnhancementInventoryScroll scroll { get; init; }

    public required Label runeNameText { get; init; }

    public required Label gradeText { get; init; }

    public required Label levelBonusCoef { get; init; }

    public required RuneOptionView runeOptionView { get; init; }

    public required Image runeImage { get; init; }

    public required RuneCostItem stoneCost { get; init; }

    public required RuneCostItem crystalCost { get; init; }

    public required RuneCostItem qmzCost { get; init; }

    public required StepSlider tryCountSlider { get; init; }

    /// <summary>The chance of the next try, and how many are made.</summary>
    public required Label chanceText { get; init; }

    public required PushButton levelUpButton { get; init; }

    public required SceneObject maxLevel { get; init; }

    public required SceneObject loadingObject { get; init; }

    public required Animator animator { get; init; }

    private static string TutorialCheckKey => $"Tutorial_Check_Rune_{States.Instance.CurrentAvatarKey}";

    /// <summary>Whether the tutorial is still to come; it raises the rune by one level.</summary>
    private static bool IsFirstTime => EngineHost.Current.Services.Preferences.GetInt(TutorialCheckKey) == 0;

    private int TryCount => (int)tryCountSlider.slider.Value;

    private ConditionalButton LevelUp => levelUpButton.Conditional();

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.RuneStone);
        UpdateView();
        if (_levelBonus > 0 && IsFirstTime)
        {
            TutorialController.Instance.Play(Tutorial);
            EngineHost.Current.Services.Preferences.Set(TutorialCheckKey, 1);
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

    /// <summary>Repeats the chain's level-up with its random seed, and shows the result.</summary>
    public void OnActionRender(IRandom random, FungibleAssetValue runeStone, (long Before, long After) cp)
    {
        if (_sent is { } sent && sent.Rune.RuneStone.Currency.Ticker == runeStone.Currency.Ticker) // an older level-up may have come late
        {
            _sent = null;
            Find<RuneCombineResultScreen>().Present(() => Find<RuneEnhancementResultScreen>().Show(sent.Rune, sent.TryCount, random, cp));
        }

        UpdateView();
        animator.Play("LevelUp");
    }

    public void TutorialActionClickCombinationRuneCombineButton()
    {
        Enhance();
        EngineHost.Current.Services.Preferences.Set(TutorialCheckKey, 1);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        closeButton.SetAction(GoBack);
        runeLevelBonus.infoButton.SetAction(() => Find<RuneLevelBonusEffectPopup>().Show(_levelBonus));
        scroll.Context.OnClick.Subscribe(item => Choose(item.Row.Id)).AddTo(this);
        LevelUp.OnSubmitSubject.Subscribe(_ => Enhance()).AddTo(this);
        LevelUp.OnClickDisabledSubject.Subscribe(_ => TellWhatIsMissing()).AddTo(this);
        tryCountSlider.plusButton.SetAction(() => tryCountSlider.slider.Value++);
        tryCountSlider.minusButton.SetAction(() => tryCountSlider.slider.Value--);
        tryCountSlider.slider.Changed.Subscribe(_ => ShowTryCount()).AddTo(this);
        stoneCost.button.SetAction(() => Find<MaterialNavigationPopup>().ShowRuneStone(_runeId));
        crystalCost.button.SetAction(() => Find<MaterialNavigationPopup>().ShowCurrency(CostType.Crystal));
        qmzCost.button.SetAction(() => Find<MaterialNavigationPopup>().ShowCurrency(CostType.QMZ));

        // The window is brought up to date also after a level-up that has failed, or was never answered.
        LoadingHelper.RuneEnhancement.Where(_ => IsActive()).Subscribe(_ => UpdateView()).AddTo(this);
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Find<CombinationMain>().Show();
    }

    /// <summary>All runes as they are now, and the chosen one on the slab.</summary>
    private void UpdateView()
    {
        var (tables, runes) = (TableSheets.Instance, States.Instance.AllRuneState ?? new());
        RuneItem[] items = [.. tables.RuneListSheet.OrderedList!.Select(
            row => new RuneItem(row, runes.TryGetRuneState(row.Id, out var rune) ? rune.Level : 0))];
        _levelBonus = RuneFrontHelper.CalculateRuneLevelBonus(runes);
        runeLevelBonus.bonusText.Text = _levelBonus.Parted();
        _selected = items.FirstOrDefault(item => item.Row.Id == _runeId) ?? items[0];
        scroll.Context.SelectedId = _selected.Row.Id;
        scroll.UpdateContents(items);
        ShowSelected(_selected);
    }

    private void ShowSelected(RuneItem rune)
    {
        (runeImage.Sprite, runeNameText.Text, levelBonusCoef.Text) =
            (rune.Icon, L10nManager.LocalizeRuneName(rune.Row.Id), $"+{rune.Row.BonusCoef}");
        gradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{rune.Row.Grade}"), rune.Row.Grade);
        if (IsActive())
        {
            Find<HeaderMenuStatic>().SetRuneStone(rune.Icon, rune.RuneStone.ToAmount(), rune.RuneStone.Currency.Ticker);
        }

        var (isGrown, isBusy) = (rune.NextCost is null, LoadingHelper.RuneEnhancement.Value);
        maxLevel.SetActive(isGrown);
        levelUpButton.SceneObject.SetActive(!isGrown);
        LevelUp.Interactable = rune.HasNotification && !isBusy;
        loadingObject.SetActive(isBusy);
        var most = rune.GetMaxTryCount(MaxTryCountLimit, BoostScheduleFrontHelper.NextBlockIndex);
        tryCountSlider.container.SetActive(!isGrown);
        tryCountSlider.slider.Interactable = most > 0;
        tryCountSlider.slider.SetRange(1, Math.Max(1, most));
        tryCountSlider.slider.SetSilently(IsFirstTime ? 1 : most);
        ShowTryCount();
    }

    private void ShowTryCount()
    {
        if (_selected is { } rune)
        {
            chanceText.Text = rune.NextCost is { LevelUpSuccessRate: < 10000 and var rate }
                ? $"{L10nManager.Localize("UI_CHANCE")}: {rate / 100}%{(TryCount > 1 ? $" × {TryCount}" : string.Empty)}"
                : string.Empty;
            runeOptionView.Show(rune.OptionRow, rune.Level, TryCount, (RuneUsePlace)rune.Row.UsePlace);
            runeLevelBonus.reward.Show(
                RuneFrontHelper.CalculateRuneLevelBonusReward(_levelBonus),
                rune.NextCost is null ? null : (rune.Row.Id, rune.Level + TryCount));
            var (least, most) = _price = PriceOf(rune, BoostScheduleFrontHelper.NextBlockIndex);
            stoneCost.iconImage.Sprite = rune.Icon;
            stoneCost.Show(least.RuneStone, most.RuneStone, rune.EnoughRuneStone);
            crystalCost.Show(least.Crystal, most.Crystal, rune.EnoughCrystal);
            qmzCost.Show(least.Qmz, most.Qmz, rune.EnoughQmz);
        }
    }

    private RunePrice PriceOf(RuneItem rune, long blockIndex) => rune.CostRow?.GetCostRange(rune.Level, TryCount, blockIndex) ?? default;

    private void Enhance()
    {
        if (_selected is { HasNotification: true } rune && !LoadingHelper.RuneEnhancement.Value && IsPriceSafe(rune))
        {
            _sent = (rune, TryCount);
            animator.Play("LevelUp");
            ActionManager.Instance.RuneEnhancement(rune.Row.Id, TryCount);
            Find<RuneCombineResultScreen>().Show(rune.Icon, L10nManager.Localize("UI_RUNE_LEVEL_UP_PROCESSING"));
        }
    }

    /// <summary>Whether the price that is shown holds until the action lands.</summary>
    private bool IsPriceSafe(RuneItem rune)
    {
        bool[] isSafe =
        [
            .. Enumerable.Range(0, 3).Select(later => BoostScheduleFrontHelper.NextBlockIndex + later)
                .Select(block => PriceOf(rune, block) == _price && rune.GetMaxTryCount(MaxTryCountLimit, block) >= TryCount),
        ];
        if (isSafe.All(safe => safe))
        {
            return true;
        }

        Alert(isSafe[0] ? "UI_BOOST_SCHEDULE_BOUNDARY" : "UI_BOOST_SCHEDULE_CHANGED");
        var wished = TryCount;
        UpdateView();
        tryCountSlider.slider.Value = wished;
        return false;
    }

    private void TellWhatIsMissing()
    {
        if (LoadingHelper.RuneEnhancement.Value)
        {
            Alert("UI_CAN_NOT_ENTER_RUNE_MENU");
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

    private static void Alert(string key) =>
        NotificationSystem.Push(MailType.System, L10nManager.Localize(key), NotificationCell.NotificationType.Alert);
}
