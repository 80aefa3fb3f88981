/*
 * Checks the client's text files against each other and against the tables. The first Run reads
 * the listed files from disk, hands them to the second Run, and adds the findings of Live for the
 * operator's file. The second Run fills one dictionary of key and English text from all files, and
 * only then looks for lacking keys, gaps in speeches and names or descriptions that are used
 * twice. Wanted builds the keys that rows and enum members call for.
 */
namespace Velmora.GameData.Checks;

using System.Text.RegularExpressions;
using Velmora.GameData.Generation;
using Velmora.GameData.Schema;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>The texts of the client: their form, and a text for every row and value that has one.</summary>
public static partial class TextRules
{
    public const string ListFile = "DirectoryForAndroid.txt";

    private const string LiveFile = "RemoteCsv.csv";
    /// <summary>
    /// Empty cells in this column are not reported by MissingLanguages; the demand for an exact
    /// header is not softened by it.
    /// </summary>
    private const string NotOffered = "Russian";

    /// <summary>What players own and tell apart by its name.</summary>
    private static readonly string[] Owned = ["ITEM_NAME_", "RUNE_NAME_", "PET_NAME_"];

    /// <summary>
    /// The {0} is replaced by the value of the column that NamedBy picks for the table. For
    /// speeches only the first line is demanded, such as DIALOG_7_1_0 for dialog 7; Gap watches
    /// over the lines after it.
    /// </summary>
    private static readonly (string Pattern, string[] Tables)[] ByRow =
    [
        ("ITEM_NAME_{0}", ["EquipmentItemSheet", "CostumeItemSheet", "ConsumableItemSheet", "MaterialItemSheet"]),
        ("ITEM_DESCRIPTION_{0}", ["EquipmentItemSheet", "CostumeItemSheet", "ConsumableItemSheet", "MaterialItemSheet"]),
        ("CHARACTER_NAME_{0}", ["CharacterSheet", "WorldBossCharacterSheet"]),
        ("SKILL_NAME_{0}", ["SkillSheet"]),
        ("SKILL_DESCRIPTION_{0}", ["SkillSheet"]),
        ("BUFF_NAME_{0}", ["StatBuffSheet", "ActionBuffSheet"]),
        ("BUFF_DESCRIPTION_{0}", ["StatBuffSheet", "ActionBuffSheet"]),
        ("RUNE_NAME_{0}", ["RuneSheet"]),
        ("PET_NAME_{0}", ["PetSheet"]),
        ("PET_DESCRIPTION_{0}", ["PetSheet"]),
        ("COLLECTION_NAME_{0}", ["CollectionSheet"]),
        ("SUMMON_NAME_{0}", ["EquipmentSummonSheet", "RuneSummonSheet", "CostumeSummonSheet"]),
        ("EVENT_DUNGEON_NAME_{0}", ["EventDungeonSheet"]),
        ("DIALOG_{0}_1_0", ["StageDialogSheet"]),
    ];

    /// <summary>
    /// Follows the enums, so a new member asks for its text at once. Elements are put in upper case
    /// to match their keys, and grades run from 0 to 9.
    /// </summary>
    private static readonly (string Pattern, IEnumerable<string> Names)[] ByMember =
    [
        ("ITEM_SUB_TYPE_{0}", Enum.GetNames<ItemSubType>()),
        ("ITEM_TYPE_{0}", Enum.GetNames<ItemType>()),
        ("TRADE_TYPE_{0}", Enum.GetNames<TradeType>()),
        ("QUEST_GOLD_{0}_FORMAT", Enum.GetNames<TradeType>()),
        ("QUEST_GENERAL_{0}_FORMAT", Enum.GetNames<QuestEventType>()),
        ("STAT_TYPE_{0}", Enum.GetNames<StatType>()),
        ("ELEMENTAL_TYPE_{0}", Enum.GetNames<ElementalType>().Select(name => name.ToUpperInvariant())),
        ("SKILL_TARGET_TYPE_{0}", Enum.GetNames<SkillTargetType>()),
        ("RUNE_TYPE_{0}", Enum.GetNames<RuneType>()),
        ("BATTLE_CONDITION_TYPE_{0}", Enum.GetNames<BattleConditionType>()),
        ("UI_ITEM_GRADE_{0}", Enumerable.Range(0, 10).Select(grade => $"{grade}")),
    ];

