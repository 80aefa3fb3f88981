namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.Item;

/// <summary>Which of many things are to be seen. Nothing changes until the player says so.</summary>
public partial class ItemFilterPopupBase : PopupWidget
{
    private static readonly ItemSubType[] Types =
        [
            ItemSubType.Weapon, ItemSubType.Armor, ItemSubType.Belt, ItemSubType.Necklace, ItemSubType.Ring,
            ItemSubType.Aura, ItemSubType.Grimoire,
        ];

    private ItemFilterOptions _itemFilterOptions = new();

    /// <summary>The first of each row lets everything through.</summary>
    public IReadOnlyList<ToggleControl> gradeToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> elementalToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> itemTypeToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> upgradeLevelToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> optionCountToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> withSkillToggles { get; init; } = null!;

    public TextField _searchInputField { get; init; } = null!;

    public PushButton _deselectAllButton { get; init; } = null!;

    public PushButton _okButton { get; init; } = null!;

    private IReadOnlyList<ToggleControl>[] Rows =>
        [gradeToggles, elementalToggles, itemTypeToggles, upgradeLevelToggles, optionCountToggles, withSkillToggles];

    public ItemFilterOptions GetItemFilterOptionType() => _itemFilterOptions;

    public virtual void OnClickOkButton()
    {
        ApplyItemFilterOptionFromToggle();
        Close(true);
    }

    public void DeselectAll()
    {
        foreach (var row in Rows)
        {
            Choose(row, []);
        }

        _searchInputField.Text = string.Empty;
    }

    /// <summary>Shows the filter that was last confirmed.</summary>
    public void ResetViewFromFilterOption()
    {
        Choose(gradeToggles, _itemFilterOptions.Grades.Select(grade => Math.Max(0, grade - LowestGrade)));
        Choose(elementalToggles, _itemFilterOptions.Elemental.Select(element => (int)element));
        Choose(itemTypeToggles, _itemFilterOptions.ItemType.Select(type => Array.IndexOf(Types, type)));
        Choose(upgradeLevelToggles, _itemFilterOptions.UpgradeLevel);
        Choose(optionCountToggles, _itemFilterOptions.OptionCount.Select(count => count - 1));
        Choose(withSkillToggles, _itemFilterOptions.WithSkill.Select(has => has ? 1 : 0));
        _searchInputField.Text = _itemFilterOptions.SearchText;
    }

    /// <summary>Shows the rows that this type of thing has; only equipment has more than the grade.</summary>
    public void SetItemTypeTap(ItemType itemType)
    {
        foreach (var toggle in Rows.Skip(1).SelectMany(row => row))
        {
            toggle.Interactable = itemType == ItemType.Equipment;
        }
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        ResetViewFromFilterOption();
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () =>
        {
            if (!_searchInputField.IsFocused)
            {
                Close(true);
            }
        };
        _deselectAllButton.SetAction(DeselectAll);
        _okButton.SetAction(OnClickOkButton);
        foreach (var row in Rows)
        {
            foreach (var toggle in row)
            {
                toggle.Pressed.Subscribe(_ => Follow(row, toggle)).AddTo(this);
            }
        }
    }

    /// <summary>The indexes of the chosen toggles, without the first.</summary>
    private static IEnumerable<int> Chosen(IReadOnlyList<ToggleControl> row) =>
        Enumerable.Range(0, row.Count - 1).Where(i => row[i + 1].IsOn);

    private static void Choose(IReadOnlyList<ToggleControl> row, IEnumerable<int> chosen)
    {
        var on = chosen.ToHashSet();
        for (var i = 0; i < row.Count; i++)
        {
            row[i].SetSilently(i == 0 ? on.Count == 0 : on.Contains(i - 1));
        }
    }

    /// <summary>
    /// A row's first toggle turns the others off, and they turn it off. Posted: a toggle tells of a press before it changes.
    /// </summary>
    private void Follow(IReadOnlyList<ToggleControl> row, ToggleControl pressed) => MainThread.Post(() =>
        Choose(row, pressed == row[0] ? [] : Chosen(row).ToArray()));

    private void ApplyItemFilterOptionFromToggle() => _itemFilterOptions = new()
    {
        Grades = Chosen(gradeToggles).SelectMany(i => i == 0 ? Enumerable.Range(1, LowestGrade) : [i + LowestGrade]).ToHashSet(),
        Elemental = Chosen(elementalToggles).Select(i => (ElementalType)i).ToHashSet(),
        ItemType = Chosen(itemTypeToggles).Select(i => Types[i]).ToHashSet(),
        UpgradeLevel = Chosen(upgradeLevelToggles).ToHashSet(),
        OptionCount = Chosen(optionCountToggles).Select(i => i + 1).ToHashSet(),
        WithSkill = Chosen(withSkillToggles).Select(i => i == 1).ToHashSet(),
        SearchText = _searchInputField.Text,
    };
}
