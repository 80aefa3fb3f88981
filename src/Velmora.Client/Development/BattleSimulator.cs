namespace Velmora.UI;

public sealed partial class BattleSimulator : Widget;
