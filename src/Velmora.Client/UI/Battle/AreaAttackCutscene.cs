namespace Velmora.UI;

using Velmora.Engine;

/// <summary>For a moment only the one counts who strikes them all.</summary>
public sealed partial class AreaAttackCutscene : HudWidget
{
    /// <summary>His feet, far below the band.</summary>
    public required RectTransform character { get; init; }
}
