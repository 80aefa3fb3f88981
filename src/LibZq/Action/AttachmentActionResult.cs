namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>
/// The outcome of an action that a crafting slot or a mail holds. Each kind can be read back by its type id, also those
/// of actions that nobody can run any more.
/// </summary>
public abstract class AttachmentActionResult : IState
{
    public ItemUsable? ItemUsable;
    public Costume? Costume;
    public ITradableFungibleItem? TradableFungibleItem;
    public int TradableFungibleItemCount;

    private static readonly TypeIdRegistry<Dictionary, AttachmentActionResult> Registry = new(
        new Dictionary<string, Func<Dictionary, AttachmentActionResult>>
        {
            ["buy.buyerResult"] = form => new Buy7.BuyerResult(form),
            ["buy.sellerResult"] = form => new Buy7.SellerResult(form),
            ["combination.result-model"] = form => new CombinationConsumable5.ResultModel(form),
            ["itemEnhancement.result"] = form => new ItemEnhancement7.ResultModel(form),
            ["item_enhancement9.result"] = form => new ItemEnhancement9.ResultModel(form),
            ["item_enhancement11.result"] = form => new ItemEnhancement11.ResultModel(form),
            ["item_enhancement12.result"] = form => new ItemEnhancement12.ResultModel(form),
            ["item_enhancement13.result"] = form => new ItemEnhancement13.ResultModel(form),
            ["sellCancellation.result"] = form => new SellCancellation.Result(form),
            ["rapidCombination.result"] = form => new RapidCombination0.ResultModel(form),
            ["rapid_combination5.result"] = form => new RapidCombination5.ResultModel(form),
            ["dailyReward.dailyRewardResult"] = form => new DailyReward2.DailyRewardResult(form),
            ["monsterCollection.result"] = form => new MonsterCollectionResult(form),
        });

    /// <param name="stored">The record to read the result from; none for a new one.</param>
    protected AttachmentActionResult(Dictionary? stored = null)
    {
        if (stored is null)
        {
            Registry.Require(TypeId);
            return;
        }

        ItemUsable = (ItemUsable?)ItemOf(stored, "itemUsable");
        Costume = (Costume?)ItemOf(stored, "costume");
        TradableFungibleItem = (ITradableFungibleItem?)ItemOf(stored, "tradableFungibleItem");
        TradableFungibleItemCount = stored.GetInteger("tradableFungibleItemCount");
    }

    public abstract string TypeId { get; }

    public static AttachmentActionResult Deserialize(Dictionary serialized) => Registry.Read((Text)serialized["typeId"], serialized);

    public IValue Serialize() => Fields();

    /// <summary>The form of the first results, which were of equipment and food alone.</summary>
    public IValue SerializeBackup1() => Dictionary.Empty.Add("typeId", TypeId).Add("itemUsable", ItemUsable!.Serialize());

    protected static ItemBase? ItemOf(Dictionary? stored, string key) =>
        stored is not null && stored.TryGetValue(key, out var item) ? ItemFactory.Deserialize(item) : null;

    /// <summary>Each class adds its own fields to those of its base.</summary>
    protected virtual Dictionary Fields()
    {
        var fields = Dictionary.Empty.Add("typeId", TypeId);
        fields = ItemUsable is null ? fields : fields.Add("itemUsable", ItemUsable.Serialize());
        fields = Costume is null ? fields : fields.Add("costume", Costume.Serialize());
        return TradableFungibleItem is null
            ? fields
            : fields
                .Add("tradableFungibleItem", TradableFungibleItem.Serialize())
                .Add("tradableFungibleItemCount", TradableFungibleItemCount.Serialize());
    }
}
