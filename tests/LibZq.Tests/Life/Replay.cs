/*
 * Repeats a HackAndSlash move outside the chain, so that tests can look at the fights and the
 * resulting character. The constructor does all the work: it reads sheets and character from the
 * world before the move, then fights each play in turn with one random made from the seed of the
 * move. Every fight changes the character that the next one starts with. Fights, Avatar and
 * Crystals are then read as results.
 */
namespace Velmora.Tests.Life;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Chains;

/// <summary>A move into a stage, fought again with everything that a client shows.</summary>
internal sealed class Replay
{
    /// <summary>
    /// The move must hold a HackAndSlash, or the cast throws. The type list has to name each sheet
    /// that is fetched by type further down, beyond those that the flags bring in.
    /// </summary>
    public Replay(Move move)
    {
        var (fight, world) = ((HackAndSlash)move.Action, move.Before);
        var sheets = world.GetSheets(
            containQuestSheet: true,
            containSimulatorSheets: true,
            sheetTypes:
            [
                typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet), typeof(CostumeStatSheet), typeof(MaterialItemSheet),
                typeof(BuffLimitSheet), typeof(BuffLinkSheet), typeof(WorldSheet), typeof(WorldUnlockSheet), typeof(RuneListSheet),
                typeof(RuneLevelBonusSheet),
            ]);
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        // One random serves all plays. A new one for each play would repeat the same draws, and
        // one call more or less would shift everything after it.
        var random = new Libzarn.Action.Random(move.Seed);
        var stage = sheets.GetSheet<StageSheet>()[fight.StageId];
        Avatar = world.GetAvatarState(fight.AvatarAddress)!;
        // The equipment has to be worn before the first simulator takes the character over.
        Avatar.EquipItems(fight.Equipments);
        for (var i = 0; i < fight.TotalPlayCount; i++)
        {
            // The wave rewards are an argument, so they are drawn before the simulator's
            // constructor runs; moving that call changes the outcome. Whether the stage was
            // cleared, and the level for the experience, are read anew for each play. Rune states
            // are new and empty, so the replay fits a character without runes.
            var simulator = new StageSimulator(
                random,
                Avatar,
                [],
                new AllRuneState(),
                new RuneSlotState(BattleType.Adventure),
                [],
                fight.WorldId,
                fight.StageId,
                stage,
                sheets.GetSheet<StageWaveSheet>()[fight.StageId],
                Avatar.worldInformation.IsStageCleared(fight.StageId),
                StageRewardExpHelper.GetExp(Avatar.level, fight.StageId),
                sheets.GetSimulatorSheets(),
                sheets.GetSheet<EnemySkillSheet>(),
                sheets.GetSheet<CostumeStatSheet>(),
                StageSimulator.GetWaveRewards(
                    random, stage, sheets.GetSheet<MaterialItemSheet>(), itemRewardBoost: BoostOf(BoostScheduleSheet.Targets.StageItemReward)),
                [],
                sheets.GetSheet<BuffLimitSheet>(),
                sheets.GetSheet<BuffLinkSheet>(),
                logEvent: true,
                favRewardBoost: BoostOf(BoostScheduleSheet.Targets.StageFavReward));
            simulator.Simulate();
            if (simulator.Log.IsClear)
            {
                // Clearing comes after the simulator was built, so the first victory is fought as
                // an uncleared stage and later plays see it as cleared.
                Avatar.worldInformation.ClearStage(
                    fight.WorldId, fight.StageId, move.Height, sheets.GetSheet<WorldSheet>(), sheets.GetSheet<WorldUnlockSheet>());
            }

            // The extra counts must be in the player's maps before Avatar.Update takes over the
            // outcome of the fight.
            CountTwice(simulator.Player);
            Avatar.Update(simulator);
            Fights.Add(simulator);
        }

        // Quest rewards are settled once after all plays, not after each one.
        Avatar.UpdateQuestRewards(sheets.GetSheet<MaterialItemSheet>());

        // Gives null when the world has no boost sheet, and the fight then runs without a boost.
        BoostScheduleSheet.Row? BoostOf(string target) => boosts?.FindActive(target, fight.StageId, move.Height);
    }

    /// <summary>The character after it all.</summary>
    public AvatarState Avatar { get; }

    public List<StageSimulator> Fights { get; } = [];

    /// <summary>
    /// A fight that dropped no crystals has no such entry and counts as 0.
    /// </summary>
    public int Crystals => Fights.Sum(fight => fight.FungibleAssetRewards.GetValueOrDefault("CRYSTAL"));

    /// <summary>In the first blocks of a chain the kills that the older rules counted come on top.</summary>
    private static void CountTwice(Player player)
    {
        foreach (var (id, count) in player.monsterMapForBeforeV100310)
        {
            player.monsterMap.Add(id, count);
        }

        foreach (var (id, count) in player.eventMapForBeforeV100310)
        {
            player.eventMap.Add(id, count);
        }
    }
}
