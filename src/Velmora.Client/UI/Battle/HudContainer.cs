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

    /// <summary>The upper right corner of the title, measured from the middle of the screen; null where none is seen.</summary>
    internal Vector2? TitleCorner => CanvasGroup.Alpha > 0 && TitleSocket.Children is [RectTransform flag]
        ? Rect.AnchoredPosition + TitleSocket.AnchoredPosition + (flag.Size / 2)
        : null;

    /// <summary>The greatest height over the ground; above it stand the bars of the screen.</summary>
    public float MaxHeightOnBattleRender { get; init; } = 215;

    public float MaxHeightOnAdventureBoss { get; init; } = 180;

    /// <summary>Moves to its place over a fighter.</summary>
    public void UpdatePosition(Transform target, Vector3 offset)
    {
        Rect.Position = target.Position + offset;
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            var highest = Stage.Instance.StageType == StageType.AdventureBoss ? MaxHeightOnAdventureBoss : MaxHeightOnBattleRender;
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = Math.Min(Rect.AnchoredPosition.Y, highest) };
        }

        if (Life is not null)
        {
            foreach (var (middle, size) in FightBoards.On((RectTransform)Transform.Parent!))
            {
                StayBelow(middle.Y - (size.Y / 2), Math.Abs(Rect.AnchoredPosition.X - middle.X) - (size.X / 2));
            }

            var older = Transform.Parent!.Children.Skip(Transform.SiblingIndex + 1).Select(other => other.SceneObject.Get<HudContainer>());
            foreach (var other in older.OfType<HudContainer>())
            {
                KeepClear(other);
            }
        }
    }

    public void UpdateAlpha(float alpha) => CanvasGroup.Alpha = alpha;

    /// <summary>The bar of the tallest bosses would lie on a board.</summary>
    private void StayBelow(float board, float aside)
    {
        var highest = board - Life!.ReadableHeight;
        if (aside < Life.Rect.Size.X / 2 && Rect.AnchoredPosition.Y > highest)
        {
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = highest };
        }
    }

    private void KeepClear(HudContainer other)
    {
        var between = Rect.AnchoredPosition - other.Rect.AnchoredPosition;
        if (other is { Life: { } life, CanvasGroup.Alpha: > 0 }
            && Math.Abs(between.X) < (Life!.Rect.Size.X + life.Rect.Size.X) / 2
            && Math.Abs(between.Y) < HpBar.Height)
        {
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = other.Rect.AnchoredPosition.Y + HpBar.Height };
        }
    }
}
