namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Holds what floats over one fighter.</summary>
public sealed partial class HudContainer : HudWidget
{
    public required CanvasGroup canvasGroup { get; init; }

    /// <summary>Above it the head of the screen begins.</summary>
    public float maxHeightOnBattleRender { get; init; } = 215;

    public float maxHeightOnAdventureBoss { get; init; } = 180;

    /// <summary>Stays over a fighter.</summary>
    public void UpdatePosition(Camera2D canvasCamera, SceneObject target, Vector3 offset)
    {
    }

    public void UpdateAlpha(float alpha)
    {
    }
}
