namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The looks that steps of the guide can have.</summary>
public sealed record TutorialPreset(IReadOnlyList<Preset> Preset);

public sealed record Preset
{
    private static readonly RunLocal<Lazy<Dictionary<int, Preset>>> Shipped = new(() => new(
        () => TutorialController.GetData<TutorialPresetAsset>("Tutorial/TutorialPreset")
            .TutorialPreset.Preset.ToDictionary(preset => preset.Id)));

    internal static IReadOnlyDictionary<int, Preset> All => Shipped.Value.Value;

    public int Id { get; init; }

    /// <summary>Says what the looks are for; nobody reads it.</summary>
    public string? Content { get; init; }

    /// <summary>It grows dark around the part slowly.</summary>
    public bool IsExistFadeInBackground { get; init; }

    /// <summary>It is dark around the part.</summary>
    public bool IsEnableMask { get; init; }

    /// <summary>The hand does not tap.</summary>
    public bool IsSkipArrowAnimation { get; init; }

    /// <summary>The <see cref="DialogCommaType"/> below a line that is whole.</summary>
    public int CommaId { get; init; }
}

/// <summary>The shipped file of all looks.</summary>
public sealed record TutorialPresetAsset(TutorialPreset TutorialPreset, string? Json);
