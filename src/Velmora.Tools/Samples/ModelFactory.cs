namespace Velmora.Tools.Samples;

using System.Reflection;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Commands;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// Makes up a plausible one of whatever the rules know, for views that are shown without a chain. Tables and their
/// rows are shared, all else is new.
/// </summary>
public static class ModelFactory
{
    private static readonly Currency Qmz = Currency.Legacy("QMZ", 2, null);
    private static readonly Currency Crystal = Currency.Legacy("CRYSTAL", 18, null);

    private static readonly Lazy<TableSheets> Tables = new(() => TableSheetSync.MakeTableSheets(Utils.ImportSheets()));

    /// <summary>The table in which rows of a kind stand.</summary>
    private static readonly Lazy<Dictionary<Type, PropertyInfo>> TableOfRow = new(() => typeof(TableSheets).GetProperties()
        .Where(table => IsSheet(table.PropertyType)).ToDictionary(table => table.PropertyType.BaseType!.GetGenericArguments()[1]));

    /// <summary>What a mail of each kind brings; others bring none of these.</summary>
    private static readonly Dictionary<Type, Type> Attachments = new()
    {
        [typeof(BuyerMail)] = typeof(Buy7.BuyerResult),
        [typeof(DailyRewardMail)] = typeof(DailyReward2.DailyRewardResult),
        [typeof(ItemEnhanceMail)] = typeof(ItemEnhancement13.ResultModel),
        [typeof(MonsterCollectionMail)] = typeof(MonsterCollectionResult),
        [typeof(SellerMail)] = typeof(Buy7.SellerResult),
    };

    private static readonly Dictionary<Type, Func<object>> Makers = new()
    {
        [typeof(string)] = () => string.Empty,
        [typeof(Guid)] = () => Guid.NewGuid(),
        [typeof(PublicKey)] = () => new PrivateKey().PublicKey,
        [typeof(Address)] = () => new PrivateKey().Address,
        [typeof(HashDigest<SHA256>)] = () => FirstMaterial().ItemId,
        [typeof(Currency)] = () => Qmz,
        [typeof(FungibleAssetValue)] = () => Qmz * 0,
        [typeof(Inventory.Item)] = () => new Inventory.Item(FirstMaterial()),
        [typeof(ShopItem)] = () => new ShopItem(Create<Address>(), Create<Address>(), Guid.NewGuid(), Qmz * 0, 0, Create<ITradableItem>()!),
        [typeof(Buy7.BuyerResult)] = () => Sold(new Buy7.BuyerResult()),
        [typeof(SellCancellation.Result)] = () => Sold(new SellCancellation.Result()),
        [typeof(Buy7.SellerResult)] = () => Sold(new Buy7.SellerResult { Gold = Qmz * 0 }),
        [typeof(CombinationConsumable5.ResultModel)] = Cooked,
        [typeof(DailyReward2.DailyRewardResult)] = () =>
            new DailyReward2.DailyRewardResult { Id = Guid.NewGuid(), Materials = new() { [FirstMaterial()] = 1 } },
        [typeof(ItemEnhancement13.ResultModel)] = Enhanced,
    };

    public static T? Create<T>() => Create(typeof(T)) is T made ? made : default;

    /// <summary>Nothing when nobody could say what it should be.</summary>
    public static object? Create(Type? type) => type switch
    {
        null => null,
        { IsPrimitive: true } or { IsEnum: true } => Activator.CreateInstance(type),
        { IsInterface: true, IsGenericType: false } => type.IsAssignableFrom(typeof(ITradableItem)) ? FirstEquipment() : null,
        { IsInterface: true } => type.GetGenericTypeDefinition() == typeof(IEnumerable<>) ? OneOf(type.GetGenericArguments()[0]) : null,
        _ when IsSheet(type) => typeof(TableSheets).GetProperty(type.Name)?.GetValue(Tables.Value) ?? Activator.CreateInstance(type),
        _ when IsRow(type) => TableOfRow.Value.TryGetValue(type, out var table)
            ? table.PropertyType.GetProperty("First")!.GetValue(table.GetValue(Tables.Value))
            : null,
        _ when Makers.TryGetValue(type, out var make) => make(),
        _ => Construct(type),
    };

