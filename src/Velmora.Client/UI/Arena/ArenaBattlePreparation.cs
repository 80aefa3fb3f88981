namespace Velmora.UI;

public sealed partial class ArenaBattlePreparation : Widget;
