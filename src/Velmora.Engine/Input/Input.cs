namespace Velmora.Engine;

using System.Numerics;

public static class Input
{
    public static Vector2 PointerPosition => State.Pointer;

    public static bool PointerWentDown => State.Now.PointerDown;

    public static bool PointerWentUp => State.Now.PointerUp;

    public static bool PointerHeld => State.PointerHeld;

    public static Vector2 Wheel => State.Now.Wheel;

    public static bool AnyWentDown => State.Now.Keys.Count > 0 || State.Now.PointerDown;

    /// <summary>The object that the last press hit.</summary>
    public static SceneObject? LastPressed => State.Router.LastPressed;

    private static InputState State => EngineHost.Current.Local(typeof(Input), () => new InputState());

    /// <summary>True in exactly one frame, and only until somebody has used the key.</summary>
    public static bool WentDown(Key key) => State.Now.Keys.Contains(key) && !State.Now.Used.Contains(key);

    public static bool IsHeld(Key key) => State.Held.Contains(key);

    /// <summary>Whoever answers a key says so; for all others it was never pressed.</summary>
    public static void Use(Key key) => State.Now.Used.Add(key);

    internal static void Run() => State.Run();

    internal static void Post(InputEvent input) => State.Queue.Enqueue(input);
}

internal sealed class InputState
{
    public System.Collections.Concurrent.ConcurrentQueue<InputEvent> Queue { get; } = new();

    public PointerRouter Router { get; } = new();

    public HashSet<Key> Held { get; } = [];

    public Vector2 Pointer { get; private set; }

    public bool PointerHeld { get; private set; }

    public FrameInput Now { get; private set; } = new();

    public void Run()
    {
        Now = new();
        var count = Queue.Count;
        for (var i = 0; i < count && Queue.TryDequeue(out var input); i++)
        {
            Take(input);
        }

        Router.EndOfInput(Pointer);
    }

    private void Take(InputEvent input)
    {
        switch (input)
        {
            case InputEvent.KeyDown key:
                if (!key.Repeated)
                {
                    Held.Add(key.Key);
                    Now.Keys.Add(key.Key);
                }

                if (TextField.Focused?.TakeKey(key.Key, Held) == true)
                {
                    Now.Used.Add(key.Key);
                }

                break;
            case InputEvent.KeyUp key:
                Held.Remove(key.Key);
                break;
            case InputEvent.Typed typed:
                TextField.Focused?.Type(typed.Text);
                break;
            case InputEvent.PointerMoved moved:
                Pointer = moved.Position;
                Router.Move(Pointer);
                break;
            case InputEvent.PointerDown down:
                if (down.Button == 0)
                {
                    PointerHeld = true;
                    Now.PointerDown = true;
                }

                Router.Press(Pointer, down.Button);
                break;
            case InputEvent.PointerUp up:
                if (up.Button == 0)
                {
                    PointerHeld = false;
                    Now.PointerUp = true;
                }

                Router.Release(Pointer, up.Button);
                break;
            case InputEvent.Wheel wheel:
                Now.Wheel += wheel.Turn;
                Router.Wheel(Pointer, wheel.Turn);
                break;
        }
    }

    internal sealed class FrameInput
    {
        public HashSet<Key> Keys { get; } = [];

        public HashSet<Key> Used { get; } = [];

        public bool PointerDown { get; set; }

        public bool PointerUp { get; set; }

        public Vector2 Wheel { get; set; }
    }
}
