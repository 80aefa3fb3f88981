namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What has arrived, the new letters first.</summary>
public sealed partial class MailPopup : PopupWidget
{
    public required SideTab allButton { get; init; }

    public required SideTab workshopButton { get; init; }

    public required SideTab marketButton { get; init; }

    public required SideTab systemButton { get; init; }

    public required PushButton receiveAllButton { get; init; }

    public required SceneObject receiveAllContainer { get; init; }

    public required ScrollView scroll { get; init; }

    /// <summary>One more letter.</summary>
    public required Func<MailCell> cell { get; init; }

    public required SceneObject emptyImage { get; init; }

    public required Label emptyText { get; init; }

    public required string emptyTextL10nKey { get; init; }

    public required Button closeButton { get; init; }

    public required SceneObject loading { get; init; }

    public void UpdateTabs(long? blockIndex = null)
    {
    }
}
