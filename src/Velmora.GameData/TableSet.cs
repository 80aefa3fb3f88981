namespace Velmora.GameData;

using Velmora.GameData.Schema;

/// <summary>Tables by name. A table asked for and not there counts as empty.</summary>
public sealed class TableSet(IEnumerable<CsvTable> tables)
{
    private readonly Dictionary<string, CsvTable> _tables = tables.ToDictionary(table => table.Name);

    public IEnumerable<CsvTable> All => _tables.Values;

    public CsvTable this[string name]
    {
        get
        {
            if (!_tables.TryGetValue(name, out var table))
            {
                _tables.Add(name, table = new(TableCatalog.Get(name)));
            }

            return table;
        }
    }

    public bool Has(string name) => _tables.ContainsKey(name);

    /// <summary>The same tables with one in place of its namesake.</summary>
    public TableSet With(CsvTable table) => new(All.Where(other => other.Name != table.Name).Append(table));
}
