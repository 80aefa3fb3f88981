namespace Velmora.UI;

public abstract partial class GrindingLoadingScreen : VisitorScreen;
