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
        /// <summary>Also the id of the mail that tells of the result.</summary>
        public Guid Id;
        public BigInteger Gold;
        public int ActionPoint;
        public Dictionary<Material, int> Materials = [];
        public int RecipeId;
        public int? SubRecipeId;
        public ItemType ItemType;

        public ResultModel()
        {
        }

        public ResultModel(Dictionary serialized) : base(serialized)
        {
            Materials = serialized["materials"].ToDictionary_Material_int();
            Id = serialized["id"].ToGuid();
            Gold = serialized["gold"].ToBigInteger();
            ActionPoint = serialized["actionPoint"].ToInteger();
            RecipeId = serialized["recipeId"].ToInteger();
            SubRecipeId = serialized["subRecipeId"].ToNullableInteger();
            ItemType = ItemUsable?.ItemType ?? default;
        }

        public override string TypeId => "combination.result-model";

        protected override Dictionary Fields() => base.Fields()
            .Add("materials", Materials.Serialize())
            .Add("id", Id.Serialize())
            .Add("gold", Gold.Serialize())
            .Add("actionPoint", ActionPoint.Serialize())
            .Add("recipeId", RecipeId.Serialize())
            .Add("subRecipeId", SubRecipeId.Serialize());
    }
}

public partial class RapidCombination0
{
    /// <summary>A craft that was finished early, in the form of the first version.</summary>
    public class ResultModel(Dictionary serialized) : CombinationConsumable5.ResultModel(serialized)
    {
        /// <summary>The hourglasses that it took.</summary>
        public Dictionary<Material, int> Cost = serialized.TryGetValue("cost", out var value) ? value.ToDictionary_Material_int() : [];

        public override string TypeId => "rapidCombination.result";

        protected override Dictionary Fields() => base.Fields().Add("cost", Cost.Serialize());
    }
}

public partial class RapidCombination5
{
    /// <summary>Any work that was finished early: keeps the item and the id of the result that it replaces.</summary>
    public class ResultModel(Dictionary serialized) : AttachmentActionResult(serialized)
    {
        public Guid Id = serialized["id"].ToGuid();

        /// <summary>The hourglasses that it took.</summary>
        public Dictionary<Material, int> Cost = serialized.TryGetValue("cost", out var value) ? value.ToDictionary_Material_int() : [];

        public override string TypeId => "rapid_combination5.result";

        protected override Dictionary Fields() => base.Fields().Add("id", Id.Serialize()).Add("cost", Cost.Serialize());
    }
}
