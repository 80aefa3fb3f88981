namespace Velmora.Tools.Worlds;

using Velmora.Game;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;

/// <summary>The tables that the game comes with, read once for all tests. Nobody changes them.</summary>
internal static class ShippedTables
{
    private static readonly Lazy<TableSheets> Read = new(() => TableSheetSync.MakeTableSheets(
        Directory.EnumerateFiles(GameDataFolder.Find().Tables, "*.csv")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText)));

    public static TableSheets All => Read.Value;

    /// <summary>For a test that sets another table in the place of one.</summary>
    public static TableSheets Copy()
    {
        TableSheets tables = new();
        foreach (var property in typeof(TableSheets).GetProperties().Where(property => property.CanWrite))
        {
            property.SetValue(tables, property.GetValue(All));
        }

        return tables;
    }

    /// <summary>The player's first hero is chosen, on a network with these tables. He has the first sword and the first armour.</summary>
    public static TestGame WithHero(this TestGame game)
    {
        game.Game.TableSheets = All;
        States.Instance.SetGameConfigState(GameWorld.New().GetGameConfigState()!);
        var hero = TestGame.Hero();
        foreach (var kind in (ItemSubType[])[ItemSubType.Weapon, ItemSubType.Armor])
        {
            hero.Inventory.AddItem(ItemFactory.CreateItem(
                All.EquipmentItemSheet.Values.First(row => row.ItemSubType == kind), new Libzarn.Action.Random((int)kind)));
        }

        States.Instance.UpdateCurrentAvatarState(hero);
        return game;
    }
}
