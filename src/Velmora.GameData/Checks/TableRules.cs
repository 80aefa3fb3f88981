/*
 * Lists the rules over the tables and runs them in two steps. Run first goes through Basics, which
 * look at form, keys, references and completeness. If these find anything, only their findings are
 * returned; otherwise the remaining rules of All are run. Later rules may thus read cells by
 * position and look rows up without repeating the basic checks. A rule that others lean on belongs
 * in Basics, and one that itself needs whole tables belongs after them in All.
 */
namespace Velmora.GameData.Checks;

/// <summary>A statement about the tables that must hold.</summary>
public sealed record TableRule(string Name, Func<TableSet, IEnumerable<Finding>> Check);

/// <summary>Every rule over the shipped tables. A new table or a new promise is one more line.</summary>
public static class TableRules
{
    /// <summary>Whether tables can be read, and hold all that belongs together.</summary>
    private static readonly TableRule[] Basics =
    [
        new("every table has its file", FormRules.FilesExist),
        new("headers are the catalogue's", FormRules.Headers),
        new("cells fit their columns", FormRules.Cells),
        new("tables fit one patch", FormRules.Sizes),
        new("sheet classes read their tables", ClassRules.Parse),
        new("keys are unique", FormRules.Keys),
        new("named rows exist", ReferenceRules.NamedRowsExist),
        new("item ids are unique over all kinds", ReferenceRules.ItemIds),
        new("quest ids are unique over all kinds", ReferenceRules.QuestIds),
        new("summon results stay apart", ReferenceRules.SummonIds),
        new("tickers are unique", ReferenceRules.Tickers),
        new("fixed ids exist", FixedRules.Ids),
        new("the first of its kind is the one that rules take", FixedRules.FirstOfKind),
        new("the game configuration is complete", FixedRules.Configuration),
        new("settings that the code knows too are the same there", FixedRules.KnownSettings),
        new("boosts have a target", FixedRules.BoostTargets),
        new("the plain attack is always ready", FixedRules.PlainAttack),
        new("levels have no gap", FixedRules.Levels),
        new("a new character can craft recipe 1", FixedRules.StartingMaterials),
        new("stages are complete", CompletenessRules.Stages),
        new("worlds follow each other", CompletenessRules.Worlds),
        new("event stages are complete", CompletenessRules.EventStages),
        new("a stage has no fourth wave", CompletenessRules.WaveNumbers),
        new("tower floors are complete", CompletenessRules.TowerFloors),
        new("adventure boss floors are complete", CompletenessRules.AdventureBossFloors),
        new("world boss ranks are complete", CompletenessRules.WorldBossRanks),
        new("items are complete", CompletenessRules.Items),
        new("recipes are complete", CompletenessRules.Recipes),
        new("materials and tickers have their prices", CompletenessRules.Prices),
        new("a slot of the workshop has one price", CompletenessRules.SlotPrices),
        new("stake levels match", CompletenessRules.StakeLevels),
    ];

    /// <summary>
    /// Basics must stay at the head of this list, because Run skips as many entries as Basics has;
    /// a rule placed before them would be passed over and a basic one run twice. This property must
    /// also stay below the Basics field: static initializers run in the order of the text, and
    /// Basics would still be null if All were built first.
    /// </summary>
    public static IReadOnlyList<TableRule> All { get; } =
    [
        .. Basics,
        new("every stage can be opened", CompletenessRules.Openings),
        new("lower bounds lie below upper ones", RangeRules.Bounds),
        new("weights are above 0", RangeRules.Weights),
        new("divisors and prices are above 0", RangeRules.Positive),
        new("every play costs a whole point", RangeRules.PlayCosts),
        new("a stage can pay what it draws", RangeRules.CurrencyDrops),
        new("guaranteed grades can come out", RangeRules.Guarantees),
        new("every summon can be seen", RangeRules.Summons),
        new("collections and options give something", RangeRules.Gains),
        new("pages of the album can be filled", AlbumRules.Pages),
        new("own designs give something", RangeRules.OwnDesigns),
        new("the least bounty brings something", RangeRules.Bounties),
        new("rune costs cover every level", RangeRules.RuneCosts),
        new("each level of a rune raises something", RangeRules.RuneLevels),
        new("an arena round is open at every block", TimeRules.Arena),
        new("a patrol reward is open at every block", TimeRules.Patrol),
        new("a later world boss season is announced", TimeRules.WorldBoss),
        new("towers follow each other", TimeRules.Tower),
        new("events follow each other", TimeRules.Events),
        new("gifts follow each other", TimeRules.Gifts),
        new("everything can be had", SourceRules.Items),
        new("every rune can be had", SourceRules.Runes),
        new("every companion can be called", SourceRules.Companions),
        new("crystals do not grow at the mill", ConversionRules.Crafts),
        new("crystals do not grow by way of the house", ConversionRules.House),
        new("the mill brings less than play", ConversionRules.Presses),
        new("the hammers of a boss bring less than play", ConversionRules.Hammers),
        new("stages never grow weaker", CurveRules.StagesRise),
    ];

    /// <summary>What tables say together is looked at when each of them is whole.</summary>
    public static IEnumerable<Finding> Run(TableSet tables)
    {
        // Every basic rule runs here at once, whatever the ones before it found, so a basic rule
        // cannot count on an earlier one having passed. The order inside Basics only sets the
        // order of the findings. An exception from a check is not caught and ends the run.
        Finding[] gaps = [.. Basics.SelectMany(rule => rule.Check(tables))];
        // A single gap is enough to hold back all later rules, even one marked as minor, since
        // only the number is tested. With two gaps the caller gets just those two. Without gaps
        // the result is lazy: the later rules run while the caller enumerates it, and run again if
        // it is enumerated again.
        return gaps.Length > 0 ? gaps : All.Skip(Basics.Length).SelectMany(rule => rule.Check(tables));
    }
}
