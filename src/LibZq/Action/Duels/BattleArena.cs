namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Exceptions;
using Velmora.Model;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Fights another participant of a round, for score, medals and rewards.</summary>
[ActionType("battle_arena15")]
public class BattleArena : PlayerAction, IBattleArenaV1
{
    public const int HpIncreasingModifier = ArenaDuel.HpIncreasingModifier;
    public const string PurchasedCountKey = "purchased_count_during_interval";

    public Address myAvatarAddress;
    public Address enemyAvatarAddress;
    public int championshipId;
    public int round;

    /// <summary>How many fights.</summary>
    public int ticket;

    public List<Guid> costumes = [];
    public List<Guid> equipments = [];
    public List<RuneSlotInfo> runeInfos = [];

    Address IBattleArenaV1.MyAvatarAddress => myAvatarAddress;

    Address IBattleArenaV1.EnemyAvatarAddress => enemyAvatarAddress;

    int IBattleArenaV1.ChampionshipId => championshipId;

    int IBattleArenaV1.Round => round;

    int IBattleArenaV1.Ticket => ticket;

    IEnumerable<Guid> IBattleArenaV1.Costumes => costumes;

    IEnumerable<Guid> IBattleArenaV1.Equipments => equipments;

    IEnumerable<IValue> IBattleArenaV1.RuneSlotInfos => runeInfos.Select(info => info.Serialize());

    protected override Address Mover => myAvatarAddress;

