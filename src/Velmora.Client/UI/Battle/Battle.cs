namespace Velmora.UI;

public sealed partial class Battle : Widget;
