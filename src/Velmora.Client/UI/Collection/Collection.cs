namespace Velmora.UI;

public sealed partial class Collection : Widget;
