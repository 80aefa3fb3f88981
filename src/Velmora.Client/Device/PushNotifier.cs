namespace Velmora.Device;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>Reminds the player of what becomes ready while he is away, as far as he wants it.</summary>
public static class PushNotifier
{
    private static readonly TimeSpan NightStartTime = new(21, 0, 0), NightEndTime = new(8, 0, 0);

    public enum PushType
    {
        Reward,
        Workshop,
        Arena,
        Worldboss,
        PatrolReward,
        AdventureBoss,
    }

    /// <summary>Returns the id with which the reminder can be called off; an empty one when the player does not want this kind.</summary>
    public static string Push(string text, TimeSpan timeSpan, PushType pushType)
    {
        var at = Clock.LocalNow + timeSpan;
        var network = Game.Instance.CurrentZarnId?.GetLocalizationZarnName();
        return timeSpan <= TimeSpan.Zero || !IsWanted(pushType, at)
            ? string.Empty
            : EngineHost.Current.Services.Notifications.Schedule(
                new(L10nManager.Localize("TITLE"), network is null ? text : $"{network} - {text}", at)
                {
                    Icon = $"{pushType}".ToLowerInvariant(),
                });
    }

    /// <summary>Reserves a reminder in place of the last one under this key.</summary>
    public static void Reserve(string key, string text, TimeSpan timeSpan, PushType pushType)
    {
        Drop(key);
        EngineHost.Current.Services.Preferences.Set(key, Push(text, timeSpan, pushType));
    }

    /// <param name="identifier">What <see cref="Push"/> has returned; nothing happens for an empty one.</param>
    public static void CancelReservation(string identifier) => EngineHost.Current.Services.Notifications.Cancel(identifier);

    /// <summary>Calls off the reminder under this key.</summary>
    public static void Drop(string key)
    {
        var preferences = EngineHost.Current.Services.Preferences;
        CancelReservation(preferences.GetText(key));
        preferences.Delete(key);
    }

    internal static bool IsWanted(PushType pushType, DateTimeOffset at)
    {
        var settings = Settings.Instance;
        var isNight = at.TimeOfDay >= NightStartTime || at.TimeOfDay <= NightEndTime;
        return settings.IsPushEnabled && settings.Pushes.Contains(pushType) && (!isNight || settings.IsNightTimePushEnabled);
    }
}
