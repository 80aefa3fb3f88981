namespace Velmora.ApiClient.Market;

using Libzarn.Crypto;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;

/// <summary>One page of offers. The count is that of all pages.</summary>
public sealed record MarketProductResponse
{
    public MarketProductResponse()
    {
    }

    /// <summary>A page made of a service's own records; what is neither a thing nor an amount is left out.</summary>
    public MarketProductResponse(int totalCount, int limit, int offset, IEnumerable<IProductSchema> products)
    {
        IProductSchema[] all = [.. products];
        TotalCount = totalCount;
        Limit = limit;
        Offset = offset;
        ItemProducts = [.. all.OfType<IItemProductModel>().Select(product => product.ToResponse())];
        FungibleAssetValueProducts = [.. all.OfType<IFungibleAssetValueProductModel>().Select(product => product.ToResponse())];
    }

    public int TotalCount { get; init; }

    public int Limit { get; init; }

    public int Offset { get; init; }

    public IReadOnlyList<ItemProductResponseModel> ItemProducts { get; init; } = [];

    public IReadOnlyList<FungibleAssetValueProductResponseModel> FungibleAssetValueProducts { get; init; } = [];
}

/// <summary>An offer, as the service tells it.</summary>
public abstract record ProductResponseModel : IProductSchema
{
    public Guid ProductId { get; init; }

    public Address SellerAgentAddress { get; init; }

    public Address SellerAvatarAddress { get; init; }

    /// <summary>The price of all pieces together.</summary>
    public decimal Price { get; init; }

    public decimal Quantity { get; init; }

    public long RegisteredBlockIndex { get; init; }

    public bool Exist { get; init; }

    /// <summary>Whether the offer is of the older shop, where offers end after a while.</summary>
    public bool Legacy { get; init; }

    public decimal UnitPrice { get; init; }
}

public sealed record FungibleAssetValueProductResponseModel : ProductResponseModel, IFungibleAssetValueProductSchema
{
    public byte DecimalPlaces { get; init; }

    public string Ticker { get; init; } = string.Empty;
}

public sealed record ItemProductResponseModel : ProductResponseModel, IItemProductSchema
{
    public int ItemId { get; init; }

    public int IconId { get; init; }

    public int Grade { get; init; }

    public ItemType ItemType { get; init; }

    public ItemSubType ItemSubType { get; init; }

    public ElementalType ElementalType { get; init; }

    public Guid TradableId { get; init; }

    public int SetId { get; init; }

    public int CombatPoint { get; init; }

    public int Level { get; init; }

    public IReadOnlyList<SkillResponseModel> SkillModels { get; init; } = [];

    public IReadOnlyList<StatResponseModel> StatModels { get; init; } = [];

    public int OptionCountFromCombination { get; init; }

    public int Crystal { get; init; }

    public int CrystalPerPrice { get; init; }

    public bool ByCustomCraft { get; init; }

    public bool HasRandomOnlyIcon { get; init; }
}

public sealed record SkillResponseModel : ISkillSchema
{
    public int SkillId { get; init; }

    public ElementalType ElementalType { get; init; }

    public SkillCategory SkillCategory { get; init; }

    public int HitCount { get; init; }

    public int Cooldown { get; init; }

    public long Power { get; init; }

    public int StatPowerRatio { get; init; }

    public int Chance { get; init; }

    public StatType ReferencedStatType { get; init; }
}

public sealed record StatResponseModel : IStatSchema
{
    public long Value { get; init; }

    public StatType Type { get; init; }

    /// <summary>Whether the stat comes from an option or from a higher level.</summary>
    public bool Additional { get; init; }
}
