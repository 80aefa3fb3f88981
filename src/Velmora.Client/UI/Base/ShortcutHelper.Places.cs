namespace Velmora.UI;

using Velmora.Action;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>Finds the places where a thing can be had.</summary>
public static partial class ShortcutHelper
{
    private const int MaxCountOfAcquisitionStages = 2;
    private const int FirstStakingHammer = 600307;

    /// <param name="caller">The window that shows the places.</param>
    /// <param name="item">The thing that is looked for.</param>
    /// <param name="required">The player has some already and needs a better one.</param>
    public static List<AcquisitionPlace> GetAcquisitionPlaceList(Widget caller, ItemSheet.Row item, bool required)
    {
        var isSummoned = item.ItemSubType is ItemSubType.Aura or ItemSubType.Grimoire;
        PlaceType[] places = item.ItemType switch
        {
            ItemType.Consumable => [PlaceType.Craft, PlaceType.PCShop],
            ItemType.Costume => IsSummonedCostume(item.Id) ? [PlaceType.Summon, PlaceType.PCShop] : [PlaceType.PCShop],
            ItemType.Equipment when required => isSummoned ? [PlaceType.Upgrade] : [PlaceType.Upgrade, PlaceType.PCShop],
            ItemType.Equipment => isSummoned ? [PlaceType.Summon] : [PlaceType.Craft, PlaceType.PCShop],
            _ => [],
        };
        return
        [
            .. places.Select(place => PlaceOf(caller, place, item)),
            .. item.ItemType == ItemType.Material ? GetAcquisitionPlaceList(caller, item.Id, item.ItemSubType) : [],
        ];
    }

    /// <summary>The places that always have some of a currency, the best one first; none for what is no thing.</summary>
    internal static PlaceType[] PlacesOf(CostType type)
    {
        var id = type == CostType.Hourglass ? CostTypeExtensions.HourglassId : (int)type;
        var places = TableSheets.Instance.MaterialItemSheet.TryGetValue(id, out var row) ? PlacesOf(id, row.ItemSubType) : [];
        return [.. places.Where(place => place != PlaceType.AdventureBoss || !GameConfig.IsKoreanBuild)];
    }

    private static PlaceType[] PlacesOf(int itemId, ItemSubType itemSubType, bool? isTradable = null) => itemSubType switch
    {
        ItemSubType.Hourglass or ItemSubType.ApStone when isTradable == true => [PlaceType.PCShop], // savings and quests give what is kept
        ItemSubType.Hourglass or ItemSubType.ApStone => [PlaceType.Staking, PlaceType.Quest],
        ItemSubType.Circle => [PlaceType.AdventureBoss, PlaceType.WorldBoss, PlaceType.Grinding, PlaceType.PCShop],
        ItemSubType.Scroll => [PlaceType.Grinding, PlaceType.PCShop, PlaceType.Staking],
        _ when ItemEnhancement.HammerIds.Contains(itemId) =>
            [itemId < FirstStakingHammer ? PlaceType.AdventureBoss : PlaceType.Staking],
        _ => (CostType)itemId switch
        {
            CostType.CatalystPotion => [PlaceType.Staking],
            CostType.GoldDust => [PlaceType.AdventureBoss, PlaceType.SeasonPass],
            CostType.RubyDust or CostType.EmeraldDust => [PlaceType.SeasonPass],
            CostType.SilverDust => [PlaceType.PatrolReward, PlaceType.InfiniteTower],
            _ => [],
        },
    };

