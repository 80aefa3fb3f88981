namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>The boards that hang into a fight from the upper edge of the screen. Words and numbers stay below them.</summary>
internal static class FightBoards
{
    /// <summary>The boards that are there now, measured from the middle of the screen.</summary>
    public static (Vector2 Middle, Vector2 Size)[] On(RectTransform screen)
    {
        List<RectTransform> boards = [];
        if (Widget.TryFind<Battle>(out var battle))
        {
            boards.AddRange([battle.BossStatus.Rect, battle.EnemyPlayerStatus.Rect, battle.Pennant]);
        }

        if (Widget.TryFind<InfiniteTowerStageCondition>(out var effects))
        {
            boards.Add(effects.Board);
        }

        if (Widget.TryFind<AdventureBossStageBuff>(out var effect))
        {
            boards.Add(effect.Board);
        }

        var (foot, head) = (screen.Corners[0], screen.Corners[2]);
        var unit = (head.X - foot.X) / screen.Size.X;
        return
        [
            .. from board in boards
               where board.SceneObject.ActiveInTree
               let low = board.Corners[0]
               let high = board.Corners[2]
               let middle = (low + high - foot - head) / (2 * unit)
               let size = (high - low) / unit
               select (new Vector2(middle.X, middle.Y), new Vector2(size.X, size.Y)),
        ];
    }
}
