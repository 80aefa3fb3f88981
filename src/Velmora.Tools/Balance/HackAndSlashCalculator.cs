namespace Velmora.Tools.Balance;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Commands;
using Velmora.Model.EnumType;
using Velmora.Model.Skill;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Measures how hard stages are: heroes made to measure play them as often as somebody asks.</summary>
public static partial class HackAndSlashCalculator
{
    private static readonly Type[] SheetTypes =
    [
        typeof(WorldSheet), typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet),
        typeof(CostumeStatSheet), typeof(SkillSheet),
        typeof(QuestRewardSheet), typeof(QuestItemRewardSheet), typeof(EquipmentItemRecipeSheet), typeof(WorldUnlockSheet),
        typeof(MaterialItemSheet), typeof(ItemRequirementSheet), typeof(EquipmentItemSubRecipeSheetV2), typeof(EquipmentItemOptionSheet),
        typeof(CrystalStageBuffGachaSheet), typeof(CrystalRandomBuffSheet), typeof(StakeActionPointCoefficientSheet), typeof(RuneListSheet),
        typeof(BuffLimitSheet), typeof(CollectionSheet),
        typeof(BuffLinkSheet), typeof(RuneLevelBonusSheet),
    ];

    /// <summary>The block at which the last stages are open to everybody, whatever players have done for them.</summary>
    public static long WhenAllLandsAreOpen(IWorldState world) =>
        world.GetSheet<WorldOpenSheet>().Values.Max(row => row.FallbackBlockIndex + row.EffectiveDelayBlock);

    /// <summary>Each set-up begins in the given world, which stays as it is. Without a seed, chance decides.</summary>
    public static async Task<PlayData[]> CalculateAsync(
        IWorld prevStates, int? randomSeed, long blockIndex, Address agentAddr, int avatarIndex, IEnumerable<PlayData> playDataList)
    {
        var sheets = prevStates.GetSheets(SheetSets.Quest | SheetSets.Simulator, SheetTypes);
        return await Task.WhenAll(playDataList.Select(
            play => Task.Run(() => ExecuteHackAndSlash(prevStates, randomSeed, blockIndex, agentAddr, avatarIndex, play, sheets))));
    }

    private static PlayData ExecuteHackAndSlash(
        IWorld world, int? randomSeed, long blockIndex, Address agentAddr, int avatarIndex, PlayData play, Sheets sheets)
    {
        RandomImpl master = new(randomSeed ?? new RandomImpl(DateTime.Now.Millisecond).Next(0, int.MaxValue));
        world = new CreateOrReplaceAvatar(
            avatarIndex, "Avatar", (0, 0, 0, 0), play.AvatarLevel, play.Equipments, play.Foods, play.CostumeIds,
            play.Runes.Select(rune => (rune.Id, rune.Level)),
            play.CrystalRandomBuffId == 0 ? null : (play.StageId, [play.CrystalRandomBuffId]))
        {
            IsExact = true,
        }
            .Execute(world, new RandomImpl(master.Next()), blockIndex, agentAddr);

        var address = Addresses.GetAvatarAddress(agentAddr, avatarIndex);
        // A new hero stands before the first stage of the first world.
        world = world
            .SetLegacyState(address.Derive("world_ids"), new List(play.WorldId.Serialize()))
            .SetWorldInformation(address, new(blockIndex, sheets.GetSheet<WorldSheet>(), play.StageId - 1));
        var avatar = world.GetAvatarState(address)!;
        HackAndSlash action = new()
        {
            AvatarAddress = address,
            WorldId = play.WorldId,
            StageId = play.StageId,
            Equipments = [.. avatar.Inventory.Equipments.Select(item => item.NonFungibleId)],
            Foods = [.. avatar.Inventory.Consumables.Select(item => item.NonFungibleId)],
            Costumes = [.. avatar.Inventory.Costumes.Select(item => item.NonFungibleId)],
            RuneInfos = [.. play.Runes.Select(rune => new RuneSlotInfo(rune.SlotIndex, rune.Id))],
            StageBuffId = play.CrystalRandomBuffId == 0 ? null : play.CrystalRandomBuffId,
        };
        avatar.EquipItems(action.Equipments.Concat(action.Costumes));
        RuneSlotState slots = world.TryGetLegacyState(RuneSlotState.DeriveAddress(address, BattleType.Adventure), out List? stored)
            ? new(stored)
            : new(BattleType.Adventure);
        slots.UpdateSlot(action.RuneInfos, sheets.GetSheet<RuneListSheet>());
        var collections = world.TryGetCollectionState(address, out var known) ? known.GetModifiers(sheets.GetSheet<CollectionSheet>()) : [];
        Challenger challenger = new(avatar, world.GetRuneState(address, out _), slots, collections);
        List<Skill> buffs = play.CrystalRandomBuffId == 0
            ? []
            : [CrystalRandomSkillState.GetSkill(
                play.CrystalRandomBuffId, sheets.GetSheet<CrystalRandomBuffSheet>(), sheets.GetSheet<SkillSheet>())];

        var exp = StageRewardExpHelper.GetExp(avatar.Level, play.StageId);
        var result = new PlayResult();
        for (var i = 0; i < play.PlayCount; i++)
        {
            var seed = master.Next();
            world = world.SetActionPoint(address, DailyReward.ActionPointMax);
            world = action.Execute(world, agentAddr, blockIndex, new RandomImpl(seed), context: null);
            Fights again =
                new(sheets, new RandomImpl(seed), blockIndex, world.GetGameConfigState()!.ShatterStrikeMaxDamage) { LogEvents = true };
            var fight = again.Stage(
                challenger with { Avatar = (AvatarState)avatar.Clone(), Foods = action.Foods }, play.WorldId, play.StageId, buffs: buffs)
                .First();
            result = ApplyToPlayResult(exp, fight, result);
            action.Foods = []; // they are eaten
        }

        return play.WithResult(result);
    }

    /// <summary>A stage gives its things with the second wave, and its experience with the first.</summary>
    private static PlayResult ApplyToPlayResult(int exp, StageSimulator fight, PlayResult result)
    {
        var cleared = fight.Log.ClearedWaveNumber;
        return new(
            Count(result.ClearedWaves, Enumerable.Range(1, cleared)),
            Count(result.TotalRewards, cleared > 1 ? fight.Reward.Select(item => item.Id) : []),
            result.TotalExp + (cleared > 0 ? exp : 0));
    }

    private static OrderedDictionary<int, int> Count(IReadOnlyDictionary<int, int> counts, IEnumerable<int> more)
    {
        OrderedDictionary<int, int> sum = new(counts);
        foreach (var id in more)
        {
            sum[id] = sum.GetValueOrDefault(id) + 1;
        }

        return sum;
    }
}
