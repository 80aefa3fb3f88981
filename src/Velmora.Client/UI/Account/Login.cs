namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The heroes of an account, resting: one of them is woken, or a new one made.</summary>
public sealed partial class Login : Widget
{
    public required IReadOnlyList<LoginPlayerSlot> slots { get; init; }

    /// <summary>Where the heroes stand.</summary>
    public required IReadOnlyList<RectTransform> stands { get; init; }

    public void SlotClick(int index)
    {
    }

    public void ClearPlayers()
    {
    }
}
