namespace Velmora.GameData;

using System.Collections.Concurrent;
using Velmora.TableData;

/// <summary>The tables of a folder as the rules read them, each parsed once.</summary>
public sealed class GameTables(GameDataFolder folder) : ITables
{
    private readonly ConcurrentDictionary<Type, ISheet> _sheets = [];

    public SimulatorSheets Simulator => field ??= this.GetSimulatorSheets();

    public ArenaSimulatorSheets Arena => field ??= this.GetArenaSimulatorSheets();

    /// <summary>All items in one sheet.</summary>
    public ItemSheet Items => field ??= this.GetItemSheet();

    public T Get<T>()
        where T : class, ISheet, new() => (T)_sheets.GetOrAdd(typeof(T), type =>
    {
        var sheet = new T();
        sheet.Set(folder.ReadTable(type.Name));
        return sheet;
    });
}
