namespace Velmora.UI;

public abstract partial class CombinationLoadingScreen : VisitorScreen;
