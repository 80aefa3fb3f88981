namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Things that come to light one after another. The first press shows the rest at once, the next one leads on.</summary>
public static class Reveal
{
    private static readonly Key[] Keys = [Key.Return, Key.Space, Key.Escape];

    private static bool Pressed => Input.PointerWentDown || Array.Exists(Keys, Input.WentDown);

    public static Co OneByOne<T>(IEnumerable<T> things, Action<T> show, double pause)
    {
        var hurries = false;
        foreach (var thing in things)
        {
            show(thing);
            for (var end = Clock.Game + TimeSpan.FromSeconds(pause); !hurries && Clock.Game < end;)
            {
                yield return null;
                hurries = Take();
            }
        }
    }

    public static Co Press()
    {
        do
        {
            yield return null;
        }
        while (!Take());
    }

    /// <summary>Waits for a press, at most for these seconds, and tells how many are left where somebody wants to know.</summary>
    public static Co PressWithin(float seconds, Action<int>? tell = null)
    {
        var end = Clock.Game + TimeSpan.FromSeconds(seconds);
        var told = -1;
        do
        {
            var left = (int)Math.Ceiling((end - Clock.Game).TotalSeconds);
            if (left != told)
            {
                told = left;
                tell?.Invoke(left);
            }

            yield return null;
        }
        while (Clock.Game < end && !Take());
    }

    /// <summary>Whether the player has pressed. The keys are used up, so that no window below hears them.</summary>
    private static bool Take()
    {
        var pressed = Pressed;
        Array.ForEach(Keys, Input.Use);
        return pressed;
    }
}
