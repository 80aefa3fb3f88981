namespace Velmora.Model.Item;

public enum ItemType
{
    Consumable = 0,
    Costume = 1,
    Equipment = 2,
    Material = 3,
}

public enum ItemSubType
{
    Food = 0,

    FullCostume = 1,
    HairCostume = 2,
    EarCostume = 3,
    EyeCostume = 4,
    TailCostume = 5,

    Weapon = 6,
    Armor = 7,
    Belt = 8,
    Necklace = 9,
    Ring = 10,

    EquipmentMaterial = 11,
    FoodMaterial = 12,
    MonsterPart = 13,
    NormalMaterial = 14,
    Hourglass = 15,
    ApStone = 16,
    Chest = 17,

    Title = 18,
    Aura = 19,
    Grimoire = 20,
    Scroll = 21,
    Circle = 22,
}

public sealed class ItemTypeComparer : IEqualityComparer<ItemType>
{
    public static readonly ItemTypeComparer Instance = new();

    public bool Equals(ItemType x, ItemType y) => x == y;

    public int GetHashCode(ItemType obj) => (int)obj;
}

public sealed class ItemSubTypeComparer : IEqualityComparer<ItemSubType>
{
    public static readonly ItemSubTypeComparer Instance = new();

    public bool Equals(ItemSubType x, ItemSubType y) => x == y;

    public int GetHashCode(ItemSubType obj) => (int)obj;
}
