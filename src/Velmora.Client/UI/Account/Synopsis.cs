namespace Velmora.UI;

public sealed partial class Synopsis : Widget;
