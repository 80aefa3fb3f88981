namespace Velmora.TableData;

/// <summary>A table that operators patch on a running chain: it passes over rows without an id of their own.</summary>
public abstract class PatchedSheet<TRow>(string name) : Sheet<int, TRow>(name)
    where TRow : SheetRow<int>, new()
{
    protected override void AddRow(int key, TRow value)
    {
        if (key > 0 && !ContainsKey(key))
        {
            Add(key, value);
        }
    }
}
