/*
 * Maps the names under which effects are requested to recipes that build them. The static
 * constructor fills one dictionary, Known, with a label and a factory for each name; no effect is
 * built at that point. The parameterless Add connects the catalogue to Assets: it registers the
 * pictures, offers Find as a source and publishes one list of names per label. When a name is
 * requested, Find runs its factory with that same name, so each request gets a newly built Effect.
 * The three labels share the dictionary, so a name may occur only once across all of them.
 */
namespace Velmora.Art;

using System;
using Velmora.Engine;

/// <summary>Every effect by the name under which the battle asks for it.</summary>
internal static class EffectCatalogue
{
    public const string Skills = "Skills", Buffs = "Buffs", Others = "Effects";

    /// <summary>
    /// Holds factories rather than effects, so a lookup never hands out an Effect that an earlier
    /// caller already has. The label is stored beside the factory only to sort names into the lists
    /// made in Add.
    /// </summary>
    private static readonly Dictionary<string, (string Label, Func<string, Effect> Make)> Known = [];

    /// <summary>
    /// Runs once, before the first use of Names, Add or Find. An exception in here, for instance
    /// from a duplicate name, surfaces as a TypeInitializationException and leaves the class
    /// unusable for the rest of the process.
    /// </summary>
    static EffectCatalogue()
    {
        foreach (var e in Essence.Elements)
        {
            foreach (var (letter, size) in ((string, float)[])[("s", .75f), ("m", 1)])
            {
                // The key is built at once, while the factory runs later and receives the
                // requested name as its argument. The foreach variables e and size are new in each
                // pass, so every factory keeps its own pair.
                Add(Skills, $"blowattack_{letter}_{e.Name}", name => Effects.Blow(name, e, size));
                Add(Skills, $"doubleattack_{letter}_{e.Name}", name => Effects.Double(name, e, size));
                Add(Skills, $"buffremovalattack_{letter}_{e.Name}", name => Effects.Removal(name, e, size));
            }

            // The first element gets no areaattack_l name, so Find answers null for it. Its
            // smaller area effect, added right after this, does exist.
            if (e != Essence.Elements[0])
            {
                Add(Skills, $"areaattack_l_{e.Name}", name => Effects.Area(name, e, 5.4f));
            }

            // The same recipe as the large area attack at less than half the width. Effects.Rising
            // turns 2.6 into three columns for drops and leaves and five for other crumbs, where
            // 5.4 gives seven or eleven.
            Add(Skills, $"blowattack_m_{e.Name}_area", name => Effects.Area(name, e, 2.6f));
            Add(Skills, $"casting_{e.Name}", name => Effects.Casting(name, e));
            Add(Skills, $"casting_blowattack_{e.Name}", name => Effects.Casting(name, e, heavy: true));
            Add(Skills, $"casting_buffremovalattack_{e.Name}", name => Effects.Casting(name, e, heavy: true));
        }

        Add(Skills, "ShatterStrike_casting", name => Effects.Casting(name, Essence.Violet, heavy: true));
        Add(Skills, "ShatterStrike_magical", name => Effects.Blow(name, Essence.Violet, 1.2f));
        Add(Skills, "buff_dispel_success", name => Effects.Removal(name, Essence.Mint, 1));
        // The format 00 pads to two digits, so the names run from TwinAttack_01 to TwinAttack_10.
        // All ten build the same effect under different names.
        for (var hit = 1; hit <= 10; hit++)
        {
            Add(Skills, $"TwinAttack_{hit:00}", name => Effects.Double(name, Essence.Elements[0], 1));
        }

        // What a buff does is told by its colour; what it is by where its signs point.
        foreach (var (stat, e) in ((string, Essence)[])
            [
                ("HP", Essence.Life), ("ATK", Essence.Elements[1]), ("DEF", Essence.Elements[2]), ("CRI", Essence.Rose),
                ("HIT", Essence.Violet), ("SPD", Essence.Elements[4]), ("other", Essence.Sap),
            ])
        {
            // Each stat gets a short effect, with _casting in its name, and a looping one without.
            // The essence is the same for plus and minus; only the flag worse differs, and it
            // turns the movement downward.
            Add(Buffs, $"buff_plus_{stat}_casting", name => Effects.Buff(name, e));
            Add(Buffs, $"buff_minus_{stat}_casting", name => Effects.Buff(name, e, worse: true));
            Add(Buffs, $"buff_plus_{stat}", name => Effects.Lasting(name, e));
            Add(Buffs, $"buff_minus_{stat}", name => Effects.Lasting(name, e, worse: true));
        }

        // These names carry no plus or minus, so the direction has to stand in the row itself:
        // Stun points down, Focus points up.
        foreach (var (kind, e, worse) in ((string, Essence, bool)[])
            [
                ("Bleed", Essence.Rose, true), ("Stun", Essence.Sap, true), ("Vampiric", Essence.Rose, false),
                ("Focus", Essence.Elements[4], false), ("Dispel", Essence.Mint, false), ("IceShield", Essence.Elements[2], false),
            ])
        {
            Add(Buffs, $"buff_{kind}_casting", name => Effects.Buff(name, e, worse));
            Add(Buffs, $"buff_{kind}", name => Effects.Lasting(name, e, worse));
        }

        // Kept out of the table above because its lasting effect comes in three levels, each with
        // a name of its own.
        Add(Buffs, "buff_FrostBite_casting", name => Effects.Buff(name, Essence.Elements[2], worse: true));
        for (var level = 1; level <= 3; level++)
        {
            // A for loop has one variable for all its passes, and the factories run long after it
            // has ended. Without this copy each of them would see level as 4, and all three names
            // would show the fullest frost.
            var own = level;
            Add(Buffs, $"buff_FrostBite_{level}", name => Effects.Frost(name, Essence.Elements[2], own));
        }

        Add(Others, "BattleAttack01VFX", name => Effects.Hit(name, Essence.Elements[0]));
        Add(Others, "BattleAttackCritical01VFX", name => Effects.Critical(name, Essence.Elements[0]));
        Add(Others, "BattleDamage01VFX", name => Effects.Hit(name, Essence.Rose, .7f));
        Add(Others, "BattleHeal01VFX", name => Effects.Heal(name, Essence.Life));
        Add(Others, "BattleLevelUp01VFX", Effects.LevelUp);
        Add(Others, "LevelUpVFX", Effects.LevelUp);
        Add(Others, "BattleSummonVFX", name => Effects.Summon(name, Essence.Gloom));
        Add(Others, "BattleBossTitleVFX", name => Effects.Summon(name, Essence.Elements[1]));
        Add(Others, "FenrirSkillVFX", name => Effects.Area(name, Essence.Gloom, 6));
        Add(Others, "AdventureBossSweepAttackVFX", name => Effects.Hit(name, Essence.Sap, 1.4f));
        // With loops set, Puff takes 14 as a rate per second and not as the size of a single
        // burst.
        Add(Others, "AdventureBoss_line_character", name => Effects.Puff(name, 14, .8f, loops: true));
        Add(Others, "BgDust01VFX", name => Effects.Twinkle(name, Essence.Sap, 8, loops: true));
        Add(Others, "BattleSkillDouble", name => Effects.Double(name, Essence.Elements[0], 1));
        Add(Others, "BattleSkillDoubleMVFX", name => Effects.Double(name, Essence.Elements[0], 1));
        Add(Others, "BattleSkillDoubleSVFX", name => Effects.Double(name, Essence.Elements[0], .75f));
        Add(Others, "BattleSkillDoubleMFireVFX", name => Effects.Double(name, Essence.Elements[1], 1));
        Add(Others, "QuestRewardVFX", name => Effects.Reward(name, "fx/gold", 8) with { Layer = "VFX" });
        Add(Others, "DropItemVFX", name => Effects.Twinkle(name, Essence.Sap, .8f, loops: true));
        Add(Others, "DropItemInventoryVFX", name => Effects.Reward(name, "fx/coin", 5, .6f));
        Add(Others, "ItemMoveVFX", name => Effects.Reward(name, "fx/sap/crumb", 8, .6f));
        Add(Others, "PraiseVFX", name => Effects.Joy(name, loops: true));
        Add(Others, "PVPVictoryVFX", name => Effects.Joy(name, loops: true));
        Add(Others, "CombinationSparkVFX", name => Effects.Twinkle(name, Essence.Elements[1], 1.4f, loops: true));
        Add(Others, "HammerSmashVFX", name => Effects.Hit(name, Essence.Elements[1], .9f));
        Add(Others, "GrindingVFX", Effects.Grinding);
        Add(Others, "GatheringVFX", name => Effects.Gathering(name, Essence.Sap));
        Add(Others, "OpeningVFX", name => Effects.Opening(name, Essence.Sap));
        Add(Others, "EmotionHeartVFX", name => Effects.Hearts(name, 8));
        Add(Others, "MouseClickVFX", name => Effects.Hit(name, Essence.Sap, .22f) with { Layer = "VFX" }); // over all windows
        Add(Others, "CPIncreaseVFX", name => Effects.Buff(name, Essence.Sap));
        Add(Others, "ElementalRecipeUnlockVFX", name => Effects.Reward(name, "fx/violet/crumb", 14));
        Add(Others, "RecipeUnlockVFX", name => Effects.Reward(name, "fx/sap/crumb", 14));
        Add(Others, "RecipeClickVFX", name => Effects.Hit(name, Essence.Sap, .4f));
        Add(Others, "LockChainJitterVFX", name => Effects.Twinkle(name, Essence.Violet, .8f, loops: true));
        Add(Others, "HpBarVFX", name => Effects.Twinkle(name, Essence.Life, .8f, loops: true));
        Add(Others, "StageProgressBarVFX", name => Effects.Twinkle(name, Essence.Sap, .5f));
        Add(Others, "CombinationSelectSmallBackVFX", name => Effects.Twinkle(name, Essence.Violet, 1, loops: true));
        Add(Others, "CombinationSelectSmallFrontVFX", name => Effects.Twinkle(name, Essence.Sap, 1, loops: true));
        foreach (var (rank, e) in ((string, Essence)[])[("SS", Essence.Elements[1]), ("S", Essence.Sap), ("A", Essence.Mint)])
        {
            Add(Others, $"BuffRank{rank}VFX", name => Effects.Twinkle(name, e, .8f, loops: true));
        }

        // Directions in degrees, counted from the right with 90 as up: 60 to 120 rises, 240 to 290
        // sinks and 165 to 195 drifts to the left.
        Span rising = new(60, 120), sinking = new(240, 290), aside = new(165, 195);
        // The position of a row is part of its name: the first becomes ground/1/air, the ninth
        // ground/9/air. Inserting a row in the middle therefore gives all later grounds different
        // air.
        var airs = new (string Thing, Span Angle, Span Speed, Span Size)[]
        {
            ("fx/firefly", rising, new(.1f, .4f), new(.14f, .26f)), ("fx/leaf", new(190, 230), new(.3f, .8f), new(.12f, .22f)),
            ("fx/mint/crumb", rising, new(0, .15f), new(.1f, .22f)), ("fx/dust", aside, new(.1f, .4f), new(.1f, .2f)),
            ("fx/fire/crumb", rising, new(.4f, 1.2f), new(.1f, .2f)), ("fx/flake", sinking, new(.4f, 1), new(.1f, .24f)),
            ("fx/flake", aside, new(.1f, .4f), new(.06f, .14f)), ("fx/violet/crumb", rising, new(.1f, .4f), new(.1f, .2f)),
            ("fx/life/crumb", new(200, 250), new(.3f, .7f), new(.12f, .22f)),
        };
        for (var i = 0; i < airs.Length; i++)
        {
            // Declared inside the loop body, so each factory captures its own four values. The
            // counter i goes only into the name, which is formed immediately, and needs no copy.
            var (thing, angle, speed, size) = airs[i];
            Add(Others, $"ground/{i + 1}/air", name => Effects.Air(name, thing, angle, speed, size));
        }

        // Twice the default rate of 8, and faster than any row above: speeds from 1.2 to 2.8.
        Add(Others, "ground/boss/air", name => Effects.Air(name, "fx/fire/crumb", rising, new(1.2f, 2.8f), new(.14f, .3f), count: 16));
        for (var i = 1; i <= 4; i++)
        {
            Add(Others, $"BattleWin0{i}VFX", name => Effects.Joy(name, loops: true));
        }

        for (var i = 1; i <= 3; i++)
        {
            Add(Others, $"Star0{i}VFX", name => Effects.Twinkle(name, Essence.Sap, 1, loops: true));
            Add(Others, $"StarEmission0{i}VFX", name => Effects.Reward(name, "fx/gold", 6, .8f));
        }
    }

    public static IEnumerable<string> Names => Known.Keys;

    public static void Add()
    {
        EffectPictures.Add();
        Assets.AddSource(Find);
        foreach (var label in (string[])[Skills, Buffs, Others])
        {
            // The query is evaluated when the list is read, and it yields names only, so listing a
            // label builds no effects.
            Assets.AddLabel(label, () => Known.Where(effect => effect.Value.Label == label).Select(effect => effect.Key));
        }
    }

    /// <summary>
    /// An unknown name gives null instead of an exception. The comparison is case-sensitive.
    /// </summary>
    private static Effect? Find(string name) => Known.TryGetValue(name, out var effect) ? effect.Make(name) : null;

    /// <summary>
    /// Dictionary.Add throws on a name that is already present, so a clash between two entries
    /// stops the setup instead of silently replacing a recipe.
    /// </summary>
    private static void Add(string label, string name, Func<string, Effect> make) => Known.Add(name, (label, make));
}
