namespace Velmora.Blockchain;

using Libzarn.Action.State;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.ApiClient.Arena;
using Velmora.Dispatch;
using Velmora.Exceptions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Arena;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>A failure in the player's words, with a number that he can tell those who help him.</summary>
public static class ErrorCode
{
    private const string Unknown = "ERROR_UNKNOWN";

    /// <summary>How long the player's words wait for the node.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>The first entry that fits counts. Some numbers stand for two failures.</summary>
    private static readonly (Type Type, string Code, string Key)[] Known =
    [
        (typeof(SeasonOverException), "68", "ERROR_SEASON_OVER"),
        (typeof(ActionOvertakenException), "69", "ERROR_OVERTAKEN"),
        (typeof(UnshownActionException), "102", "ERROR_INVALID_RENDER"),
        (typeof(RequiredBlockIntervalException), "46", "ERROR_NO_CONTINUOUS_BATTLES"),
        (typeof(RequiredBlockIndexException), "01", "ERROR_REQUIRE_BLOCK"),
        (typeof(EquipmentSlotUnlockException), "02", "ERROR_SLOT_UNLOCK"),
        (typeof(NotEnoughActionPointException), "03", "ERROR_ACTION_POINT"),
        (typeof(InvalidAddressException), "04", "ERROR_INVALID_ADDRESS"),
        (typeof(FailedLoadStateException), "05", "ERROR_FAILED_LOAD_STATE"),
        (typeof(NotEnoughClearedStageLevelException), "06", "ERROR_NoOT_ENOUGH_CLEARED_STAGE_LEVEL"),
        (typeof(WeeklyArenaStateAlreadyEndedException), "07", "ERROR_WEEKLY_ARENA_STATE_ALREADY_ENDED"),
        (typeof(WeeklyArenaStateNotContainsAvatarAddressException), "08", "ERROR_WEEKLY_ARENA_STATE_NOT_CONTAINS_AVATAR_ADDRESS"),
        (typeof(NotEnoughWeeklyArenaChallengeCountException), "09", "ERROR_NOT_ENOUGH_WEEKLY_ARENA_CHALLENGE_COUNT"),
        (typeof(NotEnoughFungibleAssetValueException), "10", "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE"),
        (typeof(SheetRowNotFoundException), "11", Unknown),
        (typeof(SheetRowColumnException), "12", Unknown),
        (typeof(InvalidWorldException), "13", Unknown),
        (typeof(StageNotOpenedException), "67", "UI_WORLD_OPEN_LOCKED"),
        (typeof(InvalidStageException), "14", Unknown),
        (typeof(ConsumableSlotOutOfRangeException), "28", Unknown),
        (typeof(ConsumableSlotUnlockException), "15", Unknown),
        (typeof(DuplicateCostumeException), "16", Unknown),
        (typeof(InvalidItemTypeException), "17", Unknown),
        (typeof(CostumeSlotUnlockException), "18", Unknown),
        (typeof(NotEnoughMaterialException), "19", "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE"),
        (typeof(ItemDoesNotExistException), "20", Unknown),
        (typeof(InsufficientBalanceException), "21", "ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE"),
        (typeof(FailedToUnregisterInShopStateException), "22", Unknown),
        (typeof(InvalidPriceException), "23", Unknown),
        (typeof(ShopStateAlreadyContainsException), "24", Unknown),
        (typeof(CombinationSlotResultNullException), "25", Unknown),
        (typeof(ActionTimeoutException), "99", "ERROR_NETWORK"),
        (typeof(NodeUnreachableException), "99", "ERROR_NETWORK"),
        (typeof(UnableToRenderWhenSyncingBlocksException), "28", "ERROR_UNABLE_TO_RENDER_WHEN_SYNCING_BLOCKS"),
        (typeof(NotEnoughAvatarLevelException), "29", "ERROR_NOT_ENOUGH_AVATAR_LEVEL"),
        (typeof(RoundNotFoundException), "30", "ERROR_ROUND_NOT_FOUND_EXCEPTION"),
        (typeof(ArenaScoreAlreadyContainsException), "31", "ERROR_ARENA_SCORE_ALREADY_CONTAINS_EXCEPTION"),
        (typeof(ArenaInformationAlreadyContainsException), "31", "ERROR_ARENA_INFORMATION_ALREADY_CONTAINS_EXCEPTION"),
        (typeof(ArenaParticipantsNotFoundException), "32", "ERROR_ARENA_PARTICIPANTS_NOT_FOUND_EXCEPTION"),
        (typeof(ArenaAvatarStateNotFoundException), "33", "ERROR_ARENA_AVATAR_STATE_NOT_FOUND_EXCEPTION"),
        (typeof(ArenaScoreNotFoundException), "34", "ERROR_ARENA_SCORE_NOT_FOUND_EXCEPTION"),
        (typeof(ArenaInformationNotFoundException), "35", "ERROR_ARENA_INFORMATION_NOT_FOUND_EXCEPTION"),
        (typeof(AddressNotFoundInArenaParticipantsException), "36", "ERROR_ADDRESS_NOT_FOUND_IN_ARENA_PARTICIPANTS_EXCEPTION"),
        (typeof(NotEnoughTicketException), "37", "ERROR_NOT_ENOUGH_TICKET_EXCEPTION"),
        (typeof(ValidateScoreDifferenceException), "38", "ERROR_VALIDATE_SCORE_DIFFERENCE_EXCEPTION"),
        (typeof(ThisArenaIsClosedException), "39", "ERROR_THIS_ARENA_IS_CLOSED_EXCEPTION"),
        (typeof(ExceedPlayCountException), "40", "ERROR_EXCEED_PLAY_COUNT_EXCEPTION"),
        (typeof(ExceedTicketPurchaseLimitException), "41", "ERROR_EXCEED_TICKET_PURCHASE_LIMIT_EXCEPTION"),
        (typeof(InvalidActionFieldException), "42", "ERROR_INVALID_ACTION_FIELDS_EXCEPTION"),
        (typeof(NotEnoughEventDungeonTicketsException), "43", "ERROR_NOT_ENOUGH_EVENT_DUNGEON_TICKETS_EXCEPTION"),
        (typeof(StageNotClearedException), "44", "ERROR_STAGE_NOT_CLEARED_EXCEPTION"),
        (typeof(CombinationSlotUnlockException), "45", "ERROR_COMBINATION_SLOT_UNLOCK_EXCEPTION"),
        (typeof(NotEnoughRankException), "46", "NOT_ENOUGH_RANK_EXCEPTION"),
        (typeof(CoolDownBlockException), "47", "ERROR_NO_CONTINUOUS_BATTLES"),
        (typeof(MismatchRuneSlotTypeException), "48", Unknown),
        (typeof(RuneCostNotFoundException), "49", Unknown),
        (typeof(RuneCostDataNotFoundException), "50", Unknown),
        (typeof(RuneNotFoundException), "51", Unknown),
        (typeof(IsUsableSlotException), "52", Unknown),
        (typeof(SlotIsLockedException), "53", Unknown),
        (typeof(RuneListNotFoundException), "54", Unknown),
        (typeof(SlotRuneTypeException), "55", Unknown),
        (typeof(IsEquippableRuneException), "56", Unknown),
        (typeof(RuneStateNotFoundException), "57", Unknown),
        (typeof(SlotIsAlreadyUnlockedException), "58", Unknown),
        (typeof(SlotNotFoundException), "59", Unknown),
        (typeof(NotEnoughMedalException), "60", "UI_NOT_ENOUGH_ARENA_MEDALS"),
        (typeof(ExceedTicketPurchaseLimitDuringIntervalException), "61", "ERROR_EXCEED_TICKET_PURCHASE_LIMIT_EXCEPTION"),
        (typeof(DuplicatedRuneIdException), "62", Unknown),
        (typeof(DuplicatedRuneSlotIndexException), "63", Unknown),
        (typeof(RuneInfosIsEmptyException), "64", Unknown),
        (typeof(PlayCountIsZeroException), "65", Unknown),
        (typeof(TicketPurchaseLimitExceedException), "66", Unknown),
        (typeof(WorldBossStateNotFoundException), "1067", Unknown),
        (typeof(ArenaServiceException), "1068", Unknown),
    ];

