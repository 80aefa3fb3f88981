namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What something is, on a sheet that can be put anywhere.</summary>
public sealed partial class VanilaTooltip : Widget
{
    public required Image panelImage { get; init; }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    /// <summary>A touch beside the sheet takes it away.</summary>
    public required Button closeMask { get; init; }
}
