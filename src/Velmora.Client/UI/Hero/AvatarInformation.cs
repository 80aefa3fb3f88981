namespace Velmora.UI;

using R3;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.ViewData;

/// <summary>
/// The hero as he goes into a fight: what he wears around him, what he carries beside him, and how strong that makes him.
/// </summary>
public sealed partial class AvatarInformation : Component
{
    /// <summary>The food for this fight, in the order of the slots.</summary>
    private readonly List<int> _consumableIds = [];
    private BattleType _battleType = BattleType.Adventure;
    private bool _isAvatarInfo;
    private System.Action? _onUpdate;
    private System.Action? _onItemEquipped;
    private System.Action? _onStatUpdated;
    private IDisposable? _opening;
    private SceneObject? _title;
    private long? _compareCp;
    private long _previousCp;
    private long _currentCp;

    public required Inventory Inventory { get; init; }

    public required HeroStand Stand { get; init; }

    /// <summary>Holds the title over the hero.</summary>
    public required RectTransform TitleSocket { get; init; }

    public required EquipmentSlots EquipmentSlots { get; init; }

    public required EquipmentSlots CostumeSlots { get; init; }

    public required EquipmentSlots ConsumeSlots { get; init; }

    public required RuneSlots RuneSlots { get; init; }

    public required Label Cp { get; init; }

    /// <summary>The combat power with the chosen food.</summary>
    public long Power => _currentCp;

    public required AvatarStats Stats { get; init; }

    /// <summary>Opens the list of what the album adds.</summary>
    public required Button CollectionEffectButton { get; init; }

    private static bool IsFighting => BattleRenderer.Instance.IsOnBattle.Value;

    private bool IsTower => _battleType == BattleType.InfiniteTower;

    private static IReadOnlyList<ElementalType> ElementalTypes =>
        Widget.Find<BattlePreparation>() is var preparation && preparation.IsActive()
            ? preparation.GetElementalTypes()
            : ElementalTypeExtension.GetAllTypes();

    /// <param name="isAvatarInfo">Whether this is the hero's own window, not the start window of a fight.</param>
    /// <param name="onUpdate">After every change.</param>
    public void Initialize(bool isAvatarInfo, System.Action? onUpdate = null)
    {
        _isAvatarInfo = isAvatarInfo;
        _onUpdate = onUpdate;
        if (isAvatarInfo)
        {
            ConsumeSlots.SceneObject.SetActive(false);
        }

        CollectionEffectButton.SetAction(() => Widget.Find<StatsBonusPopup>().Show());
        _opening?.Dispose();
        _opening = LoadingHelper.UnlockRuneSlot.CountChanged.Subscribe(_ => UpdateRuneView());
    }

    /// <summary>Sets up bag and slots for a kind of fight.</summary>
    public void UpdateInventory(BattleType battleType, long? compareCp = null)
    {
        _battleType = battleType;
        _compareCp = compareCp;
        _consumableIds.Clear();
        Inventory.SetAvatarInformation(
            item => ShowTooltip(item, inSlot: false), item => EquipOrUnequip(item, inSlot: false), OnClickTab, ElementalTypes,
            battleType, TakeOutFood);
        OnClickTab(Inventory.InventoryTabType.Equipment);
        UpdateView(battleType);
    }

    /// <summary>Shows the hero's things anew, after a change elsewhere.</summary>
    public void UpdateView() => UpdateView(_battleType);

    public void UpdateView(BattleType battleType)
    {
        _battleType = battleType;
        UpdateItemView();
        UpdateRuneView();
        UpdateStat();
        _onUpdate?.Invoke();
    }

    /// <summary>The chosen food that the hero still has, in the order of the slots.</summary>
    public IReadOnlyList<Consumable> GetEquippedConsumables()
    {
        var left = States.Instance.CurrentAvatarState!.Inventory.Consumables.ToList();
        return [.. _consumableIds.Select(id => left.Find(item => item.Id == id) is { } found && left.Remove(found) ? found : null)
            .OfType<Consumable>()];
    }

    protected override void OnCreated() => Event.OnUpdateRuneState.Merge(Event.OnDressedAnew).Subscribe(_ =>
    {
        if (SceneObject.ActiveInTree)
        {
            UpdateView();
        }
    }).AddTo(this);

    protected override void OnDiscarded() => _opening?.Dispose();

    /// <summary>Shows the slots of the kind that the bag shows.</summary>
    private void OnClickTab(Inventory.InventoryTabType tabType)
    {
        if (_isAvatarInfo)
        {
            return;
        }

        EquipmentSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Equipment);
        CostumeSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Costume);
        ConsumeSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Consumable);
        RuneSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Rune);
    }

    private void UpdateRuneView()
    {
        var states = States.Instance;
        var forbidden = IsTower ? _floorData?.ForbiddenRuneTypes : null;
        Inventory.UpdateRunes(states.GetEquippedRuneStates(_battleType), _battleType, forbidden);
        RuneSlots.Set(states.CurrentRuneSlotStates[_battleType].GetRuneSlot(), states.AllRuneState, OnClickRuneSlot, OnDoubleClickRuneSlot);
    }

    private void UpdateItemView()
    {
        var outfit = Outfit.Of(_battleType);
        var worn = States.Instance.CurrentItemSlotStates[_battleType];
        var floor = IsTower ? _floorData : null;
        var level = outfit.Hero.Level;
        Stand.Show(outfit.Hero, outfit.Equipments, outfit.Costumes);
        if (_battleType == BattleType.Adventure && !IsFighting)
        {
            Widget.Find<LobbyMenu>().HeroFigure.Set(outfit.Hero, outfit.Equipments, outfit.Costumes);
        }

        CostumeSlots.SetPlayerCostumes(level, outfit.Costumes, OnClickSlot, OnDoubleClickSlot);
        EquipmentSlots.SetPlayerEquipments(level, outfit.EquipmentsInPlace, OnClickSlot, OnDoubleClickSlot);
        ConsumeSlots.SetPlayerConsumables(level, GetEquippedConsumables(), OnClickSlot, OnDoubleClickSlot);
        Inventory.UpdateCostumes(worn.Costumes, floor);
        Inventory.UpdateEquipments(worn.Equipments, floor);
        Inventory.UpdateConsumables(_consumableIds);
        _title?.Destroy();
        _title = !IsTower && outfit.Title is { } title ? TitleSocket.Bear(title) : null;
    }

    private void UpdateStat()
    {
        var outfit = Outfit.Of(_battleType);
        var food = GetEquippedConsumables();
        _previousCp = _currentCp;
        _currentCp = outfit.GetPower() + food.Sum(CPHelper.GetCP);
        Cp.Text = _currentCp.Parted();
        Cp.Colour = _compareCp is { } other
            ? _currentCp >= other ? Palette.GetColor(ColorType.TextPositive) : CostButton.Lacking // the plate is red itself
            : _isCpValidationFailed ? Palette.GetColor(ColorType.TextDenial) : Colour.White;
        Stats.SetData(outfit.GetStats(food));
        Widget.Find<HeaderMenuStatic>().UpdateInventoryNotification(Inventory.HasNotification());
        _onStatUpdated?.Invoke();
    }

    private void ShowCpScreen()
    {
        if (_previousCp != _currentCp)
        {
            Widget.Find<CPScreen>().Show(_previousCp, _currentCp);
        }
    }
}
