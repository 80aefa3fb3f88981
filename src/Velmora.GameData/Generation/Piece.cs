namespace Velmora.GameData.Generation;

using System.Globalization;
using Velmora.GameData.Design;
using Velmora.Model.Elemental;
using Velmora.Model.Item;

public enum PieceKind
{
    Starting,
    Crafted,
    Event,
    Summoned,
    Custom,
}

/// <summary>One equipment item with the stage that sets its strength and, when it is made by one, its recipe.</summary>
public sealed record Piece(int Id, int Type, int Grade, ElementalType Element, PieceKind Kind, double Stage, int RecipeId)
{
    public const int NeverByStage = 999;

    private static readonly ItemSubType[] SubTypes =
    [
        ItemSubType.Weapon, ItemSubType.Armor, ItemSubType.Belt, ItemSubType.Necklace, ItemSubType.Ring,
        ItemSubType.Aura, ItemSubType.Grimoire,
    ];

    private static readonly string[] MainStats = ["ATK", "HP", "SPD", "HIT", "DEF", "HP", "ATK"];

    public ItemSubType SubType => SubTypes[Type - 1];

    public string MainStat => MainStats[Type - 1];

    public int UnlockStage => Kind == PieceKind.Crafted ? (int)Stage : NeverByStage;

    public int SetId => Kind == PieceKind.Crafted ? (10 * Grade) + (int)Element : 0;

    /// <summary>The material that its recipe takes most of.</summary>
    public int BaseMaterial => 303000 + (100 * Type) + Grade;

    public int SubRecipe(int number) => (10 * RecipeId) + number;

    /// <summary>The last of the four options that a piece can come with.</summary>
    public int SkillOption(int subRecipe) => (10 * SubRecipe(subRecipe)) + 4;

    /// <summary>Special-world recipes stand on the fire pieces of the first three grades.</summary>
    public bool IsSpecialRecipe(int number) => number == 3 && Grade <= 3;

    public int SubRecipes => Kind switch
    {
        PieceKind.Summoned => 1,
        PieceKind.Crafted when Grade >= 5 || (Element == ElementalType.Fire && Grade <= 3) => 3,
        _ => 2,
    };

    public double MainValue(Balance balance) => Kind switch
    {
        PieceKind.Starting => 1,
        PieceKind.Summoned => StatValue(balance, MainStat, Stage) * 0.15,
        _ => StatValue(balance, MainStat, Stage) / (1 + balance["option_share"]),
    };

    /// <summary>What a full set of a stage gives of one stat.</summary>
    public static double StatValue(Balance balance, string stat, double stage) => stat switch
    {
        "ATK" => 20 * balance.SetStrength(stage),
        "HP" => 300 * balance.SetStrength(stage),
        "DEF" => 5 * balance.SetStrength(stage),
        "HIT" => 60 * balance.SetStrength(stage),
        "SPD" => Balance.SpeedOfBelt(stage),
        "CRI" => 10,
        "CDMG" => 3000,
        _ => throw new ArgumentOutOfRangeException(nameof(stat), stat, null),
    };

    public static IReadOnlyList<Piece> All { get; } =
    [
        .. Starting(), .. Crafted(), .. Event(), .. Summoned(), .. Custom(),
    ];

    public static IEnumerable<Piece> WithRecipe => All.Where(piece => piece.RecipeId > 0).OrderBy(piece => piece.RecipeId);

    private static IEnumerable<Piece> Starting() =>
        [
            new(10100000, 1, 1, ElementalType.Normal, PieceKind.Starting, 1, 0),
            new(10200000, 2, 1, ElementalType.Normal, PieceKind.Starting, 1, 0),
        ];

    /// <summary>Five types in turn, element after element, spread evenly over the stages of their grade.</summary>
    private static IEnumerable<Piece> Crafted()
    {
        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            (var first, var last) = Balance.StagesOfGrade(grade);
            for (var i = 0; i < 25; i++)
            {
                var type = (i % 5) + 1;
                var element = i / 5;
                var id = 10000000 + (100000 * type) + (10000 * grade) + (1000 * element);
                yield return new(
                    id, type, grade, (ElementalType)element, PieceKind.Crafted, first + (i * (last + 1 - first) / 25),
                    (25 * (grade - 1)) + i + 1);
            }
        }
    }

    private static IEnumerable<Piece> Event()
    {
        int[] recipes = [158, 159, 160, 256, 257, 296, 297];
        for (var i = 0; i < recipes.Length; i++)
        {
            var type = (i % 5) + 1;
            var grade = 5 + (i / 5);
            var id = 10001001 + (100000 * type) + (10000 * grade);
            yield return new(id, type, grade, ElementalType.Fire, PieceKind.Event, Balance.MiddleOfGrade(grade), recipes[i]);
        }
    }

    /// <summary>Auras and grimoires: two of each grade up to 5, then one of grade 6 and 7.</summary>
    private static IEnumerable<Piece> Summoned()
    {
        foreach ((var type, var recipe, var top) in new[] { (6, 401, new[] { 4, 4 }), (7, 421, [9, 10]) })
        {
            for (var i = 0; i < 12; i++)
            {
                (var grade, var variant) = i < 10 ? ((i / 2) + 1, (i % 2) + 1) : (i - 4, top[i - 10]);
                var id = 10000000 + (100000 * type) + (10000 * grade) + variant;
                yield return new(
                    id, type, grade, (ElementalType)((i % 4) + 1), PieceKind.Summoned, Balance.MiddleOfGrade(grade), recipe + i);
            }
        }
    }

    private static IEnumerable<Piece> Custom() =>
        from band in Enumerable.Range(0, 5)
        from type in Enumerable.Range(1, 5)
        select new Piece(
            13000000 + (100000 * type) + (10000 * band), type, 4 + ((band + 1) / 3), ElementalType.Normal,
            PieceKind.Custom, StageOfBand(band), 0);

    /// <summary>Custom craft opens at stage 301; each relationship band is worth 50 stages more.</summary>
    public static double StageOfBand(int band) => 301 + (50 * band);

    public override string ToString() => Id.ToString(CultureInfo.InvariantCulture);
}
