namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.State;

/// <summary>Somebody else's hero, to be looked at.</summary>
public sealed partial class FriendInfoPopup : PopupWidget
{
    public required Label nicknameText { get; init; }

    public required RectTransform titleSocket { get; init; }

    /// <summary>The hero's feet.</summary>
    public required RectTransform stand { get; init; }

    public required Label cpText { get; init; }

    public required EquipmentSlots costumeSlots { get; init; }

    public required EquipmentSlots equipmentSlots { get; init; }

    public required RuneSlots runeSlots { get; init; }

    public required AvatarStats avatarStats { get; init; }

    public required PresetTab adventureButton { get; init; }

    public required PresetTab arenaButton { get; init; }

    public required PresetTab raidButton { get; init; }

    public required Button closeButton { get; init; }

    public Task ShowAsync(AvatarState avatarState, BattleType battleType, bool ignoreShowAnimation = false) => Task.CompletedTask;
}
