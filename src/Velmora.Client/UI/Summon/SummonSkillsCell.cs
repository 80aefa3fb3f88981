namespace Velmora.UI;

using Velmora.Engine;

public sealed class SummonSkillsCell : Component
{
    public required SummonDetailCell summonDetailCell { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillContent { get; init; }
}
