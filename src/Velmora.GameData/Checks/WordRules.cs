/*
 * Compares the words of the design with the ids in the tables. Kinds gives for each kind of word
 * the keys it may have; OfNoKind reports words whose kind is not among them, and OfNothing reports
 * words whose key no table row or fixed id bears out. OfNoKind needs no tables and should come
 * first, since OfNothing relies on known kinds.
 */
namespace Velmora.GameData.Checks;

using Velmora.GameData.Design;

/// <summary>Each name and description of <c>words.csv</c> belongs to something that the tables hold.</summary>
public static class WordRules
{
    /// <summary>
    /// A summon word passes when any one of these sheets has its key as a GroupId.
    /// </summary>
    private static readonly string[] Summons = ["EquipmentSummonSheet", "RuneSummonSheet", "CostumeSummonSheet"];

    /// <summary>What the client shows like an item, though no bag holds it: nothing, points, hourglasses, crystals and coins.</summary>
    private static readonly string[] Shown = ["0", "9999996", "9999997", "9999998", "9999999"];

    /// <summary>What the words of a kind may belong to.</summary>
    private static readonly Dictionary<string, Func<TableSet, IEnumerable<string>>> Kinds = new()
    {
        ["item"] = tables => ReferenceTargets.Keys(tables, "Item").Concat(Shown),
        ["skill"] = tables => tables["SkillSheet"].Column("Id"),
        ["buff"] = tables => tables["StatBuffSheet"].Column("Id").Concat(tables["ActionBuffSheet"].Column("Id")),
        ["rune"] = tables => tables["RuneSheet"].Column("Id"),
        ["pet"] = tables => tables["PetSheet"].Column("Id"),
        ["collection"] = tables => tables["CollectionSheet"].Column("Id"),
        ["summon"] = tables => Summons.SelectMany(name => tables[name].Column("GroupId")),
        ["look"] = tables => tables["CustomEquipmentCraftIconSheet"].Column("IconId"),
        ["event"] = tables => tables["EventScheduleSheet"].Column("Id"),
        ["boss"] = tables => tables["WorldBossCharacterSheet"].Rows.Select(row => row[0]),
        ["boss_wave"] = tables => tables["WorldBossCharacterSheet"].Rows.Select(row => $"{row[0]}_{row[1]}"),
    };

    /// <summary>A kind that nothing reads.</summary>
    public static IEnumerable<Finding> OfNoKind(DesignFiles design) =>
        from line in design.Words.Index()
        where !Kinds.ContainsKey(line.Item.Kind)
        select At(line.Index, "Kind", $"must be one of {string.Join(", ", Kinds.Keys)}, not {line.Item.Kind}");

    /// <summary>
    /// Every word must have a kind from Kinds, or the lookup in held throws while the findings are
    /// being read.
    /// </summary>
    public static IEnumerable<Finding> OfNothing(DesignFiles design, TableSet tables)
    {
        // Collects the keys of each kind once, so that the tables are not searched again for every
        // word.
        var held = Kinds.ToDictionary(kind => kind.Key, kind => kind.Value(tables).ToHashSet());
        return from line in design.Words.Index()
               where !held[line.Item.Kind].Contains(line.Item.Key)
               select At(line.Index, "Key", $"there is no {line.Item.Kind} {line.Item.Key}");
    }

    private static Finding At(int row, string column, string message) => new("words", row + 2, column, message);
}
