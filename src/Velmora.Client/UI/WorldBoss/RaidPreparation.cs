namespace Velmora.UI;

public sealed partial class RaidPreparation : Widget;
