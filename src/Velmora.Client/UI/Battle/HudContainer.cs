namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>Holds what floats over one fighter.</summary>
public sealed partial class HudContainer : HudWidget
{
    public required CanvasGroup CanvasGroup { get; init; }

    public required RectTransform TitleSocket { get; init; }

    /// <summary>The fighter's bar of life; when it is shown, the container keeps it clear of other bars.</summary>
    public HpBar? Life { get; set; }

    /// <summary>The greatest height over the ground; above it stand the bars of the screen.</summary>
    public float MaxHeightOnBattleRender { get; init; } = 215;

    /// <summary>Moves to its place over a fighter.</summary>
    public void UpdatePosition(Transform target, Vector3 offset)
    {
        Rect.Position = target.Position + offset;
        if (BattleRenderer.Instance.IsOnBattle.Value && Rect.AnchoredPosition.Y > MaxHeightOnBattleRender)
        {
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = MaxHeightOnBattleRender };
        }

        if (Life is not null)
        {
            var older = Transform.Parent!.Children.Skip(Transform.SiblingIndex + 1).Select(other => other.SceneObject.Get<HudContainer>());
            foreach (var other in older.OfType<HudContainer>())
            {
                KeepClear(other);
            }
        }
    }

    public void UpdateAlpha(float alpha) => CanvasGroup.Alpha = alpha;

    private void KeepClear(HudContainer other)
    {
        var between = Rect.AnchoredPosition - other.Rect.AnchoredPosition;
        if (other is { Life: not null, CanvasGroup.Alpha: > 0 } && Math.Abs(between.X) < HpBar.Short && Math.Abs(between.Y) < HpBar.Height)
        {
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = other.Rect.AnchoredPosition.Y + HpBar.Height };
        }
    }
}
