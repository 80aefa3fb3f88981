namespace Velmora.Engine;

using System.Numerics;

/// <summary>What the player has done since the last frame, and what he holds.</summary>
public static class Input
{
    private static readonly RunLocal<InputState> Shared = new(() => new());

    public static Vector2 PointerPosition => State.Pointer ?? Vector2.Zero;

    public static bool PointerWentDown => State.PointerWentDown;

    public static bool PointerWentUp => State.PointerWentUp;

    public static Vector2 Wheel => State.Wheel;

    public static bool AnyWentDown => State.Keys.Count > 0 || State.PointerWentDown;

    /// <summary>The object that the last press hit.</summary>
    public static SceneObject? LastPressed => State.Router.LastPressed;

    private static InputState State => Shared.Value;

    /// <summary>True in exactly one frame, and only until somebody has used the key.</summary>
    public static bool WentDown(Key key) => State.Keys.Contains(key) && !State.Used.Contains(key);

    public static bool IsHeld(Key key) => State.Held.Contains(key);

    /// <summary>Whoever answers a key says so; for all others it was never pressed.</summary>
    public static void Use(Key key) => State.Used.Add(key);

    /// <summary>Does what a key means here. The buttons that it presses decide whether they hear it.</summary>
    /// <param name="key">The key, which nobody else hears any more.</param>
    /// <param name="gate">Knows since when the key means this.</param>
    /// <param name="answer">What the key does.</param>
    public static void Answer(Key key, PressGate gate, Action answer)
    {
        Use(key);
        if (!State.IsKeyAfterKey)
        {
            gate.Open();
        }

        State.Answering = gate;
        try
        {
            answer();
        }
        finally
        {
            State.Answering = null;
        }
    }

    /// <summary>False for a key that a button does not hear, or that comes too early for it.</summary>
    internal static bool Admits(Button button) => State.Answering is not { } gate || (button.HearsKeys && gate.Takes(button));

    internal static void Run() => State.Run();

    internal static void Post(InputEvent input) => State.Queue.Enqueue(input);
}
