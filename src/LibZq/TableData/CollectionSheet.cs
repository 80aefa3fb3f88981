/*
 * Describes collections: the materials each one needs and the stat modifiers it gives. Row.Set
 * reads both lists from fixed columns. RequiredMaterial then checks a given item with Validate or
 * picks the fitting entry from offered materials with GetMaterial.
 */
namespace Velmora.TableData;

using Velmora.Action;
using Velmora.Model.Collection;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>What a collection asks for and the stats that it grants for good.</summary>
public class CollectionSheet() : Sheet<int, CollectionSheet.Row>(nameof(CollectionSheet))
{
    public class RequiredMaterial
    {
        public int ItemId;
        public int Count;

        /// <summary>The level and the skill matter for equipment alone.</summary>
        public int Level;
        public bool SkillContains;

        /// <summary>
        /// Dispatches by the actual type; an item that is neither equipment nor a costume is an
        /// error, not a mismatch.
        /// </summary>
        public bool Validate(INonFungibleItem nonFungibleItem) => nonFungibleItem switch
        {
            Equipment equipment => Validate(equipment),
            Costume costume => Validate(costume),
            _ => throw new ArgumentOutOfRangeException(nameof(nonFungibleItem)),
        };

        /// <summary>
        /// The level must be equal, so a higher one fails too. The skill flag works both ways: if
        /// it is false, equipment with any skill is refused.
        /// </summary>
        public bool Validate(Equipment equipment) =>
            equipment.Id == ItemId && equipment.Level == Level && SkillContains == (equipment.Skills.Any() || equipment.BuffSkills.Any());

        public bool Validate(Costume costume) => costume.Id == ItemId;

        /// <summary>
        /// Id and count must both fit exactly: if 3 are needed, an entry of 5 does not count.
        /// Throws if nothing fits.
        /// </summary>
        public ICollectionMaterial GetMaterial(IEnumerable<ICollectionMaterial> materials) =>
            materials.FirstOrDefault(material => material.ItemId == ItemId && material.ItemCount == Count)
            ?? throw new InvalidMaterialException($"can't find material {ItemId}/{Count}");
    }

    public class Row : IdRow
    {
        private const int MaterialsStart = 1;
        /// <summary>
        /// Materials fill columns 1 to 24, six groups of four, and stats fill columns 25 to 33,
        /// three groups of three.
        /// </summary>
        private const int StatsStart = 25;
        private const int End = 34;

        public List<RequiredMaterial> Materials { get; } = [];

        public List<StatModifier> StatModifiers { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            for (var i = MaterialsStart; i < StatsStart; i += 4)
            {
                // An empty or zero id marks an unused group; once an id is given, the count must
                // be readable, while level and skill have defaults.
                if (TryParseInt(fields[i], out var itemId) && itemId != 0)
                {
                    Materials.Add(new()
                    {
                        ItemId = itemId,
                        Count = ParseInt(fields[i + 1]),
                        Level = ParseInt(fields[i + 2], 0),
                        SkillContains = ParseBool(fields[i + 3], false),
                    });
                }
            }

            for (var i = StatsStart; i < End; i += 3)
            {
                if (fields[i].Length > 0)
                {
                    StatModifiers.Add(new(
                        Enum.Parse<StatType>(fields[i]), Enum.Parse<StatModifier.OperationType>(fields[i + 1]), ParseLong(fields[i + 2])));
                }
            }
        }
    }
}
