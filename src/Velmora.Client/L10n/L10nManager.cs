namespace Velmora.L10n;

/// <summary>The texts of the game by key.</summary>
public static class L10nManager
{
    public static string Localize(string key) => $"!{key}!";
}
