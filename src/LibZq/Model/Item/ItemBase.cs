namespace Velmora.Model.Item;

using System.Collections.Immutable;
using System.Globalization;
using LibZq;
using Tagvex.Types;
using Velmora.Model.Elemental;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// An item. What it was read from stays as it was until somebody asks for it: an item that nobody looked at is
/// written back byte for byte.
/// </summary>
public abstract class ItemBase : IItem
{
    public const int SerializationVersion = 2;
    public const int BaseFieldCount = 6;

    private static readonly string[] FieldNames = ["version", "id", "itemType", "itemSubType", "grade", "elementalType"];

    private Kept<int> _id;
    private Kept<int> _grade;
    private Kept<int> _itemType;
    private Kept<int> _itemSubType;
    private Kept<int> _elementalType;

    protected ItemBase(ItemSheet.Row data)
    {
        _id = new(data.Id);
        _grade = new(data.Grade);
        _itemType = new((int)data.ItemType);
        _itemSubType = new((int)data.ItemSubType);
        _elementalType = new((int)data.ElementalType);
    }

    protected ItemBase(ItemBase other)
    {
        _id = new(other.Id);
        _grade = new(other.Grade);
        _itemType = new((int)other.ItemType);
        _itemSubType = new((int)other.ItemSubType);
        _elementalType = new((int)other.ElementalType);
    }

    protected ItemBase(IValue serialized)
    {
        switch (serialized)
        {
            case Dictionary dictionary:
                _id = KeptText(dictionary, SerializeKeys.IdKey);
                _grade = KeptText(dictionary, SerializeKeys.GradeKey);
                _itemType = Member<ItemType>(dictionary, SerializeKeys.ItemTypeKey);
                _itemSubType = Member<ItemSubType>(dictionary, SerializeKeys.ItemSubTypeKey);
                _elementalType = Member<ElementalType>(dictionary, SerializeKeys.ElementalTypeKey);
                break;
            case List list:
                CheckLength(list, BaseFieldCount);
                _ = (Integer)list[0];
                _id = KeptText(list[1]);
                _itemType = KeptText(list[2]);
                _itemSubType = KeptText(list[3]);
                _grade = KeptText(list[4]);
                _elementalType = KeptText(list[5]);
                break;
            default:
                throw SerializedForm.Unsupported(serialized);
        }
    }

    public int Id => Read(ref _id);

    public int Grade => Read(ref _grade);

    public ItemType ItemType => (ItemType)Read(ref _itemType);

    public ItemSubType ItemSubType => (ItemSubType)Read(ref _itemSubType);

    public ElementalType ElementalType
    {
        get => (ElementalType)Read(ref _elementalType);
        set => _elementalType = new((int)value);
    }

    public IValue Serialize()
    {
        var fields = ImmutableArray.CreateBuilder<IValue>(Equipment.EQUIPMENT_FIELD_COUNT);
        Write(fields);
        return new List(fields.DrainToImmutable());
    }

    public virtual IReadOnlyList<string> GetFieldNames() => FieldNames;

    public override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Equals((ItemBase)obj));

    public override int GetHashCode() => Id;

    public override string ToString() =>
        $"Id: {Id.ToString(CultureInfo.InvariantCulture)}, Grade: {Grade.ToString(CultureInfo.InvariantCulture)}, " +
        $"ItemType: {ItemType}, ItemSubType: {ItemSubType}, ElementalType: {ElementalType}";

    /// <summary>Each class appends its own fields to those of its base.</summary>
    protected virtual void Write(ICollection<IValue> fields)
    {
        fields.Add(new Integer(SerializationVersion));
        fields.Add(_id.Write(StateExtensions.Serialize));
        fields.Add(_itemType.Write(StateExtensions.Serialize));
        fields.Add(_itemSubType.Write(StateExtensions.Serialize));
        fields.Add(_grade.Write(StateExtensions.Serialize));
        fields.Add(_elementalType.Write(StateExtensions.Serialize));
    }

    /// <summary>Compares with an item of the same class.</summary>
    protected virtual bool Equals(ItemBase other) => Id == other.Id;

    protected void CheckLength(List list, int minimum)
    {
        if (list.Count < minimum)
        {
            SerializedForm.CheckLength(list, minimum, GetType().Name, GetFieldNames());
        }
    }

    private static int Read(ref Kept<int> field) => field.Read(StateExtensions.ToInteger);

    private static Kept<int> KeptText(IValue form) => Kept<int>.From((Text)form);

    private static Kept<int> KeptText(Dictionary dictionary, string key) =>
        dictionary.TryGetValue(key, out var value) ? KeptText(value) : new(0);

    private static Kept<int> Member<T>(Dictionary dictionary, string key)
        where T : struct, Enum =>
        new(dictionary.TryGetValue(key, out var value) ? Convert.ToInt32(value.ToEnum<T>(), CultureInfo.InvariantCulture) : 0);
}
