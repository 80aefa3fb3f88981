namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>The chains of the tutorial as the client reads them.</summary>
internal static class TutorialResources
{
    private const int NextMark = 1, EndMark = 2;

    /// <summary>Moves the hand that taps out of the screen.</summary>
    private static readonly object Away = new { x = 0, y = -10000 };

    /// <summary>The looks of a step. The names say what they are for; nobody reads them.</summary>
    public static object[] Presets { get; } =
    [
        new { id = 1, content = "Something to press", isExistFadeInBackground = true, isEnableMask = true },
        new { id = 2, content = "Something to know", isExistFadeInBackground = true, isEnableMask = true, commaId = NextMark },
        new { id = 3, content = "The last thing to know", isExistFadeInBackground = true, isEnableMask = true, commaId = EndMark },
        new { id = 4, content = "Words without a target", commaId = NextMark },
        new { id = 5, content = "Last words without a target", commaId = EndMark },
    ];

    public static IEnumerable<object> Chains(IEnumerable<TutorialStep> steps) => steps.GroupBy(step => step.Chain, (title, chain) => new
    {
        title,
        tutorialScenario = new { scenario = Steps([.. chain]) },
    });

    private static IEnumerable<object> Steps(TutorialStep[] chain) => chain.Select((step, i) =>
    {
        var isLast = i == chain.Length - 1;
        return new
        {
            id = step.Id,
            nextId = isLast ? 0 : chain[i + 1].Id,
            checkPointId = step.CheckPoint,
            data = new
            {
                presetId = (step.Target, step.Action, isLast) switch
                {
                    ("", _, true) => 5,
                    ("", _, _) => 4,
                    (_, "", true) => 3,
                    (_, "", _) => 2,
                    _ => 1,
                },
                arrowPositionOffset = step.Target is not "" && step.Action is "" ? Away : null, // what is only explained is not pressed
                targetType = NullIfEmpty(step.Target),
                actionType = step.Action is "" ? null : "TutorialAction" + step.Action,
                guideType = NullIfEmpty(step.Arrow),
                emojiType = step.Mood,
                scriptKey = step.Key,
                guideSprite = NullIfEmpty(step.Picture),
                fullScreenButton = step.Target is "" || step.Action is "", // a press anywhere goes on where there is nothing to press
                noArrow = step.Arrow is "",
            },
        };
    });

    private static string? NullIfEmpty(string cell) => cell is "" ? null : cell;
}
