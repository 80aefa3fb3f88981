namespace Velmora.UI;

public abstract partial class CustomCraftLoadingScreen : VisitorScreen;
