namespace Velmora.UI;

using Velmora.Engine;

public sealed class RaidPlayerStatus : Component
{
    public required LevelFace characterView { get; init; }

    /// <summary>The turn and the last one.</summary>
    public required Label battleTimerView { get; init; }
}
