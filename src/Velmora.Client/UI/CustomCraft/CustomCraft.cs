namespace Velmora.UI;

using System.Collections.Concurrent;
using System.Numerics;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.GraphQL;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.ViewData;

/// <summary>The window for pieces of the player's own design: he chooses the look, everything else is drawn by luck.</summary>
public sealed partial class CustomCraft : Widget
{
    private const int Tutorial = 3010002;
    private const string TutorialKey = "Tutorial_Check_CustomCraft_V2";

    /// <summary>How often each look was made by all players.</summary>
    private readonly ConcurrentDictionary<int, long> _craftCounts = [];
    private readonly List<CustomOutfitView> _outfits = [];
    private ConditionalCostButton _craft = null!;
    private ItemSubType _subType = ItemSubType.Weapon;
    private SubmittableState _state;
    private int? _iconId;
    private Routine? _preview;

    public enum SubmittableState
    {
        Able,
        RandomOnly,
        InsufficientRelationship,
        InsufficientMaterial,
        InsufficientBalance,
        FullSlot,
        WaitRenderingAction,
    }

    /// <summary>Whether the player has what the cheapest kind takes at the next step of the friendship.</summary>
    public static bool HasNotification =>
        Tables.CustomEquipmentCraftRelationshipSheet.Values.FirstOrDefault(row => row.Relationship >= ReactiveAvatarState.Relationship)
            is { } step
        && Tables.CustomEquipmentCraftRecipeSheet.Values.MinBy(row => row.ScrollAmount + row.CircleAmount) is { } cheapest
        && BaseCostOf(0, cheapest, step) is var (gold, materials)
        && CostType.QMZ.IsEnough((long)gold)
        && !IsShortOf(materials);

    /// <summary>Whether the counts have to be read again, after another craft.</summary>
    public bool RequiredUpdateCraftCount { get; set; } = true;

    public required Button CloseButton { get; init; }

    public required IReadOnlyList<SubTypeButton> SubTypeButtons { get; init; }

    /// <summary>What the piece will be and what it takes; there once a look is chosen.</summary>
    public required SceneObject Board { get; init; }

    /// <summary>Stands in place of <see cref="Board"/> until a look is chosen.</summary>
    public required SceneObject NothingYet { get; init; }

    public required CostButton ConditionalCostButton { get; init; }

    public required SceneObject ButtonBlockerObject { get; init; }

    public required Button RelationshipHelpButton { get; init; }

    public required Button SkillListButton { get; init; }

    public required RelationshipGaugeView RelationshipGaugeView { get; init; }

    public required CustomOutfitScroll OutfitScroll { get; init; }

    public required RequiredItemRecipeView RequiredItemRecipeView { get; init; }

    public required Image SelectedOutfitImage { get; init; }

    /// <summary>A touch on the hero plays the motion of the piece that he tries on.</summary>
    public required Button FittingButton { get; init; }

    public required Image FittingLight { get; init; }

    /// <summary>Tries on blades and coats.</summary>
    public required HeroStand Stand { get; init; }

    public required SceneObject NotSelected { get; init; }

    public required SceneObject SelectedView { get; init; }

    public required SceneObject CraftedCountObject { get; init; }

    public required Label CraftedCountText { get; init; }

    public required SceneObject RandomOnlyOutfitInfoObject { get; init; }

    public required Button OutfitRatioInfoButton { get; init; }

    public required SceneObject EmptyScrollObject { get; init; }

    public required SpeechBubble SpeechBubbleObject { get; init; }

    public required CustomEquipmentStatView StatView { get; init; }

    private static TableSheets Tables => TableSheets.Instance;

    private CustomEquipmentCraftRecipeSheet.Row Recipe =>
        Tables.CustomEquipmentCraftRecipeSheet.Values.First(row => row.ItemSubType == _subType);

    private CustomEquipmentCraftIconSheet.Row? Outfit =>
        Tables.CustomEquipmentCraftIconSheet.Values.FirstOrDefault(row => row.ItemSubType == _subType && row.IconId == _iconId);

    public override void Show(bool ignoreShowAnimation = false) => Show(ItemSubType.Weapon, ignoreShowAnimation);

