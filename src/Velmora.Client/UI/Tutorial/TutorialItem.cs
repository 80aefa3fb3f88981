namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A part of the guide.</summary>
public abstract class TutorialItem : Component
{
    /// <summary>Shows what is meant for this part, and nothing of what is meant for another.</summary>
    public abstract void Play(ITutorialData data);
}
