namespace Velmora.L10n;

using System.Globalization;

/// <summary>The texts of the game by key.</summary>
public static class L10nManager
{
    public static string Localize(string key) => $"!{key}!";

    public static string Localize(string key, params object[] args) => string.Format(CultureInfo.InvariantCulture, Localize(key), args);
}
