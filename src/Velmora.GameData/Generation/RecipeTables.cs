namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;
using Velmora.Model.Elemental;

/// <summary>Recipes of equipment and food, their prices in crystals, and custom craft.</summary>
internal static class RecipeTables
{
    private const int SpecialEmber = 305001;
    private const int SilverDust = 800201;
    private const int Scroll = 600401;
    private const int IceShield = 230006;
    private const int PlainestSword = 10110000;

    /// <summary>What the second and third option of a type raise.</summary>
    private static readonly string[][] SideStats =
        [["HIT", "CRI"], ["DEF", "SPD"], ["HIT", "ATK"], ["CRI", "SPD"], ["HP", "ATK"], ["DEF", "CRI"], ["HIT", "CDMG"]];

    public static void Write(Generator g)
    {
        foreach (var piece in Piece.WithRecipe)
        {
            Recipe(g, piece);
        }

        Foods(g);
        MaterialPrices(g);
        Grinding(g);
        CustomCraft(g);
    }

    /// <summary>The land whose monsters give the parts for things of a stage.</summary>
    private static Land LandOf(Generator g, double stage) => g.Design.Lands[(((int)stage - 1) / 50) % 9];

    private static void Recipe(Generator g, Piece piece)
    {
        var b = g.Balance;
        double fights = b.CraftFights(piece.Stage), crystals = b.CrystalsOfFight(piece.Stage);
        var unlockPrice = piece.Kind switch
        {
            // Free ones need no unlocking. A summoned piece has a price and no stage, so that its recipe never opens.
            PieceKind.Summoned => 1,
            PieceKind.Event => 0,
            _ when piece.RecipeId <= 5 => 0,
            _ => (int)Math.Round(fights * crystals / 4),
        };
        (var material, var count) = piece.Kind switch
        {
            PieceKind.Event => (SpecialEmber, 5),
            PieceKind.Summoned => (SilverDust, 1),
            _ => (piece.BaseMaterial, Math.Round(1.8 * fights)),
        };
        var blocks = b.CraftBlocks(piece.Stage);
        g.New("EquipmentItemRecipeSheet").Add(
            piece.RecipeId, piece.Id, material, count, 0, 0, blocks, piece.UnlockStage,
            Enumerable.Range(1, 3).Select(tier => tier <= piece.SubRecipes ? piece.SubRecipe(tier) : (int?)null),
            unlockPrice, piece.SubType);
        g.New("CrystalHammerPointSheet").Add(piece.RecipeId, 8 + (2 * piece.Grade), (long)Math.Round(fights * crystals / 2));
        for (var tier = 1; tier <= piece.SubRecipes; tier++)
        {
            SubRecipe(g, piece, tier, fights, blocks);
        }
    }

    private static void SubRecipe(Generator g, Piece piece, int tier, double fights, long blocks)
    {
        var b = g.Balance;
        var id = piece.SubRecipe(tier);
        var land = LandOf(g, piece.Stage);
        var parts = Math.Max(1, (int)Math.Round(0.3 * fights * b[$"tier_cost_{tier}"]));
        object?[] materials = [.. Enumerable.Range(1, 3).SelectMany(part => new object?[] { land.Part(part), parts })];
        var extraBlocks = blocks * (tier - 1) / 2;
        int[] ratios = [10000, 3000 + (1000 * tier), 1000 + (1000 * tier), 500 + (1000 * tier)];
        long[] delays = [0, blocks / 20, blocks / 20, blocks / 10];

        g.New("EquipmentItemSubRecipeSheetV2").Add(
            id, 0, 0, extraBlocks, materials,
            Enumerable.Range(0, 4).SelectMany(n => new object[] { (10 * id) + n + 1, ratios[n], delays[n] }),
            piece.IsSpecialRecipe(tier) ? "True" : "False", tier == 1 ? 1 : 2);
        g.New("EquipmentItemSubRecipeSheet").Add(
            id, 0, 0, extraBlocks, materials,
            Enumerable.Range(0, 4).SelectMany(n => new object[] { (10 * id) + n + 1, ratios[n] / 10000d }), 4);

        var options = g.New("EquipmentItemOptionSheet");
        var strength = b[$"tier_{tier}"];
        StatOption(piece.MainStat, b["option_share"] * piece.MainValue(b) * strength);
        foreach (var stat in SideStats[piece.Type - 1])
        {
            StatOption(stat, 0.1 * Piece.StatValue(b, stat, piece.Stage) * strength);
        }

        SkillOption(options, b, piece, tier);

        void StatOption(string stat, double mean) => options.Add(
            (10 * id) + (options.Rows.Count % 4) + 1, stat,
            Math.Max(1, (long)Math.Round(mean * (1 - b["option_spread"]))), Math.Max(1, (long)Math.Round(mean * (1 + b["option_spread"]))));
    }

    /// <summary>
    /// Weapons and grimoires strike, armour heals, the rest protects its wearer; rare auras of water wrap him in ice. A skill takes the
    /// turn of an attack, so it is worth more than one in every land: it counts as a share of a stat, in percent, or adds to its buff.
    /// </summary>
    private static void SkillOption(CsvTable options, Balance b, Piece piece, int tier)
    {
        var strike = 100000 + (10000 * (int)piece.Element);
        var (skill, power, share, stat) = piece.Type switch
        {
            1 when piece.IsSpecialRecipe(tier) => (strike + 5, 0, 75, "HP"),
            1 or 7 => (strike + tier, 0, (int)Math.Round(200 * b.ChainFactor(b.MonsterLevel((int)piece.Stage))), "ATK"),
            2 => (200000 + tier, 0, 150, "ATK"),
            6 when piece is { Element: ElementalType.Water, Grade: > 2 } => (IceShield, 0, 0, ""),
            6 => (210001, 1500, 0, ""),
            _ when tier == 1 => (210003, 10, 0, ""),
            _ when tier == 2 => (210007, 2000, 0, ""),
            3 => (210001, 1500, 0, ""),
            4 => (210002, 30, 0, ""),
            _ => (210009, 0, 125, "DEF"),
        };

        // A shatter strike fells most monsters at once, and a boss in two. So it comes seldom.
        var (least, most) = stat == "HP" ? (2, 3) : (6 + (2 * tier), 10 + (2 * tier));
        options.Add(
            piece.SkillOption(tier), "", 0, 0, skill, power, power, least, most,
            share == 0 ? new object?[3] : [100 * share, 100 * share, stat]);
    }

