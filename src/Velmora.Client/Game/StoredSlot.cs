namespace Velmora.Game;

using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>Which hero the player was last with; the next start leads to him. Each account remembers its own.</summary>
public static class StoredSlot
{
    private static string Key => KeyOf(Game.Instance.Agent.Address);

    /// <summary>Null before the first hero.</summary>
    public static int? Index
    {
        get => EngineHost.Current.Services.Preferences is var known && known.Has(Key) ? known.GetInt(Key) : null;
        set => EngineHost.Current.Services.Preferences.Set(Key, value ?? throw new ArgumentNullException(nameof(value)));
    }

    /// <summary>Whether the account has played a hero on this device, in whichever tree.</summary>
    public static bool IsKnown(Address account) => EngineHost.Current.Services.Preferences.Has(KeyOf(account));

    private static string KeyOf(Address account) => $"AutoSelectedSlotIndex_{account}";
}
