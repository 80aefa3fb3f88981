/*
 * The common base of wearable items with level, stat, set and experience. A new item takes its
 * values from a sheet row; a stored one is read from a dictionary by key or from a list by
 * position. Write appends twelve fields to those of ItemUsable, and FieldNames, the positions in
 * the constructor and EQUIPMENT_FIELD_COUNT must agree with it. Equality and hash cover only part
 * of the state.
 */
namespace Velmora.Model.Item;

using LibZq;
using Tagvex.Types;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public partial class Equipment : ItemUsable, IEquippableItem
{
    /// <summary>
    /// Eleven fields from the base and twelve from here, at positions 11 to 22. A new field has to
    /// raise this number.
    /// </summary>
    public const int EQUIPMENT_FIELD_COUNT = 23;

    /// <summary>
    /// In the same order as Write adds the fields, since GetFieldNames puts them after the base
    /// names by position.
    /// </summary>
    private static readonly string[] FieldNames =
    [
        "equipped", "level", "stat", "setId", "spineResourcePath", "iconId", "byCustomCraft", "craftWithRandom",
        "hasRandomOnlyIcon", "optionCountFromCombination", "madeWithVeduruveredRecipe", "exp",
    ];

    public bool Equipped { get; set; }
    public int Level;
    public int OptionCountFromCombination;

    public Equipment(
        EquipmentItemSheet.Row data,
        Guid id,
        long requiredBlockIndex,
        bool madeWithVeduruveredRecipe = false,
        int iconId = 0) : base(data, id, requiredBlockIndex)
    {
        Stat = data.Stat.Clone(); // all items made from the row share it
        SetId = data.SetId;
        SkeletonResourcePath = data.SkeletonResourcePath;
        MadeWithVeduruveredRecipe = madeWithVeduruveredRecipe;
        // A row without experience gives 0, which GetRealExp takes as a sign to look it up
        // elsewhere.
        Exp = data.Exp ?? 0;
        // An icon id of 0 means none was chosen, and the item shows its own row id.
        IconId = iconId != 0 ? iconId : data.Id;
    }

    public Equipment(IValue serialized) : base(serialized)
    {
        if (serialized is Dictionary dictionary)
        {
            Equipped = dictionary.GetBoolean(SerializeKeys.EquippedKey);
            // Level and experience occur in dictionaries both as text and as integer, so both go
            // through TextOrInteger.
            Level = (int)TextOrInteger(dictionary, SerializeKeys.LegacyLevelKey);
            Exp = TextOrInteger(dictionary, SerializeKeys.EquipmentExpKey);
            // Without a stored icon the item's id is used, as for a new item. Id is already set by
            // the base constructor.
            IconId = dictionary.TryGetValue(SerializeKeys.IconIdKey, out var iconId) ? (Integer)iconId : Id;
            ByCustomCraft = dictionary.GetBoolean(SerializeKeys.ByCustomCraftKey);
            CraftWithRandom = dictionary.GetBoolean(SerializeKeys.CraftWithRandomKey);
            HasRandomOnlyIcon = dictionary.GetBoolean(SerializeKeys.HasRandomOnlyIconKey);
            // A missing stat becomes one of type NONE, so Stat and UniqueStatType can be read
            // without a null check.
            Stat = dictionary.GetDecimalStat(SerializeKeys.StatKey) ?? new DecimalStat(StatType.NONE);
            SetId = dictionary.GetInteger(SerializeKeys.SetIdKey);
            SkeletonResourcePath = dictionary.GetString(SerializeKeys.SkeletonResourcePathKey);
            OptionCountFromCombination = dictionary.GetInteger(SerializeKeys.OptionCountFromCombinationKey);
            MadeWithVeduruveredRecipe = dictionary.GetBoolean(SerializeKeys.MadeWithVeduruveredRecipeKey);
            return;
        }

        var list = (List)serialized;
        // Comes before the reads by position, so a short list is reported here and not in the
        // middle of loading.
        CheckLength(list, EQUIPMENT_FIELD_COUNT);
        Equipped = list[11].ToBoolean();
        Level = (Integer)list[12];
        Stat = list[13].ToDecimalStat();
        SetId = (Integer)list[14];
        SkeletonResourcePath = list[15].ToDotnetString();
        IconId = (Integer)list[16];
        ByCustomCraft = list[17].ToBoolean();
        CraftWithRandom = list[18].ToBoolean();
        HasRandomOnlyIcon = list[19].ToBoolean();
        OptionCountFromCombination = (Integer)list[20];
        MadeWithVeduruveredRecipe = list[21].ToBoolean();
        Exp = (Integer)list[22];
    }

    public long Exp { get; set; }

    public int IconId { get; set; }

    public bool ByCustomCraft { get; set; }

    /// <summary>The icon of a custom craft was drawn, not chosen.</summary>
    public bool CraftWithRandom { get; set; }

    public bool HasRandomOnlyIcon { get; set; }

    public DecimalStat Stat { get; }

    /// <summary>
    /// Names the stat that enhancement raises as the base stat.
    /// </summary>
    public StatType UniqueStatType => Stat.StatType;

    public int SetId { get; }

    public string SkeletonResourcePath { get; }

    public bool MadeWithVeduruveredRecipe { get; }

    public void Equip() => Equipped = true;

    public void Unequip() => Equipped = false;

    public override IReadOnlyList<string> GetFieldNames() => [.. base.GetFieldNames(), .. FieldNames];

    /// <summary>
    /// Equipped and Level can change, so the hash can too while the item is in use. The hash of the
    /// path differs between runs of the program, so the result must not be stored or enter the
    /// chain's state.
    /// </summary>
    public override int GetHashCode()
    {
        unchecked
        {
            var hash = base.GetHashCode();
            hash = (hash * 397) ^ Equipped.GetHashCode();
            hash = (hash * 397) ^ Level;
            hash = (hash * 397) ^ Stat.GetHashCode();
            hash = (hash * 397) ^ SetId;
            return (hash * 397) ^ SkeletonResourcePath.GetHashCode(StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// The base fields must come first, because the constructor expects the first field from here
    /// at position 11. Reordering these lines would make stored items load wrongly.
    /// </summary>
    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(Equipped.Serialize());
        fields.Add((Integer)Level);
        fields.Add(Stat.SerializeForLegacyEquipmentStat());
        fields.Add((Integer)SetId);
        fields.Add(SkeletonResourcePath.Serialize());
        fields.Add((Integer)IconId);
        fields.Add(ByCustomCraft.Serialize());
        fields.Add(CraftWithRandom.Serialize());
        fields.Add(HasRandomOnlyIcon.Serialize());
        fields.Add((Integer)OptionCountFromCombination);
        fields.Add(MadeWithVeduruveredRecipe.Serialize());
        fields.Add((Integer)Exp);
    }

    /// <summary>
    /// Exp is compared but is not in the hash, which is allowed: equal items still have equal
    /// hashes. Icon, craft flags, option count and recipe flag are not compared here.
    /// </summary>
    protected override bool Equals(ItemBase other) =>
        base.Equals(other) &&
        other is Equipment equipment &&
        Equipped == equipment.Equipped &&
        Level == equipment.Level &&
        Exp == equipment.Exp &&
        Stat.Equals(equipment.Stat) &&
        SetId == equipment.SetId &&
        SkeletonResourcePath == equipment.SkeletonResourcePath;

    /// <summary>
    /// A missing key gives 0. A value that is neither text nor integer fails in the cast.
    /// </summary>
    private static long TextOrInteger(Dictionary dictionary, string key) => !dictionary.TryGetValue(key, out var value) ? 0
        : value is Text ? value.ToLong()
        : (Integer)value;
}
