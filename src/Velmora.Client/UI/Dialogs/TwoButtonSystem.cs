namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TwoButtonSystem : SystemWidget
{
    public required PushButton confirmButton { get; init; }

    public required PushButton cancelButton { get; init; }

    public required Label contentText { get; init; }
}
