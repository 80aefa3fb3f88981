namespace Velmora.Action;

using System.Numerics;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public partial class CombinationConsumable5
{
    /// <summary>What every craft leaves in its slot.</summary>
    public class ResultModel : AttachmentActionResult
    {
        /// <summary>The id of the mail, too.</summary>
        public Guid id;
        public BigInteger gold;
        public int actionPoint;
        public Dictionary<Material, int> materials = [];
        public int recipeId;
        public int? subRecipeId;
        public ItemType itemType;

        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
            materials = serialized["materials"].ToDictionary_Material_int();
            id = serialized["id"].ToGuid();
            gold = serialized["gold"].ToBigInteger();
            actionPoint = serialized["actionPoint"].ToInteger();
            recipeId = serialized["recipeId"].ToInteger();
            subRecipeId = serialized["subRecipeId"].ToNullableInteger();
            itemType = itemUsable?.ItemType ?? default;
        }

        protected override string TypeId => "combination.result-model";

        protected override Dictionary Fields() => base.Fields()
            .Add("materials", materials.Serialize())
            .Add("id", id.Serialize())
            .Add("gold", gold.Serialize())
            .Add("actionPoint", actionPoint.Serialize())
            .Add("recipeId", recipeId.Serialize())
            .Add("subRecipeId", subRecipeId.Serialize());
    }
}

public partial class RapidCombination0
{
    /// <summary>A craft that was finished early, in the form of the first version.</summary>
    public class ResultModel(Dictionary serialized) : CombinationConsumable5.ResultModel(serialized)
    {
        /// <summary>The hourglasses that it took.</summary>
        public Dictionary<Material, int> cost = serialized.TryGetValue("cost", out var value) ? value.ToDictionary_Material_int() : [];

        protected override string TypeId => "rapidCombination.result";

        protected override Dictionary Fields() => base.Fields().Add("cost", cost.Serialize());
    }
}

public partial class RapidCombination5
{
    /// <summary>Any work that was finished early: keeps the item and the id of the result that it replaces.</summary>
    public class ResultModel(Dictionary serialized) : AttachmentActionResult(serialized)
    {
        public Guid id = serialized["id"].ToGuid();

        /// <summary>The hourglasses that it took.</summary>
        public Dictionary<Material, int> cost = serialized.TryGetValue("cost", out var value) ? value.ToDictionary_Material_int() : [];

        protected override string TypeId => "rapid_combination5.result";

        protected override Dictionary Fields() => base.Fields().Add("id", id.Serialize()).Add("cost", cost.Serialize());
    }
}
