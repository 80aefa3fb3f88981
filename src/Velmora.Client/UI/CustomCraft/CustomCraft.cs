namespace Velmora.UI;

public sealed partial class CustomCraft : Widget;
