namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;
using Velmora.Model.Elemental;

/// <summary>Equipment, set effects, foods, the stats of costumes, and what wearing or eating asks for.</summary>
internal static class EquipmentTables
{
    private static readonly string[] FoodStats = ["HP", "ATK", "DEF", "CRI", "HIT", "SPD"];
    private static readonly string[] SetStats = ["ATK", "HP", "DEF", "HIT", "SPD"];

    public static void Write(Generator g)
    {
        Equipment(g);
        SetEffects(g);
        Foods(g);
        Costumes(g);
        Requirements(g);
    }

    private static void Equipment(Generator g)
    {
        var table = g.New("EquipmentItemSheet");
        foreach (var piece in Piece.All.OrderBy(piece => piece.Id))
        {
            table.Add(
                piece.Id, piece.SubType, piece.Grade, piece.Element, piece.SetId,
                piece.MainStat, Math.Max(1, Math.Round(piece.MainValue(g.Balance))), 2,
                $"Character/PlayerSkeletonTexture/{piece.SubType}/{piece.Id}", g.Balance.PieceExp(piece.Grade));
        }
    }

    /// <summary>Counts 2 and 4. Each reached count applies both lines, so they stay small.</summary>
    private static void SetEffects(Generator g)
    {
        var table = g.New("EquipmentItemSetEffectSheet");
        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            for (var element = 0; element < 5; element++)
            {
                var set = (10 * grade) + element;
                table.Add(set, 2, SetStats[element], "Percentage", 2 + ((grade + 1) / 2));
                table.Add(set, 4, SetStats[(element + 1) % 5], "Percentage", 2 + grade);
            }
        }
    }

    private static void Foods(Generator g)
    {
        var table = g.New("ConsumableItemSheet");
        for (var stat = 1; stat <= FoodStats.Length; stat++)
        {
            for (var grade = 1; grade <= 5; grade++)
            {
                table.Add(
                    250000 + (100 * stat) + grade, "Food", grade, ElementalType.Normal, FoodStats[stat - 1],
                    FoodValue(g.Balance, stat, grade));
            }
        }

        for (var i = 1; i <= g.Design.EventKinds; i++)
        {
            table.Add(
                250900 + i, "Food", 3, (ElementalType)(i % 5),
                FoodStats[i - 1], FoodValue(g.Balance, i, 3), FoodStats[(i + 1) % 6], FoodValue(g.Balance, ((i + 1) % 6) + 1, 2));
        }
    }

    /// <summary>A meal is worth about a seventh of the player of its grade.</summary>
    private static double FoodValue(Balance b, int stat, int grade)
    {
        var strength = b.PlayerStrength(Balance.MiddleOfGrade(grade));
        return Math.Round(FoodStats[stat - 1] switch
        {
            "HP" => 0.15 * b["player_hp"] * strength,
            "ATK" => 0.12 * b["player_atk"] * strength,
            "DEF" => 0.3 * b["player_def"] * strength,
            "CRI" => 4 + (2 * grade),
            "HIT" => 0.25 * b["player_hit"] * strength,
            _ => 4 + (2 * grade),
        });
    }

    private static void Costumes(Generator g)
    {
        var table = g.New("CostumeStatSheet");
        foreach (var row in g.Hand("CostumeItemSheet").Rows)
        {
            var grade = CsvTable.Number(row[2]);
            var strength = g.Balance.SetStrength(Balance.MiddleOfGrade(grade));
            if (row[1] == "FullCostume")
            {
                table.Add(table.Rows.Count + 1, row[0], "HP", Math.Round(20 * strength));
                table.Add(table.Rows.Count + 1, row[0], "ATK", Math.Max(1, Math.Round(1.2 * strength)));
            }
            else if (row[1] == "Title")
            {
                var defends = CsvTable.Number(row[0]) % 2 == 0;
                table.Add(table.Rows.Count + 1, row[0], defends ? "DEF" : "HIT", Math.Max(1, Math.Round((defends ? 0.5 : 5) * strength)));
            }
        }
    }

    private static void Requirements(Generator g)
    {
        int[] foodLevels = [1, 30, 80, 150, 250], summonLevels = [1, 15, 40, 80, 130, 200, 280];
        SortedDictionary<int, int> levels = [];
        foreach (var piece in Piece.All)
        {
            levels[piece.Id] = piece.Kind switch
            {
                PieceKind.Starting => 1,
                PieceKind.Summoned => summonLevels[piece.Grade - 1],
                _ => Math.Max(1, (int)(0.85 * piece.Stage) - 3),
            };
        }

        foreach (var id in g.Hand("CostumeItemSheet").Ids())
        {
            levels[id] = 1;
        }

        foreach (var row in g.New("ConsumableItemSheet").Rows)
        {
            levels[CsvTable.Number(row[0])] = foodLevels[CsvTable.Number(row[2]) - 1];
        }

        // The special world asks for a little less, so that no piece is lost to who already wears it. The rules know its pieces by
        // what they can do, and take some plain ones for them: there both ask for the same, so that each recipe names the right level.
        var likeSpecial = Piece.All
            .Where(piece => piece is { Element: ElementalType.Fire, SubRecipes: 3 } && piece.IsSpecialRecipe(3))
            .Select(piece => piece.Id)
            .ToHashSet();
        foreach ((var id, var level) in levels)
        {
            var less = Math.Max(1, level - 5);
            g.New("ItemRequirementSheet").Add(id, likeSpecial.Contains(id) ? less : level, less);
        }
    }
}
