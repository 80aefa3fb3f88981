namespace Velmora.UI;

public sealed partial class QelCollection : Widget;
