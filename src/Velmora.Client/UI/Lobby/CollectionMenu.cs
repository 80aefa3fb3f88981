namespace Velmora.UI;

/// <summary>To the album.</summary>
public sealed class CollectionMenu : MainMenu
{
    protected override void ShowNews() => notification.Call(false);
}
