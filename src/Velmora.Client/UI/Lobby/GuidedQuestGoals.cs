namespace Velmora.UI;

using System.Globalization;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>
/// What a hero should do next, of each kind. Where the hero's list of quests has none, a goal without a reward is made up.
/// </summary>
internal static class GuidedQuestGoals
{
    private const int LastStageBeforeHardMode = 450, FirstHardWorld = 10, LastHardWorld = 10000;

    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>The next stage on the hero's list, as long as it is open for everybody; after the last one, the hard worlds.</summary>
    public static WorldQuest? World(AvatarState hero) =>
        hero.QuestList?.OfType<WorldQuest>().Where(quest => !quest.Complete).MinBy(quest => quest.Goal) is { } next
            ? Tables.WorldSheet.TryGetByStageId(next.Goal, out _) && WorldOpenFront.IsStageOpen(next.Goal) ? next : null
            : HardWorld(hero.WorldInformation);

    /// <summary>A piece of equipment that the hero has not made yet, and whose recipe he has reached.</summary>
    public static CombinationEquipmentQuest? Equipment(AvatarState hero)
    {
        if (hero.WorldInformation is not { } worlds || !worlds.TryGetLastClearedStageId(out var last))
        {
            return null;
        }

        var own = hero.QuestList?.OfType<CombinationEquipmentQuest>().ToArray() ?? [];
        var known = own.Select(quest => quest.Id).ToHashSet();
        return own.Where(quest => !quest.Complete && IsNext(quest.RecipeId)).MinBy(quest => UnlockStageOf(quest.RecipeId))
            ?? (Tables.CombinationEquipmentQuestSheet.Values.Where(row => !known.Contains(row.Id) && IsNext(row.RecipeId))
                .MinBy(row => UnlockStageOf(row.RecipeId)) is { } more
                ? Recipe(more.Id, more.RecipeId, UnlockStageOf(more.RecipeId))
                : null);

        bool IsNext(int recipeId) => UnlockStageOf(recipeId) <= last;
    }

    /// <summary>One step further in the dungeon of the event; from the last one there is no further.</summary>
    public static WorldQuest? EventDungeon() => RxProps.EventDungeonRow is { } dungeon
        ? Stage(RxProps.EventDungeonInfo.Value is { ClearedStageId: > 0 and var cleared }
            ? Math.Min(dungeon.StageEnd, cleared + 1)
            : dungeon.StageBegin)
        : null;

    /// <summary>Something that the event offers.</summary>
    public static CombinationEquipmentQuest? EventItem() =>
        RxProps.EventScheduleRowForRecipe.Value is { Id: var id } ? Recipe(id, id, id) : null;

    private static int UnlockStageOf(int recipeId) =>
        Tables.EquipmentItemRecipeSheet.TryGetValue(recipeId, out var recipe) ? recipe.UnlockStage : int.MaxValue;

    private static WorldQuest? HardWorld(WorldInformation? worlds)
    {
        if (worlds?.IsStageCleared(LastStageBeforeHardMode) != true)
        {
            return null;
        }

        foreach (var row in Tables.WorldSheet.Values.Where(row => row.Id is >= FirstHardWorld and <= LastHardWorld).OrderBy(row => row.Id))
        {
            var stage = worlds.TryGetWorld(row.Id, out var world) && world.IsStageCleared ? world.StageClearedId + 1 : row.StageBegin;
            if (stage <= row.StageEnd)
            {
                return WorldOpenFront.IsStageOpen(row.Id, stage) ? Stage(stage) : null;
            }
        }

        return null;
    }

    private static WorldQuest Stage(int stageId)
    {
        WorldQuestSheet.Row row = new();
        row.Set(Fields(stageId, stageId, stageId));
        return new(row, new([]));
    }

    private static CombinationEquipmentQuest Recipe(int id, int recipeId, int stageId)
    {
        CombinationEquipmentQuestSheet.Row row = new();
        row.Set(Fields(id, id, id, recipeId));
        return new(row, new([]), stageId);
    }

    private static string[] Fields(params int[] fields) => Array.ConvertAll(fields, field => field.ToString(CultureInfo.InvariantCulture));
}
