namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Puts items and assets on the market.</summary>
[ActionType("register_product3")]
public class RegisterProduct : RegistrationAction
{
    /// <summary>What may never be offered.</summary>
    public static readonly IReadOnlyCollection<Currency> NonTradableTickerCurrencies =
    [
        Currencies.RerizBlessingRune,
        Currencies.RerizLiberationRune,
        Currencies.Crystal,
        Currencies.SarvikWeaknessRune,
        Currencies.SarvikWisdomRune,
    ];

    /// <summary>Opens one listing. Without a table of restrictions everything may be sold.</summary>
    public static IWorld Register(
        IActionContext context,
        IRegisterInfo info,
        AvatarState avatarState,
        ProductsState productsState,
        IWorld states,
        IRandom random,
        RestrictionSheet? restrictionSheet)
    {
        if (info is AssetInfo asset)
        {
            CheckCurrency(Currencies.UnwrapTicker(asset.Asset.Currency.Ticker), restrictionSheet);
        }

        var product = info.ToProduct(context, avatarState, random);
        if (product is ItemProduct { TradableItem: var item })
        {
            CheckItem(item, context.BlockIndex, restrictionSheet);
        }

        return states.GetLegacyState(Product.DeriveAddress(product.ProductId)) is null or Null
            ? states.Open(context, product, productsState)
            : throw new DuplicateOrderIdException("already registered id.");
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var step = Elapsed.Start();
        Check(context);
        var world = context.PreviousState;
        world.TryGetPatchedSheet<RestrictionSheet>(out var restrictions);
        var avatar = GetSeller(context, "failed to load avatar state.");
        Done("Get States And Validate");
        var actionPoint = PayActionPoint(context, avatar);
        Done("UseAp");
        var products = GetProducts(ref world);
        Done("Get productsState");
        var random = context.GetRandom();
        foreach (var info in InOrder)
        {
            world = Register(context, info, avatar, products, world, random, restrictions);
        }

        Done("Register Infos");
        world = SetSeller(world, avatar, actionPoint, products);
        Done("Set States");
        return world;

        void Done(string process)
        {
            Log.Debug(
                "{Source} {Process} from #{BlockIndex}: {Elapsed}, ProductCount: {ProductCount}",
                nameof(RegisterProduct),
                process,
                context.BlockIndex,
                step.Passed.TotalMilliseconds,
                RegisterInfos.Count());
            step = Elapsed.Start();
        }
    }

    private static void CheckCurrency(string ticker, RestrictionSheet? restrictions)
    {
        if (restrictions is not null && (Currencies.IsItemCurrencyTicker(ticker) || !restrictions.IsCurrencyMarketRegistrable(ticker)))
        {
            throw new InvalidCurrencyException($"{ticker} does not allow register.");
        }
    }

    private static void CheckItem(ITradableItem item, long blockIndex, RestrictionSheet? restrictions)
    {
        if (item.RequiredBlockIndex > blockIndex)
        {
            throw new ItemDoesNotExistException($"can't find item: {item.TradableId}");
        }

        var id = ((ItemBase)item).Id;
        if (restrictions?.IsItemMarketRegistrable(id) is false)
        {
            throw new InvalidItemIdException($"{id} is not registrable on the market.");
        }
    }
}
