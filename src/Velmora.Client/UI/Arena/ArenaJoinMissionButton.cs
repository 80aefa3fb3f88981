namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many of the medals for the championship are won.</summary>
public sealed class ArenaJoinMissionButton : Component
{
    public required SceneObject ProgressObject { get; init; }

    public required Bar ProgressBar { get; init; }

    public required Label ProgressText { get; init; }

    public required SceneObject CompletedObject { get; init; }

    public void Hide() => SceneObject.SetActive(false);

    public void Show(int required, int current)
    {
        SceneObject.SetActive(true);
        ProgressObject.SetActive(current < required);
        CompletedObject.SetActive(current >= required);
        ProgressBar.Value = current / (float)Math.Max(1, required);
        ProgressText.Text = $"{current}/{required}";
    }
}
