/*
 * Runs one or more arena fights between the signer's character and another participant of the same
 * round. Run checks the request, gear, round, participants, cooldown and scores, then pays with
 * tickets or gold, simulates the fights, and hands out rewards, medals and score changes. The
 * loaded score, ticket, loadout and avatar objects are changed in memory along the way and reach
 * the world only in the writes at the end. A refusal throws, so none of those changes is returned.
 */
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
    /// <summary>
    /// Part of the address under which PayTickets keeps the purchase count, so another text would
    /// lose sight of counts already stored.
    /// </summary>
    public const string PurchasedCountKey = "purchased_count_during_interval";

    public Address MyAvatarAddress;
    public Address EnemyAvatarAddress;
    public int ChampionshipId;
    public int Round;

    /// <summary>How many fights.</summary>
    public int Ticket;

    public List<Guid> Costumes = [];
    public List<Guid> Equipments = [];
    public List<RuneSlotInfo> RuneInfos = [];

    /// <summary>
    /// Fields cannot implement interface members, so these explicit properties expose them to users
    /// of IBattleArenaV1.
    /// </summary>
    Address IBattleArenaV1.MyAvatarAddress => MyAvatarAddress;

    Address IBattleArenaV1.EnemyAvatarAddress => EnemyAvatarAddress;

    int IBattleArenaV1.ChampionshipId => ChampionshipId;

    int IBattleArenaV1.Round => Round;

    int IBattleArenaV1.Ticket => Ticket;

    IEnumerable<Guid> IBattleArenaV1.Costumes => Costumes;

    IEnumerable<Guid> IBattleArenaV1.Equipments => Equipments;

    IEnumerable<IValue> IBattleArenaV1.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override Address Mover => MyAvatarAddress;

    protected override Address[] Named => [MyAvatarAddress, EnemyAvatarAddress];

    /// <summary>
    /// The keys have to match those in LoadPlainValueInternal, or a stored action can no longer be
    /// read.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("maa", MyAvatarAddress.Serialize()),
        ("eaa", EnemyAvatarAddress.Serialize()),
        ("chi", ChampionshipId.Serialize()),
        ("rd", Round.Serialize()),
        ("tk", Ticket.Serialize()),
        ("cs", Costumes.SerializeOrdered()),
        ("es", Equipments.SerializeOrdered()),
        ("ri", RuneInfos.SerializeOrdered()));

    /// <summary>
    /// Refuses zero and negative numbers, which the later checks for more than one ticket would let
    /// through.
    /// </summary>
    public void ValidateTicket()
    {
        if (Ticket < 1)
        {
            throw new ArgumentException("ticket must be greater than 0");
        }
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        MyAvatarAddress = plainValue["maa"].ToAddress();
        EnemyAvatarAddress = plainValue["eaa"].ToAddress();
        ChampionshipId = plainValue["chi"].ToInteger();
        Round = plainValue["rd"].ToInteger();
        Ticket = plainValue["tk"].ToInteger();
        Costumes = plainValue["cs"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["es"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["ri"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // Comes first, since the fight loop, the record and the score formula below rely on a
        // Ticket of at least 1.
        ValidateTicket();
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        // With the same character on both sides, one stored score would be loaded as mine and as
        // the enemy's, and the second write would replace the first.
        if (MyAvatarAddress == EnemyAvatarAddress)
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as the signer tried to battle for themselves.");
        }

        var avatar = world.RequireAvatar(context.Signer, MyAvatarAddress, addressesHex);
        var sheets = world.GetSheets(SheetSets.ArenaSimulator | SheetSets.ItemRequirement,
        [
            typeof(ArenaSheet), typeof(MaterialItemSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet),
            typeof(BuffLinkSheet),
        ]);
        var config = world.RequireGameConfig();
        var worn = avatar.CheckArenaLoadout(Equipments, Costumes, sheets, blockIndex, addressesHex, config);
        (world, var runeSlots) = world.KeepRunes(MyAvatarAddress, BattleType.Arena, RuneInfos, sheets.GetSheet<RuneListSheet>());
        // Stores the gear for the arena, where GetArenaOpponent looks when somebody else fights
        // this character.
        world = world.KeepItems(MyAvatarAddress, BattleType.Arena, worn.Equipments, worn.Costumes);

        // From here on the checks build on each other: the round row gives the arena type that the
        // cooldown, the score limits and the ticket rules need.
        var roundData = RequireOpenRound(sheets.GetSheet<ArenaSheet>(), blockIndex);
        var loadout = RequireLoadout(world, roundData, config, blockIndex);
        var (score, enemyScore) = RequireScores(world, roundData);
        var information = world.TryGetArenaInformation(InformationAddress, out var stored)
            ? stored
            : throw new ArenaInformationNotFoundException($"{Me} - ChampionshipId({ChampionshipId}) - round({Round})");
        // Changes information in place as well as returning a world, so both have to be stored in
        // the end.
        world = PayTickets(world, context, roundData, information, config);
        loadout.UpdateEquipment(Equipments);
        loadout.UpdateCostumes(Costumes);
        // RequireLoadout measures the next cooldown from this block.
        loadout.LastBattleBlockIndex = blockIndex;

        var runes = world.GetRuneState(MyAvatarAddress, out var migrated);
        // Writes the runes back only when loading them reported a migration.
        world = migrated ? world.SetRuneState(MyAvatarAddress, runes) : world;
        RuneInfos.ForEach(info => runes.GetRuneState(info.RuneId));
        var modifiers = world.GetCollectionModifiers(MyAvatarAddress);
        var me = (new ArenaPlayerDigest(avatar, Equipments, Costumes, runes, runeSlots), modifiers);
        var enemy = (world.GetArenaOpponent(EnemyAvatarAddress), world.GetCollectionModifiers(EnemyAvatarAddress));
        // One source serves fights and reward draws in turn, so moving either changes the results
        // that follow.
        var random = context.GetRandom();
        var wins = 0;
        var rewards = new List<ItemBase>();
        for (var i = 0; i < Ticket; i++)
        {
            var log = ArenaDuel.Fight(random, me, enemy, sheets, config);
            wins += log.Result is ArenaLog.ArenaResult.Win ? 1 : 0;
            // Rewards are drawn for each fight, won or lost. Their number depends on the score
            // from before the first fight, because UpdateScores runs after the loop.
            rewards.AddRange(RewardSelector.Select(
                random,
                sheets.GetSheet<WeeklyArenaRewardSheet>(),
                sheets.GetSheet<MaterialItemSheet>(),
                avatar.Level,
                ArenaHelper.GetRewardCount(score.Score)));
        }

        // Sorting by id makes the order of adding independent of which fight yielded an item.
        foreach (var reward in rewards.OrderBy(item => item.Id))
        {
            avatar.Inventory.AddItem(reward);
        }

        GiveMedals(avatar, roundData, wins, sheets.GetSheet<MaterialItemSheet>(), addressesHex);
        // Has to come before the participant records are written, as those take over the new
        // scores.
        UpdateScores(score, enemyScore, wins);
        // The second number is the losses: 5 tickets with 3 wins record 3 and 2.
        information.UpdateRecord(wins, Ticket - wins);
        // Rates the validated items that CheckArenaLoadout returned, not the ids of the request.
        var cp = avatar.Rate(worn.Equipments, worn.Costumes, runeSlots, runes, modifiers, sheets);
        world = world.SetArenaParticipant(
            ChampionshipId, Round, MyAvatarAddress, new ArenaParticipant(avatar, cp, score, information, blockIndex));
        // The enemy may have no such record yet; then none is made. Otherwise just the score
        // changes, since the rest describes the enemy's own last fight.
        if (world.GetArenaParticipant(ChampionshipId, Round, EnemyAvatarAddress) is { } participant)
        {
            participant.Score = enemyScore.Score;
            world = world.SetArenaParticipant(ChampionshipId, Round, EnemyAvatarAddress, participant);
        }

        // Stores the objects changed above; one left out here would lose its changes, such as
        // spent tickets or the new cooldown.
        return world
            .SetLegacyState(ArenaAvatarState.DeriveAddress(MyAvatarAddress), loadout.Serialize())
            .SetLegacyState(score.Address, score.Serialize())
            .SetLegacyState(enemyScore.Address, enemyScore.Serialize())
            .SetLegacyState(InformationAddress, information.Serialize())
            .SetAvatarState(MyAvatarAddress, avatar);
    }

    private Address InformationAddress => ArenaInformation.DeriveAddress(MyAvatarAddress, ChampionshipId, Round);

    private string Me => $"[{nameof(BattleArena)}] my avatar address : {MyAvatarAddress}";

    private string Enemy => $"[{nameof(BattleArena)}] enemy avatar address : {EnemyAvatarAddress}";

    private static void GiveMedals(
        AvatarState avatar, ArenaSheet.RoundData roundData, int wins, MaterialItemSheet materialSheet, string addressesHex)
    {
        // Leaves before the medal id is looked at, so a round without a medal is refused only
        // after a win outside the off-season.
        if (wins == 0 || roundData.ArenaType is ArenaType.OffSeason)
        {
            return;
        }

        if (roundData.MedalId == 0)
        {
            throw new MedalIdNotFoundException(
                $"{addressesHex}{roundData.ChampionshipId}-{roundData.Round}.MedalId is zero. Need to set MedalId column at ArenaSheet.");
        }

        // Gives one medal for each win, added as a single material with a count.
        avatar.Inventory.AddItem(ItemFactory.CreateMaterial(materialSheet[roundData.MedalId]), wins);
    }

    /// <summary>
    /// Goes from championship to round to opening time, with an exception of its own for each, and
    /// returns the row that the other checks use.
    /// </summary>
    private ArenaSheet.RoundData RequireOpenRound(ArenaSheet sheet, long blockIndex)
    {
        if (!sheet.TryGetValue(ChampionshipId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(ArenaSheet), $"championship Id : {ChampionshipId}");
        }

        if (!row.TryGetRound(Round, out var roundData))
        {
            throw new RoundNotFoundException($"[{nameof(BattleArena)}] ChampionshipId({row.ChampionshipId}) - round({Round})");
        }

        return roundData.IsTheRoundOpened(blockIndex)
            ? roundData
            : throw new ThisArenaIsClosedException(
                $"{nameof(BattleArena)} : block index({blockIndex}) - championshipId({ChampionshipId}) - round({Round})");
    }

    /// <summary>
    /// Both characters must have joined the round, but the loadout and cooldown are those of the
    /// signer's character alone.
    /// </summary>
    private ArenaAvatarState RequireLoadout(IWorldState world, ArenaSheet.RoundData roundData, GameConfigState config, long blockIndex)
    {
        if (!world.TryGetArenaParticipants(ArenaParticipants.DeriveAddress(ChampionshipId, Round), out var participants))
        {
            throw new ArenaParticipantsNotFoundException($"[{nameof(BattleArena)}] ChampionshipId({ChampionshipId}) - round({Round})");
        }

        if (!participants.AvatarAddresses.Contains(MyAvatarAddress))
        {
            throw new AddressNotFoundInArenaParticipantsException(Me);
        }

        if (!participants.AvatarAddresses.Contains(EnemyAvatarAddress))
        {
            throw new AddressNotFoundInArenaParticipantsException(Enemy);
        }

        if (!world.TryGetArenaAvatarState(ArenaAvatarState.DeriveAddress(MyAvatarAddress), out var loadout))
        {
            throw new ArenaAvatarStateNotFoundException(Me);
        }

        // An interval of 1 in the off-season means once per block. After a fight in block 100 the
        // next may come in block 101, or in block 105 if the configured interval is 5 and a season
        // is on.
        var interval = roundData.ArenaType is ArenaType.OffSeason ? 1 : config.BattleArenaInterval;
        return blockIndex - loadout.LastBattleBlockIndex >= interval
            ? loadout
            : throw new CoolDownBlockException(
                $"[{nameof(BattleArena)}] LastBattleBlockIndex : {loadout.LastBattleBlockIndex} CurrentBlockIndex : {blockIndex}");
    }

    /// <summary>
    /// Loads both scores and refuses a pairing whose gap the arena type does not allow. The message
    /// gives enemy minus mine: 1200 against 1000 is diff(200).
    /// </summary>
    private (ArenaScore Mine, ArenaScore Enemy) RequireScores(IWorldState world, ArenaSheet.RoundData roundData)
    {
        var mine = ScoreOf(MyAvatarAddress, Me);
        var enemy = ScoreOf(EnemyAvatarAddress, Enemy);
        return ArenaHelper.ValidateScoreDifference(ArenaHelper.ScoreLimits, roundData.ArenaType, mine.Score, enemy.Score)
            ? (mine, enemy)
            : throw new ValidateScoreDifferenceException(
                $"[{nameof(BattleArena)}] Arena Type({roundData.ArenaType}) : enemyScore({enemy.Score}) - myScore({mine.Score}) = " +
                $"diff({enemy.Score - mine.Score})");

        ArenaScore ScoreOf(Address avatarAddress, string who) =>
            world.TryGetArenaScore(ArenaScore.DeriveAddress(avatarAddress, ChampionshipId, Round), out var score)
                ? score
                : throw new ArenaScoreNotFoundException($"{who} - ChampionshipId({ChampionshipId}) - round({Round})");
    }

    /// <summary>Tickets come back after each interval. Who has none left can buy one for one fight, but only so many.</summary>
    private IWorld PayTickets(
        IWorld world, IActionContext context, ArenaSheet.RoundData roundData, ArenaInformation information, GameConfigState config)
    {
        // Counts the purchases of the current interval, apart from the ticket record, under an
        // address derived from that record's own.
        var countAddress = InformationAddress.Derive(PurchasedCountKey);
        // No stored value means that nothing has been bought yet.
        var purchased = world.TryGetLegacyState(countAddress, out Integer count) ? (int)count : 0;
        var resets = ArenaHelper.GetCurrentTicketResetCount(context.BlockIndex, roundData.StartBlockIndex, config.DailyArenaInterval);
        // When more intervals have begun since the start of the round than the record knows,
        // tickets are reset and the purchase count returns to zero, also for someone who skipped
        // several intervals.
        if (information.TicketResetCount < resets)
        {
            information.ResetTicket(resets);
            purchased = 0;
            world = world.SetLegacyState(countAddress, (Integer)purchased);
        }

        // Outside the off-season one action is one fight, whether by ticket or by purchase.
        if (roundData.ArenaType is not ArenaType.OffSeason && Ticket > 1)
        {
            throw new ExceedPlayCountException($"[{nameof(BattleArena)}] ticket : {Ticket} / arenaType : {roundData.ArenaType}");
        }

        // With even one ticket left, the request goes to UseTicket and nothing can be bought.
        if (information.Ticket > 0)
        {
            information.UseTicket(Ticket);
            return world;
        }

        // Still reachable in the off-season, where the check above lets several tickets pass.
        if (Ticket > 1)
        {
            throw new TicketPurchaseLimitExceedException($"[{nameof(ArenaInformation)}] tickets to buy : {Ticket}");
        }

        // The price is worked out from the record before BuyTicket changes it, so the two lines
        // must not trade places.
        var price = ArenaHelper.GetTicketPrice(roundData, information, world.GetGoldCurrency());
        information.BuyTicket(roundData.MaxPurchaseCount);
        // Two limits apply: BuyTicket gets the one for the round, and this line enforces the one
        // for the interval. With a maximum of 5, a count of 4 passes and is stored as 5, and the
        // next try throws. The bought ticket pays for this fight, so UseTicket is not called.
        return purchased < roundData.MaxPurchaseCountWithInterval
            ? world.PayFee(context, price).SetLegacyState(countAddress, (Integer)(purchased + 1))
            : throw new ExceedTicketPurchaseLimitDuringIntervalException(
                $"[{nameof(ArenaInformation)}] PurchasedTicketCount({purchased}) >= MAX({roundData.MaxPurchaseCountWithInterval})");
    }

    /// <summary>All fights count by the scores from before the first one.</summary>
    private void UpdateScores(ArenaScore mine, ArenaScore enemy, int wins)
    {
        // Both scores are read before either changes. If GetScores gave 20, -1 and -1, then 3 wins
        // out of 5 would add 60 - 2 = 58 to mine and -3 to the enemy's.
        var (win, defeat, enemyDefeat) = ArenaHelper.GetScores(mine.Score, enemy.Score);
        mine.AddScore((wins * win) + ((Ticket - wins) * defeat));
        enemy.AddScore(wins * enemyDefeat);
    }
}