    private static bool IsSheet(Type type) =>
        typeof(ISheet).IsAssignableFrom(type)
            && type.BaseType is { IsGenericType: true } known
            && known.GetGenericTypeDefinition() == typeof(Sheet<,>);

    private static bool IsRow(Type? type) =>
        type is not null && ((type.IsGenericType && type.GetGenericTypeDefinition() == typeof(SheetRow<>)) || IsRow(type.BaseType));

    private static Array OneOf(Type type)
    {
        var one = Array.CreateInstance(type, 1);
        one.SetValue(Create(type), 0);
        return one;
    }

    private static Equipment FirstEquipment() =>
        (Equipment)ItemFactory.CreateItemUsable(Tables.Value.EquipmentItemSheet.First!, Guid.NewGuid(), 0);

    private static Material FirstMaterial() => ItemFactory.CreateMaterial(Tables.Value.MaterialItemSheet.First!);

    private static T Sold<T>(T result)
        where T : ShopItemResult
    {
        var sold = Create<ShopItem>()!;
        result.ShopItem = sold;
        result.Id = sold.ProductId;
        result.ItemUsable = sold.ItemUsable;
        result.Costume = sold.Costume;
        result.TradableFungibleItem = sold.TradableFungibleItem;
        result.TradableFungibleItemCount = sold.TradableFungibleItemCount;
        return result;
    }

    private static CombinationConsumable5.ResultModel Cooked()
    {
        var recipe = Tables.Value.ConsumableItemRecipeSheet.First!;
        return new()
        {
            Id = Guid.NewGuid(),
            RecipeId = recipe.Id,
            ActionPoint = recipe.RequiredActionPoint,
            Materials = recipe.Materials.ToDictionary(
                material => ItemFactory.CreateMaterial(Tables.Value.MaterialItemSheet[material.Id]), material => material.Count),
            ItemUsable = ItemFactory.CreateItemUsable(Tables.Value.ConsumableItemSheet[recipe.ResultConsumableItemId], Guid.NewGuid(), 0),
        };
    }

    private static ItemEnhancement13.ResultModel Enhanced()
    {
        var before = FirstEquipment();
        var after = (Equipment)ItemFactory.Deserialize(before.Serialize());
        after.LevelUpV1();
        return new()
        {
            Id = Guid.NewGuid(),
            PreItemUsable = before,
            ItemUsable = after,
            MaterialItemIdList = [Guid.NewGuid()],
            EnhancementResult = ItemEnhancement13.EnhancementResult.Success,
            CRYSTAL = Crystal * 0,
        };
    }

    /// <summary>With nothing if that is possible, and else with samples of all that a constructor asks for.</summary>
    private static object? Construct(Type type)
    {
        var constructors = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (Array.Find(constructors, constructor => constructor.GetParameters().Length == 0) is { } simple)
        {
            return simple.Invoke(null);
        }

        foreach (var constructor in constructors.Where(constructor => !constructor.IsPrivate))
        {
            object?[] arguments = [.. constructor.GetParameters().Select(parameter => Create(Wanted(type, parameter.ParameterType)))];
            if (!arguments.Contains(null))
            {
                return constructor.Invoke(arguments);
            }
        }

        return null;
    }

    /// <summary>Some ask for any of a family, and can only use their own.</summary>
    private static Type? Wanted(Type type, Type parameter) =>
        parameter == typeof(QuestSheet.Row) ? type == typeof(CombinationEquipmentQuest) ? typeof(CombinationEquipmentQuestSheet.Row) : null
        : parameter == typeof(AttachmentActionResult) ? Attachments.GetValueOrDefault(type)
        : parameter;
}
