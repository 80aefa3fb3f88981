namespace Velmora.UI;

using System.Globalization;
using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.StartUp;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>Somebody else's hero, to be looked at.</summary>
public sealed partial class FriendInfoPopup : PopupWidget
{
    private readonly Dictionary<BattleType, Outfit> _outfits = [];
    private readonly Dictionary<BattleType, RuneSlotState> _runes = [];
    private int _calls;
    private SceneObject? _title;

    public required Label NicknameText { get; init; }

    public required RectTransform TitleSocket { get; init; }

    public required HeroStand Stand { get; init; }

    public required Label CpText { get; init; }

    public required EquipmentSlots CostumeSlots { get; init; }

    public required EquipmentSlots EquipmentSlots { get; init; }

    public required RuneSlots RuneSlots { get; init; }

    public required AvatarStats AvatarStats { get; init; }

    public required PresetTab AdventureButton { get; init; }

    public required PresetTab ArenaButton { get; init; }

    public required PresetTab RaidButton { get; init; }

    private TabStrip<BattleType> Presets =>
        field ??= new((BattleType.Adventure, AdventureButton.Tab), (BattleType.Arena, ArenaButton.Tab), (BattleType.Raid, RaidButton.Tab));

    /// <summary>After a press on somebody's face: a spinner covers it until his hero was read and is shown.</summary>
    internal static void Open(LevelFace face, string address, BattleType battleType)
    {
        if (face.SceneObject.GetInChildren<Spinner>() is null)
        {
            OpenAsync(face, address, battleType).Forget("A look at somebody's hero");
        }
    }

    /// <summary>Reads the hero's outfit, then opens. Of several calls, the last one wins.</summary>
    public async Task ShowAsync(AvatarState avatarState, BattleType battleType, bool ignoreShowAnimation = false)
    {
        var call = ++_calls;
        var agent = Game.Instance.Agent;
        var root = agent.BlockTipStateRootHash;
        var address = avatarState.Address;
        var sets = States.ReadSetsAsync(root, avatarState);
        var runes = Workers.Run(() => agent.GetAllRuneState(root, address));
        var collection = agent.GetStateAsync(root, Addresses.Collection, address);
        await Task.WhenAll(sets, runes, collection, Qel.AskFor(address));
        if (call != _calls)
        {
            return;
        }

        SetItems(avatarState, sets.Result.Items, sets.Result.Runes, runes.Result, collection.Result is List ids ? new(ids) : new());
        Show(ignoreShowAnimation);
        var wanted = battleType is BattleType.Arena or BattleType.Raid ? battleType : BattleType.Adventure;
        Presets.Choose(
            _outfits[wanted].Equipments.Count == 0 && _outfits[BattleType.Arena].Equipments.Count > 0 ? BattleType.Arena : wanted);
    }

    public void SetItems(
        AvatarState avatarState, IEnumerable<ItemSlotState> itemSlotStates, IEnumerable<RuneSlotState> runeSlotStates,
        AllRuneState allRuneState, CollectionState collectionState)
    {
        foreach (var runes in runeSlotStates)
        {
            _runes[runes.BattleType] = runes;
        }

        foreach (var worn in itemSlotStates)
        {
            var runes = _runes[worn.BattleType]
                .GetRuneSlot()
                .Where(slot => slot.RuneId.HasValue && allRuneState.Runes.ContainsKey(slot.RuneId.Value));
            _outfits[worn.BattleType] = new(
                avatarState,
                [.. avatarState.Inventory.Equipments.Where(item => worn.Equipments.Contains(item.ItemId))],
                [.. avatarState.Inventory.Costumes.Where(item => worn.Costumes.Contains(item.ItemId))],
                [.. runes.Select(slot => allRuneState.Runes[slot.RuneId!.Value])],
                allRuneState,
                collectionState);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Presets.Chosen.Subscribe(UpdateView).AddTo(this);
    }

    private static async Task OpenAsync(LevelFace face, string address, BattleType battleType)
    {
        Address avatar = new(address);
        var wait = new Box(face.Ring.SceneObject).Add("Wait", At.Fill(), new Image { Sprite = face.Ring.Sprite, TakesHits = false });
        wait.Spinner(At.Fill(5));
        try
        {
            if ((await Game.Instance.Agent.GetAvatarStatesAsync([avatar])).GetValueOrDefault(avatar) is { } hero)
            {
                await Find<FriendInfoPopup>().ShowAsync(hero, battleType);
            }
        }
        finally
        {
            wait.SceneObject.Destroy();
        }
    }

    private static void ShowItem(EquipmentSlot slot)
    {
        if (slot.Item is { } item)
        {
            ItemTooltip.Find(item.ItemType)
                .Show(new InventoryItem(item, 1, limited: false, tradable: true), string.Empty, interactable: false, onSubmit: null);
        }
    }

    private void UpdateView(BattleType battleType)
    {
        var outfit = _outfits[battleType];
        var hero = outfit.Hero;
        var level = outfit.Hero.Level;
        NicknameText.Text = string.Format(CultureInfo.InvariantCulture, AvatarInfoPopup.NicknameTextFormat, level, hero.NameWithHash);
        CpText.Text = outfit.GetPower().Parted();
        Stand.Show(hero, outfit.Equipments, outfit.Costumes);
        _title?.Destroy();
        _title = outfit.Title is { } title ? TitleSocket.Bear(title) : null;
        CostumeSlots.SetPlayerCostumes(level, outfit.Costumes, ShowItem);
        EquipmentSlots.SetPlayerEquipments(level, outfit.EquipmentsInPlace, ShowItem);
        RuneSlots.Set(_runes[battleType].GetRuneSlot(), outfit.AllRunes, view =>
        {
            if (view.RuneSlot?.RuneId is { } id && outfit.AllRunes.TryGetRuneState(id, out var rune))
            {
                Find<RuneTooltip>().ShowForDisplay(rune);
            }
        });
        foreach (var place in RuneSlots.Slots)
        {
            place.LockPriceObject.SetActive(false); // what it costs concerns only its owner
        }

        AvatarStats.SetData(outfit.GetStats());
    }
}
