namespace Velmora.TableData;

/// <summary>A row whose first column is its id.</summary>
public abstract class IdRow : SheetRow<int>
{
    public override int Key => Id;

    public int Id { get; private set; }

    public override void Set(IReadOnlyList<string> fields) => Id = TableExtensions.ParseInt(fields[0]);
}
