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

    internal static void Run() => State.Run();

    internal static void Post(InputEvent input) => State.Queue.Enqueue(input);
}
