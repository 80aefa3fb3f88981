namespace Velmora.UI;

public sealed partial class PrologueDialogPopup : PopupWidget;
