namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a level asks for and gives.</summary>
public sealed class StakingLevel : Component
{
    public required SceneObject Highlight { get; init; }

    public required Label Name { get; init; }

    public required Label Required { get; init; }

    /// <summary>How much cheaper each stage becomes.</summary>
    public required LabelledPart Discount { get; init; }

    public required RewardRow Rewards { get; init; }

    /// <summary>The player's savings have this level.</summary>
    public bool IsOwn
    {
        get;
        set
        {
            field = value;
            Highlight.SetActive(value);
            (Name.Look, Required.Look) = value
                ? (Look.PaperTitle.Letters, Look.PaperQuiet.Letters)
                : (Look.Heading.Letters, Look.Quiet.Letters);
            Discount.Label.Look = Required.Look;
        }
    }
}
