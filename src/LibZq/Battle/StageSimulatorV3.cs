/*
 * Adds runes to the player of StageSimulatorV2 and otherwise takes over its setup and its
 * Simulate, with 400000 instead of the default 0 as shatterStrikeMaxDamage.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The stages with the first runes.</summary>
public class StageSimulatorV3 : StageSimulatorV2
{
    public StageSimulatorV3(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<RuneState>? runeStates,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        StageSheet.Row stageRow,
        StageWaveSheet.Row stageWaveRow,
        bool isCleared,
        int exp,
        ITables tables,
        List<ItemBase> waveRewards)
        : base(
            random,
            avatarState,
            foods,
            skillsOnWaveStart,
            worldId,
            stageRow,
            stageWaveRow,
            isCleared,
            exp,
            tables,
            waveRewards,
            shatterStrikeMaxDamage: 400000)
    {
        // Runs after the base constructor, so the costume stats are in place before the runes.
        // Null skips the step, while an empty list still goes to SetRuneV1.
        if (runeStates is not null)
        {
            Player.SetRuneV1(runeStates, tables.Get<RuneOptionSheet>(), SkillSheet);
        }
    }
}
