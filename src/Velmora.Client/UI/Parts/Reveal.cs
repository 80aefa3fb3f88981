namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Things that come to light one after another. The first press shows the rest at once, the next one leads on.</summary>
public static class Reveal
{
    private static readonly Key[] Keys = [Key.Return, Key.Space, Key.Escape];

    private static bool Pressed => Input.PointerWentDown || Array.Exists(Keys, Input.WentDown);

    /// <param name="things">All that is shown.</param>
    /// <param name="show">Shows one.</param>
    /// <param name="pause">Seconds from one to the next; several come at once where frames are longer.</param>
    /// <param name="haste">Shared by what is shown in several steps: a press in one of them hurries the others, too.</param>
    public static Co OneByOne<T>(IEnumerable<T> things, Action<T> show, double pause, Haste? haste = null)
    {
        haste ??= new();
        var next = Clock.Game;
        foreach (var thing in things)
        {
            show(thing);
            for (next += TimeSpan.FromSeconds(pause); !haste.IsOn && Clock.Game < next;)
            {
                yield return null;
                haste.IsOn = Take();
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

    /// <summary>Waits for a press, at most for these seconds.</summary>
    public static Co PressWithin(float seconds)
    {
        var end = Clock.Game + TimeSpan.FromSeconds(seconds);
        do
        {
            yield return null;
        }
        while (Clock.Game < end && !Take());
    }

    /// <summary>Counts two, one, zero, and ends shortly before the third second is over.</summary>
    public static Co CountDown(Action<int> tell)
    {
        for (var left = 2; left >= 0; left--)
        {
            tell(left);
            yield return Wait.Seconds(left > 0 ? 1 : 0.7);
        }
    }

    /// <summary>Closes the window with the next press, whatever it still shows.</summary>
    public static Co CloseWithPress(Widget window)
    {
        yield return Wait.Run(Press());
        window.Close();
    }

    /// <summary>Whether the player has pressed. The keys are used up, so that no window below hears them.</summary>
    private static bool Take()
    {
        var pressed = Pressed;
        Array.ForEach(Keys, Input.Use);
        return pressed;
    }

    /// <summary>Whether the player has pressed to see all at once.</summary>
    public sealed class Haste
    {
        public bool IsOn { get; set; }
    }
}
