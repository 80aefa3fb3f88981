/*
 * Records the materials and id of a daily reward so that its mail can be stored and read again.
 * Without stored data it starts with no materials and a default id, which the creator fills in.
 */
namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public partial class DailyReward2
{
    public class DailyRewardResult(Dictionary? stored = null) : AttachmentActionResult(stored)
    {
        public Dictionary<Material, int> Materials = stored?["materials"].ToDictionary_Material_int() ?? [];

        /// <summary>Also the id of the mail that tells of the result.</summary>
        public Guid Id = stored?["id"].ToGuid() ?? default;

        public override string TypeId => "dailyReward.dailyRewardResult";

        protected override Dictionary Fields() => base.Fields().Add("materials", Materials.Serialize()).Add("id", Id.Serialize());
    }
}
