namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Before one leaves.</summary>
public sealed partial class QuitSystem : SystemWidget
{
    public required PushButton characterSelectEventSubject { get; init; }

    public required PushButton quitEventSubject { get; init; }

    public required PushButton closeEventSubject { get; init; }

    public required UIBackground background { get; init; }
}
