namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Fights the world boss of the season, whose health all players wear down together.</summary>
[ActionType("raid7")]
public class Raid : AvatarAction, IRaidV2
{
    private const int RefilledTickets = 3;

    private static readonly Type[] SheetTypes =
    [
        typeof(MaterialItemSheet), typeof(WorldBossListSheet), typeof(WorldBossGlobalHpSheet), typeof(CostumeStatSheet),
        typeof(WorldBossActionPatternSheet), typeof(WorldBossKillRewardSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
        typeof(BuffLimitSheet), typeof(BuffLinkSheet),
    ];

    public List<Guid> EquipmentIds { get; set; } = [];

    public List<Guid> CostumeIds { get; set; } = [];

    public List<Guid> FoodIds { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

    /// <summary>Buys a ticket when none is left.</summary>
    public bool PayQmz { get; set; }

    IEnumerable<Guid> IRaidV2.EquipmentIds => EquipmentIds;

    IEnumerable<Guid> IRaidV2.CostumeIds => CostumeIds;

    IEnumerable<Guid> IRaidV2.FoodIds => FoodIds;

    IEnumerable<IValue> IRaidV2.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("e", EquipmentIds.Select(id => id.Serialize()).Serialize()),
        ("c", CostumeIds.Select(id => id.Serialize()).Serialize()),
        ("f", FoodIds.Select(id => id.Serialize()).Serialize()),
        ("r", RuneInfos.SerializeOrdered()),
        ("p", PayQmz.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        EquipmentIds = plainValue["e"].ToList(StateExtensions.ToGuid);
        CostumeIds = plainValue["c"].ToList(StateExtensions.ToGuid);
        FoodIds = plainValue["f"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
        PayQmz = plainValue["p"].ToBoolean();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, string.Empty);
        var sheets = world.GetSheets(SheetSets.RaidSimulator | SheetSets.ItemRequirement, SheetTypes);
        var season = sheets.GetSheet<WorldBossListSheet>().FindRowByBlockIndex(blockIndex);
        var raiderAddress = Addresses.GetRaiderAddress(AvatarAddress, season.Id);
        (world, var raider) = world.TryGetLegacyState(raiderAddress, out List? stored)
            ? (world, new RaiderState(stored))
            : (Enter(world, context, season, avatar.Level, raiderAddress), new RaiderState());
        var config = world.RequireGameConfig();
        (world, var bought) = PayTicket(world, context, raider, season, config);

        var equipments = avatar.ValidateEquipmentsV3(EquipmentIds, blockIndex, config);
        var foodIds = avatar.ValidateConsumableV2(FoodIds, blockIndex, config);
        var costumes = avatar.ValidateCostumeV2(CostumeIds, config);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Raid, equipments, costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        avatar.Wear(equipments, costumes, foodIds, sheets, addressesHex);

        var bossAddress = Addresses.GetWorldBossAddress(season.Id);
        var hpSheet = sheets.GetSheet<WorldBossGlobalHpSheet>();
        var boss = world.TryGetLegacyState(bossAddress, out List? storedBoss) ? new WorldBossState(storedBoss) : new(season, hpSheet[1]);
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var collectionModifiers = world.GetCollectionModifiers(AvatarAddress);
        var random = context.GetRandom();
        var fight = new Fights(sheets, random, blockIndex, config.ShatterStrikeMaxDamage) { Boosts = boosts }.Raid(
            new(avatar, runes, runeSlots, collectionModifiers) { Foods = FoodIds }, season.BossId);
        avatar.Inventory = fight.Player.Inventory;

        var previousHighScore = raider.HighScore;
        var cp = avatar.Rate(equipments, costumes, runeSlots, runes, collectionModifiers, sheets);
        raider.Update(avatar, cp, fight.DamageDealt, bought, blockIndex);
        Hit(boss, fight.DamageDealt, hpSheet);
        foreach (var asset in fight.AssetReward)
        {
            world = world.MintReward(context, context.Signer, AvatarAddress, asset);
        }

        foreach (var item in fight.Reward)
        {
            avatar.Inventory.AddItem(item);
        }

        if (raider.LatestBossLevel < boss.Level)
        {
            var rank = WorldBossHelper.CalculateRank(sheets.GetSheet<WorldBossCharacterSheet>()[season.BossId], previousHighScore);
            var killBoost = boosts?.FindActive(BoostScheduleSheet.Targets.WorldBossKillReward, boss.Id, blockIndex);
            world = GiveKillRewards(world, context, avatar, season, boss, rank, killBoost, sheets, random);
            raider.LatestBossLevel = boss.Level;
        }

        return world
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false)
            .SetCp(AvatarAddress, BattleType.Raid, cp)
            .SetLegacyState(bossAddress, boss.Serialize())
            .SetLegacyState(raiderAddress, raider.Serialize());
    }

    /// <summary>A boss that falls rises one level higher, with all its health.</summary>
    private static void Hit(WorldBossState boss, long damage, WorldBossGlobalHpSheet hpSheet)
    {
        boss.CurrentHp -= damage;
        boss.TotalDamage += damage;
        if (boss.CurrentHp <= 0)
        {
            boss.Level += boss.Level < hpSheet.Last!.Level ? 1 : 0;
            boss.CurrentHp = hpSheet[boss.Level].Hp;
        }
    }

    /// <summary>The first fight of a season costs a fee.</summary>
    private static IWorld Enter(IWorld world, IActionContext context, WorldBossListSheet.Row season, int level, Address raiderAddress)
    {
        if (season.EntranceFee > 0)
        {
            world = world.TransferAsset(
                context,
                context.Signer,
                Addresses.GetWorldBossAddress(season.Id),
                CrystalCalculator.CalculateEntranceFee(level, season.EntranceFee));
        }

        var listAddress = Addresses.GetRaiderListAddress(season.Id);
        var raiders = world.TryGetLegacyState(listAddress, out List? stored) ? stored : List.Empty;
        return world.SetLegacyState(listAddress, raiders.Add(raiderAddress.Serialize()));
    }

    /// <summary>A ticket that is bought is for this fight alone.</summary>
    private (IWorld World, bool Bought) PayTicket(
        IWorld world, IActionContext context, RaiderState raider, WorldBossListSheet.Row season, GameConfigState config)
    {
        var waited = context.BlockIndex - raider.UpdatedBlockIndex;
        if (waited < config.WorldBossRequiredInterval)
        {
            throw new RequiredBlockIntervalException($"wait for interval. {waited}");
        }

        if (WorldBossHelper.CanRefillTicket(
            context.BlockIndex, raider.RefillBlockIndex, season.StartedBlockIndex, config.DailyWorldBossInterval))
        {
            raider.RemainChallengeCount = RefilledTickets;
            raider.RefillBlockIndex = context.BlockIndex;
        }

        if (raider.RemainChallengeCount > 0)
        {
            return (world, false);
        }

        if (!PayQmz)
        {
            throw new ExceedPlayCountException(string.Empty);
        }

        if (raider.PurchaseCount >= season.MaxPurchaseCount)
        {
            throw new ExceedTicketPurchaseLimitException(string.Empty);
        }

        world = world.PayFee(context, WorldBossHelper.CalculateTicketPrice(season, raider, world.GetGoldCurrency()));
        raider.PurchaseCount++;
        return (world, true);
    }

    /// <summary>Pays for the levels that the character saw fall and has not claimed, and notes the one that it sees now.</summary>
    private IWorld GiveKillRewards(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        WorldBossListSheet.Row season,
        WorldBossState boss,
        int rank,
        BoostScheduleSheet.Row? boost,
        Sheets sheets,
        IRandom random)
    {
        var address = Addresses.GetWorldBossKillRewardRecordAddress(AvatarAddress, season.Id);
        var record = world.TryGetLegacyState(address, out List? stored) ? new WorldBossKillRewardRecord(stored) : new();
        if (record.IsClaimable(boss.Level))
        {
            world = world.SetWorldBossKillReward(
                context,
                address,
                record,
                rank,
                boss,
                sheets.GetSheet<RuneWeightSheet>(),
                sheets.GetSheet<WorldBossKillRewardSheet>(),
                sheets.GetSheet<RuneSheet>(),
                sheets.GetSheet<MaterialItemSheet>(),
                random,
                avatar.Inventory,
                AvatarAddress,
                context.Signer,
                boost);
        }

        if (!record.ContainsKey(boss.Level))
        {
            record.Add(boss.Level, false);
        }

        return world.SetLegacyState(address, record.Serialize());
    }
}
