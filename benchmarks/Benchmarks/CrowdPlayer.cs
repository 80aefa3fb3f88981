namespace Velmora.Benchmarks;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// One of many who fight, craft, trade and give. He chooses by what he has, but not carefully: some of his moves
/// fail, as those of people do.
/// </summary>
internal sealed class CrowdPlayer(int number, PrivateKey key, ConcurrentQueue<ItemProduct> shelf)
{
    private readonly System.Random _random = new(number);
    private int _crafts;

    public PrivateKey Key => key;

    public Address Avatar { get; } = Addresses.GetAvatarAddress(key.Address, 0);

    /// <summary>The move that he waits for.</summary>
    public TxId Sent { get; set; }

    public long SentAt { get; set; }

    /// <summary>Seconds since then.</summary>
    public double Waited => Stopwatch.GetElapsedTime(SentAt).TotalSeconds;

    public CreateAvatar MakeHero() => new() { Name = $"Player{number}" };

    public IAction Choose(IWorldState world, long height)
    {
        var hero = world.GetAvatarState(Avatar, getQuestList: false)!;
        var ready = hero.Inventory.Equipments.Where(item => item.RequiredBlockIndex <= height).ToList();
        var levels = world.GetSheet<ItemRequirementSheet>();
        var worn = ready.Where(item => levels[item.Id].Level <= hero.Level)
            .GroupBy(item => item.ItemSubType).Select(same => same.MaxBy(item => CPHelper.GetCP(item))!).ToList();
        var spare = ready.Find(item => !worn.Contains(item));
        var points = world.GetActionPoint(Avatar);
        return _random.Next(100) switch
        {
            < 8 when spare is not null => Offer(spare, world),
            < 16 when TakeOffer(out var offer) && offer.SellerAvatarAddress != Avatar => Buy(offer),
            < 20 when spare is not null => new Grinding { AvatarAddress = Avatar, EquipmentIds = [spare.ItemId] },
            < 24 when spare is not null && worn.Count > 0 => new ItemEnhancement
            {
                AvatarAddress = Avatar, ItemId = worn[0].ItemId, MaterialIds = [spare.ItemId], SlotIndex = 1,
            },
            < 45 when _crafts++ % 2 == 0 => Craft(hero),
            < 45 => new RapidCombination { AvatarAddress = Avatar, SlotIndexList = [0] },
            < 48 => new TransferAsset(key.Address, Crowd.KeyOf(Crowd.FirstPlayer + _random.Next(10)).Address, world.GetGoldCurrency() * 1),
            _ when points < 5 => new ChargeActionPoint { AvatarAddress = Avatar },
            _ => new HackAndSlash
            {
                AvatarAddress = Avatar,
                WorldId = 1,
                StageId = Math.Clamp((hero.WorldInformation.TryGetLastClearedStageId(out var stage) ? stage : 0) + _random.Next(2), 1, 50),
                Equipments = [.. worn.Select(item => item.ItemId)],
            },
        };
    }

    /// <summary>Others see what he has put up.</summary>
    public void Show(IWorldState world)
    {
        foreach (var id in world.GetLegacyState(ProductsState.DeriveAddress(Avatar)) is List listed
            ? new ProductsState(listed).ProductIds.TakeLast(1)
            : [])
        {
            shelf.Enqueue((ItemProduct)ProductFactory.DeserializeProduct((List)world.GetLegacyState(Product.DeriveAddress(id))!));
        }
    }

    /// <summary>Now and then two want the same.</summary>
    private bool TakeOffer([NotNullWhen(true)] out ItemProduct? offer) =>
        _random.Next(4) == 0 ? shelf.TryPeek(out offer) : shelf.TryDequeue(out offer);

    private CombinationEquipment Craft(AvatarState hero)
    {
        var recipe = 1 + _random.Next(((hero.WorldInformation.TryGetLastClearedStageId(out var stage) ? stage : 1) + 1) / 2);
        return new() { AvatarAddress = Avatar, SlotIndex = 0, RecipeId = recipe, SubRecipeId = (recipe * 10) + 1 };
    }

    private RegisterProduct Offer(Equipment item, IWorldState world) => new()
    {
        AvatarAddress = Avatar,
        RegisterInfos =
        [
            new RegisterInfo
            {
                AvatarAddress = Avatar, TradableId = item.ItemId, ItemCount = 1, Type = ProductType.NonFungible,
                Price = world.GetGoldCurrency() * 2,
            },
        ],
    };

    private BuyProduct Buy(ItemProduct offer) => new()
    {
        AvatarAddress = Avatar,
        ProductInfos =
        [
            new ItemProductInfo
            {
                ProductId = offer.ProductId,
                Price = offer.Price,
                AgentAddress = offer.SellerAgentAddress,
                AvatarAddress = offer.SellerAvatarAddress,
                Type = offer.Type,
                ItemSubType = offer.TradableItem.ItemSubType,
                TradableId = offer.TradableItem.TradableId,
            },
        ],
    };
}
