namespace Velmora.TableData;

/// <summary>Where fights find their tables: what an action has loaded, the tables of a folder, or those of a client.</summary>
public interface ITables
{
    T Get<T>()
        where T : class, ISheet, new();
}
