/*
 * Sets up a raid in which hits ignore the level difference and the runes come from a plain list of
 * states. Simulate of the base class does the rest; no materials are kept as items.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The raids with the first runes.</summary>
public class RaidSimulatorV2 : RaidBattle
{
    public RaidSimulatorV2(
        int bossId,
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<RuneState>? runeStates,
        RaidSimulatorSheets simulatorSheets,
        CostumeStatSheet costumeStatSheet)
        : base(bossId, random, avatarState, foods, simulatorSheets.ToV1(), ignoreLevelCorrectionOnHit: true, shatterStrikeMaxDamage: 400000)
    {
        WaitingAfterSpecialSkill = Waiting;
        Player.SetCostumeStat(costumeStatSheet);
        // Without a list the player fights with costume stats but no runes.
        if (runeStates is not null)
        {
            Player.SetRuneV1(runeStates, simulatorSheets.RuneOptionSheet, simulatorSheets.SkillSheet);
        }
    }
}
