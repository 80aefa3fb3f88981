namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The skills that may come with what a summon gives.</summary>
public sealed partial class SummonSkillsPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Func<SummonSkillsCell> cell { get; init; }
}
