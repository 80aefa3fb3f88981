namespace Velmora.LocalNet.Services;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.GameData.Design;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Module;
using Velmora.TableData;

/// <summary>All offers that stand on the chain, sorted and searched. Enumerations travel as numbers.</summary>
internal sealed class Market : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        web.MapGet("/market/Market/worth/{cp:long}", (long cp) => new { price = (long)HousePrice.Paid(cp) });
        var market = web.MapGroup("/market/Market/products");
        market.MapGet(
            "/items/{type:int}",
            (int type, int limit, int offset, string order, StatType stat, bool isCustom, int[] iconIds, int[] itemIds) =>
            {
                var world = net.Now();
                return Page(
                    [
                        .. from offer in OffersOf<ItemProduct>(world).Select(product => new ItemOffer(product, world))
                           where (int)offer.Item.ItemSubType == type
                           where stat is StatType.NONE || offer.Stats.Any(own => own.StatType == stat && own.TotalValue > 0)
                           where !isCustom || offer.Equipment?.ByCustomCraft == true
                           where iconIds.Length == 0 || iconIds.Contains(offer.IconId)
                           where itemIds.Length == 0 || itemIds.Contains(offer.Item.Id)
                           select offer,
                    ],
                    [], order, offset, limit);
            });
        market.MapGet("/fav", (int limit, int offset, string order, string[] tickers) => Page(
            [], [.. OffersOf<FavProduct>(net.Now())
                .Where(product => tickers.Length == 0 || tickers.Any(asked => IsMeant(asked, product.Asset.Currency.Ticker)))
                .Select(product => new AssetOffer(product))],
            order, offset, limit));
        market.MapGet("/{avatar}", (string avatar) => All(net.Now(), product => product.SellerAvatarAddress == new Address(avatar)));
        market.MapGet(string.Empty, (Guid[] productIds) => All(net.Now(), product => productIds.Contains(product.ProductId)));
    }

    /// <summary>One currency, or all stones of a kind.</summary>
    private static bool IsMeant(string asked, string ticker) =>
        asked is "RUNE" or "SOULSTONE"
            ? ticker.StartsWith(asked, StringComparison.OrdinalIgnoreCase)
            : asked.Equals(ticker, StringComparison.OrdinalIgnoreCase);

    internal static object All(IWorldState world, Func<Product, bool> isWanted) => Page(
        [.. OffersOf<ItemProduct>(world).Where(isWanted).Cast<ItemProduct>().Select(product => new ItemOffer(product, world))],
        [.. OffersOf<FavProduct>(world).Where(isWanted).Cast<FavProduct>().Select(product => new AssetOffer(product))],
        "price", 0, int.MaxValue);

    private static object Page(IReadOnlyList<Offer> items, IReadOnlyList<Offer> assets, string order, int offset, int limit)
    {
        return new
        {
            totalCount = items.Count + assets.Count, limit, offset, itemProducts = Sort(items), fungibleAssetValueProducts = Sort(assets),
        };

        object[] Sort(IEnumerable<Offer> offers)
        {
            var key = order.Replace("_desc", string.Empty, StringComparison.Ordinal);
            var sorted = key == order ? offers.OrderBy(offer => offer.Rank(key)) : offers.OrderByDescending(offer => offer.Rank(key));
            return [.. sorted.ThenBy(offer => offer.Product.ProductId).Skip(offset).Take(limit).Select(offer => offer.Show())];
        }
    }

    internal static IEnumerable<T> OffersOf<T>(IWorldState world)
        where T : Product =>
        from seller in world.GetLegacyState(Addresses.Market) is List sellers ? new MarketState(sellers).AvatarAddresses : []
        let listed = world.GetLegacyState(ProductsState.DeriveAddress(seller)) as List
        where listed is not null
        from id in new ProductsState(listed).ProductIds
        let product = ProductFactory.DeserializeProduct((List)world.GetLegacyState(Product.DeriveAddress(id))!) as T
        where product is not null
        select product;

    private abstract record Offer(Product Product, decimal Quantity)
    {
        protected decimal Price { get; } = Product.Price.ToDecimal();

        protected decimal UnitPrice => Price / Quantity;

        public abstract object Show();

        /// <summary>An order that nobody knows leaves all alike.</summary>
        public virtual decimal Rank(string order) => order switch { "price" => Price, "unit_price" => UnitPrice, _ => 0 };

        /// <summary>The members that all offers have.</summary>
        protected Dictionary<string, object> Describe() => new()
        {
            ["productId"] = Product.ProductId,
            ["sellerAgentAddress"] = Product.SellerAgentAddress,
            ["sellerAvatarAddress"] = Product.SellerAvatarAddress,
            ["price"] = Price,
            ["quantity"] = Quantity,
            ["registeredBlockIndex"] = Product.RegisteredBlockIndex,
            ["exist"] = true,
            ["legacy"] = false,
            ["unitPrice"] = UnitPrice,
        };
    }

    private sealed record AssetOffer(FavProduct Assets) : Offer(Assets, Assets.Asset.ToDecimal())
    {
        public override object Show() => new Dictionary<string, object>(Describe())
        {
            ["decimalPlaces"] = Assets.Asset.Currency.DecimalPlaces, ["ticker"] = Assets.Asset.Currency.Ticker,
        };
    }

    private sealed record ItemOffer(ItemProduct Items, IWorldState World) : Offer(Items, Items.ItemCount)
    {
        public ItemBase Item => (ItemBase)Items.TradableItem;

        public Equipment? Equipment => Item as Equipment;

        public int IconId => Equipment?.IconId ?? Item.Id;

        public IEnumerable<DecimalStat> Stats => (Item as ItemUsable)?.StatsMap.GetDecimalStats(true) ?? [];

        private IEnumerable<Skill> Skills => Item is ItemUsable usable ? [.. usable.Skills, .. usable.BuffSkills] : [];

        private long Cp => CPHelper.GetCP(Item as INonFungibleItem, World.GetSheet<CostumeStatSheet>());

        /// <summary>What the mill would give for it.</summary>
        private int Crystal => Equipment is { } equipment && World.GetSheet<CrystalEquipmentGrindingSheet>().ContainsKey(equipment.Id)
            ? (int)CrystalCalculator.CalculateCrystal(
                [equipment], false, World.GetSheet<CrystalEquipmentGrindingSheet>(),
                World.GetSheet<CrystalMonsterCollectionMultiplierSheet>(), 0).MajorUnit
            : 0;

        public override decimal Rank(string order) => order switch
        {
            "cp" => Cp,
            "grade" => Item.Grade,
            "crystal" => Crystal,
            "crystal_per_price" => Crystal / Price,
            "level" => Equipment?.Level ?? 0,
            "opt_count" => Equipment?.OptionCountFromCombination ?? 0,
            _ => base.Rank(order),
        };

        public override object Show() => new Dictionary<string, object>(Describe())
        {
            ["itemId"] = Item.Id,
            ["iconId"] = IconId,
            ["grade"] = Item.Grade,
            ["itemType"] = (int)Item.ItemType,
            ["itemSubType"] = (int)Item.ItemSubType,
            ["elementalType"] = (int)Item.ElementalType,
            ["tradableId"] = Items.TradableItem.TradableId,
            ["setId"] = Equipment?.SetId ?? 0,
            ["combatPoint"] = Cp,
            ["level"] = Equipment?.Level ?? 0,
            ["skillModels"] = Skills.Select(skill => new
            {
                skillId = skill.SkillRow.Id,
                elementalType = (int)skill.SkillRow.ElementalType,
                skillCategory = (int)skill.SkillRow.SkillCategory,
                hitCount = skill.SkillRow.HitCount,
                cooldown = skill.SkillRow.Cooldown,
                power = skill.Power,
                statPowerRatio = skill.StatPowerRatio,
                chance = skill.Chance,
                referencedStatType = (int)skill.ReferencedStatType,
            }),
            ["statModels"] = Stats.SelectMany(stat =>
                new[] { (stat.StatType, Value: stat.BaseValue, IsMore: false), (stat.StatType, Value: stat.AdditionalValue, IsMore: true) })
                .Where(stat => stat.Value > 0)
                .Select(stat => new { value = (long)stat.Value, type = (int)stat.StatType, additional = stat.IsMore }),
            ["optionCountFromCombination"] = Equipment?.OptionCountFromCombination ?? 0,
            ["crystal"] = Crystal,
            ["crystalPerPrice"] = (int)(Crystal / Price),
            ["byCustomCraft"] = Equipment?.ByCustomCraft ?? false,
            ["hasRandomOnlyIcon"] = Equipment?.HasRandomOnlyIcon ?? false,
        };
    }
}
