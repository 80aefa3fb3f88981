namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>The window in which a companion is called, or raised to higher levels.</summary>
public sealed partial class PetEnhancementPopup : PopupWidget
{
    private PetSheet.Row _pet = null!;
    private int _level;
    private bool _hasStones;

    public required Puppet PetSkeletonGraphic { get; init; }

    public required PetInfoView PetInfoView { get; init; }

    public required Label ContentText { get; init; }

    public required CostButton SubmitButton { get; init; }

    /// <summary>Shown for a level-up, not when the companion is called for the first time.</summary>
    public required IReadOnlyList<SceneObject> LevelUpUIList { get; init; }

    public required Label CurrentLevelText { get; init; }

    public required Label TargetLevelText { get; init; }

    public required StepSlider Slider { get; init; }

    public required Image SoulStoneImage { get; init; }

    public required Label SoulStoneCostText { get; init; }

    public required Button SoulStoneIconButton { get; init; }

    public required SceneObject CostObject { get; init; }

    /// <summary>Shown when the companion has its highest level.</summary>
    public required SceneObject Grown { get; init; }

    private static TableSheets Tables => TableSheets.Instance;

    private ConditionalCostButton Submit => SubmitButton.Conditional();

    private int Target => _level == 0 ? 1 : _level + (int)Slider.Slider.Value;

    public void ShowForSummon(PetSheet.Row petRow) => Show(petRow, 0);

    public void ShowForLevelUp(PetState petState) => Show(Tables.PetSheet[petState.PetId], petState.Level);

    protected override void OnCreated()
    {
        base.OnCreated();
        Slider.Slider.Changed.Subscribe(_ => ShowTarget()).AddTo(this);
        SoulStoneIconButton.SetAction(OnClickSoulStone);
        Submit.OnPaid(() =>
        {
            ActionManager.Instance.PetEnhancement(_pet.Id, Target);
            Close();
        });
        Submit.OnClickDisabledSubject.Subscribe(_ =>
        {
            if (_hasStones)
            {
                Tell("UI_CAN_NOT_ENTER_PET_MENU");
            }
            else
            {
                OnClickSoulStone();
            }
        }).AddTo(this);
        LoadingHelper.PetEnhancement.Subscribe(_ => Wake()).AddTo(this);
    }

    /// <summary>Stones may come while the window stands open: from the patrol, or with a letter.</summary>
    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableStones
            .Where(ticker => ticker == _pet.SoulStoneTicker && SubmitButton.SceneObject.ActiveSelf)
            .Subscribe(_ => ShowTarget()));
    }

    private void Show(PetSheet.Row pet, int level)
    {
        _pet = pet;
        _level = level;
        Show();
        PetInfoView.Set(pet.Id);
        PetSkeletonGraphic.Show(pet.Id);
        SoulStoneImage.Sprite = SpriteHelper.GetFavIcon(pet.SoulStoneTicker);
        var rest = Tables.PetCostSheet[pet.Id].Cost.Max(cost => cost.Level) - level;
        foreach (var part in LevelUpUIList)
        {
            part.SetActive(level > 0 && rest > 0);
        }

        CostObject.SetActive(rest > 0);
        SubmitButton.SceneObject.SetActive(rest > 0);
        Grown.SetActive(rest == 0);
        if (rest == 0)
        {
            ContentText.Text = PetFrontHelper.GetDefaultDescriptionText(OptionOf(level));
            return;
        }

        Submit.Text = L10nManager.Localize(level > 0 ? "UI_LEVEL_UP" : "UI_SUMMON");
        Slider.Slider.SetRange(1, rest);
        Slider.Slider.SetSilently(1);
        ShowTarget();
    }

    private PetOptionSheet.Row.PetOptionInfo OptionOf(int level) => Tables.PetOptionSheet[_pet.Id].LevelOptionMap[level];

    private void ShowTarget()
    {
        if (_pet is null)
        {
            return;
        }

        CurrentLevelText.Text = Numbers.Level(_level);
        TargetLevelText.Text = $"{Target}";
        ContentText.Text = _level == 0
            ? PetFrontHelper.GetDefaultDescriptionText(OptionOf(1))
            : PetFrontHelper.GetComparisonDescriptionText(OptionOf(_level), OptionOf(Target));
        var (qmz, stones) = PetHelper.CalculateEnhancementCost(Tables.PetCostSheet, _pet.Id, _level, Target);
        var has = States.Instance.CurrentAvatarBalances.TryGetValue(_pet.SoulStoneTicker, out var held) ? held.MajorUnit : 0;
        _hasStones = has >= stones;
        PetInfoView.ShowStones(has, stones);
        SoulStoneCostText.Text = stones.Parted();
        SoulStoneCostText.Colour = _hasStones ? Colour.White : Palette.GetColor(ColorType.TextDenial);
        Submit.SetCost(CostType.QMZ, qmz);
        Wake();
    }

    private void Wake() => Submit.Interactable = _hasStones && LoadingHelper.PetEnhancement.Value == 0;

    private void OnClickSoulStone() => Find<MaterialNavigationPopup>().ShowStones(_pet.SoulStoneTicker);
}
