namespace Velmora.UI;

public abstract partial class SynthesizeLoadingScreen : VisitorScreen;
