namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaStatus : Component
{
    public required LevelFace characterView { get; init; }

    public required Bar hpBar { get; init; }

    public required Label hpText { get; init; }

    public required Label infoText { get; init; }

    public required EffectRow buffLayout { get; init; }

    public required Animator animator { get; init; }
}
