/*
 * Holds what an enhancement stores in its slot, built up over a chain of classes. One constructor
 * serves both uses: with null the fields take their defaults for an action to fill in, and with a
 * dictionary they are read from it. Fields goes the other way, each level appending its keys to
 * those of its base. Keys in the initializers and in Fields must stay in step.
 */
namespace Velmora.Action;

using System.Numerics;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>What every enhancement leaves in its slot.</summary>
public abstract class ItemEnhancementResult(Dictionary? stored) : AttachmentActionResult(stored)
{
    /// <summary>Also the id of the mail that tells of the result.</summary>
    public Guid Id = stored?["id"].ToGuid() ?? default;
    /// <summary>
    /// Empty rather than null for a new result, so that Fields can sort and write it even if nobody
    /// sets it.
    /// </summary>
    public IEnumerable<Guid> MaterialItemIdList = stored?["materialItemIdList"].ToArray(StateExtensions.ToGuid) ?? [];
    public BigInteger Gold = stored?["gold"].ToBigInteger() ?? default;
    public int ActionPoint = stored?["actionPoint"].ToInteger() ?? default;

    /// <summary>
    /// Sorting makes the stored list independent of the order in which the materials were chosen:
    /// ids 2, 1 are written as 1, 2.
    /// </summary>
    protected override Dictionary Fields() => base.Fields()
        .Add("id", Id.Serialize())
        .Add("materialItemIdList", new List(MaterialItemIdList.Order().Select(item => item.Serialize())))
        .Add("gold", Gold.Serialize())
        .Add("actionPoint", ActionPoint.Serialize());
}

/// <summary>Results since enhancements can turn out in several ways: they hold the outcome, and the item as it was before.</summary>
public abstract class ItemEnhancementResult<TOutcome>(Dictionary? stored) : ItemEnhancementResult(stored)
    where TOutcome : struct, Enum
{
    /// <summary>
    /// A new result starts at the enum's zero value, which is not a named member where Success = 1
    /// stands alone; the action must then set the outcome itself.
    /// </summary>
    public TOutcome EnhancementResult = stored?["enhancementResult"].ToEnum<TOutcome>() ?? default;
    /// <summary>
    /// ItemOf also receives the null of a new result, unlike the other fields, which test for it
    /// themselves.
    /// </summary>
    public ItemUsable? PreItemUsable = (ItemUsable?)ItemOf(stored, "preItemUsable");

    protected override Dictionary Fields()
    {
        var fields = base.Fields().Add("enhancementResult", EnhancementResult.Serialize());
        // The key is written only if there is an earlier item, so its absence stands for null.
        return PreItemUsable is null ? fields : fields.Add("preItemUsable", PreItemUsable.Serialize());
    }
}

/// <summary>Results since a failed enhancement can pay crystal.</summary>
public abstract class CrystalEnhancementResult<TOutcome>(Dictionary? stored) : ItemEnhancementResult<TOutcome>(stored)
    where TOutcome : struct, Enum
{
    public FungibleAssetValue CRYSTAL = stored?["c"].ToFungibleAssetValue() ?? default;

    /// <summary>
    /// Always writes "c", even if nothing was paid, so an action has to set a proper amount, if
    /// only of zero.
    /// </summary>
    protected override Dictionary Fields() => base.Fields().Add("c", CRYSTAL.Serialize());
}

public partial class ItemEnhancement7
{
    /// <summary>
    /// The optional argument lets an action create an empty result and a loader pass the stored one
    /// through the same constructor.
    /// </summary>
    public class ResultModel(Dictionary? stored = null) : ItemEnhancementResult(stored)
    {
        public override string TypeId => "itemEnhancement.result";
    }
}

public partial class ItemEnhancement9
{
    public class ResultModel(Dictionary? stored = null) : ItemEnhancementResult<EnhancementResult>(stored)
    {
        public override string TypeId => "item_enhancement9.result";
    }
}

public partial class ItemEnhancement10
{
    /// <summary>Writes the type id of a result of version 9, and so is read back as one.</summary>
    public class ResultModel(Dictionary? stored = null) : ItemEnhancementResult<EnhancementResult>(stored)
    {
        public override string TypeId => "item_enhancement9.result";
    }
}

public partial class ItemEnhancement11
{
    public class ResultModel(Dictionary? stored = null) : CrystalEnhancementResult<EnhancementResult>(stored)
    {
        /// <summary>
        /// Needs an id apart from that of versions 9 and 10, as this record also holds crystal.
        /// </summary>
        public override string TypeId => "item_enhancement11.result";
    }
}

public partial class ItemEnhancement12
{
    public class ResultModel(Dictionary? stored = null) : CrystalEnhancementResult<EnhancementResult>(stored)
    {
        public override string TypeId => "item_enhancement12.result";
    }
}

public partial class ItemEnhancement13
{
    public class ResultModel(Dictionary? stored = null) : CrystalEnhancementResult<EnhancementResult>(stored)
    {
        public override string TypeId => "item_enhancement13.result";
    }
}
