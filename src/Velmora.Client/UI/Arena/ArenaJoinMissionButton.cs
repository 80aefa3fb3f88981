namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many of the medals for the championship are won.</summary>
public sealed class ArenaJoinMissionButton : Component
{
    public required SceneObject progressObject { get; init; }

    public required Bar progressBar { get; init; }

    public required Label progressText { get; init; }

    public required SceneObject completedObject { get; init; }
}
