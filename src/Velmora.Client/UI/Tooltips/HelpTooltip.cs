namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Explains a screen, page after page; words and pictures come one after another.</summary>
public sealed partial class HelpTooltip : Widget
{
    /// <summary>A touch beside the panel takes it away.</summary>
    public required Button backgroundImageButton { get; init; }

    public required RectTransform panel { get; init; }

    public required RectTransform textArea { get; init; }

    public required Label titleText { get; init; }

    public required Func<Image> imagePool { get; init; }

    public required Func<Label> textPool { get; init; }

    public required PushButton previousButton { get; init; }

    public required PushButton nextButton { get; init; }

    public required PushButton gotItButton { get; init; }

    public static HelpTooltip Instance => Find<HelpTooltip>();

    public static void HelpMe(int id, bool showOnceForEachAgentAddress = false)
    {
    }

    public static void ThankYou() => Instance.Close();
}
