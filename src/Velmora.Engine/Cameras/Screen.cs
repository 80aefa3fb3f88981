/*
 * Holds the screen size in run-local state, first read from the engine's services, and marks the
 * canvases for layout when Resize brings a different size.
 */
namespace Velmora.Engine;

using System.Numerics;

public static class Screen
{
    private static readonly RunLocal<State> Current = new(() => new(EngineHost.Current.Services.ScreenSize));

    public static Vector2 Size => Current.Value.Size;

    public static float Aspect => Size.X / Size.Y;

    internal static void Resize(Vector2 size)
    {
        if (Current.Value.Size != size)
        {
            Current.Value.Size = size;
            LayoutState.MarkCanvases();
        }
    }

    private sealed class State(Vector2 size)
    {
        public Vector2 Size { get; set; } = size;
    }
}
