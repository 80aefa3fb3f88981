namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using Libzarn.Action.State;
using Libzarn.Mocks;
using Tagvex.Types;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Reading the shipped tables: all of them anew, and those that fit the cache once more from a world.</summary>
[ShortRunJob]
public class TableBenchmarks
{
    private (Type Type, string Csv)[] _tables = [];
    private Type[] _cached = [];
    private IWorld _world = new World(MockWorldState.CreateModern());

    [GlobalSetup]
    public void ReadFiles()
    {
        var folder = GameDataFolder.Find();
        _tables = [.. folder.ReadTables().All.Where(table => !table.Name.Contains("_V", StringComparison.Ordinal))
            .Select(table => (ClassRules.ClassOf(table.Name)!, File.ReadAllText(folder.TableFile(table.Name))))];
        _cached = [.. _tables.Select(table => table.Type).Take(LegacyModule.SheetsCacheSize)];
        foreach (var (type, csv) in _tables)
        {
            _world = _world.SetLegacyState(Addresses.GetSheetAddress(type.Name), (Text)csv);
        }
    }

    [Benchmark]
    public int ParseAll()
    {
        foreach (var (type, csv) in _tables)
        {
            ((ISheet)Activator.CreateInstance(type)!).Set(csv);
        }

        return _tables.Length;
    }

    [Benchmark(Baseline = true)]
    public int ParseAsManyAsTheCacheHolds()
    {
        foreach (var (type, csv) in _tables.Take(_cached.Length))
        {
            ((ISheet)Activator.CreateInstance(type)!).Set(csv);
        }

        return _cached.Length;
    }

    [Benchmark]
    public int LoadAgainFromTheWorld() => _world.GetSheets(_cached).Count;
}
