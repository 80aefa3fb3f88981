namespace Velmora.UI;

public abstract partial class RuneCombineResultScreen : VisitorScreen;
