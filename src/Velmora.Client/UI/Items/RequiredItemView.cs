namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>A thing that is asked for, and how much of it there is.</summary>
public sealed class RequiredItemView : Component
{
    public required ItemCell Cell { get; init; }

    public required Label RequiredText { get; init; }

    /// <summary>A tick, shown when there is enough of the thing.</summary>
    public required SceneObject EnoughObject { get; init; }

    public void Show(string icon, int grade, long has, long wants) => Show(Assets.Load<Sprite>(icon), grade, has, wants);

    private void Show(Sprite? icon, int grade, long has, long wants)
    {
        Cell.Show(icon, grade);
        RequiredText.Text = $"<{(has < wants ? "#ff8f84" : "#a6e08a")}>{has.ToCellNotation()}</color>/{wants.ToCellNotation()}";
        EnoughObject.SetActive(has >= wants);
    }

    /// <summary>A press tells what it is.</summary>
    public void Show(ItemSheet.Row row, long has, long wants)
    {
        Cell.ShowItem(row.Id, 0);
        Show(SpriteHelper.GetItemIcon(row.Id, row.ItemSubType, row.Grade), row.Grade, has, wants);
    }
}
