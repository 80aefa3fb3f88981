namespace Velmora.UI;

public sealed partial class LoginDetail : Widget;
