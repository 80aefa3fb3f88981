namespace Velmora.UI;

public sealed partial class RelationshipInfoPopup : PopupWidget;
