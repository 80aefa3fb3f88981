/*
 * Takes the floors a character has already cleared once more, paid for in advance and without
 * fights. Run checks ownership, season and progress, takes the whole price from the bag, and only
 * then puts on the gear and lets Fights work out the points and rewards of each floor. Finish
 * books them as it does for a fought climb. The explorer's Floor stays as it is, and the raffle
 * list is not touched.
 */
namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>Passes every floor that was cleared before once more, without a fight.</summary>
[ActionType(ActionTypeText)]
public class SweepAdventureBoss : AdventureBossClimb
{
    public const string ActionTypeText = "sweep_adventure_boss";

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("s", new Integer(Season)),
        ("a", AvatarAddress.Serialize()),
        ("c", Costumes.SerializeOrdered()),
        ("e", Equipments.SerializeOrdered()),
        ("r", RuneInfos.SerializeOrdered()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Season = (Integer)plainValue["s"];
        AvatarAddress = plainValue["a"].ToAddress();
        Costumes = plainValue["c"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["e"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        Requirements.CheckOwnAvatar(ActionTypeText, context.Signer, AvatarAddress, addressesHex);
        var season = RequireSeason(world, blockIndex);
        var avatar = world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex);
        var board = world.GetExploreBoard(Season);
        // A missing record and a record without a cleared floor are refused alike. The first test
        // guards the second, which needs an explorer.
        if (!world.TryGetExplorer(Season, AvatarAddress, out var explorer) || explorer.Floor == 0)
        {
            throw new InvalidOperationException("Cannot sweep without cleared stage.");
        }

        var sheets = world.GetSheets(SheetSets.Simulator | SheetSets.ItemRequirement,
        [
            typeof(AdventureBossSheet), typeof(AdventureBossFloorSheet), typeof(AdventureBossFloorPointSheet),
            typeof(CostumeStatSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
        ]);

        // Reads the bag anew: what is put on below changes only the other copy, since the slots remember what is worn.
        var inventory = world.GetInventoryV2(AvatarAddress);
        // The price grows with the cleared floors: a SweepAp of 2 and Floor 7 cost 14. The same
        // number goes to Finish as the potions used.
        var cost = sheets.GetSheet<AdventureBossSheet>().GetBoss(season.BossId).SweepAp * explorer.Floor;
        // The potions are taken from this copy, so this copy, and not avatar.Inventory, must go to
        // Finish; otherwise the payment would not be stored.
        if (!inventory.RemoveFungibleItem(sheets.GetSheet<MaterialItemSheet>().ApStone.ItemId, blockIndex, cost))
        {
            // Without any such entry held is null, and the message ends without a number.
            var held = inventory.Items.FirstOrDefault(entry => entry.ItemBase.ItemSubType is ItemSubType.ApStone)?.Count;
            throw new NotEnoughMaterialException($"{cost} AP potions needed. You only have {held}");
        }

        (world, var outfit) = Equip(world, avatar, [], sheets, blockIndex, addressesHex);
        // Sweep gets no Challenger, so the gear has no part in this call; it is worn for the
        // stored loadout and for the rating in Finish. The list is made at once because Finish
        // walks it twice.
        var floors = CreateFights(world, context, sheets, outfit, addressesHex).Sweep(season.BossId, explorer.Floor).ToList();
        return Finish(world, context, avatar, inventory, (board, explorer), (floors, cost), outfit, sheets);
    }
}
