namespace Velmora.UI;

public sealed partial class Status : Widget;
