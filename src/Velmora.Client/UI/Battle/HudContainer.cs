namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>Holds what floats over one fighter.</summary>
public sealed partial class HudContainer : HudWidget
{
    public required CanvasGroup canvasGroup { get; init; }

    public required RectTransform titleSocket { get; init; }

    /// <summary>Above it the head of the screen begins.</summary>
    public float maxHeightOnBattleRender { get; init; } = 215;

    /// <summary>Stays over a fighter.</summary>
    public void UpdatePosition(Transform target, Vector3 offset)
    {
        Rect.Position = target.Position + offset;
        if (BattleRenderer.Instance.IsOnBattle.Value && Rect.AnchoredPosition.Y > maxHeightOnBattleRender)
        {
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = maxHeightOnBattleRender };
        }
    }

    public void UpdateAlpha(float alpha) => canvasGroup.Alpha = alpha;
}
