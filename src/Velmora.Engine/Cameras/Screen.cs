namespace Velmora.Engine;

using System.Numerics;
using R3;

public static class Screen
{
    private static readonly RunLocal<State> Current = new(() => new(EngineHost.Current.Services.ScreenSize));

    public static Vector2 Size => Current.Value.Size;

    public static float Aspect => Size.X / Size.Y;

    public static Rect SafeArea => new(0, 0, Size.X, Size.Y);

    public static IReadOnlyList<(int Width, int Height)> Resolutions { get; } =
        [(1024, 576), (1280, 720), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    public static Observable<Vector2> Changed => Current.Value.Changed;

    internal static void Resize(Vector2 size)
    {
        if (Current.Value.Size != size)
        {
            Current.Value.Size = size;
            LayoutState.MarkCanvases();
            Current.Value.Changed.OnNext(size);
        }
    }

    private sealed class State(Vector2 size)
    {
        public Vector2 Size { get; set; } = size;

        public Subject<Vector2> Changed { get; } = new();
    }
}
