namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;

/// <summary>The player's own hero: all that he wears and carries.</summary>
public sealed partial class AvatarInfoPopup : PopupWidget
{
    public required AvatarInformation information { get; init; }

    public required Label nicknameText { get; init; }

    public required PresetTab adventureButton { get; init; }

    public required PresetTab arenaButton { get; init; }

    public required PresetTab raidButton { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>A costume from outside of the game.</summary>
    public required Button qelSlotButton { get; init; }

    public required Button activeQelButton { get; init; }

    public required Button activeCostumeButton { get; init; }

    public required ToggleControl grindModeToggle { get; init; }

    /// <summary>The mill takes the place of the hero.</summary>
    public required SceneObject grindModePanel { get; init; }

    public required SceneObject statusObject { get; init; }

    public required SceneObject equipmentSlotObject { get; init; }

    public required Image qelImage { get; init; }

    public required Sprite activeSprite { get; init; }

    public required Sprite disableSprite { get; init; }

    public required Sprite qelSlotDefaultSprite { get; init; }

    public void OnClickPresetTab(PresetTab tab, BattleType battleType)
    {
    }
}
