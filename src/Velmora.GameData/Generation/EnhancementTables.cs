namespace Velmora.GameData.Generation;

using Velmora.GameData.Checks;
using Velmora.GameData.Design;
using Velmora.Model.Elemental;
using Velmora.Model.Item;

/// <summary>What each enhancement level takes and gives, and what a synthesis may yield.</summary>
internal static class EnhancementTables
{
    private const int Levels = 10;
    private const int Grades = 7;

    private static readonly ItemSubType[] Kinds =
    [
        ItemSubType.Weapon, ItemSubType.Armor, ItemSubType.Belt, ItemSubType.Necklace, ItemSubType.Ring,
        ItemSubType.Aura, ItemSubType.Grimoire,
    ];

    public static void Write(Generator g)
    {
        CsvTable first = g.New("EnhancementCostSheet"), second = g.New("EnhancementCostSheetV2"), third = g.New("EnhancementCostSheetV3");
        foreach ((var kind, var index) in Kinds.Select((kind, index) => (kind, index)))
        {
            for (var grade = 1; grade <= Grades; grade++)
            {
                for (var level = 1; level <= Levels; level++)
                {
                    var id = (10000 * (index + 1)) + (100 * grade) + level;
                    var cost = level <= 3 ? 0 : grade * (level - 3) * (level - 2) / 2;
                    var blocks = 20 * level * grade;
                    object[] head = [id, kind, grade, level, cost], growth = Growth(g.Balance, level);
                    first.Add(head);
                    second.Add(head, 10000 - (500 * level), 0, 500 * level, blocks, 2 * blocks, blocks / 2, growth);
                    third.Add(head, (1 + (level * (level + 1) / 2)) * g.Balance.PieceExp(grade), blocks, growth);
                }
            }
        }

        // A hammer's row is looked up by its item id. No equipment is a material of grade 0, so it never counts as a level.
        for (var hammer = 1; hammer <= 8; hammer++)
        {
            third.Add(600300 + hammer, ItemSubType.NormalMaterial, 0, 0, 0, g.Balance.PieceExp(hammer), 0, new int[8]);
        }

        Weights(g);
    }

    /// <summary>Skills come a little more often at levels 4, 7 and 10.</summary>
    private static object[] Growth(Balance b, int level)
    {
        double min = b["growth_min"], max = b["growth_max"];
        var chance = level % 3 == 1 && level > 1 ? 1000 : 0;
        return [min, max, min, max, min, max, chance, chance];
    }

    /// <summary>What is retired has none, so merging does not bring it either.</summary>
    private static void Weights(Generator g)
    {
        var table = g.New("SynthesizeWeightSheet");
        var pieces = Piece.All.Where(piece => piece.Kind == PieceKind.Summoned && !SourceRules.Sourceless.Contains($"{piece.Id}"))
            .Select(piece => (piece.Id, piece.Element));
        foreach ((var id, var element) in pieces.OrderBy(piece => piece.Id))
        {
            table.Add(id, element == ElementalType.Fire ? 80 : 100);
        }

        foreach (var row in g.Hand("CostumeItemSheet").Rows
            .Where(row => row[1] is "FullCostume" or "Title" && !SourceRules.Sourceless.Contains(row[0])))
        {
            table.Add(row[0], 100);
        }
    }
}
