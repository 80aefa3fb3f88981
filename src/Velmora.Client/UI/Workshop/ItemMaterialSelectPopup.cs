namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>For recipes that take any of several materials: the player chooses how many of each.</summary>
public sealed partial class ItemMaterialSelectPopup : PopupWidget
{
    /// <summary>The player's last choice for each recipe.</summary>
    private readonly Dictionary<int, Dictionary<int, int>> _before = [];

    private readonly List<ItemMaterialSelectCell> _cells = [];
    private Dictionary<int, int> _chosen = [];
    private EventMaterialItemRecipeSheet.Row _row = null!;

    /// <summary>The materials to choose from; the most numerous comes first.</summary>
    private IReadOnlyList<int> _offers = [];
    private Action<Dictionary<int, int>>? _onSubmit;

    public required ItemCell ItemView { get; init; }

    public required Label ItemNameText { get; init; }

    public required PushButton CombineButton { get; init; }

    public required Label CountText { get; init; }

    /// <summary>The share of the required materials that is chosen.</summary>
    public required Bar SelectCountBar { get; init; }

    public required ItemMaterialSelectScroll Scroll { get; init; }

    private int Missing => _row.RequiredMaterialsCount - _chosen.Values.Sum();

    public void Show(EventMaterialItemRecipeSheet.Row recipe, Action<Dictionary<int, int>> onSubmit)
    {
        _row = recipe;
        _onSubmit = onSubmit;
        _offers = [.. recipe.RequiredMaterialsId.OrderByDescending(Held).ThenBy(id => id)];
        _chosen = _before.GetValueOrDefault(recipe.Id)?.ToDictionary(entry => entry.Key, entry => Math.Min(entry.Value, Held(entry.Key)))
            ?? [];
        var made = recipe.GetResultMaterialItemRow();
        ItemView.Show(made, recipe.ResultMaterialItemCount);
        ItemNameText.Text = made.GetLocalizedName(hasColor: false, useElementalIcon: false);
        while (_cells.Count < _offers.Count)
        {
            Add(_cells.Count);
        }

        base.Show();
        Update();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CombineButton.SetAction(() =>
        {
            var given = _chosen.Where(entry => entry.Value > 0).ToDictionary();
            _before[_row.Id] = given;
            Close();
            _onSubmit?.Invoke(given);
        });
    }

    private static int Held(int id) => States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount(id) ?? 0;

    private void Add(int i)
    {
        var cell = Scroll.CellTemplate();
        _cells.Add(cell);
        int Id() => _offers[i];
        cell.IncreaseCountButton.SetAction(() => Give(Id(), _chosen.GetValueOrDefault(Id()) + 1));
        cell.DecreaseCountButton.SetAction(() => Give(Id(), _chosen.GetValueOrDefault(Id()) - 1));
        var field = cell.CountInputField;
        field.Changed.Where(_ => field.IsFocused).Merge(field.EditEnded).Subscribe(_ => Give(Id(), field.Number())).AddTo(this);
    }

    /// <summary>Chooses a number of one material, within what the hero has and the recipe asks.</summary>
    private void Give(int id, long count)
    {
        var before = _chosen.GetValueOrDefault(id);
        _chosen[id] = (int)Math.Clamp(count, 0, Math.Min(Held(id), before + Missing));
        Update();
    }

    /// <summary>What the player is writing stays as he writes it, as long as it says the same.</summary>
    private static void Write(TextField field, int count)
    {
        if (!field.IsFocused || field.Number() != count)
        {
            field.Write(count);
        }
    }

    private void Update()
    {
        _cells.Show(_offers, (cell, id) =>
        {
            var material = TableSheets.Instance.MaterialItemSheet[id];
            var held = Held(id);
            cell.ItemView.Show(material, held, marks: held > 0 ? CellMarks.None : CellMarks.Dim);
            cell.ItemNameText.Text = material.GetLocalizedName(level: 0);
            cell.CanChoose(held > 0);
            Write(cell.CountInputField, _chosen.GetValueOrDefault(id));
        });
        var given = _chosen.Values.Sum();
        CountText.Text = Numbers.Of(given, _row.RequiredMaterialsCount);
        SelectCountBar.Value = (float)given / _row.RequiredMaterialsCount;
        CombineButton.Interactable = Missing == 0;
    }
}
