namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Leads a new player from one thing to the next. It remembers for each hero how far he has come.</summary>
public sealed class TutorialController
{
    private static readonly RunLocal<TutorialController> Current = new(() => new());

    public static TutorialController Instance => Current.Value;

    /// <summary>After the first clear of these stages there is something to show.</summary>
    public static IReadOnlyList<int> TutorialStageArray { get; } = [5, 7, 10, 15, 23, 35, 40, 45, 49, 151, 301];

    public bool IsPlaying => Widget.TryFind<Tutorial>(out var guide) && guide.IsActive();

    /// <summary>Whatever is due after the last stage that the hero has cleared, 0 before the first one.</summary>
    public void Run(int clearedStageId)
    {
    }

    public void Play(int id)
    {
    }

    /// <summary>For parts that exist only while their window is open.</summary>
    public void SetTutorialTarget(TutorialTarget target)
    {
    }
}
