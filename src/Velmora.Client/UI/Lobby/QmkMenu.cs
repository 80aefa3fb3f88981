namespace Velmora.UI;

using Velmora.Engine;

public sealed class QmkMenu : MainMenu;
