namespace Velmora.UI;

using R3;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.ViewData;

/// <summary>One slot of the bench, as the chain knows it, or ahead of the chain with what the player has just sent.</summary>
public sealed class CombinationSlot : Component
{
    private long _sentAt;
    private bool _awaitsRender;

    public enum SlotUIState
    {
        Empty,

        /// <summary>The work was sent, and is in no block yet.</summary>
        Appraise,

        Working,

        /// <summary>Hourglasses were sent; the mail with the piece has not come yet.</summary>
        WaitingReceive,

        Locked,
    }

    public CombinationSlotState? State { get; private set; }

    public SlotUIState UIState { get; private set; } = SlotUIState.Locked;

    public required Button TouchHandler { get; init; }

    public required ItemCell ItemView { get; init; }

    public required ItemCell WaitingReceiveItemView { get; init; }

    public required Bar ProgressBar { get; init; }

    public required Badge HasNotificationImage { get; init; }

    public required Label RequiredTimeText { get; init; }

    public required Label ItemNameText { get; init; }

    public required Label HourglassCountText { get; init; }

    public required Label PreparingText { get; init; }

    public required Label WaitingReceiveText { get; init; }

    public required CombinationSlotLockObject LockContainer { get; init; }

    public required SceneObject BaseContainer { get; init; }

    public required SceneObject NoneContainer { get; init; }

    public required SceneObject PreparingContainer { get; init; }

    public required SceneObject WorkingContainer { get; init; }

    public required SceneObject WaitReceiveContainer { get; init; }

    public required PetSign PetSelectButton { get; init; }

    /// <summary>A piece of one's own design.</summary>
    public required SceneObject CustomCraftObject { get; init; }

    public required SceneObject RandomOnlyIcon { get; init; }

    private static long Now => Game.Instance.Agent.BlockIndex;

    private ItemUsable? Made => State?.Result?.ItemUsable;

    /// <summary>How much of the work is left; the last block counts until the end.</summary>
    public static float ShareLeft(CombinationSlotState work) =>
        (float)Math.Max(work.WorkCompleteBlockIndex - Now, 1) / Math.Max(work.RequiredBlockIndex, 1);

    public void SetSlot(int slotIndex, CombinationSlotState? state)
    {
        State = state;
        if (UIState is SlotUIState.Locked && state?.IsUnlocked == true)
        {
            UIState = SlotUIState.Empty;
        }

        LockContainer.SetData(slotIndex);
        Follow();
    }

    public void Clear()
    {
        UIState = SlotUIState.Locked;
        State = null;
        _sentAt = 0;
        _awaitsRender = false;
        Draw();
    }

    /// <summary>The player has sent a work.</summary>
    public void OnSendCombinationAction(ItemUsable itemUsable)
    {
        Expect(SlotUIState.Empty);
        _awaitsRender = true;
        _sentAt = Now;
        PreparingText.Text = L10nManager.Localize(
            "UI_COMBINATION_SLOT_IDENTIFYING", itemUsable.GetLocalizedName(useElementalIcon: false, ignoreLevel: true));
        Become(SlotUIState.Appraise);
    }

    /// <summary>The player has sent hourglasses that end the work.</summary>
    public void OnSendRapidCombinationAction()
    {
        Expect(SlotUIState.Working);
        _awaitsRender = false;
        Become(SlotUIState.WaitingReceive);
    }

    /// <summary>The action that was sent for this slot is in a block.</summary>
    public void OnCraftActionRender()
    {
        _awaitsRender = false;
        Become(UIState switch
        {
            SlotUIState.Appraise => SlotUIState.Working,
            SlotUIState.WaitingReceive => SlotUIState.Empty,
            var other => other,
        });
    }

    protected override void OnCreated() => TouchHandler.SetAction(Press);

    protected override void OnActivated() => OwnWhileActive(
        Game.Instance.Agent.BlockIndexSubject.OnMain()
            .AsUnitObservable()
            .Merge(ReactiveAvatarState.Inventory.AsUnitObservable())
            .Subscribe(_ => Follow()));

    private void Expect(SlotUIState state)
    {
        if (UIState != state)
        {
            QmDebug.LogWarning($"Invalid UIState. {UIState}");
        }
    }

