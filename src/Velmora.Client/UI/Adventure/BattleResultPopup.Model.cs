namespace Velmora.UI;

using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using Velmora.UI.Model;

public sealed partial class BattleResultPopup
{
    /// <summary>Where the window leads by itself when the player does nothing.</summary>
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

        /// <summary>Whether the fight was a trial: it has changed nothing, and the only way on leads home.</summary>
        public bool IsTrial { get; set; }

        public BattleLog.Result State { get; set; }

        public string WorldName { get; set; } = string.Empty;

        public long Exp { get; set; }

        public int WorldID { get; set; }

        public int StageID { get; set; }

        /// <summary>Waves won: the stars that the window shows.</summary>
        public int ClearedWaveNumber { get; set; }

        public long ActionPoint { get; set; }

        public int LastClearedStageId { get; set; }

        public int LastClearedStageIdBeforeResponse { get; set; }

        public bool ActionPointNotEnough { get; set; }

        public bool IsClear { get; set; }

        public bool IsEndStage { get; set; }

        public bool IsNextStageLocked { get; set; }

        /// <summary>At each index, how many fights ended with that many waves won.</summary>
        public int[] ClearedCountForEachWaves { get; } = new int[4];

        /// <summary>Adds a reward; equal things are counted together.</summary>
        public void AddReward(CountableItem reward)
        {
            var item = reward.ItemBase.Value;
            var value = reward.FungibleAssetValue.Value;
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
