namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TwoButtonSystem : SystemWidget
{
    public required PushButton confirmButton { get; init; }

    public required PushButton cancelButton { get; init; }

    public required Label contentText { get; init; }

    public void Show(
        string content, string confirmText, string cancelText, System.Action confirmCallback, System.Action? cancelCallback = null) => Show();
}
