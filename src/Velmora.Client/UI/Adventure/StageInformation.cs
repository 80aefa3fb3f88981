namespace Velmora.UI;

public sealed partial class StageInformation : Widget;
