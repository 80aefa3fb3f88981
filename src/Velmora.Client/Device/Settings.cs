namespace Velmora.Device;

using Velmora.Engine;
using static Velmora.Device.PushNotifier;

/// <summary>What the player has set for himself. Changes count at once, and are kept when they are applied.</summary>
public sealed class Settings
{
    /// <summary>The resolution of the window until the player chooses another.</summary>
    private const int OpeningResolution = 1;

    private static readonly RunLocal<Settings> Shared = new(() => new());

    private static readonly (PushType Type, string Key)[] PushKeys =
    [
        (PushType.Reward, "SETTINGS_PUSH_DAILYREWARD_ENABLED"), (PushType.Workshop, "SETTINGS_PUSH_WORKSHOP_ENABLED"),
        (PushType.Arena, "SETTINGS_PUSH_ARENA_ENABLED"), (PushType.Worldboss, "SETTINGS_PUSH_WORLDBOSS_ENABLED"),
        (PushType.PatrolReward, "SETTINGS_PUSH_PATROLREWARD_ENABLED"), (PushType.AdventureBoss, "SETTINGS_PUSH_ADVENTUREBOSS_ENABLED"),
    ];

    private Settings() => ReloadSettings();

    public static Settings Instance => Shared.Value;

    public static IReadOnlyList<Resolution> Resolutions { get; } =
        [new(1176, 664), new(1280, 720), new(1366, 768), new(1600, 900), new(1920, 1080)];

    /// <summary>The resolutions that fit on the screen, so that the settings can always be reached.</summary>
    public static IReadOnlyList<Resolution> Fitting
    {
        get
        {
            var (width, height) = EngineHost.Current.Services.System.Room;
            return [.. Resolutions.Where((size, i) => i == 0 || (size.Width <= width && size.Height <= height))];
        }
    }

    public float VolumeMaster { get; set; }

    public bool IsVolumeMasterMuted { get; set; }

    public float VolumeMusic { get; set; }

    public bool IsVolumeMusicMuted { get; set; }

    public float VolumeSfx { get; set; }

    public bool IsVolumeSfxMuted { get; set; }

    /// <summary>An index of <see cref="Resolutions"/>.</summary>
    public int ResolutionIndex { get; set; }

    public bool IsWindowed { get; set; }

    public bool IsPushEnabled { get; set; }

    public bool IsNightTimePushEnabled { get; set; }

    /// <summary>The kinds of which the player wants to be told.</summary>
    public HashSet<PushType> Pushes { get; } = [];

    public float MasterVolume => IsVolumeMasterMuted ? 0 : VolumeMaster;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public void ReloadSettings()
    {
        VolumeMaster = VolumeOf("SETTINGS_VOLUME_MASTER");
        IsVolumeMasterMuted = IsOn("SETTINGS_VOLUME_MASTER_ISMUTED", false);
        VolumeMusic = VolumeOf("SETTINGS_VOLUME_MUSIC");
        IsVolumeMusicMuted = IsOn("SETTINGS_VOLUME_MUSIC_ISMUTED", false);
        VolumeSfx = VolumeOf("SETTINGS_VOLUME_SFX");
        IsVolumeSfxMuted = IsOn("SETTINGS_VOLUME_SFX_ISMUTED", false);
        ResolutionIndex = Preferences.GetInt("SETTINGS_RESOLUTION_INDEX", OpeningResolution);
        IsWindowed = Preferences.GetInt("SETTINGS_WINDOWED", 1) == 1;
        IsPushEnabled = IsOn("SETTINGS_PUSH_ENABLED", true);
        IsNightTimePushEnabled = IsOn("SETTINGS_PUSH_NIGHTTIME_ENABLED", true);
        Pushes.Clear();
        Pushes.UnionWith(PushKeys.Where(push => IsOn(push.Key, true)).Select(push => push.Type));
    }

    /// <summary>
    /// Writes all but the resolution into the preferences, where <see cref="ReloadSettings"/> finds it. Nothing sounds or looks different.
    /// </summary>
    public void ApplyCurrentSettings()
    {
        Preferences.Set("SETTINGS_VOLUME_MASTER", VolumeMaster);
        Keep("SETTINGS_VOLUME_MASTER_ISMUTED", IsVolumeMasterMuted);
        Preferences.Set("SETTINGS_VOLUME_MUSIC", VolumeMusic);
        Keep("SETTINGS_VOLUME_MUSIC_ISMUTED", IsVolumeMusicMuted);
        Preferences.Set("SETTINGS_VOLUME_SFX", VolumeSfx);
        Keep("SETTINGS_VOLUME_SFX_ISMUTED", IsVolumeSfxMuted);
        Keep("SETTINGS_PUSH_ENABLED", IsPushEnabled);
        Keep("SETTINGS_PUSH_NIGHTTIME_ENABLED", IsNightTimePushEnabled);
        Array.ForEach(PushKeys, push => Keep(push.Key, Pushes.Contains(push.Type)));
    }

    public void ApplyCurrentResolution()
    {
        Preferences.Set("SETTINGS_RESOLUTION_INDEX", ResolutionIndex);
        Keep("SETTINGS_WINDOWED", IsWindowed);
        RestoreWindow();
    }

    /// <summary>
    /// Gives the window the size that the player has chosen; without a choice only a window that is larger than the screen changes.
    /// </summary>
    public void RestoreWindow()
    {
        var fitting = Fitting;
        if (Preferences.Has("SETTINGS_RESOLUTION_INDEX") || ResolutionIndex >= fitting.Count)
        {
            var size = fitting[Math.Clamp(ResolutionIndex, 0, fitting.Count - 1)];
            var system = EngineHost.Current.Services.System;
            system.ArrangeWindow(Math.Min(size.Width, system.Room.Width), Math.Min(size.Height, system.Room.Height), IsWindowed);
        }
    }

    public void ApplyVolume()
    {
        var audio = EngineHost.Current.Services.Audio;
        audio.MasterVolume = MasterVolume;
        audio.SetVolume(AudioGroup.Music, IsVolumeMusicMuted ? 0 : VolumeMusic);
        audio.SetVolume(AudioGroup.Effects, IsVolumeSfxMuted ? 0 : VolumeSfx);
    }

    private static float VolumeOf(string key) => Preferences.GetFloat(key, 1) is >= 0 and <= 1 and var volume ? volume : 1;

    private static bool IsOn(string key, bool unless) => Preferences.GetInt(key, unless ? 1 : 0) != 0;

    private static void Keep(string key, bool value) => Preferences.Set(key, value ? 1 : 0);

    public readonly record struct Resolution(int Width, int Height);
}
