namespace Velmora.UI;

public sealed partial class LoginSystem : SystemWidget;
