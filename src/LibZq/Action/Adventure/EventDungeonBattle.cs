/*
 * Plays one stage of an event's dungeon for one ticket, which Run can buy with the signer's gold
 * when BuyTicketIfNeeded is set. Run checks the rows, the gear and the ticket, then fights, and
 * stores avatar, record and cp together at the end. Avatar and record are changed in memory while
 * world is replaced by each step's result, so a throw on the way leaves nothing stored.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.Event;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;

/// <summary>Fights in a stage of an event's dungeon.</summary>
[ActionType(ActionTypeText)]
public class EventDungeonBattle : EventDungeonAction, IEventDungeonBattleV2
{
    public const string ActionTypeText = "event_dungeon_battle6";
    public const int PlayCount = 1;

    public bool BuyTicketIfNeeded { get; set; }

    IEnumerable<Guid> IEventDungeonBattleV2.Equipments => Equipments;

    IEnumerable<Guid> IEventDungeonBattleV2.Costumes => Costumes;

    IEnumerable<Guid> IEventDungeonBattleV2.Foods => Foods;

    IEnumerable<IValue> IEventDungeonBattleV2.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override string TypeText => ActionTypeText;

    /// <summary>
    /// The flag comes before the runes here, while EventDungeonBattleSweep puts the runes first;
    /// the setter must keep the getter's order.
    /// </summary>
    protected override IValue[] OwnFields
    {
        get => [BuyTicketIfNeeded.Serialize(), RuneInfos.SerializeOrdered()];
        set
        {
            BuyTicketIfNeeded = value[0].ToBoolean();
            RuneInfos = value[1].ToRuneSlotInfos();
        }
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(AvatarState), AvatarAddress);
        Done("TryGetAvatarStateV2");
        var sheets = world.GetSheets(SheetSets.Simulator | SheetSets.ItemRequirement,
        [
            typeof(EventScheduleSheet), typeof(EventDungeonSheet), typeof(EventDungeonStageSheet), typeof(EventDungeonStageWaveSheet),
            typeof(EnemySkillSheet), typeof(CostumeStatSheet), typeof(MaterialItemSheet), typeof(RuneListSheet),
            typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet), typeof(BuffLinkSheet),
        ]);
        Done("Get sheets");
        var (schedule, dungeon, _) = RequireRows(sheets, blockIndex, addressesHex);
        var config = world.RequireGameConfig();
        var (equipments, costumes) = avatar.Wear(Equipments, Costumes, Foods, config, sheets, blockIndex, addressesHex);
        Done("Validate fields");
        var info = ReadInfo(world, schedule, blockIndex);
        // The ticket goes before CheckOrder runs; if the order is refused, the throw drops the
        // changed record with it.
        if (!info.TryUseTickets(PlayCount))
        {
            world = BuyTicketIfNeeded ? BuyTicket(world, context, info, schedule) : throw NoTickets(info, PlayCount, addressesHex);
        }

        CheckOrder(info, dungeon, addressesHex);
        Done("Validate event dungeon info");
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, equipments, costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());

        var collectionModifiers = world.GetCollectionModifiers(AvatarAddress);
        // The last argument is read before ClearStage below, so the fight learns whether an
        // earlier visit had cleared the stage.
        var fight = new Fights(sheets, context.GetRandom(), blockIndex, config.ShatterStrikeMaxDamage).EventStage(
            new(avatar, runes, runeSlots, collectionModifiers) { Foods = Foods },
            schedule,
            EventDungeonId,
            EventDungeonStageId,
            info.IsCleared(EventDungeonStageId));
        Done("Simulate");
        // Rated before Apply carries the fight's player into the avatar, so what Apply changes is
        // not in the stored cp.
        var cp = avatar.Rate(equipments, costumes, runeSlots, runes, collectionModifiers, sheets);
        // A lost fight skips this mark, yet the record is still written below with its ticket
        // spent.
        if (fight.Log.IsClear)
        {
            info.ClearStage(EventDungeonStageId);
        }

        Done("Update event dungeon info");
        avatar.Apply(fight.Player, blockIndex);
        Done("Apply player to avatar state");
        world = WriteInfo(world.SetAvatarState(AvatarAddress, avatar), info).SetCp(AvatarAddress, BattleType.Adventure, cp);
        Done("Set states");
        return world;
    }

    private protected override StepLog BeginLog(string addressesHex) => StepLog.InBrackets(ActionTypeText, addressesHex);

    /// <summary>The ticket is used at once. Each one makes the next dearer, for the whole event.</summary>
    private static IWorld BuyTicket(IWorld world, IActionContext context, EventDungeonInfo info, EventScheduleSheet.Row schedule)
    {
        // Priced by the purchases made so far, so the count must go up after this line, not
        // before.
        var price = schedule.GetDungeonTicketCost(info.NumberOfTicketPurchases, world.GetGoldCurrency());
        // A price of zero moves no money but still counts as a purchase.
        if (price.Sign > 0)
        {
            // With a migration height of 100, block 99 pays Addresses.EventDungeon and block 100
            // pays Addresses.RewardPool. Without a recorded height the money goes to RewardPool
            // too.
            var recipient = world.GetDelegationMigrationHeight() is { } height && context.BlockIndex < height
                ? Addresses.EventDungeon
                : Addresses.RewardPool;
            world = world.TransferAsset(context, context.Signer, recipient, price);
        }

        info.IncreaseNumberOfTicketPurchases();
        return world;
    }
}
