namespace Velmora.UI;

public sealed partial class StageTitle : Widget;