    public static IEnumerable<Finding> Run(GameDataFolder folder, TableSet tables)
    {
        var listed = File.ReadAllLines(Path.Combine(folder.Texts, ListFile));
        // Names are compared exactly, so a file whose name differs from the list only in case
        // counts as unlisted.
        var unlisted = Directory.GetFiles(folder.Texts, "*.csv").Select(file => Path.GetFileName(file)).Except(listed);
        // The order of the list is kept, as it decides which of two files with the same key is
        // blamed. A listed name without a file makes the reading throw.
        var files = listed.Select(name => (name, File.ReadAllText(Path.Combine(folder.Texts, name))));
        return
        [
            .. unlisted.Select(file => new Finding(ListFile, 0, "", $"does not name {file}")), .. Run(files, tables),
            .. Live(File.ReadAllText(Path.Combine(folder.Live, "Csv", LiveFile))),
        ];
    }

    /// <summary>The operator's texts. The client refuses them all when a language or a cell is missing.</summary>
    public static IEnumerable<Finding> Live(string text)
    {
        // A byte order mark left in the text would stick to the first column's name and make that
        // column seem missing.
        var rows = QuotedCsv.Read(text.TrimStart('\ufeff'));
        // A text without rows gives an empty head, so every column is reported as missing.
        var head = rows.FirstOrDefault() ?? [];
        // Milder than for the shipped files: order, case, outer spaces and extra columns do not
        // matter here.
        var missing = NameTexts.Columns.Except(head.Select(column => column.Trim()), StringComparer.OrdinalIgnoreCase);
        return
        [
            .. missing.Select(column => new Finding(LiveFile, 1, column, "is missing")),
            .. rows.Where(row => row.Length < head.Length)
                .Select(row => new Finding(LiveFile, 0, "", $"{row[0]} has {row.Length} of {head.Length} cells")),
        ];
    }

    /// <summary>The first file that has a key wins, so no other may have it.</summary>
    public static IEnumerable<Finding> Run(IEnumerable<(string Name, string Text)> files, TableSet tables)
    {
        Dictionary<string, string> texts = [];
        foreach ((var name, var text) in files)
        {
            var rows = QuotedCsv.Read(text);
            // Cells are read by position below, so a file with another header is left out whole.
            // Its keys then count as lacking too, unless another file has them.
            if (!rows[0].SequenceEqual(NameTexts.Columns))
            {
                yield return new(name, 1, "", $"the header must be {string.Join(',', NameTexts.Columns)}");
                continue;
            }

            var next = 2;
            foreach (var row in rows.Skip(1))
            {
                var line = next;
                next += 1 + row.Sum(cell => cell.Count(sign => sign == '\n')); // a text may have several lines
                // The order matters. The length is tested before cells are read by position, and
                // TryAdd comes last because it also stores the text: a row with an earlier fault
                // never enters the dictionary, and its key may be reported as lacking as well.
                var fault = row.Length != NameTexts.Columns.Count ? $"has {row.Length} of {NameTexts.Columns.Count} cells"
                    : row[1].Length == 0 ? "has no English text"
                    : !texts.TryAdd(row[0], row[1]) ? "repeats a key"
                    : null;
                if (fault is not null)
                {
                    yield return new(name, line, row[0], fault);
                }
                else if (MissingLanguages(row) is { Length: > 0 } missing)
                {
                    yield return new(name, line, row[0], $"is not said in {missing}") { IsMinor = true };
                }
            }
        }

        // Must follow the loop over the files, since a key may stand in the last of them. Distinct
        // keeps a key that several rows ask for from being reported more than once.
        foreach (var key in Wanted(tables).Distinct().Where(key => !texts.ContainsKey(key)))
        {
            yield return new("texts", 0, "", $"lack {key}");
        }

        // Only the first line after a gap is reported: with 0, 1, 3 and 4 present, 3 lacks its
        // forerunner while 4 has one.
        foreach (var key in texts.Keys.Where(key => Gap(key) is { } before && !texts.ContainsKey(before)))
        {
            yield return new("texts", 0, "", $"{key} is never read: {Gap(key)} is missing before it");
        }

        // Groups the names by their English description, finding each name by swapping the middle
        // of the key, as from ITEM_DESCRIPTION_5 to ITEM_NAME_5. Twins with the same name may
        // share a description; two different names may not. A missing name counts as null, a value
        // of its own.
        var described = texts.Where(text => text.Key.Contains("_DESCRIPTION_", StringComparison.Ordinal)).ToLookup(
            text => text.Value, text => texts.GetValueOrDefault(text.Key.Replace("_DESCRIPTION_", "_NAME_", StringComparison.Ordinal)));
        foreach (var twins in described.Where(names => names.Distinct().Count() > 1))
        {
            yield return new("texts", 0, "", $"say the same of {string.Join(" and ", twins.Distinct())}");
        }

        // Only keys that the tables ask for are compared, so a leftover text without a row raises
        // nothing. The kinds share one lookup: a rune and an item with the same English name are
        // reported too.
        var called = Wanted(tables).Distinct().Where(key => texts.ContainsKey(key) && IsOwned(key)).ToLookup(key => texts[key]);
        foreach (var twins in called.Where(keys => keys.Count() > 1))
        {
            yield return new("texts", 0, "", $"{string.Join(" and ", twins)} are both called {twins.Key}");
        }
    }