    protected override Address[] Named => [myAvatarAddress, enemyAvatarAddress];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("maa", myAvatarAddress.Serialize()),
        ("eaa", enemyAvatarAddress.Serialize()),
        ("chi", championshipId.Serialize()),
        ("rd", round.Serialize()),
        ("tk", ticket.Serialize()),
        ("cs", costumes.SerializeOrdered()),
        ("es", equipments.SerializeOrdered()),
        ("ri", runeInfos.SerializeOrdered()));

    public void ValidateTicket()
    {
        if (ticket < 1)
        {
            throw new ArgumentException("ticket must be greater than 0");
        }
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        myAvatarAddress = plainValue["maa"].ToAddress();
        enemyAvatarAddress = plainValue["eaa"].ToAddress();
        championshipId = plainValue["chi"].ToInteger();
        round = plainValue["rd"].ToInteger();
        ticket = plainValue["tk"].ToInteger();
        costumes = plainValue["cs"].ToList(StateExtensions.ToGuid);
        equipments = plainValue["es"].ToList(StateExtensions.ToGuid);
        runeInfos = plainValue["ri"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        ValidateTicket();
        var (world, blockIndex) = (context.PreviousState, context.BlockIndex);
        if (myAvatarAddress == enemyAvatarAddress)
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as the signer tried to battle for themselves.");
        }

        var avatar = world.RequireAvatar(context.Signer, myAvatarAddress, addressesHex);
        var sheets = world.GetSheets(containArenaSimulatorSheets: true, containValidateItemRequirementSheets: true, sheetTypes:
        [
            typeof(ArenaSheet), typeof(MaterialItemSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet),
            typeof(BuffLinkSheet),
        ]);
        var config = world.RequireGameConfig();
        var worn = avatar.CheckArenaLoadout(equipments, costumes, sheets, blockIndex, addressesHex, config);
        (world, var runeSlots) = world.KeepRunes(myAvatarAddress, BattleType.Arena, runeInfos, sheets.GetSheet<RuneListSheet>());
        world = world.KeepItems(myAvatarAddress, BattleType.Arena, worn.Equipments, worn.Costumes);

        var roundData = RequireOpenRound(sheets.GetSheet<ArenaSheet>(), blockIndex);
        var loadout = RequireLoadout(world, roundData, config, blockIndex);
        var (score, enemyScore) = RequireScores(world, roundData);
        var information = world.TryGetArenaInformation(InformationAddress, out var stored)
            ? stored
            : throw new ArenaInformationNotFoundException($"{Me} - ChampionshipId({championshipId}) - round({round})");
        world = PayTickets(world, context, roundData, information, config);
        loadout.UpdateEquipment(equipments);
        loadout.UpdateCostumes(costumes);
        loadout.LastBattleBlockIndex = blockIndex;

        var runes = world.GetRuneState(myAvatarAddress, out var migrated);
        world = migrated ? world.SetRuneState(myAvatarAddress, runes) : world;
        runeInfos.ForEach(info => runes.GetRuneState(info.RuneId));
        var modifiers = world.GetCollectionModifiers(myAvatarAddress);
        var me = (new ArenaPlayerDigest(avatar, equipments, costumes, runes, runeSlots), modifiers);
        var enemy = (world.GetArenaOpponent(enemyAvatarAddress), world.GetCollectionModifiers(enemyAvatarAddress));
        var (random, wins, rewards) = (context.GetRandom(), 0, new List<ItemBase>());
        for (var i = 0; i < ticket; i++)
        {
            var log = ArenaDuel.Fight(random, me, enemy, sheets, config);
            wins += log.Result is ArenaLog.ArenaResult.Win ? 1 : 0;
            rewards.AddRange(RewardSelector.Select(
                random,
                sheets.GetSheet<WeeklyArenaRewardSheet>(),
                sheets.GetSheet<MaterialItemSheet>(),
                avatar.level,
                ArenaHelper.GetRewardCount(score.Score)));
        }

        foreach (var reward in rewards.OrderBy(item => item.Id))
        {
            avatar.inventory.AddItem(reward);
        }

        GiveMedals(avatar, roundData, wins, sheets.GetSheet<MaterialItemSheet>(), addressesHex);
        UpdateScores(score, enemyScore, wins);
        information.UpdateRecord(wins, ticket - wins);
        var cp = avatar.Rate(worn.Equipments, worn.Costumes, runeSlots, runes, modifiers, sheets);
        world = world.SetArenaParticipant(
            championshipId, round, myAvatarAddress, new ArenaParticipant(avatar, cp, score, information, blockIndex));
        if (world.GetArenaParticipant(championshipId, round, enemyAvatarAddress) is { } participant)
        {
            participant.Score = enemyScore.Score;
            world = world.SetArenaParticipant(championshipId, round, enemyAvatarAddress, participant);
        }

        return world
            .SetLegacyState(ArenaAvatarState.DeriveAddress(myAvatarAddress), loadout.Serialize())
            .SetLegacyState(score.Address, score.Serialize())
            .SetLegacyState(enemyScore.Address, enemyScore.Serialize())
            .SetLegacyState(InformationAddress, information.Serialize())
            .SetAvatarState(myAvatarAddress, avatar);
    }

    private Address InformationAddress => ArenaInformation.DeriveAddress(myAvatarAddress, championshipId, round);

    private string Me => $"[{nameof(BattleArena)}] my avatar address : {myAvatarAddress}";

    private string Enemy => $"[{nameof(BattleArena)}] enemy avatar address : {enemyAvatarAddress}";

    private static void GiveMedals(
        AvatarState avatar, ArenaSheet.RoundData roundData, int wins, MaterialItemSheet materialSheet, string addressesHex)
    {
        if (wins == 0 || roundData.ArenaType is ArenaType.OffSeason)
        {
            return;
        }

        if (roundData.MedalId == 0)
        {
            throw new MedalIdNotFoundException(
                $"{addressesHex}{roundData.ChampionshipId}-{roundData.Round}.MedalId is zero. Need to set MedalId column at ArenaSheet.");
        }

        avatar.inventory.AddItem(ItemFactory.CreateMaterial(materialSheet[roundData.MedalId]), wins);
    }

    private ArenaSheet.RoundData RequireOpenRound(ArenaSheet sheet, long blockIndex)
    {
        if (!sheet.TryGetValue(championshipId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(ArenaSheet), $"championship Id : {championshipId}");
        }

        if (!row.TryGetRound(round, out var roundData))
        {
            throw new RoundNotFoundException($"[{nameof(BattleArena)}] ChampionshipId({row.ChampionshipId}) - round({round})");
        }

        return roundData.IsTheRoundOpened(blockIndex)
            ? roundData
            : throw new ThisArenaIsClosedException(
                $"{nameof(BattleArena)} : block index({blockIndex}) - championshipId({championshipId}) - round({round})");
    }

    private ArenaAvatarState RequireLoadout(IWorldState world, ArenaSheet.RoundData roundData, GameConfigState config, long blockIndex)
    {
        if (!world.TryGetArenaParticipants(ArenaParticipants.DeriveAddress(championshipId, round), out var participants))
        {
            throw new ArenaParticipantsNotFoundException($"[{nameof(BattleArena)}] ChampionshipId({championshipId}) - round({round})");
        }

        if (!participants.AvatarAddresses.Contains(myAvatarAddress))
        {
            throw new AddressNotFoundInArenaParticipantsException(Me);
        }

        if (!participants.AvatarAddresses.Contains(enemyAvatarAddress))
        {
            throw new AddressNotFoundInArenaParticipantsException(Enemy);
        }

        if (!world.TryGetArenaAvatarState(ArenaAvatarState.DeriveAddress(myAvatarAddress), out var loadout))
        {
            throw new ArenaAvatarStateNotFoundException(Me);
        }

        var interval = roundData.ArenaType is ArenaType.OffSeason ? 1 : config.BattleArenaInterval;
        return blockIndex - loadout.LastBattleBlockIndex >= interval
            ? loadout
            : throw new CoolDownBlockException(
                $"[{nameof(BattleArena)}] LastBattleBlockIndex : {loadout.LastBattleBlockIndex} CurrentBlockIndex : {blockIndex}");
    }

    private (ArenaScore Mine, ArenaScore Enemy) RequireScores(IWorldState world, ArenaSheet.RoundData roundData)
    {
        var (mine, enemy) = (ScoreOf(myAvatarAddress, Me), ScoreOf(enemyAvatarAddress, Enemy));
        return ArenaHelper.ValidateScoreDifference(ArenaHelper.ScoreLimits, roundData.ArenaType, mine.Score, enemy.Score)
            ? (mine, enemy)
            : throw new ValidateScoreDifferenceException(
                $"[{nameof(BattleArena)}] Arena Type({roundData.ArenaType}) : enemyScore({enemy.Score}) - myScore({mine.Score}) = " +
                $"diff({enemy.Score - mine.Score})");

        ArenaScore ScoreOf(Address avatarAddress, string who) =>
            world.TryGetArenaScore(ArenaScore.DeriveAddress(avatarAddress, championshipId, round), out var score)
                ? score
                : throw new ArenaScoreNotFoundException($"{who} - ChampionshipId({championshipId}) - round({round})");
    }

    /// <summary>Tickets come back after each interval. Who has none left can buy one for one fight, but only so many.</summary>
    private IWorld PayTickets(
        IWorld world, IActionContext context, ArenaSheet.RoundData roundData, ArenaInformation information, GameConfigState config)
    {
        var countAddress = InformationAddress.Derive(PurchasedCountKey);
        var purchased = world.TryGetLegacyState(countAddress, out Integer count) ? (int)count : 0;
        var resets = ArenaHelper.GetCurrentTicketResetCount(context.BlockIndex, roundData.StartBlockIndex, config.DailyArenaInterval);
        if (information.TicketResetCount < resets)
        {
            information.ResetTicket(resets);
            purchased = 0;
            world = world.SetLegacyState(countAddress, (Integer)purchased);
        }

        if (roundData.ArenaType is not ArenaType.OffSeason && ticket > 1)
        {
            throw new ExceedPlayCountException($"[{nameof(BattleArena)}] ticket : {ticket} / arenaType : {roundData.ArenaType}");
        }

        if (information.Ticket > 0)
        {
            information.UseTicket(ticket);
            return world;
        }

        if (ticket > 1)
        {
            throw new TicketPurchaseLimitExceedException($"[{nameof(ArenaInformation)}] tickets to buy : {ticket}");
        }

        var price = ArenaHelper.GetTicketPrice(roundData, information, world.GetGoldCurrency());
        information.BuyTicket(roundData.MaxPurchaseCount);
        return purchased < roundData.MaxPurchaseCountWithInterval
            ? world.PayFee(context, price).SetLegacyState(countAddress, (Integer)(purchased + 1))
            : throw new ExceedTicketPurchaseLimitDuringIntervalException(
                $"[{nameof(ArenaInformation)}] PurchasedTicketCount({purchased}) >= MAX({roundData.MaxPurchaseCountWithInterval})");
    }

    /// <summary>All fights count by the scores from before the first one.</summary>
    private void UpdateScores(ArenaScore mine, ArenaScore enemy, int wins)
    {
        var (win, defeat, enemyDefeat) = ArenaHelper.GetScores(mine.Score, enemy.Score);
        mine.AddScore((wins * win) + ((ticket - wins) * defeat));
        enemy.AddScore(wins * enemyDefeat);
    }
}