    /// <summary>The first recipe also sets the time of every super craft, so it is short.</summary>
    private static void Foods(Generator g)
    {
        int[] firstOfGrade = [302001, 302002, 302003, 302005, 302007]; // the dishes are called after what is in them
        var table = g.New("ConsumableItemRecipeSheet");
        for (var grade = 1; grade <= 5; grade++)
        {
            for (var stat = 1; stat <= 6; stat++)
            {
                var first = firstOfGrade[grade - 1];
                var land = g.Design.Lands[(2 * grade) - 2];
                table.Add(
                    table.Rows.Count + 1, 15 * grade * grade, 0, 0, first, grade * (1 + grade + (stat % 2)), first + 1,
                    grade * (grade + ((stat + 1) % 2)), land.Part(((stat - 1) % 3) + 1), grade, null, null, 250000 + (100 * stat) + grade);
            }
        }
    }

    /// <summary>Equipment, part and food materials can be paid for in crystals.</summary>
    private static void MaterialPrices(Generator g)
    {
        var table = g.New("CrystalMaterialCostSheet");
        foreach (var row in g.Hand("MaterialItemSheet").Rows.Where(row => row[1] is "EquipmentMaterial" or "MonsterPart" or "FoodMaterial"))
        {
            var id = CsvTable.Number(row[0]);
            var stage = row[1] switch
            {
                "EquipmentMaterial" => Balance.MiddleOfGrade(CsvTable.Number(row[2])),
                "MonsterPart" => (50 * ((id - 306000) / 10)) - 25,
                _ => (50 * (id - 302000)) - 25,
            };
            table.Add(id, (long)Math.Round(g.Balance.CrystalsOfFight(stage) * 4 / 3));
        }
    }

    /// <summary>
    /// A tenth of what a piece takes to make, and enhancement counts on the plainest sword: even fifty new pieces, hammered and ground at
    /// once with the highest bonus, bring no more crystals than a week of play. From grade 4 on, grinding also gives scrolls.
    /// </summary>
    private static void Grinding(Generator g)
    {
        var table = g.New("CrystalEquipmentGrindingSheet");
        foreach (var piece in Piece.All.Where(piece => piece.Kind != PieceKind.Starting).OrderBy(piece => piece.Id))
        {
            var crystals = 0.1 * g.Balance.CraftFights(piece.Stage) * g.Balance.CrystalsOfFight(piece.Stage);
            var scrolls = piece.Grade - 3;
            table.Add(
                piece.Id, PlainestSword, (long)Math.Round(crystals), scrolls > 0 ? Scroll : 0, Math.Max(0, scrolls),
                scrolls > 1 ? WorldTables.Circle : 0, scrolls > 1 ? 1 : 0);
        }
    }

    private static void CustomCraft(Generator g)
    {
        CsvTable skills = g.New("CustomEquipmentCraftRecipeSkillSheet"), relationships = g.New("CustomEquipmentCraftRelationshipSheet"),
            looks = g.New("CustomEquipmentCraftIconSheet");
        int[] thresholds = [0, 10, 30, 80, 200];

        // Two looks are open to all, one more comes with each of the next steps, and the last only by luck.
        (int Threshold, int Weight)[] kinds = [(0, 30), (0, 25), (thresholds[1], 20), (thresholds[2], 12), (thresholds[3], 8), (0, 5)];
        for (var type = 1; type <= 5; type++)
        {
            var model = Piece.All.First(piece =>
                piece.Kind == PieceKind.Crafted && piece.Type == type && piece.Grade == 5 && piece.Element == ElementalType.Normal);
            for (var tier = 1; tier <= 3; tier++)
            {
                skills.Add(skills.Rows.Count + 1, model.SubType, model.SkillOption(tier), 60 - (15 * tier));
            }

            foreach (var (i, (threshold, weight)) in kinds.Index())
            {
                looks.Add(
                    looks.Rows.Count + 1, model.SubType, 13001001 + (100000 * type) + i, threshold, i == kinds.Length - 1, weight);
            }
        }

        for (var band = 0; band < thresholds.Length; band++)
        {
            var power = 130 * g.Balance.SetStrength(Piece.StageOfBand(band));
            relationships.Add(
                thresholds[band], 10000 + (2000 * band), 10000 + (2500 * band),
                Enumerable.Range(0, 10).SelectMany(n => new object[]
                {
                    (long)(power * (0.3 + (0.1 * n))), (long)(power * (0.4 + (0.1 * n))) - 1, Math.Max(1, 22 - Math.Abs(6 * (n - 3))),
                }),
                Enumerable.Range(1, 5).Select(type => 13000000 + (100000 * type) + (10000 * band)), 0,
                band switch
                {
                    0 => new object?[4],
                    1 => [305002, 2, null, null], // the first embers come later
                    _ => [SpecialEmber, 2 * band, 305002, 5 * band],
                });
        }
    }
}
