namespace Velmora.UI;

public sealed partial class Craft : Widget;
