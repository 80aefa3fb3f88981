namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

/// <summary>A grade of one kind of thing, and how many things a synthesis takes.</summary>
public sealed record SynthesizeModel(Grade Grade, ItemSubType ItemSubType, int RequiredItemCount)
{
    public string GradeText => L10nManager.Localize($"UI_ITEM_GRADE_{(int)Grade}");

    public string Icon => ItemSubType switch
    {
        ItemSubType.Aura => "icon/aura",
        ItemSubType.Grimoire => "icon/grimoire",
        ItemSubType.Title => "icon/cup",
        _ => "icon/armor",
    };

    public Sprite? Tray => Assets.Load<Sprite>($"UI/Textures/item_bg_{(int)Grade}");

    /// <summary>What the player has, what one synthesis takes, and how many are possible: "Have: 12/5 (2)".</summary>
    public string HoldText(int held) =>
        $"{L10nManager.Localize("UI_SYNTHESIZE_HOLDS")}: {held}/{RequiredItemCount} ({held / RequiredItemCount})";
}
