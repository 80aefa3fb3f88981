namespace Velmora.UI;

using Velmora.Engine;

public sealed class LoadingIndicator : Component
{
    public required Label text { get; init; }
}
