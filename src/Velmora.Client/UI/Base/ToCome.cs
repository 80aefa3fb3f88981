namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A window that nobody has drawn yet opens as a board with its name, so that every road can be walked.</summary>
internal static class ToCome
{
    public static SceneObject Create<T>()
        where T : Widget => Kit.Popup($"UI_{typeof(T).Name}", 420, 180, board =>
    {
        board.Label(At.Fill(24), Look.Body, $"{typeof(T).Name} is still to come.");
        return Activator.CreateInstance<T>();
    });
}
