namespace Velmora.UI;

public sealed partial class PreviousSeasonReportPopup : PopupWidget;
