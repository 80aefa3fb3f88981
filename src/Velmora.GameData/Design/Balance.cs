namespace Velmora.GameData.Design;

/// <summary>
/// The curves of the game. Strength 1 is a naked character of level 1; stages, equipment and monsters are measured by it, and a fight is
/// won when the player's strength comes near the stage's.
/// </summary>
public sealed class Balance(IReadOnlyDictionary<string, double> curves)
{
    public const int Grades = 6;

    private static readonly (int First, int Last)[] GradeStages = [(1, 50), (51, 150), (151, 250), (251, 350), (351, 450), (451, 900)];

    /// <summary>The levels at which attack chains grow.</summary>
    private static readonly int[] LongerChains = [11, 100, 250];

    public double this[string name] => curves.Named(name, "curves.csv");

    public IEnumerable<string> Names => curves.Keys;

    public long FirstBlock => (long)this["first_block"];

    public int Day => (int)this["day"];

    public int Week => 7 * Day;

    public double LevelStrength(double level) => 1 + (this["level_strength"] * (level - 1));

    public double SetStrength(double unlockStage) =>
        this["set_base"] + (this["set_stage"] * unlockStage) + (this["set_square"] * unlockStage * unlockStage);

    public int MonsterLevel(int stage) => Math.Max(1, stage - (int)this["lag"]);

    public double Gear(double stage) =>
        Math.Min(1, stage / this["set_owned_stage"]) * Math.Pow(this["enhancement"], Math.Sqrt(stage) / 5);

    public double PlayerStrength(int stage) =>
        LevelStrength(MonsterLevel(stage)) + (Gear(stage) * SetStrength(Math.Max(1, stage - 5)));

    public double StageStrength(int stage) => Difficulty(stage) * SideGrowth(stage) * PlayerStrength(stage);

    /// <summary>What runes, collections and costumes add.</summary>
    public double SideGrowth(int stage) => 1 + (stage / this["side_growth"]);

    /// <summary>Attack chains grow with the level, so monsters need more hit points.</summary>
    public double ChainFactor(int monsterLevel) =>
        1 + (LongerChains.Sum(level => Math.Clamp((monsterLevel - level + this["chain_rise"]) / this["chain_rise"], 0, 1)) / 3);

    /// <summary>Price of one craft in fights.</summary>
    public double CraftFights(double unlockStage) =>
        this["craft_base"] + (this["craft_rise"] * unlockStage / (unlockStage + this["craft_half"]));

    public double CrystalsOfFight(double stage) => this["crystal_base"] + (this["crystal_stage"] * stage);

    public long CraftBlocks(double unlockStage) => (long)(this["craft_time_base"] + (this["craft_time_stage"] * unlockStage));

    public long ExpNeed(int level) => level <= 10
        ? (long)this["exp_first"] * level
        : (long)Math.Round(this["exp_base"] + (this["exp_rise"] * (level - 10) / (level + this["exp_half"])));

    public long PieceExp(int grade) => (long)this["piece_exp"] << (2 * (grade - 1));

    /// <summary>What a monster's stats grow by on a stage, in percent: HP, ATK, DEF, CRI, HIT, SPD.</summary>
    public long[] MonsterPercents(int stage)
    {
        var level = MonsterLevel(stage);
        var strength = StageStrength(stage) / LevelStrength(level);
        var hit = 1.1 * PlayerHit(stage) / (this["monster_hit"] + (this["monster_level_hit"] * (level - 1)));
        return
        [
            Percent(strength * ChainFactor(level)), Percent(strength), Percent(strength), 0, Percent(hit),
            (long)Math.Round(PlayerSpeed(stage) - this["player_spd"]),
        ];
    }

    public double PlayerHit(int stage) =>
        this["player_hit"] + (this["player_level_hit"] * (MonsterLevel(stage) - 1))
            + (60 * Gear(stage) * SetStrength(Math.Max(1, stage - 5)));

    public double PlayerSpeed(int stage) => this["player_spd"] + (Gear(stage) * SpeedOfBelt(Math.Max(1, stage - 5)));

    public static double SpeedOfBelt(double unlockStage) => 8 + (unlockStage / 15);

    public static (int First, int Last) StagesOfGrade(int grade) => GradeStages[grade - 1];

    /// <summary>Whatever comes after the last stage has the last grade.</summary>
    public static int GradeOfStage(int stage) => Math.Min(Grades, 1 + GradeStages.Count(range => range.Last < stage));

    /// <summary>The middle of a grade's stages stands for things that no stage unlocks.</summary>
    public static int MiddleOfGrade(int grade)
    {
        (var first, var last) = StagesOfGrade(Math.Min(grade, Grades));
        return grade > Grades ? last : (first + last) / 2;
    }

    /// <summary>The first defeat comes early, while its cure is near; then the road gets easier, until it rises with the player.</summary>
    private double Difficulty(int stage)
    {
        var before = this["difficulty_first"];
        var peak = this["difficulty_peak"];
        var after = this["difficulty"];
        return stage < 15
            ? before + ((peak - before) * Math.Max(0, stage - 9) / 6)
            : after + ((peak - after) * Math.Max(0, 30 - stage) / 15);
    }

    private static long Percent(double factor) => (long)Math.Round(100 * (factor - 1));
}
