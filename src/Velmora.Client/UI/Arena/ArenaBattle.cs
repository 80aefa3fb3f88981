namespace Velmora.UI;

public sealed partial class ArenaBattle : Widget;
