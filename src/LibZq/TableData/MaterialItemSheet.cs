/*
 * Gives each material, besides its table id, a SHA-256 digest that identifies it. The digest is
 * taken from the encoded form of the row, whether the row comes from a table line or from a
 * serialized dictionary.
 */
namespace Velmora.TableData;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex;
using Tagvex.Types;
using Velmora.Model.Item;

/// <summary>
/// ApStone takes the first row of its subtype and throws when the table has none.
/// </summary>
public class MaterialItemSheet() : Sheet<int, MaterialItemSheet.Row>(nameof(MaterialItemSheet))
{
    /// <summary>What fills up action points.</summary>
    public Row ApStone => OrderedList!.First(row => row.ItemSubType is ItemSubType.ApStone);

    public class Row : ItemSheet.Row
    {
        private static readonly Codec Codec = new();

        public Row()
        {
        }

        /// <summary>
        /// Hashes the dictionary as given, not a fresh Serialize of the row.
        /// </summary>
        public Row(Dictionary serialized) : base(serialized) => ItemId = Digest(serialized);

        public override ItemType ItemType => ItemType.Material;

        /// <summary>What makes all materials of this row the same thing.</summary>
        public HashDigest<SHA256> ItemId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // Must follow base.Set: Serialize reads the id, subtype, grade and element set there,
            // and earlier it would hash defaults.
            ItemId = Digest(Serialize());
        }

        private static HashDigest<SHA256> Digest(IValue serialized) => HashDigest<SHA256>.DeriveFrom(Codec.Encode(serialized));
    }
}
