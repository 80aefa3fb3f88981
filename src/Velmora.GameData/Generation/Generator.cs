namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;
using Velmora.GameData.Schema;

/// <summary>Builds every generated table from the design files and the tables written by hand.</summary>
public sealed class Generator
{
    private readonly TableSet _hand;
    private readonly TableSet _made = new([]);

    public Generator(DesignFiles design, TableSet hand)
    {
        Design = design;
        _hand = hand;
    }

    public DesignFiles Design { get; }

    public Balance Balance => Design.Balance;

    public static TableSet Run(DesignFiles design, TableSet hand)
    {
        Generator generator = new(design, hand);
        FightTables.Write(generator);
        WorldTables.Write(generator);
        EquipmentTables.Write(generator);
        RecipeTables.Write(generator);
        EnhancementTables.Write(generator);
        RuneAndPetTables.Write(generator);
        WorldBossTables.Write(generator);
        SeasonTables.Write(generator);
        AdventureBossTables.Write(generator);
        QuestTables.Write(generator);
        CollectionTables.Write(generator);
        StakeTables.Write(generator);
        GarageTables.Write(generator);
        return generator._made;
    }

    /// <summary>A table of this run, to be filled.</summary>
    public CsvTable New(string name) =>
        TableCatalog.Get(name).IsGenerated ? _made[name] : throw new ArgumentException($"{name} is written by hand");

    /// <summary>A table written by hand.</summary>
    public CsvTable Hand(string name) =>
        TableCatalog.Get(name).IsGenerated ? throw new ArgumentException($"{name} is generated") : _hand[name];

    /// <summary>First and last block of the seasons of a calendar line.</summary>
    public IEnumerable<(int Number, long Start, long End)> Seasons(string name)
    {
        var season = Design.Seasons.Named(name, "calendar.csv");
        for (var i = 0; i < season.Count; i++)
        {
            var start = Balance.FirstBlock + (Balance.Day * (season.FirstDay + ((long)season.EveryDays * i)));
            yield return (i + 1, start, start + ((long)Balance.Day * season.Days) - 1);
        }
    }
}
