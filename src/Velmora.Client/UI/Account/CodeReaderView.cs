namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CodeReaderView : Component;
