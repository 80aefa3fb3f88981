namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>
/// All that can be told about one thing, and the one thing that can be done with it here. Each kind of thing has a tooltip of its own.
/// </summary>
public abstract partial class ItemTooltip : NewVerticalTooltipWidget
{
    /// <summary>From this stage on, the tooltip leads to the enhancement.</summary>
    private const int EnhancementStage = GameConfig.RequiredStage.Enhancement;

    private System.Action? _onSubmit;
    private System.Action? _onBlocked;
    private System.Action? _onEnhancement;
    private bool _canSubmit;

    public ItemTooltipDetail Detail { get; init; } = null!;

    public PushButton SubmitButton { get; init; } = null!;

    public SceneObject SubmitButtonContainer { get; init; } = null!;

    public LockCover SubmitLock { get; init; } = null!;

    public PushButton EnhancementButton { get; init; } = null!;

    public ItemTooltipBuy BuyPanel { get; init; } = null!;

    public ItemTooltipSell SellPanel { get; init; } = null!;

    public ScrollView Scrollbar { get; init; } = null!;

    /// <summary>The places where the thing can be found.</summary>
    public SceneObject AcquisitionGroup { get; init; } = null!;

    public IReadOnlyList<SignButton> AcquisitionPlaceButtons { get; init; } = null!;

    public Button DescriptionButton { get; init; } = null!;

    public Tooltip AcquisitionPlaceDescription { get; init; } = null!;

    /// <summary>The tooltip for things of this type.</summary>
    public static ItemTooltip Find(ItemType itemType) => itemType switch
    {
        ItemType.Consumable => Find<ConsumableTooltip>(),
        ItemType.Costume => Find<CostumeTooltip>(),
        ItemType.Equipment => Find<EquipmentTooltip>(),
        ItemType.Material => Find<MaterialTooltip>(),
        _ => throw new ArgumentOutOfRangeException(nameof(itemType), itemType, null),
    };

    /// <summary>Shows a thing with a button for the given action; without an action there is no button.</summary>
    public virtual void Show(
        ItemBase item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, int itemCount = 0)
    {
        Fill(item, itemCount, displayExp: true);
        Offer(submitText, interactable, onSubmit, onBlocked, null);
        ShowBeside(onClose);
    }

    public virtual void Show(
        InventoryItem item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, System.Action? onEnhancement = null)
    {
        Fill(item.ItemBase!, item.Count.Value, displayExp: true);
        Offer(submitText, interactable, onSubmit, onBlocked, onEnhancement);
        ShowBeside(onClose);
    }

    /// <summary>Shows another player's offer. Offers of the older market end at a block.</summary>
    public void ShowForSale(
        ItemBase item, int count, decimal price, System.Action onBuy, System.Action? onClose = null, long? expiredBlockIndex = null)
    {
        Fill(item, count, displayExp: false);
        BuyPanel.SceneObject.SetActive(true);
        BuyPanel.Set(expiredBlockIndex, price, Leaving(onBuy));
        ShowBeside(onClose);
    }

    /// <summary>Shows an offer of the player's own.</summary>
    public void ShowOwn(
        ItemBase item, int count, int apStoneCount, System.Action onRetrieve, System.Action onRegister, System.Action? onClose = null,
        long? expiredBlockIndex = null)
    {
        Fill(item, count, displayExp: false); // the market does not tell it
        SellPanel.SceneObject.SetActive(true);
        SellPanel.Set(expiredBlockIndex, apStoneCount, Leaving(onRetrieve), Leaving(onRegister));
        ShowBeside(onClose);
    }

    /// <summary>Lays a lock over the button until the tooltip shows something else. A press still reaches the button.</summary>
    public void LockSubmit(string opens)
    {
        SubmitLock.Opens = opens;
        SubmitLock.SceneObject.SetActive(true);
    }

    public void TutorialActionClickItemInformationTooltipSubmitButton() => Submit();

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () =>
        {
            if (_onSubmit is not null && _canSubmit)
            {
                AudioController.PlayClick();
                Submit();
            }
        };
        SubmitButton.SetAction(() => (_canSubmit ? Submit : _onBlocked)?.Invoke());
        EnhancementButton.SetAction(Enhance);
        DescriptionButton.SetAction(() => AcquisitionPlaceDescription.PointAt(
            (RectTransform)DescriptionButton.Transform, L10nManager.Localize("UI_FOUND_AT"), L10nManager.Localize("UI_FOUND_AT_DESC")));
    }

    /// <summary>Shows the first places, as many as there are signs for.</summary>
    protected void ShowPlaces(IReadOnlyList<AcquisitionPlace> places)
    {
        AcquisitionGroup.SetActive(places.Count > 0);
        AcquisitionPlaceButtons.Show(places, (button, place) => button.Show(place));
    }

    private void Submit()
    {
        var submit = _onSubmit;
        Close();
        submit?.Invoke();
    }

    private void Enhance()
    {
        if (States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(EnhancementStage) is not true)
        {
            OneLineSystem.Demand("UI_REQUIRE_CLEAR_STAGE", EnhancementStage);
            return;
        }

        var enhance = _onEnhancement;
        Close(true);
        enhance?.Invoke();
    }

    private void Fill(ItemBase item, int count, bool displayExp)
    {
        Detail.Set(item, count, levelLimit: item.ItemType.HasElementType() && !item.IsUsableItem(), displayExp);
        foreach (var part in (SceneObject[])
            [SubmitButtonContainer, SubmitLock.SceneObject, BuyPanel.SceneObject, SellPanel.SceneObject, AcquisitionGroup])
        {
            part.SetActive(false);
        }

        _onSubmit = null;
        _onBlocked = null;
        _onEnhancement = null;
        Scrollbar.Content.AnchoredPosition = default;
    }

    /// <summary>A button that is blocked looks different, and says why when it is pressed.</summary>
    private void Offer(string text, bool interactable, System.Action? onSubmit, System.Action? onBlocked, System.Action? onEnhancement)
    {
        _onSubmit = onSubmit;
        _onBlocked = onBlocked;
        _onEnhancement = onEnhancement;
        _canSubmit = interactable;
        SubmitButtonContainer.SetActive(onSubmit is not null || onEnhancement is not null);
        SubmitButton.SceneObject.SetActive(onSubmit is not null);
        EnhancementButton.SceneObject.SetActive(onEnhancement is not null);
        SubmitButton.Text = text;
        SubmitButton.Interactable = interactable || onBlocked is not null;
        SubmitButton.Dye = interactable ? Dye.Amber : Dye.Heather;
    }
}
