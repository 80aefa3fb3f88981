namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Two who were there long before the hero talk about him.</summary>
public sealed partial class PrologueDialogPopup : PopupWidget
{
    public required Label nameText { get; init; }

    public required Label dialogText { get; init; }

    public required Puppet reriz { get; init; }

    public required Puppet fenrir { get; init; }
}
