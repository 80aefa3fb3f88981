namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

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
        (Season, AvatarAddress) = ((Integer)plainValue["s"], plainValue["a"].ToAddress());
        Costumes = plainValue["c"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["e"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var (world, blockIndex) = (context.PreviousState, context.BlockIndex);
        Requirements.CheckOwnAvatar(ActionTypeText, context.Signer, AvatarAddress, addressesHex);
        var season = RequireSeason(world, blockIndex);
        var avatar = world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex);
        var board = world.GetExploreBoard(Season);
        if (!world.TryGetExplorer(Season, AvatarAddress, out var explorer) || explorer.Floor == 0)
        {
            throw new InvalidOperationException("Cannot sweep without cleared stage.");
        }

        var sheets = world.GetSheets(containSimulatorSheets: true, containValidateItemRequirementSheets: true, sheetTypes:
        [
            typeof(CostumeStatSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
        ]);

        // What is put on here stays as it was in the bag that is written: the slots remember it.
        var (inventory, boss) = (world.GetInventoryV2(AvatarAddress), FindBoss(world, season));
        var cost = boss.SweepAp * explorer.Floor;
        if (!inventory.RemoveFungibleItem(FindPotion(sheets).ItemId, blockIndex, cost))
        {
            var held = inventory.Items.FirstOrDefault(entry => entry.item.ItemSubType is ItemSubType.ApStone)?.count;
            throw new NotEnoughMaterialException($"{cost} AP potions needed. You only have {held}");
        }

        (world, var outfit) = Equip(world, avatar, [], sheets, blockIndex, addressesHex);
        board.UsedApPotion += cost;
        explorer.UsedApPotion += cost;
        var tower = new Tower(world, boss, context.GetRandom(), blockIndex);
        for (var number = 1; number <= explorer.Floor; number++)
        {
            var floor = tower.Find(number) ?? throw new SheetRowNotFoundException(addressesHex, "floorSheet", number);
            var points = tower.DrawPoints(floor);
            (explorer.Score, board.TotalPoint) = (explorer.Score + points, board.TotalPoint + points);
            tower.AddReward(floor);
        }

        world = AdventureBossHelper.AddExploreRewards(context, world, AvatarAddress, inventory, tower.Rewards);
        return Write(world, avatar, inventory, board, explorer, outfit, sheets);
    }
}
