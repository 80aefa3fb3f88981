namespace Velmora.UI;

using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State;

/// <summary>What the guide has a new hero do here.</summary>
public sealed partial class LobbyMenu
{
    /// <summary>Opens the workshop at the first recipe, which is locked until it is pressed.</summary>
    public void TutorialActionGoToFirstRecipeCellView()
    {
        var first = TableSheets.Instance.EquipmentItemRecipeSheet.Values.First().Id;
        Craft.SharedModel.DummyLockedRecipes.Add(first);
        HeroMemory.Keep(FirstOpenCombinationKey);
        Close();
        Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Combination);
        Find<Craft>().ShowWithEquipmentRecipeId(first);
    }

    /// <summary>Starts the next stage without its preparation.</summary>
    public void TutorialActionHackAndSlash() => HackAndSlashForTutorial(States.Instance.LastClearedStage + 1);

    /// <summary>Starts a stage with nothing worn, straight from the village.</summary>
    public static void HackAndSlashForTutorial(int stageId)
    {
        if (!TableSheets.Instance.StageSheet.TryGetValue(stageId, out var stage)
            || !TableSheets.Instance.WorldSheet.TryGetByStageId(stageId, out var world))
        {
            return;
        }

        if (ReactiveAvatarState.ActionPoint < stage.CostAP)
        {
            Refuse("ERROR_ACTION_POINT");
            return;
        }

        Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Adventure);
        Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Battle);
        ActionManager.Instance.HackAndSlash([], [], [], [], world.Id, stageId);
    }
}
