namespace Velmora.UI;

public sealed partial class SeasonPass : Widget;
