namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing that was summoned. It is unseen until its turn comes; a rare one brings its own light.</summary>
public sealed class SummonItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Animator animator { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Image grade8Effect { get; init; }

    public required Image grade7Effect { get; init; }

    public required Image grade6Effect { get; init; }

    public required Image grade5Effect { get; init; }

    public required Image grade4Effect { get; init; }

    public required Image gradeEffect { get; init; }

    public required Image optionTag { get; init; }

    public required Label nameText { get; init; }

    public required Label infoText { get; init; }

    public Label countText => cell.Count;

    /// <summary>At most one of the lights, by grade; 0 is none.</summary>
    public void Shine(int grade)
    {
        Image[] effects = [grade4Effect, grade5Effect, grade6Effect, grade7Effect, grade8Effect];
        for (var i = 0; i < effects.Length; i++)
        {
            effects[i].SceneObject.SetActive(Math.Min(grade, 8) == i + 4);
        }

        gradeEffect.SceneObject.SetActive(false);
    }
}