    private static bool IsOwned(string key) => Owned.Any(start => key.StartsWith(start, StringComparison.Ordinal));

    /// <summary>
    /// Needs a row with as many cells as there are columns, which the caller has tested before.
    /// </summary>
    private static string MissingLanguages(string[] row) =>
        string.Join(", ", NameTexts.Columns.Where((language, i) => row[i].Length == 0 && language != NotOffered));

    /// <summary>
    /// May hold the same key several times, so callers use Distinct. World boss rows build their
    /// key from the first two cells: 7 and 2 give UI_BOSS_7_INFO_WAVE2.
    /// </summary>
    private static IEnumerable<string> Wanted(TableSet tables) =>
    [
        .. from rule in ByRow
           from table in rule.Tables
           from id in tables[table].Column(NamedBy(table))
           select rule.Pattern.Replace("{0}", id, StringComparison.Ordinal),
        .. ByMember.SelectMany(rule => rule.Names.Select(name => rule.Pattern.Replace("{0}", name, StringComparison.Ordinal))),
        .. tables["RuneSheet"].Column("Ticker").Concat(tables["PetSheet"].Column("SoulStoneTicker")).Select(ticker => $"UI_{ticker}"),
        .. tables["CustomEquipmentCraftIconSheet"].Column("IconId").Select(id => $"ITEM_NAME_CUSTOM_{id}"),
        .. tables["WorldBossCharacterSheet"].Rows.Select(row => $"UI_BOSS_{row[0]}_INFO_WAVE{row[1]}"),
    ];

    /// <summary>The column that chooses a row's texts. A later round of an event goes by the name of the first.</summary>
    private static string NamedBy(string table) => table switch
    {
        "StageDialogSheet" => "DialogId",
        "EventDungeonSheet" => "StageBegin",
        _ => TableCatalog.Get(table).Columns[0].Name,
    };

    /// <summary>Speeches are counted from 0 up to the first gap.</summary>
    private static string? Gap(string key) =>
        SpeechLine().Match(key) is { Success: true } line && int.Parse(line.Groups["number"].Value) is var number and > 0
            ? $"{line.Groups["family"].Value}{number - 1}"
            : null;

    /// <summary>
    /// The family runs up to the last underscore and the number is what follows: ENEMY_5_2 splits
    /// into "ENEMY_5_" and 2, so Gap asks for ENEMY_5_1. At least two underscores are needed, so
    /// PLAYER_3 is not taken as a speech.
    /// </summary>
    [GeneratedRegex("^(?<family>(PLAYER|ENEMY|SPEECH|DIALOG)_.*_)(?<number>[0-9]+)$")]
    private static partial Regex SpeechLine();
}
