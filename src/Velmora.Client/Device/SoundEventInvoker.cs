namespace Velmora.Device;

/// <summary>Sounds for moments of an animation and for buttons that name theirs as data.</summary>
public static class SoundEventInvoker
{
    public enum Sfx
    {
        Star = 0,
    }

    public static void PlaySfx(string name) => AudioController.Instance.PlaySfx(name);

    public static void PlaySfxByEnum(Sfx sfx) => PlaySfx($"sfx_{sfx}".ToLowerInvariant());
}
