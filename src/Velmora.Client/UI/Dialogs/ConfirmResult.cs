namespace Velmora.UI;

/// <summary>What the player has answered.</summary>
public enum ConfirmResult
{
    Yes,
    No,
}
