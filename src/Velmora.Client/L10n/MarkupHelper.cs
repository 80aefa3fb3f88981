namespace Velmora.L10n;

/// <summary>Signs that a table of texts cannot hold as they are.</summary>
public static class MarkupHelper
{
    public static void ReplaceMarkups(ref string value) =>
        value = value.Replace("[comma]", ",", StringComparison.Ordinal).Replace("[newline]", "\n", StringComparison.Ordinal);
}
