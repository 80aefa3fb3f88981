/*
 * Shares the steps that paid climbs of boss floors have in common: checking the season, putting on
 * the gear, building the fights and booking the result. A subclass calls RequireSeason early in
 * its Run, then Equip, then CreateFights with the Outfit that Equip returned, and Finish at the
 * end. Equip and Finish return a new world that the caller must carry on, or the saved loadout is
 * lost. The board and explorer records are changed in place and stored by Finish.
 */
namespace Velmora.Action.AdventureBoss;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Floors that are passed for potions. They give points, which count for the shares of the season, and rewards.</summary>
public abstract class AdventureBossClimb : AdventureBossAction
{
    public List<Guid> Costumes { get; set; } = [];

    public List<Guid> Equipments { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

    /// <summary>
    /// The end block itself still counts: with EndBlockIndex 1000, block 1000 passes and block 1001
    /// throws. A wrong season number is caught first and has its own exception type.
    /// </summary>
    private protected SeasonInfo RequireSeason(IWorldState world, long blockIndex)
    {
        var latest = world.GetLatestAdventureBossSeason();
        if (Season != latest.Season)
        {
            throw new InvalidAdventureBossSeasonException($"Given season {Season} is not current season: {latest.Season}");
        }

        return blockIndex <= latest.EndBlockIndex
            ? latest
            : throw new InvalidSeasonException($"Season finished at block {latest.EndBlockIndex}.");
    }

    /// <summary>Puts everything on and keeps it for the next fight.</summary>
    private protected (IWorld World, Outfit Outfit) Equip(
        IWorld world, AvatarState avatar, List<Guid> foods, Sheets sheets, long blockIndex, string addressesHex)
    {
        var config = world.RequireGameConfig(addressesHex);
        // Ids become items here. The same items go to KeepLoadout and into the Outfit, so the
        // loadout that is stored and the one that Finish rates are one set.
        var (equipments, costumes) = avatar.Wear(Equipments, Costumes, foods, config, sheets, blockIndex, addressesHex);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, equipments, costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        return (world, new(config, equipments, costumes, runeSlots, runes, world.GetCollectionModifiers(AvatarAddress)));
    }

    private protected static Fights CreateFights(
        IWorldState world, IActionContext context, Sheets sheets, Outfit outfit, string addressesHex)
    {
        // The lookup may fail: boosts is then null and is handed on as null, without an error
        // here.
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        return new(sheets, context.GetRandom(), context.BlockIndex, outfit.Config.ShatterStrikeMaxDamage)
        {
            Boosts = boosts, AddressesHex = addressesHex,
        };
    }

    /// <summary>Counts the points and the potions, and hands out the rewards of all floors together.</summary>
    private protected IWorld Finish(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Inventory inventory,
        (ExploreBoard Board, Explorer Explorer) records,
        (List<Fights.PassedFloor> Floors, int Potions) climb,
        Outfit outfit,
        Sheets sheets)
    {
        var (board, explorer) = records;
        // Floors must be a finished list, not a lazy query, because it is walked here for the
        // points and again below for the rewards.
        var points = climb.Floors.Sum(floor => floor.Points);
        explorer.Score += points;
        board.TotalPoint += points;
        explorer.UsedApPotion += climb.Potions;
        board.UsedApPotion += climb.Potions;
        var rewards = climb.Floors.SelectMany(floor => floor.FirstRewards.Concat(floor.Rewards));
        // The bag is a parameter of its own because a sweep pays from a separate copy, not from
        // avatar.Inventory. AddExploreRewards gets that bag before SetInventory stores it, so what
        // it puts in is kept.
        return AdventureBossHelper.AddExploreRewards(context, world, AvatarAddress, inventory, rewards)
            .SetInventory(AvatarAddress, inventory)
            .SetExploreBoard(Season, board)
            .SetExplorer(Season, explorer)
            .SetCp(
                AvatarAddress,
                BattleType.Adventure,
                avatar.Rate(outfit.Equipments, outfit.Costumes, outfit.RuneSlots, outfit.Runes, outfit.CollectionModifiers, sheets));
    }

    /// <summary>What was worn, and what it is worth beside its own stats.</summary>
    private protected sealed record Outfit(
        GameConfigState Config,
        List<Equipment> Equipments,
        List<Costume> Costumes,
        RuneSlotState RuneSlots,
        AllRuneState Runes,
        List<StatModifier> CollectionModifiers);
}
