namespace Velmora.Tools.Gallery;

using System.Linq;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class CustomCraftSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<CustomCraft>("workshop-custom", view => view.Choose(13101003)), Drawn.Of<CustomCraft>("workshop-custom-start"),
        Drawn.Of<CustomCraft>("workshop-custom-surprise", view => view.Choose(0)),
        Drawn.Of<CustomCraft>("workshop-custom-coat", view => ChooseCoat(view, 13201004)),
        Drawn.Of<RelationshipInfoPopup>("workshop-d-friend", behind: "place/atelier"),
    ];

    /// <summary>Good friends by now.</summary>
    [Sample]
    private static void Fill(CustomCraft view)
    {
        Befriend();
        var hero = States.Instance.CurrentAvatarState!;
        foreach (var material in SampleTables.All.Get<MaterialItemSheet>().Values
            .Where(row => row.ItemSubType is ItemSubType.Scroll or ItemSubType.Circle))
        {
            hero.Inventory.AddItem(ItemFactory.CreateMaterial(material), 99_999);
        }

        States.Instance.AllCombinationSlotState = AllCombinationSlotState.MigrationLegacySlotState(_ => null, hero.Address);
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        view.ShowOutfits(ItemSubType.Weapon);
        view.SpeechBubbleObject.Hide();
    }

    private static void ChooseCoat(CustomCraft view, int look)
    {
        view.SubTypeButtons.Single(button => button.ItemSubType == ItemSubType.Armor).ToggleButton.SetSilently(true);
        view.ShowOutfits(ItemSubType.Armor);
        view.SpeechBubbleObject.Hide();
        view.Choose(look);
    }

    [Sample]
    private static void Fill(RelationshipInfoPopup popup)
    {
        Befriend();
        popup.Show(ItemSubType.Weapon, ignoreShowAnimation: true);
    }

    private static void Befriend()
    {
        SamplePlayer.Tell();
        ReactiveAvatarState.UpdateRelationship(120);
    }
}
