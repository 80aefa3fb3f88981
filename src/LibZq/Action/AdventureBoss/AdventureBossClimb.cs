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
using Velmora.TableData.AdventureBoss;

using BoostTargets = Velmora.TableData.BoostScheduleSheet.Targets;
using RewardAmountData = Velmora.TableData.AdventureBoss.AdventureBossSheet.RewardAmountData;
/// <summary>Floors that are passed for potions. They give points, which count for the shares of the season, and rewards.</summary>
public abstract class AdventureBossClimb : AdventureBossAction
{
    public List<Guid> Costumes { get; set; } = [];

    public List<Guid> Equipments { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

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
        var (equipments, costumes) = avatar.Wear(Equipments, Costumes, foods, config, sheets, blockIndex, addressesHex);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, Equipments, Costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        return (world, new(config, equipments, costumes, runeSlots, runes, world.GetCollectionModifiers(AvatarAddress)));
    }

    private protected IWorld Write(
        IWorld world, AvatarState avatar, Inventory inventory, ExploreBoard board, Explorer explorer, Outfit outfit, Sheets sheets) => world
            .SetInventory(AvatarAddress, inventory)
            .SetExploreBoard(Season, board)
            .SetExplorer(Season, explorer)
            .SetCp(
                AvatarAddress,
                BattleType.Adventure,
                avatar.Rate(outfit.Equipments, outfit.Costumes, RuneInfos, outfit.Runes, outfit.CollectionModifiers, sheets));

    private protected static AdventureBossSheet.Row FindBoss(IWorldState world, SeasonInfo season) =>
        world.GetSheet<AdventureBossSheet>().OrderedList!.First(row => row.BossId == season.BossId);

    private protected static MaterialItemSheet.Row FindPotion(Sheets sheets) =>
        sheets.GetSheet<MaterialItemSheet>().OrderedList!.First(row => row.ItemSubType is ItemSubType.ApStone);

    /// <summary>What was worn, and what it is worth beside its own stats.</summary>
    private protected sealed record Outfit(
        GameConfigState Config,
        List<Equipment> Equipments,
        List<Costume> Costumes,
        RuneSlotState RuneSlots,
        AllRuneState Runes,
        List<StatModifier> CollectionModifiers);

    /// <summary>The tower of the season's boss and what its floors give.</summary>
    private protected sealed class Tower(IWorldState world, AdventureBossSheet.Row boss, IRandom random, long blockIndex)
    {
        private readonly WeightedSelector<AdventureBossFloorSheet.RewardData> _selector = new(random);
        private readonly AdventureBossFloorPointSheet _points = world.GetSheet<AdventureBossFloorPointSheet>();
        private readonly BoostScheduleSheet? _boosts = world.TryGetPatchedSheet<BoostScheduleSheet>(out var boosts) ? boosts : null;
        private readonly AdventureBossFloorSheet.Row[] _floors =
        [
            .. world.GetSheet<AdventureBossFloorSheet>().OrderedList!.Where(row => row.AdventureBossId == boss.Id),
        ];

        public List<RewardAmountData> Rewards { get; } = [];

        public AdventureBossFloorSheet.Row? Find(int floor) => Array.Find(_floors, row => row.Floor == floor);

        public int DrawPoints(AdventureBossFloorSheet.Row floor) =>
            random.Next(_points[floor.Id].MinPoint, _points[floor.Id].MaxPoint + 1);

        public void AddReward(AdventureBossFloorSheet.Row floor)
        {
            _selector.Clear();
            floor.Rewards.ForEach(reward => _selector.Add(reward, reward.Ratio));
            var drawn = _selector.Select(1)[0];
            Add(BoostTargets.AdventureBossFloorReward, floor, new(drawn.ItemType, drawn.ItemId, random.Next(drawn.Min, drawn.Max + 1)));
        }

        public void AddFirstRewards(AdventureBossFloorSheet.Row floor) => world.GetSheet<AdventureBossFloorFirstRewardSheet>()[floor.Id]
            .Rewards.ForEach(reward => Add(BoostTargets.AdventureBossFirstClearReward, floor, reward));

        private void Add(string target, AdventureBossFloorSheet.Row floor, RewardAmountData reward) =>
            Rewards.Add(AdventureBossHelper.ApplyRewardBoost(reward, _boosts?.FindActive(target, floor.Floor, blockIndex)));
    }
}
