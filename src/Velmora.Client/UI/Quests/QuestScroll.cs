namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Quest;

public sealed class QuestScroll : RectScroll<Quest, object>
{
    /// <summary>The sheets below a removed one close the gap.</summary>
    public void MoveUpFrom(int index)
    {
        foreach (var cell in Cells.OfType<QuestCell>().Where(cell => cell.Index >= index && cell.IsActive))
        {
            cell.Body.AnchoredPosition = new(0, -CellSize - Spacing);
            cell.Body.MoveAnchoredY(0, 0.3f);
        }
    }
}
