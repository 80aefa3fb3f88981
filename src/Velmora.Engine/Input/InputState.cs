namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Numerics;

internal sealed class InputState
{
    private bool _wasKey;

    public ConcurrentQueue<InputEvent> Queue { get; } = new();

    public PointerRouter Router { get; } = new();

    public HashSet<Key> Held { get; } = [];

    public HashSet<Key> Keys { get; } = [];

    public HashSet<Key> Used { get; } = [];

    /// <summary>Where the pointer is; null while it is outside of the window.</summary>
    public Vector2? Pointer { get; private set; }

    /// <summary>Whether the press before the last key was one of a key, too, and not of the pointer.</summary>
    public bool IsKeyAfterKey { get; private set; }

    /// <summary>Set while a key is answered.</summary>
    public PressGate? Answering { get; set; }

    public bool PointerWentDown { get; private set; }

    public bool PointerWentUp { get; private set; }

    public Vector2 Wheel { get; private set; }

    public void Run()
    {
        Keys.Clear();
        Used.Clear();
        PointerWentDown = false;
        PointerWentUp = false;
        Wheel = default;
        for (var count = Queue.Count; count > 0 && Queue.TryDequeue(out var input); count--)
        {
            Guard.Run($"{input.GetType().Name}", () => Take(input));
        }

        Router.Hover(Pointer);
    }

    private void Take(InputEvent input)
    {
        var pointer = Pointer ?? Vector2.Zero;
        switch (input)
        {
            case InputEvent.KeyDown key:
                Press(key);
                break;
            case InputEvent.KeyUp key:
                Held.Remove(key.Key);
                break;
            case InputEvent.Typed typed:
                TextField.Focused?.Type(typed.Text);
                break;
            case InputEvent.Composing composing:
                TextField.Focused?.Compose(composing.Text);
                break;
            case InputEvent.PointerMoved moved:
                Pointer = moved.Position;
                Router.Move(moved.Position);
                break;
            case InputEvent.PointerGone:
                Pointer = null;
                break;
            case InputEvent.PointerDown down:
                PointerWentDown |= down.Button == PointerButton.Left;
                _wasKey = false;
                Router.Press(pointer, down.Button);
                break;
            case InputEvent.PointerUp up:
                PointerWentUp |= up.Button == PointerButton.Left;
                Router.Release(pointer, up.Button);
                break;
            case InputEvent.Wheel wheel:
                Wheel += wheel.Turn;
                Router.Wheel(pointer, wheel.Turn);
                break;
        }
    }

    /// <summary>A key that the focused field needs for itself is never seen by anybody else.</summary>
    private void Press(InputEvent.KeyDown key)
    {
        if (!key.Repeated)
        {
            IsKeyAfterKey = _wasKey;
            _wasKey = true;
            Held.Add(key.Key);
            Keys.Add(key.Key);
        }
        else if (key.Key is Key.Return or Key.Escape)
        {
            return; // still held since it closed something else
        }

        if (TextField.Focused?.TakeKey(key.Key, Held) == true)
        {
            Used.Add(key.Key);
        }
    }
}
