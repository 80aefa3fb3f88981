namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many of the medals for the championship are won.</summary>
public sealed class ArenaJoinMissionButton : Component
{
    public required SceneObject progressObject { get; init; }

    public required Bar progressBar { get; init; }

    public required Label progressText { get; init; }

    public required SceneObject completedObject { get; init; }

    public void Show(int required, int current)
    {
        SceneObject.SetActive(true);
        progressObject.SetActive(current < required);
        completedObject.SetActive(current >= required);
        progressBar.Value = current / (float)Math.Max(1, required);
        progressText.Text = $"{current}/{required}";
    }
}
