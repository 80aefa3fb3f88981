namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The first raids: levels count for every hit on the boss, and there are no runes.</summary>
public class RaidSimulatorV1 : RaidBattle
{
    public RaidSimulatorV1(
        int bossId,
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        RaidSimulatorSheetsV1 simulatorSheets,
        CostumeStatSheet costumeStatSheet)
        : base(bossId, random, avatarState, foods, simulatorSheets, ignoreLevelCorrectionOnHit: false, shatterStrikeMaxDamage: 0)
    {
        WaitingAfterSpecialSkill = Waiting;
        Player.SetCostumeStat(costumeStatSheet);
    }
}
