namespace Velmora.ApiClient.Market;

using Libzarn.Crypto;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;

// What a service must know of an offer to tell it, whatever its own records look like.
public interface IProductSchema
{
    Guid ProductId { get; }

    Address SellerAgentAddress { get; }

    Address SellerAvatarAddress { get; }

    decimal Price { get; }

    decimal Quantity { get; }

    long RegisteredBlockIndex { get; }

    bool Exist { get; }

    bool Legacy { get; }

    decimal UnitPrice { get; }
}

public interface IItemProductSchema : IProductSchema
{
    int ItemId { get; }

    int IconId { get; }

    int Grade { get; }

    ItemType ItemType { get; }

    ItemSubType ItemSubType { get; }

    ElementalType ElementalType { get; }

    int SetId { get; }

    int CombatPoint { get; }

    int Level { get; }

    IReadOnlyList<SkillResponseModel> SkillModels { get; }

    IReadOnlyList<StatResponseModel> StatModels { get; }

    int OptionCountFromCombination { get; }

    int Crystal { get; }

    int CrystalPerPrice { get; }

    bool ByCustomCraft { get; }

    bool HasRandomOnlyIcon { get; }
}

public interface IFungibleAssetValueProductSchema : IProductSchema
{
    byte DecimalPlaces { get; }

    string Ticker { get; }
}

public interface ISkillSchema
{
    int SkillId { get; }

    ElementalType ElementalType { get; }

    SkillCategory SkillCategory { get; }

    int HitCount { get; }

    int Cooldown { get; }

    long Power { get; }

    int StatPowerRatio { get; }

    int Chance { get; }

    StatType ReferencedStatType { get; }
}

public interface IStatSchema
{
    long Value { get; }

    StatType Type { get; }

    bool Additional { get; }
}

public interface IItemProductModel : IItemProductSchema
{
    ItemProductResponseModel ToResponse();
}

public interface IFungibleAssetValueProductModel : IFungibleAssetValueProductSchema
{
    FungibleAssetValueProductResponseModel ToResponse();
}

public interface ISkillModel
{
    SkillResponseModel ToResponse();
}

public interface IStatModel : IStatSchema
{
    StatResponseModel ToResponse();
}
