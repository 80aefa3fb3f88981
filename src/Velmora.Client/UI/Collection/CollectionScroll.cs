namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>The rows of the album; they come in one after another.</summary>
public sealed class CollectionScroll : RectScroll<CollectionModel, CollectionScroll.ContextModel>
{
    private const double AnimationInterval = 0.3;

    private Routine? _appearance;

    public required SceneObject NoneObject { get; init; }

    public void Show(IReadOnlyList<CollectionModel> rows)
    {
        UpdateData(rows, jumpToFirst: true);
        NoneObject.SetActive(rows.Count == 0);
        _appearance?.Stop();
        Scroller.CanDrag = true;
        foreach (var cell in Cells.OfType<CollectionCell>())
        {
            cell.CanvasGroup.Alpha = 1;
        }

        if (IsActive)
        {
            _appearance = StartRoutine(Appear());
        }
    }

    private Co Appear()
    {
        var cells = Cells.OfType<CollectionCell>().Where(cell => cell.Index >= 0).OrderBy(cell => cell.Index).ToArray();
        Array.ForEach(cells, cell => cell.CanvasGroup.Alpha = 0);
        Scroller.CanDrag = false; // a cell that is unseen yet would show another row
        foreach (var cell in cells)
        {
            cell.CanvasGroup.Alpha = 1;
            cell.Animator.Play("Show");
            yield return Wait.Seconds(AnimationInterval);
        }

        Scroller.CanDrag = true;
    }

    public sealed class ContextModel
    {
        public Subject<CollectionModel> OnClickActiveButton { get; } = new();

        public Subject<CollectionMaterial> OnClickMaterial { get; } = new();
    }
}
