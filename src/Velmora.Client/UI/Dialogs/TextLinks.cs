namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Opens the page behind a pressed word.</summary>
public sealed class TextLinks : Component, IPointerClick
{
    public required Label Text { get; init; }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && Text.LinkAt(e.World) is { } page)
        {
            EngineHost.Current.Services.System.OpenUrl(page.Id);
        }
    }
}
