namespace Velmora.Art;

/// <summary>The names under which figures and their parts are found.</summary>
internal static class FigureNames
{
    /// <summary>The weapon of heroes who have no other.</summary>
    public const int WalkingStick = 10100000;

    private static readonly Dictionary<string, int> FirstCostumes = new()
    {
        ["hair_back"] = 40200001, ["hair_front"] = 40200001, ["ear"] = 40300001, ["face"] = 40400001, ["tail"] = 40500001,
    };

    /// <summary>The puppet of a chosen part: hair_back, hair_front, ear, face or tail.</summary>
    public static string Part(string part) => $"avatar_{part}_SkeletonData";

    /// <summary>Armours that differ by element alone share a puppet.</summary>
    public static string Body(int armour) => $"body_skin_{armour - (armour / 10 % 1000 * 10)}_SkeletonData";

    /// <summary>The skin of a chosen part is the id of the costume that stands for it.</summary>
    public static string Costume(string part, int choice) => $"{FirstCostumes[part] + choice}";

    /// <summary>The picture of a choice: ear, tail or hair.</summary>
    public static string Choice(string part, int choice) => $"Character/Choice/{part}/{choice}";

    public static string Ornament(int choice) => $"QEL_{choice:00}";

    /// <summary>The light around the feet, by the grade of what is worn.</summary>
    public static string Glory(int grade) => $"Character/PlayerSkeletonTexture/SecondaryAura/{grade}";

    /// <param name="weapon">Its icon.</param>
    /// <param name="light">How brightly it shines, up to 3.</param>
    public static string WeaponInHand(int weapon, int light = 0) =>
        $"Character/PlayerSkeletonTexture/Weapon/{weapon}" + (light > 0 ? $"/{light}" : string.Empty);

    public static string Aura(int aura, int power) => $"Character/PlayerSkeletonTexture/Aura/{aura}/{power}";

    public static string Pet(int id) => $"Character/Pet/{id}";

    /// <summary>In which a companion rides on a back.</summary>
    public const string Basket = "Character/Pet/Basket";

    /// <summary>Whoever comes to work: smith, miller or melter.</summary>
    public static string Visitor(string who) => $"Character/NPC/{who}";

    public static bool IsSwordArm(string slot) =>
        slot is "weapon" or "swing" || slot.EndsWith("_L", StringComparison.Ordinal) && slot is not ("leg_L" or "shin_L" or "ear_L");
}
