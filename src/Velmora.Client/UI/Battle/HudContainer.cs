namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

public sealed partial class HudContainer : HudWidget
{
    /// <summary>Stays over a fighter.</summary>
    public void UpdatePosition(Camera2D canvasCamera, SceneObject target, Vector3 offset)
    {
    }

    public void UpdateAlpha(float alpha)
    {
    }
}
