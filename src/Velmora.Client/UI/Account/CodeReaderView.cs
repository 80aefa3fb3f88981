namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the camera sees, until it sees a code.</summary>
public sealed class CodeReaderView : Component
{
    public required Image backgroundImage { get; init; }

    public required RawImage cameraImage { get; init; }

    public required Button backButton { get; init; }
}
