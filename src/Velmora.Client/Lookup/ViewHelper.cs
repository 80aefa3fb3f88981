namespace Velmora.Lookup;

using Velmora.Engine;

/// <summary>Small help for what a screen shows.</summary>
public static class ViewHelper
{
    /// <summary>Shows or hides an object, if it is still there.</summary>
    public static void SetActiveSafe(this SceneObject? obj, bool active)
    {
        if (obj.Alive())
        {
            obj.SetActive(active);
        }
        else
        {
            QmDebug.LogWarning("[SetActiveSafe] fail");
        }
    }

    /// <summary>How many cells fit beside each other; none if they take no room.</summary>
    public static int GetGridItemCount(float cellSize, float spacing, float size) =>
        cellSize + spacing > 0 && size >= cellSize ? (int)((size - cellSize) / (cellSize + spacing)) + 1 : 0;
}