    private void Show(ItemSubType kind, bool ignoreShowAnimation = false)
    {
        AudioController.Instance.PlayMusic(MusicCode.CustomCraft);
        if (ReactiveAvatarState.Relationship == 0 && HeroMemory.Once(TutorialKey))
        {
            TutorialController.Instance.Play(Tutorial);
        }

        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        SubTypeButtons.First(button => button.ItemSubType == kind).ToggleButton.SetSilently(true);
        ShowOutfits(kind);
    }

    /// <param name="iconId">A look, or 0 for a surprise.</param>
    public void Choose(int iconId)
    {
        _iconId = iconId;
        Refresh();
        _preview?.Stop();
        _preview = iconId == 0 ? StartRoutine(Surprise()) : null;
        if (iconId != 0)
        {
            ShowLook(iconId);
            Present();
        }
    }

    public void TutorialActionShowInfo()
    {
        Choose(0);
        HeroMemory.Keep(TutorialKey);
    }

    /// <summary>The first reason why the piece cannot be made now.</summary>
    public static SubmittableState CheckSubmittableState(
        long gold, IReadOnlyDictionary<int, int> materials, int requiredRelationship, bool randomOnly) =>
        LoadingHelper.CustomEquipmentCraft.Value ? SubmittableState.WaitRenderingAction
        : randomOnly ? SubmittableState.RandomOnly
        : ReactiveAvatarState.Relationship < requiredRelationship ? SubmittableState.InsufficientRelationship
        : !Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out _) ? SubmittableState.FullSlot
        : !CostType.QMZ.IsEnough(gold) ? SubmittableState.InsufficientBalance
        : IsShortOf(materials) ? SubmittableState.InsufficientMaterial
        : SubmittableState.Able;

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        RelationshipHelpButton.SetAction(() => Find<RelationshipInfoPopup>().Show(_subType));
        SkillListButton.SetAction(() => Find<CustomCraftInfoPopup>().Show(_subType));
        OutfitRatioInfoButton.SetAction(() => Find<OutfitInfoListPopup>().Show(_subType));
        FittingButton.SetAction(Present);
        foreach (var (subType, button) in SubTypeButtons)
        {
            button.Changed.Where(on => on).Subscribe(_ =>
            {
                AudioController.Instance.PlaySfx(SfxCode.Typing);
                ShowOutfits(subType);
            }).AddTo(this);
        }

        _craft = ConditionalCostButton.Conditional();
        _craft.OnPaid(Make);
        _craft.OnClickSubject.AsUnitObservable().Merge(_craft.OnClickDisabledSubject).Subscribe(_ => TellWhyNot()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.AsUnitObservable()
            .Merge(LoadingHelper.CustomEquipmentCraft.AsUnitObservable())
            .Merge(Find<CombinationSlotsPopup>().EmptySlots.AsUnitObservable())
            .Subscribe(_ => Refresh()));
        OwnWhileActive(ReactiveAvatarState.ObservableRelationship.Subscribe(FollowFriendship));
    }

    /// <summary>All that the chain takes. The step to a closer friendship costs something of its own.</summary>
    private static (long Gold, IReadOnlyDictionary<int, int> Materials) CostOf(
        int iconId, CustomEquipmentCraftRecipeSheet.Row recipe, CustomEquipmentCraftRelationshipSheet.Row step)
    {
        var friendship = (int)ReactiveAvatarState.Relationship;
        var (gold, materials) = BaseCostOf(iconId, recipe, step);
        if (CustomCraftHelper.CalculateAdditionalCost(friendship, Tables.CustomEquipmentCraftRelationshipSheet) is { } more)
        {
            gold += more.Gold;
            foreach (var (id, amount) in more.Materials)
            {
                materials[id] = (materials.TryGetValue(id, out var count) ? count : 0) + amount;
            }
        }

        return ((long)gold, materials.AsReadOnly());
    }

    private static (BigInteger Gold, IDictionary<int, int> Materials) BaseCostOf(
        int iconId, CustomEquipmentCraftRecipeSheet.Row recipe, CustomEquipmentCraftRelationshipSheet.Row step) =>
        CustomCraftHelper.CalculateCraftCost(
            iconId, (int)ReactiveAvatarState.Relationship, Tables.MaterialItemSheet, recipe, step,
            States.Instance.GameConfigState?.CustomEquipmentCraftIconCostMultiplier ?? 0);

    private static bool IsShortOf(IEnumerable<KeyValuePair<int, int>> materials) => materials.Any(material =>
        Tables.MaterialItemSheet.ContainsKey(material.Key)
        && (States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount(material.Key) ?? 0) < material.Value);

    private void GoBack()
    {
        Close(true);
        Find<CombinationMain>().Show();
    }

    private void ShowOutfits(ItemSubType subType)
    {
        _subType = subType;
        _iconId = null;
        _preview?.Stop();
        NotSelected.SetActive(true);
        SelectedView.SetActive(false);
        var looks = Tables.CustomEquipmentCraftIconSheet.Values.Where(row => row.ItemSubType == subType)
            .OrderBy(row => row.RequiredRelationship)
            .ThenBy(row => row.RandomOnly)
            .ToArray();
        EmptyScrollObject.SetActive(looks.Length == 0);
        SpeechBubbleObject.SceneObject.SetActive(false);
        _outfits.Fill(OutfitScroll.CellTemplate, looks.Length == 0 ? [] : looks.Prepend(null), (view, row) =>
        {
            view.Show(row);
            view.Cell.SetAction(() => Choose(row?.IconId ?? 0));
        });
        if (looks.Length > 0)
        {
            SpeechBubbleObject.ShowText(instant: true);
        }

        Refresh();
    }

    /// <summary>Shows the costs of the chosen look, and whether it can be made now.</summary>
    private void Refresh()
    {
        foreach (var view in _outfits)
        {
            view.SelectionObject.SetActive(view.IconId == _iconId);
        }

        Board.SetActive(_iconId is not null);
        NothingYet.SetActive(_iconId is null);
        StatView.OutfitNameText.Whole.SetActive(_iconId is not null);
        ButtonBlockerObject.SetActive(LoadingHelper.CustomEquipmentCraft.Value);
        if (_iconId is not { } icon || CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship) is not { } step)
        {
            _craft.SetCost();
            _craft.Interactable = false;
            return;
        }

        NotSelected.SetActive(false);
        SelectedView.SetActive(true);
        CraftedCountObject.SetActive(icon != 0);
        RandomOnlyOutfitInfoObject.SetActive(icon == 0);
        CraftedCountText.Text = L10nManager.Localize(
            "UI_TOTAL_CRAFT_COUNT_FORMAT", _craftCounts.GetValueOrDefault(icon).ToCurrencyNotation());
        StatView.Set(Tables.EquipmentItemSheet[step.GetItemId(_subType)], step, Recipe, icon);

        var (gold, materials) = CostOf(icon, Recipe, step);
        RequiredItemRecipeView.SetData([.. materials.Select(material => (material.Key, material.Value))]);
        _craft.SetCost(CostType.QMZ, gold);
        _state = CheckSubmittableState(gold, materials, Outfit?.RequiredRelationship ?? 0, Outfit?.RandomOnly == true);
        _craft.SetCondition(() => Outfit?.RandomOnly != true);
        _craft.Interactable = _state is SubmittableState.Able or SubmittableState.RandomOnly;
    }

    private void TellWhyNot()
    {
        var reason = _state switch
        {
            SubmittableState.RandomOnly => "RANDOM_ONLY_OUTFIT",
            SubmittableState.InsufficientRelationship => "INSUFFICIENT_RELATIONSHIP",
            SubmittableState.InsufficientMaterial => "NOTIFICATION_NOT_ENOUGH_MATERIALS",
            SubmittableState.InsufficientBalance => "UI_NOT_ENOUGH_QMZ",
            SubmittableState.FullSlot => "NOTIFICATION_NOT_ENOUGH_SLOTS",
            SubmittableState.WaitRenderingAction => "CUSTOM_CRAFT_WAITING_NOTI",
            _ => null,
        };
        if (reason is not null && _iconId is not null)
        {
            Refuse(reason);
            if (_state is SubmittableState.InsufficientMaterial)
            {
                RequiredItemRecipeView.TellWhatIsMissing();
            }
        }
    }

    private void Make()
    {
        if (_iconId is not { } icon || !Find<CombinationSlotsPopup>().TryGetEmptyCombinationSlot(out var slot))
        {
            return;
        }

        var made = Piece(icon);
        Find<CombinationSlotsPopup>().OnSendCombinationAction(slot, made);
        ActionManager.Instance.CustomEquipmentCraft(slot, Recipe.Id, icon);
        Find<CustomCraftLoadingScreen>().Take(made);
    }

    /// <summary>A sample of the piece; a surprise gets the common look.</summary>
    private Equipment Piece(int iconId)
    {
        var row = Tables.EquipmentItemSheet[CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship)!.GetItemId(_subType)];
        var piece = (Equipment)ItemFactory.CreateItemUsable(row, Guid.NewGuid(), Recipe.RequiredBlock);
        if (iconId != 0)
        {
            piece.ByCustomCraft = true;
            piece.IconId = iconId;
        }
        else
        {
            piece.CraftWithRandom = true;
        }

        return piece;
    }

    /// <summary>
    /// Small things are seen as they lie on the board; the hero tries on the others, forged as high as they go and with nothing over them.
    /// </summary>
    private void ShowLook(int iconId)
    {
        SelectedOutfitImage.Sprite = SpriteHelper.GetItemIcon(iconId);
        var hero = _subType is ItemSubType.Weapon or ItemSubType.Armor ? States.Instance.CurrentAvatarState : null;
        SelectedOutfitImage.SceneObject.SetActive(hero is null);
        FittingButton.SceneObject.SetActive(hero is not null);
        if (hero is not null)
        {
            Stand.TryOn(
                hero, Piece(iconId),
                States.Instance.GetEquippedItems(BattleType.Adventure).Equipments.Where(item => item.ItemSubType != ItemSubType.Aura), []);
        }
    }

    /// <summary>The hero swings a new weapon, or turns in new armour.</summary>
    private void Present()
    {
        var isBlade = _subType == ItemSubType.Weapon;
        AudioController.Instance.PlaySfx(isBlade ? SfxCode.Swing : SfxCode.Equipment);
        Stand.Play(isBlade ? PresentationRandom.Range(0, 2) == 0 ? "Skill_02" : "CriticalAttack" : "Win_02");
        (FittingLight.SceneObject.ActiveInTree ? FittingLight : SelectedOutfitImage).Transform.Punch(0.16f, 0.4f, 2);
    }

    /// <summary>Shows all looks that a surprise may bring, one after another.</summary>
    private Co Surprise()
    {
        CustomEquipmentCraftIconSheet.Row[] looks = [.. Tables.CustomEquipmentCraftIconSheet.Values
            .Where(row => row.ItemSubType == _subType && row.RequiredRelationship <= ReactiveAvatarState.Relationship)
            .OrderBy(_ => PresentationRandom.Range(0, int.MaxValue))];
        for (var i = 0; looks.Length > 0; i++)
        {
            yield return Wait.Seconds(0.5);
            ShowLook(looks[i % looks.Length].IconId);
        }
    }

    /// <summary>Friendship grows with each piece that is made, so the counts are looked at when it has changed.</summary>
    private void FollowFriendship(long friendship)
    {
        if (RequiredUpdateCraftCount)
        {
            UpdateCraftCountAsync().Forget("How often each look was made");
        }

        var steps = Tables.CustomEquipmentCraftRelationshipSheet.Values;
        RelationshipGaugeView.Set(friendship, steps.FirstOrDefault(row => row.Relationship > friendship)?.Relationship - 1 ?? friendship);
        Refresh();
        if (friendship != 0 && steps.Any(row => row.Relationship == friendship + 1) && HeroMemory.Once($"RELATIONSHIP-INFO-{friendship}"))
        {
            Find<RelationshipInfoPopup>().Show(_subType);
        }
    }

    private async Task UpdateCraftCountAsync()
    {
        if (ApiClients.Instance.DataProviderClient is { IsInitialized: true } client)
        {
            RequiredUpdateCraftCount = false;
            foreach (var look in (await client.GetCustomEquipmentCraftIconCountAsync())?.customEquipmentCraftIconCount ?? [])
            {
                _craftCounts[look.iconId] = look.count;
            }

            Refresh();
        }
    }

    public sealed record SubTypeButton(ItemSubType ItemSubType, ToggleControl ToggleButton);
}
