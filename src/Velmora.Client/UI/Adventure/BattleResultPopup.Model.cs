namespace Velmora.UI;

using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using Velmora.UI.Model;

public sealed partial class BattleResultPopup
{
    /// <summary>What a player can do after a fight.</summary>
    public enum NextState
    {
        None,
        GoToMain,
        RepeatStage,
        NextStage,
        PrepareStage,
        RefillActionPoint,
    }

    /// <summary>How a fight has ended.</summary>
    public sealed record Model
    {
        private readonly List<CountableItem> _rewards = [];

        public IReadOnlyList<CountableItem> Rewards
        {
            get => _rewards;
            init => _rewards = [.. value];
        }

        public StageType StageType { get; init; }

        /// <summary>Whether the fight was a trial: it has changed nothing, and the only way on leads home.</summary>
        public bool IsTrial { get; init; }

        /// <summary>Whether the player has asked to leave after this fight.</summary>
        public bool IsExitReserved { get; init; }

        /// <summary>Whether the next fight begins by a press alone: the player was busy with something else.</summary>
        public bool WaitsForPress { get; init; }

        public BattleLog.Result State { get; init; }

        public string WorldName { get; init; } = string.Empty;

        public long Exp { get; init; }

        public int WorldID { get; init; }

        public int StageID { get; init; }

        /// <summary>Waves won: the stars that the window shows.</summary>
        public int ClearedWaveNumber { get; init; }

        public long ActionPoint { get; init; }

        public int LastClearedStageId { get; init; }

        public int LastClearedStageIdBeforeResponse { get; init; }

        public bool IsClear { get; init; }

        /// <summary>Whether the hero fell in the same turn as the last enemy, which is no victory.</summary>
        public bool FellWithLast { get; init; }

        /// <summary>Whether this fight or an earlier one has won the whole stage.</summary>
        public bool IsStageWon { get; init; }

        public bool IsEndStage { get; init; }

        public bool IsNextStageLocked { get; init; }

        /// <summary>At each index, how many fights ended with that many waves won.</summary>
        public int[] ClearedCountForEachWaves { get; init; } = new int[4];

        public bool IsOfEvent => StageType == StageType.EventDungeon;

        /// <summary>Whether the player is past the first stages, which lead on by themselves.</summary>
        public bool IsPastOpening => Math.Max(StageID, LastClearedStageId) > LastOpeningStage;

        /// <summary>Whether this fight has opened the way beyond its stage.</summary>
        public bool IsFirstVictory => StageID == LastClearedStageId && LastClearedStageIdBeforeResponse < StageID;

        /// <summary>Whether there are action points for another fight. An event's dungeon takes tickets, which can be bought.</summary>
        public bool CanPay => IsOfEvent
            || !TableSheets.Instance.StageSheet.TryGetValue(StageID, out var stage)
            || ActionPoint >= stage.GetCostOfPlay();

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
