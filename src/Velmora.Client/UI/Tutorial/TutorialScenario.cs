namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>What the guide shows and says, one step after the other.</summary>
public sealed record TutorialScenario(IReadOnlyList<Scenario> Scenario);

/// <summary>One thing that the guide says, and where he points meanwhile. The last step of a chain is followed by 0.</summary>
public sealed record Scenario(int Id, int NextId, int CheckPointId, ScenarioData Data)
{
    private static readonly RunLocal<Lazy<Dictionary<int, Scenario>>> Shipped = new(() => new(
        () => TutorialController.GetData<TutorialScenarioAsset>("Tutorial/TutorialScenario")
            .TutorialScenario.Scenario.ToDictionary(step => step.Id)));

    internal static IReadOnlyDictionary<int, Scenario> All => Shipped.Value.Value;
}

public sealed record ScenarioData
{
    /// <summary>The looks of the step.</summary>
    public int PresetId { get; init; }

    /// <summary>Moves the hand, but not the light.</summary>
    public Vector2 ArrowPositionOffset { get; init; }

    /// <summary>Moves the light, and what can be pressed below it.</summary>
    public Vector2 TargetPositionOffset { get; init; }

    /// <summary>Makes the light, and what can be pressed below it, larger than the part.</summary>
    public Vector2 TargetSizeOffset { get; init; }

    /// <summary>Lets presses hit around the light, too.</summary>
    public Sides ButtonRaycastPadding { get; init; }

    public TutorialTargetType TargetType { get; init; }

    public TutorialActionType ActionType { get; init; }

    public GuideType GuideType { get; init; }

    public DialogEmojiType EmojiType { get; init; }

    public DialogPositionType DialogPositionType { get; init; }

    public required string ScriptKey { get; init; }

    /// <summary>Seconds until the light comes.</summary>
    public float ArrowAdditionalDelay { get; init; }

    /// <summary>A press anywhere goes on.</summary>
    public bool FullScreenButton { get; init; }

    public bool NoArrow { get; init; }

    /// <summary>What the words are about, for steps without a part to point at.</summary>
    public string? GuideSprite { get; init; }
}

/// <summary>The shipped file of all chains. Whoever writes it may keep notes and drafts there.</summary>
public sealed record TutorialScenarioAsset
{
    public required IReadOnlyList<TutorialScenarioWithComment> TutorialScenarioWithComments { get; init; }

    public TutorialScenario? TutorialScenarioForJson { get; init; }

    public IReadOnlyList<ScenarioTemplate> ScenarioTemplates { get; init; } = [];

    public string? Json { get; init; }

    /// <summary>The steps of all chains, in the order of the file.</summary>
    public TutorialScenario TutorialScenario =>
        new([.. TutorialScenarioWithComments.SelectMany(chain => chain.TutorialScenario.Scenario)]);
}

public sealed record TutorialScenarioWithComment(string Title, string? Description, TutorialScenario TutorialScenario);

public sealed record ScenarioTemplate(string Description, ScenarioData ScenarioData);
