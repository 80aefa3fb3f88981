namespace Velmora.TableData;

using System.Globalization;
using static Velmora.TableData.WorldOpenCsv;

/// <summary>What may not be sold or used up. A key without a row, or an empty policy, is free.</summary>
public class RestrictionSheet() : Sheet<string, RestrictionSheet.Row>(nameof(RestrictionSheet))
{
    public static readonly IReadOnlyList<string> ColumnNames = ["key", "market_registrable", "synthesize_material"];

    public static string ToKey(int itemId) => itemId.ToString(CultureInfo.InvariantCulture);

    public static void ValidateCsv(string csv)
    {
        var lines = csv.Trim().Split('\n');
        var dropped = DroppedColumns(lines[0], ColumnNames, mayBeFirst: true);
        HashSet<string> keys = [];
        foreach (var (line, number) in lines.Select((line, i) => (line, i + 1)).Skip(1))
        {
            if (line is [',' or '_', ..] || line.Trim().Length == 0)
            {
                continue;
            }

            var fields = Select(line.Trim().Split(','), dropped);
            if (FaultOf(fields, keys) is { } fault)
            {
                throw new SheetRowValidateException($"line {number}: {fault}");
            }
        }

        RestrictionSheet sheet = new();
        sheet.Set(csv);
        Compare(keys.Count, sheet.Count);
    }

    public bool IsItemMarketRegistrable(int itemId) => RowOf(ToKey(itemId))?.MarketRegistrable ?? true;

    public bool IsCurrencyMarketRegistrable(string ticker) => RowOf(ticker)?.MarketRegistrable ?? true;

    public bool IsItemSynthesizeMaterial(int itemId) => RowOf(ToKey(itemId))?.SynthesizeMaterial ?? true;

    /// <summary>Lines of one key join into the stricter policy.</summary>
    protected override void AddRow(string key, Row value)
    {
        if (!string.IsNullOrWhiteSpace(key))
        {
            AddOrJoin(key, value, row => row.Join(value));
        }
    }

    private Row? RowOf(string key) => TryGetValue(key, out var row) ? row : null;

    private static string? FaultOf(IReadOnlyList<string> fields, HashSet<string> keys)
    {
        if (Cell(fields, 0) is not { } key)
        {
            return "key is empty.";
        }

        if (!IsItemId(key) && !IsTicker(key))
        {
            return $"key({key}) is neither an item id nor a ticker. An item id must be written the way int.ToString() renders it"
                + " and a ticker must be ASCII, starting with an upper case letter.";
        }

        if (!keys.Add(key))
        {
            return $"duplicated key({key}).";
        }

        for (var i = 1; i < ColumnNames.Count; i++)
        {
            if (Cell(fields, i) is not { } policy)
            {
                continue;
            }

            if (!bool.TryParse(policy, out _))
            {
                return $"{ColumnNames[i]}({policy}) is not a boolean.";
            }

            if (i == 2 && !IsItemId(key))
            {
                return $"{ColumnNames[i]} does not apply to a currency key({key}); synthesis consumes items only.";
            }
        }

        return Cell(fields, 1) is null && Cell(fields, 2) is null ? $"key({key}) specifies no policy." : null;
    }

    private static bool IsItemId(string key) =>
        int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && id > 0 && key == ToKey(id);

    private static bool IsTicker(string key) =>
        char.IsAsciiLetterUpper(key[0]) && key.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');

    public class Row : SheetRow<string>
    {
        public override string Key => Target;

        /// <summary>An item id or a ticker.</summary>
        public string Target { get; private set; } = string.Empty;

        public bool? MarketRegistrable { get; private set; }

        public bool? SynthesizeMaterial { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Target = Cell(fields, 0) ?? string.Empty;
            MarketRegistrable = Policy(fields, 1);
            SynthesizeMaterial = Policy(fields, 2);
        }

        internal void Join(Row other)
        {
            MarketRegistrable = Stricter(MarketRegistrable, other.MarketRegistrable);
            SynthesizeMaterial = Stricter(SynthesizeMaterial, other.SynthesizeMaterial);
        }

        private static bool? Policy(IReadOnlyList<string> fields, int index) =>
            Cell(fields, index) is { } cell ? TableExtensions.ParseBool(cell, false) : null;

        private static bool? Stricter(bool? left, bool? right) => left is null || right is null ? left ?? right : left.Value && right.Value;
    }
}
