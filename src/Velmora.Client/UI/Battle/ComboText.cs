namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ComboText : Component;