    /// <summary>The key of the failure's text, the number of the failure, and the words to show.</summary>
    public static async Task<(string Key, string Code, string Message)> GetErrorCodeAsync(Exception? exception)
    {
        var (_, code, key) = Known.FirstOrDefault(
            known => Fits(known.Type, exception), (Type: typeof(Exception), Code: "99", Key: Unknown));
        string? words = null;
        var message = string.Empty;
        var details = exception?.Message;
        switch (exception)
        {
            case ActionTimeoutException late:
                code = await LookAfter(late);
                if (Game.Instance.IsDiskFull())
                {
                    key = "ERROR_DISK_FULL_NOW";
                }
                else if (late.MayBeDone)
                {
                    words = "ERROR_MAY_BE_DONE";
                }

                details = $"{late.Message} (txId: {late.TxId}, actionId: {late.ActionId})";
                break;
            case CoolDownBlockException:
                message =
                    $"Arena battle is possible after at least {States.Instance.GameConfigState?.BattleArenaInterval} blocks.\nError Code: {code}";
                break;
            case WorldBossStateNotFoundException:
                message = exception.Message;
                break;
            case ArenaServiceException:
                key = exception.Message;
                break;
        }

        QmDebug.LogError($"Error Code: {code}, Key: {key}, Message: {details}");
        Analyzer.Track(
            "Vantor/Error", ("code", code), ("key", key), ("AgentAddress", $"{Game.Instance.Agent.Address}"),
            ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"));
        return (
            key, code,
            message.Length > 0 ? message : L10nManager.Localize("UI_ERROR_RETRY_FORMAT", L10nManager.Localize(words ?? key), code));
    }

    /// <summary>Failures derived from a lack of balance have no number of their own.</summary>
    private static bool Fits(Type type, Exception? exception) =>
        type == typeof(InsufficientBalanceException) ? exception?.GetType() == type : type.IsInstanceOfType(exception);

    /// <summary>The number for a late action, which tells whether its transaction still waits at the node.</summary>
    private static async Task<string> LookAfter(ActionTimeoutException late)
    {
        if (late is { TxId: null, ActionId: null })
        {
            return "99";
        }

        var agent = Game.Instance.Agent;
        var made = late.TxId ?? (agent.TryGetTxId(late.ActionId ?? default, out var known) ? known : default(TxId?));
        try
        {
            return made is { } id && await agent.IsTxStagedAsync(id).WaitAsync(Patience, ObservableSystem.DefaultTimeProvider)
                ? "26"
                : "27";
        }
        catch (Exception e)
        {
            QmDebug.Log(e.Message); // the player is told of the late action even without a node
            return "99";
        }
    }
}
