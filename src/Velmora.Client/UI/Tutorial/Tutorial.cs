namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The guide: darkens the screen but for one part, points at it, and says why.</summary>
public sealed partial class Tutorial : Widget
{
    /// <summary>Lies invisibly over the part that is to be pressed.</summary>
    public required Button button { get; init; }

    public required GuideArrow arrow { get; init; }

    public required GuideBackground background { get; init; }

    public required GuideDialog guideDialog { get; init; }

    public float playTime { get; init; } = 2;

    /// <summary>A picture that some steps show.</summary>
    public required Image guideImage { get; init; }

    public required PushButton skipButton { get; init; }

    public void Stop(System.Action? callback = null) => callback?.Invoke();

    public void SkipSession()
    {
    }

    public void PlaySmallGuide(int id)
    {
    }

    public void OnClick()
    {
    }
}
