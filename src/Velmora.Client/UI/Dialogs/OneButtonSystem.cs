namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OneButtonSystem : SystemWidget
{
    public required PushButton confirmButton { get; init; }

    public required Label contentText { get; init; }

    public void Show(string content, string confirmText, System.Action confirmCallback) => Show();
}
