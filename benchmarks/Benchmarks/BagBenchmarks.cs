namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What a character's bag costs: most actions change one entry and carry all others along.</summary>
[ShortRunJob]
[MemoryDiagnoser]
public class BagBenchmarks
{
    private readonly EquipmentItemSheet _equipment = new();
    private readonly MaterialItemSheet _materials = new();
    private List _stored = List.Empty;

    [Params(300, 3000)]
    public int Entries { get; set; }

    [GlobalSetup]
    public void FillTheBag()
    {
        _equipment.Set("id\n" + string.Join('\n', Enumerable.Range(1, 500).Select(i => $"{i},Weapon,{i % 5},Normal,0,ATK,{i},2,x,1")));
        _materials.Set("id\n" + string.Join('\n', Enumerable.Range(1, 3000).Select(i => $"{i},NormalMaterial,{i % 5},Normal")));
        _stored = new List(Enumerable.Range(0, Entries).Select(i =>
        {
            var item = ItemFactory.CreateItemUsable(_equipment[(i % 500) + 1], new Guid(i, 0, 0, new byte[8]), 0);
            item.StatsMap.AddStatAdditionalValue(StatType.HP, i + 1);
            return new Inventory.Item(item).Serialize();
        }));
    }

    [Benchmark(Baseline = true)]
    public IValue ReadAndWriteUntouched() => new Inventory(_stored).Serialize();

    [Benchmark]
    public IValue ReadEverythingAndWrite()
    {
        var inventory = new Inventory(_stored);
        foreach (var equipment in inventory.Equipments)
        {
            _ = equipment.GetOptionCount();
        }

        return inventory.Serialize();
    }

    [Benchmark]
    public Inventory AddOneByOne()
    {
        var inventory = new Inventory();
        for (var i = 1; i <= Entries; i++)
        {
            inventory.AddItem(ItemFactory.CreateMaterial(_materials[i]));
        }

        return inventory;
    }
}
