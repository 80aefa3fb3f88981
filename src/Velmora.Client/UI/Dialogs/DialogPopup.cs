namespace Velmora.UI;

using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>A talk between the hero and somebody he meets, line by line.</summary>
public sealed partial class DialogPopup : PopupWidget
{
    /// <summary>Seconds from one letter to the next.</summary>
    public float textInterval { get; init; } = 0.03f;

    public Colour itemTextColor { get; init; } = 0x8a4526;

    public required Label txtName { get; init; }

    public required Label txtDialog { get; init; }

    public required Image imgCharacter { get; init; }

    /// <summary>Seconds until the talk goes on by itself.</summary>
    public float time { get; init; } = 5;

    public required Image textArrow { get; init; }

    public required Label textTimer { get; init; }

    public static string GetPlayerPrefsKey(Address address, int dialogId) => $"DIALOG_{address}_{dialogId}";

    public static void DeleteDialogPlayerPrefs(Address address)
    {
    }

    public void Show(int dialogId, System.Action? onDialogCompleted = null) => onDialogCompleted?.Invoke();

    public void Skip()
    {
    }
}
