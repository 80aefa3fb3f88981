namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The same above everything else; it may be waved away.</summary>
public sealed partial class TitleOneButtonSystem : Alert
{
    public required Button CloseButton { get; init; }

    public void ShowAndQuit(string title, string content, string labelOK = "UI_OK", bool localize = true) =>
        Show(title, content, labelOK, localize);
}
