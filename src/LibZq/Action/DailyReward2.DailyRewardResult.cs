/*
 * Holds what a daily reward gave, as materials with their counts, and the id that goes with it.
 * The base class reads and writes the shared fields, and this class adds its own two, whose keys
 * must match between the reading constructor and Fields.
 */
namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public partial class DailyReward2
{
    public class DailyRewardResult : AttachmentActionResult
    {
        public Dictionary<Material, int> materials = [];

        /// <summary>The id of the mail, too.</summary>
        public Guid id;

        public DailyRewardResult()
        {
        }

        public DailyRewardResult(Dictionary serialized) : base(serialized)
        {
            materials = serialized["materials"].ToDictionary_Material_int();
            id = serialized["id"].ToGuid();
        }

        protected override string TypeId => "dailyReward.dailyRewardResult";

        protected override Dictionary Fields() => base.Fields().Add("materials", materials.Serialize()).Add("id", id.Serialize());
    }
}
