namespace Velmora.L10n;

using System.Globalization;
using Velmora.Engine;

/// <summary>The texts of the game by key.</summary>
public static class L10nManager
{
    internal static RunLocal<Dictionary<string, string>> Texts { get; } = new(() => []);

    /// <summary>A key that nobody has written down shows as !KEY!.</summary>
    public static string Localize(string key) => Texts.Value.GetValueOrDefault(key, $"!{key}!");

    public static string Localize(string key, params object[] args) => string.Format(CultureInfo.InvariantCulture, Localize(key), args);
}
