namespace Velmora.UI;

public sealed partial class AdventureBossPreparation : Widget;
