namespace Velmora.UI;

public sealed partial class LobbyMenu : Widget;