    private void Follow()
    {
        var now = Now;
        var hasResult = State?.Result is not null;
        Become(UIState switch
        {
            SlotUIState.Empty when hasResult && !State!.ValidateV2(now) => SlotUIState.Working,
            SlotUIState.Appraise when State is null => SlotUIState.Empty,
            SlotUIState.Appraise when !_awaitsRender && now > Math.Max(_sentAt, State.WorkStartBlockIndex) => SlotUIState.Working,
            SlotUIState.Working when hasResult && now > _sentAt && State!.ValidateV2(now) => SlotUIState.Empty,
            SlotUIState.WaitingReceive when !hasResult => SlotUIState.Empty,
            var other => other,
        });
    }

    private void Become(SlotUIState state)
    {
        UIState = state;
        Draw();
    }

    private void Draw()
    {
        LockContainer.SceneObject.SetActive(UIState is SlotUIState.Locked);
        NoneContainer.SetActive(UIState is SlotUIState.Empty);
        BaseContainer.SetActive(UIState is SlotUIState.Appraise or SlotUIState.Working);
        PreparingContainer.SetActive(UIState is SlotUIState.Appraise);
        WorkingContainer.SetActive(UIState is SlotUIState.Working);
        WaitReceiveContainer.SetActive(UIState is SlotUIState.WaitingReceive);
        ItemView.SceneObject.SetActive(UIState is SlotUIState.Working);

        var own = UIState is SlotUIState.Working ? Made as Equipment : null;
        CustomCraftObject.SetActive(own is { ByCustomCraft: true });
        RandomOnlyIcon.SetActive(own is { CraftWithRandom: true });
        DrawPet(UIState is SlotUIState.Working or SlotUIState.WaitingReceive ? State?.PetId : null);
        HasNotificationImage.Show(UIState is SlotUIState.Working && Made is not null && State!.CanFinishAtOnce());
        if (Made is { } item && UIState is SlotUIState.Working)
        {
            DrawWork(State!, item);
        }
        else if (Made is { } sent && UIState is SlotUIState.WaitingReceive)
        {
            WaitingReceiveItemView.Show(sent);
            WaitingReceiveText.Text = L10nManager.Localize("UI_SENDING_THROUGH_MAIL", sent.GetLocalizedName(useElementalIcon: false));
        }
    }

    private void DrawWork(CombinationSlotState work, ItemUsable item)
    {
        var left = Math.Max(work.WorkCompleteBlockIndex - Now, 1);
        var cost = work.GetOpenCost();
        ItemView.Show(item);
        ItemNameText.Text = item.GetItemNameInCombinationSlot();
        ProgressBar.Value = ShareLeft(work);
        RequiredTimeText.Text = left.BlockRangeToCountdown(limitUnit: true);
        HourglassCountText.Text = cost.Parted();
        HourglassCountText.Colour = Palette.GetColor(CostType.Hourglass.IsEnough(cost) ? ColorType.ButtonEnabled : ColorType.TextDenial);
    }

    private void DrawPet(int? petId)
    {
        var level = petId is { } id && States.Instance.PetStates.TryGetPetState(id, out var helper) ? helper.Level : 0;
        var pet = level > 0 ? TableSheets.Instance.PetSheet[petId!.Value] : null;
        PetSelectButton.Button.SceneObject.SetActive(UIState is not SlotUIState.Locked);
        PetSelectButton.LevelText.Tell(pet is null ? string.Empty : Numbers.Level(level), pet?.Grade ?? 0);
        PetSelectButton.EmptyObject.SetActive(pet is null);
        PetSelectButton.IconImage.Enabled = pet is not null;
        PetSelectButton.IconImage.Sprite = pet is null ? null : SpriteHelper.GetFavIcon(pet.SoulStoneTicker);
    }

    private void Press()
    {
        switch (UIState)
        {
            case SlotUIState.Working when State is not null:
                Widget.Find<CombinationSlotPopup>().Show(State);
                break;
            case SlotUIState.Appraise:
                NotificationSystem.Tell("UI_COMBINATION_NOTIFY_IDENTIFYING");
                break;
            case SlotUIState.Empty when BattleRenderer.Instance.IsOnBattle.Value:
                NotificationSystem.Refuse("UI_BLOCK_EXIT");
                break;
            case SlotUIState.Empty:
                var hub = Widget.Find<CombinationMain>();
                hub.CloseWithOtherWidgets();
                hub.Show();
                break;
        }
    }

    /// <summary>The companion who helps.</summary>
    public sealed record PetSign(Button Button, Image IconImage, SceneObject EmptyObject, Label LevelText);
}
