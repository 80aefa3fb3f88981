/*
 * Fills the chain's bag for a test and checks the question a player gets before giving up
 * something the album lacks. Stock changes the chain's world first and has the client read it
 * last, so both sides then know the same bag.
 */
namespace Velmora.Client.Tests;

using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Tests;
using Velmora.UI;

/// <summary>What the tests of fire, mill and spring share.</summary>
internal static class Forge
{
    public const int Hammer = 600301;

    public static void AssertAsked(bool isAsked, int wanted)
    {
        var question = Widget.Find<IconAndButtonSystem>();
        Assert.Equal(isAsked, question.IsActive());
        // The wording matters only when a question is due; otherwise a closed window is enough.
        if (isAsked)
        {
            Assert.Equal(
                $"The album still wants: {L10nManager.LocalizeItemName(wanted)}\nWhat goes in is gone for good. Put it in all the same?",
                question.UiBySystemType[0].ContentText.Text);
        }
    }

    /// <summary>Some equal blades and a heap of hammers.</summary>
    public static void Stock(TestGame game, int blades, int clearedStage = 50)
    {
        game.ChooseHero(clearedStage);
        var tables = TableSheets.Instance;
        for (var i = 0; i < blades; i++)
        {
            // WithItem returns the changed world, so it is assigned back. A new Guid keeps equal
            // blades apart.
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10110000], Guid.NewGuid(), 0));
        }

        game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateMaterial(tables.MaterialItemSheet[Hammer]), 100);
        game.Reread();
    }
}
