/*
 * Adds to the common raid the full set of the challenger's stats and runes, a possible reward
 * boost, and the materials as items. Simulate of the base class calls TakeItems after the fight,
 * so Reward is empty until then.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>The raids as they are fought today.</summary>
public class RaidSimulator : RaidBattle
{
    private readonly List<ItemBase> _reward = [];

    public RaidSimulator(
        int bossId,
        IRandom random,
        Challenger challenger,
        ITables tables,
        long shatterStrikeMaxDamage = 400000,
        BoostScheduleSheet.Row? battleRewardBoost = null)
        : base(
            bossId,
            random,
            challenger.Avatar,
            challenger.Foods,
            tables.GetRaidSimulatorSheetsV1(),
            ignoreLevelCorrectionOnHit: true,
            shatterStrikeMaxDamage)
    {
        BattleRewardBoost = battleRewardBoost;
        Prepare(challenger, tables);
    }

    public override IEnumerable<ItemBase> Reward => _reward;

    protected override void TakeItems(Dictionary<TradableMaterial, int> materials)
    {
        foreach (var (material, count) in materials)
        {
            // Lists the same material object count times, so the length of the list carries the
            // amount.
            _reward.AddRange(Enumerable.Repeat(material, count));
        }
    }
}
