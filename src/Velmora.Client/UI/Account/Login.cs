namespace Velmora.UI;

public sealed partial class Login : Widget;
