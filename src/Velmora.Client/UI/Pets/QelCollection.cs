namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>All companions, and what the chosen one can do.</summary>
public sealed partial class QelCollection : Widget
{
    private int _petId;

    public required Button BackButton { get; init; }

    /// <summary>Leads to the shop outside the game.</summary>
    public required Button QelButton { get; init; }

    /// <summary>Leads to the pages about the collection of looks.</summary>
    public required Button SettingButton { get; init; }

    public required PetSlotScroll Scroll { get; init; }

    public required Puppet PetSkeletonGraphic { get; init; }

    public required PetInfoView InfoView { get; init; }

    public required Label DescriptionText { get; init; }

    /// <summary>A kind of companion that is still on its way.</summary>
    public required Button LockedButton { get; init; }

    public required PushButton LevelUpButton { get; init; }

    public required Label LevelText { get; init; }

    public required SceneObject LevelUpNotification { get; init; }

    /// <summary>Stands in place of the button when the companion has its highest level.</summary>
    public required Label Grown { get; init; }

    private static TableSheets Tables => TableSheets.Instance;

    private ConditionalButton LevelUp => LevelUpButton.Conditional();

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        UpdateView();
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Mileage);
        QelButton.SceneObject.SetActive(StartUp.Qel.HasShop);
        SettingButton.SceneObject.SetActive(StartUp.Qel.CanConnect);
    }

    /// <summary>Shows the first companion again.</summary>
    public void UpdateView() => OnClickPetSlot(Tables.PetSheet.OrderedList![0].Id);

    public void OnClickPetSlot(int petId)
    {
        _petId = petId;
        Scroll.UpdateData(Tables.PetSheet.OrderedList!, petId, OnClickPetSlot);
        InfoView.Set(petId);
        PetSkeletonGraphic.Show(petId);
        var options = Tables.PetOptionSheet[petId].LevelOptionMap;
        var isOwned = States.Instance.PetStates.TryGetPetState(petId, out var pet);
        var isGrown = isOwned && PetPieces.IsGrown(petId, pet!.Level);
        LevelText.Text = isOwned ? Numbers.Level(pet!.Level) : "-";
        DescriptionText.Text = isOwned && !isGrown
            ? PetFrontHelper.GetComparisonDescriptionText(options[pet!.Level], options[pet.Level + 1])
            : PetFrontHelper.GetDefaultDescriptionText(options[isOwned ? pet!.Level : 1]);
        LevelUpNotification.SetActive(isOwned && PetFrontHelper.HasNotification(petId));
        LevelUpButton.Whole.SetActive(!isGrown);
        Grown.SceneObject.SetActive(isGrown);
        LevelUp.Text = L10nManager.Localize(isOwned ? "UI_LEVEL_UP" : "UI_SUMMON");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        BackButton.SetAction(GoBack);
        QelButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: true));
        SettingButton.SetAction(() => Find<QelSettingPopup>().Show());
        LockedButton.SetAction(() => Tell("UI_INFO_NEW_MERCHANDISE_ADDED_SOON"));
        LevelUp.OnSubmitSubject.Subscribe(_ => Grow()).AddTo(this);
        LevelUp.OnClickDisabledSubject.Subscribe(_ => Tell("UI_CAN_NOT_ENTER_PET_MENU")).AddTo(this);
        LoadingHelper.PetEnhancement.Subscribe(pending =>
        {
            LevelUp.Interactable = pending == 0;
            if (_petId > 0)
            {
                OnClickPetSlot(_petId);
            }
        }).AddTo(this);
    }

    private void GoBack() => GoBack(() => Lobby.Enter(showScreen: true));

    private void Grow()
    {
        if (States.Instance.PetStates.TryGetPetState(_petId, out var pet))
        {
            Find<PetEnhancementPopup>().ShowForLevelUp(pet);
        }
        else
        {
            Find<PetEnhancementPopup>().ShowForSummon(Tables.PetSheet[_petId]);
        }
    }
}
