namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.BattleStatus;
using Velmora.TableData;

/// <summary>How a stage ended, and the next step.</summary>
public sealed partial class BattleResultPopup : PopupWidget
{
    public required CanvasGroup canvasGroup { get; init; }

    public required Triumph victoryImageContainer { get; init; }

    public required Triumph defeatImageContainer { get; init; }

    public required Label worldStageId { get; init; }

    public required IReadOnlyList<SceneObject> enableVictorys { get; init; }

    public required IReadOnlyList<SceneObject> enableDefeats { get; init; }

    /// <summary>Ways to grow, for those who could not win everything.</summary>
    public required SceneObject cpUp { get; init; }

    public required SceneObject rewardArea { get; init; }

    /// <summary>Waves won.</summary>
    public required Stars stars { get; init; }

    public required Label expText { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required RecipeItems recipeItems { get; init; }

    public required StarForMulti startRewards { get; init; }

    public required Label bottomText { get; init; }

    public required PushButton closeButton { get; init; }

    public required PushButton stagePreparationButton { get; init; }

    public required PushButton nextButton { get; init; }

    public required PushButton repeatButton { get; init; }

    public required SignButton shopButton { get; init; }

    public required SignButton craftButton { get; init; }

    public required SignButton starButton { get; init; }

    public required Counter actionPoint { get; init; }

    public required IReadOnlyList<SceneObject> seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }

    /// <summary>What the smith can make from now on.</summary>
    public sealed record RecipeItems(SceneObject gameObject, IReadOnlyList<ListEntry> recipes);

    /// <summary>Stars of this stage, and how many of several plays ended with none, one, two or three waves won.</summary>
    public sealed record StarForMulti(SceneObject gameObject, Label StarCountText, IReadOnlyList<Label> WaveStarTexts, Label RemainingStarText);

    public Model? SharedModel { get; private set; }

    /// <summary>What all fights of one action have brought together.</summary>
    public Model? ModelForMultiHackAndSlash { get; set; }

    public void Show(Model model, bool isBoosted, IReadOnlyList<EquipmentItemRecipeSheet.Row>? newRecipes = null)
    {
    }

    /// <summary>The next fight is ready.</summary>
    public void NextPrepareStage(BattleLog log)
    {
    }
}
