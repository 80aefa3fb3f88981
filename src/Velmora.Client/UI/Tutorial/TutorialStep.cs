namespace Velmora.UI;

using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Engine;

public enum GuideType
{
    None,
    Square,
    Circle,
    Outline,
    Stop,
}

public enum DialogEmojiType
{
    None,
    Idle,
    Reaction,
    Question,
}

/// <summary>One thing that the guide says, and where he points meanwhile. The last step of a chain is followed by 0.</summary>
internal sealed record TutorialStep(int Id, int NextId, int CheckPointId, TutorialStep.What Data)
{
    private static readonly JsonSerializerOptions Options =
        new(CommandLineOptions.JsonOptions) { Converters = { new JsonStringEnumConverter() } };

    private static readonly RunLocal<Lazy<Dictionary<int, TutorialStep>>> Shipped = new(() => new(Read));

    public static IReadOnlyDictionary<int, TutorialStep> All => Shipped.Value.Value;

    private static Dictionary<int, TutorialStep> Read() =>
        JsonSerializer.Deserialize<File>(
            System.IO.File.ReadAllText(Platform.GetStreamingAssetsPath("Tutorial/TutorialScenario.json")), Options)!
            .TutorialScenarioWithComments.SelectMany(chain => chain.TutorialScenario.Scenario).ToDictionary(step => step.Id);

    public sealed record What
    {
        public TutorialTargetType TargetType { get; init; }

        public TutorialActionType ActionType { get; init; }

        public GuideType GuideType { get; init; }

        public DialogEmojiType EmojiType { get; init; }

        public required string ScriptKey { get; init; }

        /// <summary>What the words are about, for steps without a part to point at.</summary>
        public string? GuideSprite { get; init; }

        /// <summary>A press anywhere goes on.</summary>
        public bool FullScreenButton { get; init; }
    }

    private sealed record File(IReadOnlyList<Chain> TutorialScenarioWithComments);

    private sealed record Chain(string Title, Steps TutorialScenario);

    private sealed record Steps(IReadOnlyList<TutorialStep> Scenario);
}
