namespace Velmora.UI;

using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using Velmora.UI.Model;

public sealed partial class BattleResultPopup
{
    /// <summary>Where the player goes when he does nothing.</summary>
    public enum NextState
    {
        None,
        GoToMain,
        RepeatStage,
        NextStage,
    }

    /// <summary>How a fight has ended.</summary>
    public sealed class Model
    {
        private readonly List<CountableItem> _rewards = [];

        public IReadOnlyList<CountableItem> Rewards => _rewards;

        public StageType StageType { get; set; }

        public NextState NextState { get; set; }

        /// <summary>It counted for nothing, and leads only home.</summary>
        public bool IsTrial { get; set; }

        public BattleLog.Result State { get; set; }

        public string WorldName { get; set; } = string.Empty;

        public long Exp { get; set; }

        public int WorldID { get; set; }

        public int StageID { get; set; }

        /// <summary>The stars.</summary>
        public int ClearedWaveNumber { get; set; }

        public long ActionPoint { get; set; }

        public int LastClearedStageId { get; set; }

        public int LastClearedStageIdBeforeResponse { get; set; }

        public bool ActionPointNotEnough { get; set; }

        public bool IsClear { get; set; }

        public bool IsEndStage { get; set; }

        public bool IsNextStageLocked { get; set; }

        /// <summary>How many fights ended after so many waves.</summary>
        public int[] ClearedCountForEachWaves { get; } = new int[4];

        /// <summary>The same things are counted together.</summary>
        public void AddReward(CountableItem reward)
        {
            var (item, value) = (reward.ItemBase.Value, reward.FungibleAssetValue.Value);
            if (item is null && value.Equals(default))
            {
                return;
            }

            if (_rewards.Find(known => Equals(known.ItemBase.Value, item) && known.FungibleAssetValue.Value.Equals(value)) is { } same)
            {
                same.Count.Value += reward.Count.Value;
            }
            else
            {
                _rewards.Add(reward);
            }
        }
    }
}
