namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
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

    public required Inventory inventory { get; init; }

    public required HeroStand stand { get; init; }

    /// <summary>Holds the title over the hero.</summary>
    public required RectTransform titleSocket { get; init; }

    public required EquipmentSlots equipmentSlots { get; init; }

    public required EquipmentSlots costumeSlots { get; init; }

    public required EquipmentSlots consumeSlots { get; init; }

    public required RuneSlots runeSlots { get; init; }

    public required Label cp { get; init; }

    public required AvatarStats stats { get; init; }

    /// <summary>Opens the list of what the album adds.</summary>
    public required Button collectionEffectButton { get; init; }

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
        (_isAvatarInfo, _onUpdate) = (isAvatarInfo, onUpdate);
        if (isAvatarInfo)
        {
            consumeSlots.SceneObject.SetActive(false);
        }

        collectionEffectButton.SetAction(() => Widget.Find<StatsBonusPopup>().Show());
        _opening?.Dispose();
        _opening = LoadingHelper.UnlockRuneSlot.CountChanged.Subscribe(_ => UpdateRuneView());
    }

    /// <summary>Sets up bag and slots for a kind of fight.</summary>
    public void UpdateInventory(BattleType battleType, long? compareCp = null)
    {
        (_battleType, _compareCp) = (battleType, compareCp);
        _consumableIds.Clear();
        inventory.SetAvatarInformation(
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
        var left = States.Instance.CurrentAvatarState!.inventory.Consumables.ToList();
        return [.. _consumableIds.Select(id => left.Find(item => item.Id == id) is { } found && left.Remove(found) ? found : null)
            .OfType<Consumable>()];
    }

    protected override void OnCreated() => Event.OnUpdateRuneState.Subscribe(_ =>
    {
        if (SceneObject.ActiveInTree)
        {
            UpdateInventory(_battleType, _compareCp);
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

        equipmentSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Equipment);
        costumeSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Costume);
        consumeSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Consumable);
        runeSlots.SceneObject.SetActive(tabType == Inventory.InventoryTabType.Rune);
    }

    private void UpdateRuneView()
    {
        var (states, forbidden) = (States.Instance, IsTower ? _floorData?.ForbiddenRuneTypes : null);
        inventory.UpdateRunes(states.GetEquippedRuneStates(_battleType), _battleType, forbidden);
        runeSlots.Set(states.CurrentRuneSlotStates[_battleType].GetRuneSlot(), states.AllRuneState, OnClickRuneSlot, OnDoubleClickRuneSlot);
    }

    private void UpdateItemView()
    {
        var (outfit, worn, floor) =
            (Outfit.Of(_battleType), States.Instance.CurrentItemSlotStates[_battleType], IsTower ? _floorData : null);
        var level = outfit.Hero.level;
        stand.Show(outfit.Hero, outfit.Equipments, outfit.Costumes);
        if (_battleType == BattleType.Adventure && !IsFighting)
        {
            Widget.Find<LobbyMenu>().character.Set(outfit.Hero, outfit.Equipments, outfit.Costumes);
        }

        costumeSlots.SetPlayerCostumes(level, outfit.Costumes, OnClickSlot, OnDoubleClickSlot);
        equipmentSlots.SetPlayerEquipments(level, outfit.Equipments, OnClickSlot, OnDoubleClickSlot);
        consumeSlots.SetPlayerConsumables(level, GetEquippedConsumables(), OnClickSlot, OnDoubleClickSlot);
        inventory.UpdateCostumes(worn.Costumes, floor);
        inventory.UpdateEquipments(worn.Equipments, floor);
        inventory.UpdateConsumables(_consumableIds);
        _title?.Destroy();
        _title = !IsTower && outfit.Title is { } title ? titleSocket.Bear(title) : null;
    }

    private void UpdateStat()
    {
        var (outfit, food) = (Outfit.Of(_battleType), GetEquippedConsumables());
        (_previousCp, _currentCp) = (_currentCp, outfit.GetPower() + food.Sum(CPHelper.GetCP));
        cp.Text = _currentCp.ToString("N0", CultureInfo.InvariantCulture);
        cp.Colour = _compareCp is { } other
            ? Palette.GetColor(_currentCp >= other ? ColorType.TextPositive : ColorType.TextDenial)
            : _isCpValidationFailed ? Palette.GetColor(ColorType.TextDenial) : Colour.White;
        stats.SetData(outfit.GetStats(food));
        Widget.Find<HeaderMenuStatic>().UpdateInventoryNotification(inventory.HasNotification());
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