    /// <param name="caller">The window that shows the places.</param>
    /// <param name="itemId">The material that is looked for.</param>
    /// <param name="itemSubType">The kind of the material.</param>
    /// <param name="isTradable">Whether the material can be sold; null when both kinds count.</param>
    public static List<AcquisitionPlace> GetAcquisitionPlaceList(
        Widget caller, int itemId, ItemSubType itemSubType, bool? isTradable = null)
    {
        var places = PlacesOf(itemId, itemSubType, isTradable);
        var item = TableSheets.Instance.MaterialItemSheet.TryGetValue(itemId, out var row) ? row : null;
        List<AcquisitionPlace> all =
        [
            .. places.Select(place => PlaceOf(caller, place, item)), .. StagesOf(caller, itemId, itemSubType),
            .. EventStagesOf(caller, itemId),
        ];
        var avatar = States.Instance.CurrentAvatarState;
        if (!places.Contains(PlaceType.Quest)
            && avatar?.QuestList.Any(quest => !quest.Complete && quest.Reward.ItemMap.Any(entry => entry.ItemId == itemId)) == true)
        {
            all.Add(PlaceOf(caller, PlaceType.Quest));
        }

        if (!places.Contains(PlaceType.PatrolReward) && IsOnPatrol(reward => reward.ItemId == itemId))
        {
            all.Add(PlaceOf(caller, PlaceType.PatrolReward));
        }

        if (!places.Contains(PlaceType.InfiniteTower)
            && InfiniteTowerFloorHelper.HasReward(RxProps.InfiniteTowerScheduleRow.Value, itemId))
        {
            all.Add(PlaceOf(caller, PlaceType.InfiniteTower));
        }

        return all;
    }

    /// <summary>
    /// First the highest stage that can be fought, then the one that gives the thing most often; when none can be fought, the first stages.
    /// </summary>
    internal static IEnumerable<StageSheet.Row> OrderStagesByPriority(
        IReadOnlyCollection<StageSheet.Row> stages, int itemId, Func<int, bool> isReachable)
    {
        var reachable = stages.Where(stage => isReachable(stage.Id)).OrderByDescending(stage => stage.Id).ToArray();
        // The sort is stable: of stages with the same chance, the highest one comes first.
        var next = reachable.Skip(1).OrderByDescending(stage => stage.Rewards.First(reward => reward.ItemId == itemId).Ratio).Take(1);
        return reachable.Take(1).Concat(next).Concat(stages.OrderBy(stage => stage.Id)).Distinct().Take(MaxCountOfAcquisitionStages);
    }

    private static IEnumerable<AcquisitionPlace> StagesOf(Widget caller, int itemId, ItemSubType type)
    {
        var tables = TableSheets.Instance;
        if (type is not (ItemSubType.EquipmentMaterial or ItemSubType.FoodMaterial or ItemSubType.MonsterPart or ItemSubType.NormalMaterial
            or ItemSubType.Circle))
        {
            yield break;
        }

        foreach (var stage in OrderStagesByPriority(tables.StageSheet.GetStagesContainsReward(itemId), itemId, IsStageReachable))
        {
            if (tables.WorldSheet.TryGetByStageId(stage.Id, out var world))
            {
                yield return new(
                    PlaceType.Stage, $"{world.GetLocalizedName()} {stage.Id % StageInformation.HardStages}",
                    Leaving(caller, () => ShortcutActionForStage(world.Id, stage.Id)), stage.Id);
            }
        }
    }

    private static IEnumerable<AcquisitionPlace> EventStagesOf(Widget caller, int itemId) =>
        RxProps.EventDungeonRow is not { } dungeon ? [] :
            OrderStagesByPriority(RxProps.EventDungeonStageRows.GetStagesContainsReward(itemId), itemId, IsEventStageReachable)
                .Select(stage => new AcquisitionPlace(
                    PlaceType.EventDungeonStage,
                    $"{dungeon.GetLocalizedName()} {stage.Id.ToEventDungeonStageNumber()}",
                    Leaving(caller, () => ShortcutActionForEventStage(stage.Id)),
                    stage.Id));

    private static bool IsSummonedCostume(int itemId) =>
        TableSheets.Instance.CostumeSummonSheet.Values.Any(row => row.Recipes.Exists(recipe => recipe.Item1 == itemId));

    /// <summary>Whether the patrol brings such a reward to this hero now.</summary>
    internal static bool IsOnPatrol(Func<PatrolRewardSheet.RewardModel, bool> isWanted)
    {
        var sheet = TableSheets.Instance.PatrolRewardSheet;
        var tip = Game.Instance.Agent.BlockIndex;
        return States.Instance.CurrentAvatarState is { } avatar
            && sheet.Values.Any(row => row.StartedBlockIndex <= tip && tip <= row.EndedBlockIndex)
            && sheet.FindByLevel(avatar.Level, tip).Rewards.Any(isWanted);
    }
}
