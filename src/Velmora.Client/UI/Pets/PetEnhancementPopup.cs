namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>A companion is called, or grows.</summary>
public sealed partial class PetEnhancementPopup : PopupWidget
{
    private PetSheet.Row _pet = null!;
    private int _level;
    private bool _hasStones;

    public required Button closeButton { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required PetInfoView petInfoView { get; init; }

    public required Label contentText { get; init; }

    public required CostButton submitButton { get; init; }

    /// <summary>Shown for a level-up, not when the companion is called for the first time.</summary>
    public required IReadOnlyList<SceneObject> levelUpUIList { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label targetLevelText { get; init; }

    public required StepSlider slider { get; init; }

    public required Image soulStoneImage { get; init; }

    public required Label soulStoneCostText { get; init; }

    public required Button soulStoneIconButton { get; init; }

    public required SceneObject costObject { get; init; }

    public required Label maxLevelText { get; init; }

    private static TableSheets Tables => TableSheets.Instance;

    private ConditionalCostButton Submit => submitButton.Conditional();

    private int Target => _level == 0 ? 1 : _level + (int)slider.slider.Value;

    public void ShowForSummon(PetSheet.Row petRow) => Show(petRow, 0);

    public void ShowForLevelUp(PetState petState) => Show(Tables.PetSheet[petState.PetId], petState.Level);

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        slider.plusButton.SetAction(() => slider.slider.Value++);
        slider.minusButton.SetAction(() => slider.slider.Value--);
        slider.slider.Changed.Subscribe(_ => ShowTarget()).AddTo(this);
        soulStoneIconButton.SetAction(OnClickSoulStone);
        Submit.OnSubmitSubject.Subscribe(_ =>
        {
            ActionManager.Instance.PetEnhancement(_pet.Id, Target);
            Close();
        }).AddTo(this);
        Submit.OnClickDisabledSubject.Subscribe(_ => OneLineSystem.Push(
            MailType.System, L10nManager.Localize(_hasStones ? "UI_CAN_NOT_ENTER_PET_MENU" : "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE"),
            NotificationCell.NotificationType.Information))
            .AddTo(this);
        LoadingHelper.PetEnhancement.Subscribe(_ => Wake()).AddTo(this);
    }

    private void Show(PetSheet.Row pet, int level)
    {
        (_pet, _level) = (pet, level);
        Show();
        petInfoView.Set(pet.Id);
        petSkeletonGraphic.Show(pet.Id);
        soulStoneImage.Sprite = SpriteHelper.GetFavIcon(pet.SoulStoneTicker);
        var rest = Tables.PetCostSheet[pet.Id].Cost.Max(cost => cost.Level) - level;
        foreach (var part in levelUpUIList)
        {
            part.SetActive(level > 0 && rest > 0);
        }

        costObject.SetActive(rest > 0);
        submitButton.SceneObject.SetActive(rest > 0);
        maxLevelText.SceneObject.SetActive(rest == 0);
        if (rest == 0)
        {
            contentText.Text = PetFrontHelper.GetDefaultDescriptionText(OptionOf(level));
            return;
        }

        Submit.Text = L10nManager.Localize(level > 0 ? "UI_LEVEL_UP" : "UI_SUMMON");
        slider.slider.SetRange(1, rest);
        slider.slider.SetSilently(1);
        ShowTarget();
    }

    private PetOptionSheet.Row.PetOptionInfo OptionOf(int level) => Tables.PetOptionSheet[_pet.Id].LevelOptionMap[level];

    private void ShowTarget()
    {
        if (_pet is null)
        {
            return;
        }

        (currentLevelText.Text, targetLevelText.Text) = (Numbers.Level(_level), $"{Target}");
        contentText.Text = _level == 0
            ? PetFrontHelper.GetDefaultDescriptionText(OptionOf(1))
            : PetFrontHelper.GetComparisonDescriptionText(OptionOf(_level), OptionOf(Target));
        var (qmz, stones) = PetHelper.CalculateEnhancementCost(Tables.PetCostSheet, _pet.Id, _level, Target);
        _hasStones = stones == 0
            || (States.Instance.CurrentAvatarBalances.TryGetValue(_pet.SoulStoneTicker, out var held) && held.MajorUnit >= stones);
        soulStoneCostText.Text = stones.Parted();
        soulStoneCostText.Colour = _hasStones ? Colour.White : Palette.GetColor(ColorType.TextDenial);
        Submit.SetCost(CostType.QMZ, qmz);
        Wake();
    }

    private void Wake() => Submit.Interactable = _hasStones && LoadingHelper.PetEnhancement.Value == 0;

    private void OnClickSoulStone() => Find<MaterialNavigationPopup>().Show(
        () =>
        {
            CloseWithOtherWidgets();
            Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Shop);
            Find<ShopBuy>().Show();
        },
        soulStoneImage.Sprite,
        LocalizationExtensions.GetLocalizedFavName(_pet.SoulStoneTicker),
        States.Instance.CurrentAvatarBalances.TryGetValue(_pet.SoulStoneTicker, out var held) ? held.ToAmount() : "0",
        L10nManager.Localize("UI_SOUL_STONE_USE"),
        L10nManager.Localize("UI_SHOP"));
}
