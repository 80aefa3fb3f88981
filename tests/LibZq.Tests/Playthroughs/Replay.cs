/*
 * Plays a recorded HackAndSlash move a second time, away from the chain, to get the battle logs
 * and the resulting character. The constructor does all the work in order: it takes sheets and
 * avatar from the state before the move, dresses the avatar in the move's equipment, and fights
 * with the move's seed and height. The properties hold the outcome.
 */
namespace Velmora.Tests.Playthroughs;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Chains;

/// <summary>A move into a stage, fought again with everything that a client shows.</summary>
internal sealed class Replay
{
    public Replay(Move move)
    {
        var fight = (HackAndSlash)move.Action;
        var world = move.Before;
        var sheets = world.GetSheets(
            SheetSets.Simulator,
            [
                typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet), typeof(CostumeStatSheet), typeof(BuffLimitSheet),
                typeof(BuffLinkSheet), typeof(WorldSheet), typeof(WorldUnlockSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
                typeof(CollectionSheet),
            ]);
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var worn = new ItemSlotState(BattleType.Adventure);
        worn.UpdateEquipment(fight.Equipments);
        var challenger = Challenger.Again(
            world.GetAvatarState(fight.AvatarAddress)!, worn, new AllRuneState(), new RuneSlotState(BattleType.Adventure), new(), sheets);
        var fights = new Fights(
            sheets, new Libzarn.Action.Random(move.Seed), move.Height, world.GetGameConfigState()!.ShatterStrikeMaxDamage)
        {
            Boosts = boosts, LogEvents = true,
        };
        Avatar = challenger.Avatar;
        // The spread runs the whole sequence here, so the fights are over before the quest rewards
        // are updated below.
        Fights = [.. fights.Stage(challenger, fight.WorldId, fight.StageId, fight.TotalPlayCount)];
        Avatar.UpdateQuestRewards(sheets.GetSheet<MaterialItemSheet>());
    }

    /// <summary>The character after it all.</summary>
    public AvatarState Avatar { get; }

    public List<StageSimulator> Fights { get; }

    /// <summary>
    /// A fight that paid no crystal has no entry and counts as 0.
    /// </summary>
    public int Crystals => Fights.Sum(fight => fight.FungibleAssetRewards.GetValueOrDefault("CRYSTAL"));
}
