namespace Velmora.UI;

using Velmora.Engine;

public sealed class EnhancementSkillOptionView : Component
{
    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required Label cooldownText { get; init; }

    public required Image buffIconImage { get; init; }
}
