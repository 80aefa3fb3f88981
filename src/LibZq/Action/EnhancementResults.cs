/*
 * Holds what an enhancement leaves behind, as a chain of classes that each add fields to one
 * serialized dictionary. Each level reads its own keys in the constructor that takes a dictionary
 * and appends the same keys in Fields, after calling the base. The nested ResultModel classes pick
 * the level that their version needs and supply the type id. A key therefore has to be changed in
 * both places at once, or stored results can no longer be read.
 */
namespace Velmora.Action;

using System.Numerics;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>What every enhancement leaves in its slot.</summary>
public abstract class ItemEnhancementResult : AttachmentActionResult
{
    /// <summary>The id of the mail, too.</summary>
    public Guid id;
    public IEnumerable<Guid> materialItemIdList = [];
    public BigInteger gold;
    public int actionPoint;

    /// <summary>
    /// Leaves the fields at their defaults, for an action that fills them in one by one afterwards.
    /// </summary>
    protected ItemEnhancementResult()
    {
    }

    protected ItemEnhancementResult(Dictionary serialized) : base(serialized)
    {
        // These four keys are read without a check for absence, as Fields writes them in every
        // case.
        id = serialized["id"].ToGuid();
        materialItemIdList = serialized["materialItemIdList"].ToArray(StateExtensions.ToGuid);
        gold = serialized["gold"].ToBigInteger();
        actionPoint = serialized["actionPoint"].ToInteger();
    }

    /// <summary>
    /// The material ids are sorted before they are written, so the same materials give the same
    /// record whatever order they were picked in: ids 3, 1, 2 are stored as 1, 2, 3. The order of
    /// picking is lost on reading back.
    /// </summary>
    protected override Dictionary Fields() => base.Fields()
        .Add("id", id.Serialize())
        .Add("materialItemIdList", new List(materialItemIdList.Order().Select(item => item.Serialize())))
        .Add("gold", gold.Serialize())
        .Add("actionPoint", actionPoint.Serialize());
}

/// <summary>Since enhancements can turn out in several ways: how it did, and the item before.</summary>
public abstract class ItemEnhancementResult<TOutcome> : ItemEnhancementResult
    where TOutcome : struct, Enum
{
    /// <summary>
    /// Starts as the enum's zero value. That is GreatSuccess in versions 9 to 11 but no named
    /// member in 12 and 13, so an action has to set it.
    /// </summary>
    public TOutcome enhancementResult;
    /// <summary>
    /// The item before the enhancement, or null where none was recorded.
    /// </summary>
    public ItemUsable? preItemUsable;

    protected ItemEnhancementResult()
    {
    }

    protected ItemEnhancementResult(Dictionary serialized) : base(serialized)
    {
        enhancementResult = serialized["enhancementResult"].ToEnum<TOutcome>();
        // Goes through ItemOf rather than the indexer because the key can be absent. The cast
        // throws if the stored item is of a kind other than ItemUsable.
        preItemUsable = (ItemUsable?)ItemOf(serialized, "preItemUsable");
    }

    protected override Dictionary Fields()
    {
        var fields = base.Fields().Add("enhancementResult", enhancementResult.Serialize());
        // A null item leaves the key out altogether instead of storing an empty value, so a reader
        // has to cope with its absence.
        return preItemUsable is null ? fields : fields.Add("preItemUsable", preItemUsable.Serialize());
    }
}

/// <summary>Since enhancements can pay crystal.</summary>
public abstract class CrystalEnhancementResult<TOutcome> : ItemEnhancementResult<TOutcome>
    where TOutcome : struct, Enum
{
    /// <summary>
    /// Written in every case under the short key "c", so it needs a proper amount even when no
    /// crystal is paid.
    /// </summary>
    public FungibleAssetValue CRYSTAL;

    protected CrystalEnhancementResult()
    {
    }

    protected CrystalEnhancementResult(Dictionary serialized) : base(serialized) => CRYSTAL = serialized["c"].ToFungibleAssetValue();

    protected override Dictionary Fields() => base.Fields().Add("c", CRYSTAL.Serialize());
}

public partial class ItemEnhancement7
{
    /// <summary>
    /// Version 7 has no outcome to record, so it builds on the plain result and stores neither an
    /// outcome nor the earlier item.
    /// </summary>
    public class ResultModel : ItemEnhancementResult
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        /// <summary>
        /// This id is spelled unlike those of the later versions and has to stay so, as stored
        /// records carry it.
        /// </summary>
        protected override string TypeId => "itemEnhancement.result";
    }
}

public partial class ItemEnhancement9
{
    /// <summary>
    /// The numbers are written out so that 1 means Success in all versions, including those where
    /// it is the only member.
    /// </summary>
    public enum EnhancementResult
    {
        GreatSuccess = 0,
        Success = 1,
        Fail = 2,
    }

    public class ResultModel : ItemEnhancementResult<EnhancementResult>
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "item_enhancement9.result";
    }
}

public partial class ItemEnhancement10
{
    public enum EnhancementResult
    {
        GreatSuccess = 0,
        Success = 1,
        Fail = 2,
    }

    /// <summary>Comes back as a result of version 9, whose type id it writes.</summary>
    public class ResultModel : ItemEnhancementResult<EnhancementResult>
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        /// <summary>
        /// Shared with version 9, which works because both store the same keys and their enums have
        /// the same members and numbers. A field added here alone would be lost on reading back.
        /// </summary>
        protected override string TypeId => "item_enhancement9.result";
    }
}

public partial class ItemEnhancement11
{
    public enum EnhancementResult
    {
        GreatSuccess = 0,
        Success = 1,
        Fail = 2,
    }

    /// <summary>
    /// From this version on the result carries crystal as well, hence a type id of its own.
    /// </summary>
    public class ResultModel : CrystalEnhancementResult<EnhancementResult>
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "item_enhancement11.result";
    }
}

public partial class ItemEnhancement12
{
    /// <summary>
    /// Success keeps the number 1 though nothing stands before it, in line with the earlier enums.
    /// </summary>
    public enum EnhancementResult
    {
        Success = 1,
    }

    public class ResultModel : CrystalEnhancementResult<EnhancementResult>
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "item_enhancement12.result";
    }
}

public partial class ItemEnhancement13
{
    public enum EnhancementResult
    {
        Success = 1,
    }

    public class ResultModel : CrystalEnhancementResult<EnhancementResult>
    {
        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "item_enhancement13.result";
    }
}
