namespace Velmora.Game;

using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.State;

/// <summary>What each hero has been shown, and how far the guide has led him. Heroes of several worlds share an address.</summary>
public static class HeroMemory
{
    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static string World => $"{Game.Instance.Agent.GenesisHash}";

    private static Address Chosen => States.Instance.CurrentAvatarState?.Address ?? default;

    public static bool Has(string what) => Read(what) != 0;

    /// <summary>True the first time, or when it was another number the last time; and remembers it.</summary>
    public static bool Once(string what, int number = 1)
    {
        var isNew = Read(what) != number;
        Keep(what, number);
        return isNew;
    }

    /// <param name="hero">The chosen one, unless another is named.</param>
    public static void Keep(string what, int number = 1, Address? hero = null) => Preferences.Set(KeyOf(what, hero ?? Chosen), number);

    /// <summary>The number that was kept, 0 for none.</summary>
    public static int Read(string what, Address? hero = null) => OldKeysOf(what, hero ?? Chosen).Prepend(KeyOf(what, hero ?? Chosen))
        .Where(Preferences.Has).Select(key => Preferences.GetInt(key, 1)).FirstOrDefault();

    /// <summary>Forgets everything about the hero before him at this address.</summary>
    public static void BeginAnew(Address hero) => Preferences.Set(LivesKeyOf(hero), LivesOf(hero) + 1);

    private static string KeyOf(string what, Address hero) => $"{what}_{hero}_{World}_{LivesOf(hero)}";

    /// <summary>Older clients knew a hero by his slot, with or without its world, by his address, or not at all.</summary>
    private static string[] OldKeysOf(string what, Address hero)
    {
        var slot = States.Instance.AgentState?.AvatarAddresses
            .Where(entry => entry.Value == hero).Select(entry => entry.Key).Append(-1).First() ?? -1;
        return LivesOf(hero) > 0
            ? []
            : [$"{what}_{slot}_{World}", $"{what}_{slot}", $"{what}_{hero}", $"{what}_{hero.ToHex()}", what];
    }

    private static int LivesOf(Address hero) => Preferences.GetInt(LivesKeyOf(hero));

    private static string LivesKeyOf(Address hero) => $"HERO_LIVES_{hero}_{World}";
}
