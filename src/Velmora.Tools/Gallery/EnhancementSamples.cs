namespace Velmora.Tools.Gallery;

using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class EnhancementSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Enhancement>("workshop-enhancement", Feed), Drawn.Of<Enhancement>("workshop-enhancement-empty"),
        Drawn.Of<Enhancement>("workshop-enhancement-level", Raise, seconds: 3),
        Drawn.Of<Enhancement>("workshop-enhancement-narrow", Feed, width: 1024, height: 768),
    ];

    private const int Finest = 7, EmberBlow = 110001;

    private static readonly (int Id, int Level)[] Swords =
    [
        (10151000, 7), (10142000, 4), (10141000, 2), (10143000, 0), (10141000, 0), (10134000, 3), (10133000, 1), (10132000, 0),
        (10131000, 0), (10130000, 0), (10124000, 0),
        (10123000, 0), (10122000, 0), (10121000, 0), (10120000, 0), (10114000, 0), (10113000, 0),
    ];

    /// <summary>Old swords and a few hammers.</summary>
    internal static void FillBag()
    {
        SamplePlayer.Tell(level: 400);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        var tables = SampleTables.All;
        foreach (var (id, level) in Swords)
        {
            var sword = (Equipment)ItemFactory.CreateItemUsable((ItemSheet.Row)tables.Items[id], Guid.NewGuid(), 0);
            sword.Level = level;
            if (level == Finest)
            {
                sword.Skills.Add(SkillFactory.Get(tables.Get<SkillSheet>()[EmberBlow], 0, 18, 39127, StatType.ATK));
                sword.StatsMap.AddStatAdditionalValue(StatType.ATK, 164);
                sword.StatsMap.AddStatAdditionalValue(StatType.SPD, 97);
                sword.OptionCountFromCombination = 4; // one of the stats came twice
            }

            bag.AddItem(sword);
        }

        foreach (var (id, count) in ((int, int)[])[(600301, 24), (600302, 9), (600303, 3)])
        {
            bag.AddItem(ItemFactory.CreateMaterial(tables.Get<MaterialItemSheet>()[id]), count);
        }

        States.Instance.AllCombinationSlotState = AllCombinationSlotState.MigrationLegacySlotState(_ => null, default);
    }

    [Sample]
    private static void Fill(Enhancement view)
    {
        FillBag();
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        view.EnhancementInventory.ShowKind(ItemSubType.Weapon);
    }

    /// <summary>A plain blade takes in finer ones.</summary>
    private static void Raise(Enhancement view)
    {
        foreach (var thing in view.EnhancementInventory.Items.Where(entry => entry.Item is Equipment).Reverse().Take(9).ToArray())
        {
            view.Click(thing.Item);
        }
    }

    private static void Feed(Enhancement view)
    {
        var things = view.EnhancementInventory.Items;
        foreach (var place in (int[])[3, 6, 7, 8, 9, 10])
        {
            view.Click(things[place].Item);
        }
    }
}
