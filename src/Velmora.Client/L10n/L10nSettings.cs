namespace Velmora.L10n;

using Velmora.Engine;

/// <summary>How the labels of a language are set.</summary>
public sealed record LanguageTypeSettings(LanguageType LanguageType, TextHabits FontAssetData);

/// <summary>The languages whose letters ask for something else than the labels give them; all others take the labels as they are.</summary>
public static class L10nSettings
{
    public static IReadOnlyList<LanguageTypeSettings> FontAssets { get; } =
    [
        new(LanguageType.Thai, new() { LineSpacing = 2 }), // its marks stand above and below the letters
    ];

    public static LanguageTypeSettings Of(LanguageType language) =>
        FontAssets.FirstOrDefault(settings => settings.LanguageType == language) ?? new(language, TextHabits.None);
}
