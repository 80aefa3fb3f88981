/*
 * Reads costume items and the resource path of each, which is also kept in the serialized form.
 * Set takes the path from the line or, if that cell is empty, builds it from the item's subtype
 * and id.
 */
namespace Velmora.TableData;

using System.Globalization;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public class CostumeItemSheet() : Sheet<int, CostumeItemSheet.Row>(nameof(CostumeItemSheet))
{
    public class Row : ItemSheet.Row
    {
        public Row()
        {
        }

        public Row(Dictionary serialized) : base(serialized) =>
            SkeletonResourcePath = serialized["skeleton_resource_path"].ToDotnetString();

        public override ItemType ItemType => ItemType.Costume;

        public string SkeletonResourcePath { get; private set; } = string.Empty;

        public static new Row Deserialize(Dictionary serialized) => new(serialized);

        public override void Set(IReadOnlyList<string> fields)
        {
            // Must run before DefaultPath, which needs the Id and ItemSubType that the base row
            // holds.
            base.Set(fields);
            SkeletonResourcePath = fields[4].Length > 0 ? fields[4] : DefaultPath();
        }

        public override IValue Serialize() =>
            ((Dictionary)base.Serialize()).Add("skeleton_resource_path", SkeletonResourcePath);

        /// <summary>
        /// A FullCostume with id 123 gets "Character/FullCostume/123"; a title gets an empty path,
        /// and other subtypes go under PlayerSkeletonTexture.
        /// </summary>
        private string DefaultPath()
        {
            var id = Id.ToString(CultureInfo.InvariantCulture);
            return ItemSubType switch
            {
                ItemSubType.FullCostume => $"Character/{ItemSubType}/{id}",
                ItemSubType.Title => string.Empty,
                _ => $"Character/PlayerSkeletonTexture/{ItemSubType}/{id}",
            };
        }
    }
}
