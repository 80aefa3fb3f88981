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

    /// <summary>The grades that each choice stands for.</summary>
    public IReadOnlyList<int[]> Grades { get; init; } = null!;

    /// <summary>The first of each row lets everything through.</summary>
    public IReadOnlyList<ToggleControl> GradeToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> ElementalToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> ItemTypeToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> UpgradeLevelToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> OptionCountToggles { get; init; } = null!;

    public IReadOnlyList<ToggleControl> WithSkillToggles { get; init; } = null!;

    public TextField SearchInputField { get; init; } = null!;

    public PushButton DeselectAllButton { get; init; } = null!;

    public PushButton OkButton { get; init; } = null!;

    private IReadOnlyList<ToggleControl>[] Rows =>
        [GradeToggles, ElementalToggles, ItemTypeToggles, UpgradeLevelToggles, OptionCountToggles, WithSkillToggles];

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

        SearchInputField.Text = string.Empty;
    }

    /// <summary>Shows the filter that was last confirmed.</summary>
    public void ResetViewFromFilterOption()
    {
        Choose(GradeToggles, Enumerable.Range(0, Grades.Count).Where(i => _itemFilterOptions.Grades.IsSupersetOf(Grades[i])));
        Choose(ElementalToggles, _itemFilterOptions.Elemental.Select(element => (int)element));
        Choose(ItemTypeToggles, _itemFilterOptions.ItemType.Select(type => Array.IndexOf(Types, type)));
        Choose(UpgradeLevelToggles, _itemFilterOptions.UpgradeLevel);
        Choose(OptionCountToggles, _itemFilterOptions.OptionCount.Select(count => count - 1));
        Choose(WithSkillToggles, _itemFilterOptions.WithSkill.Select(has => has ? 1 : 0));
        SearchInputField.Text = _itemFilterOptions.SearchText;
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
            if (!SearchInputField.IsFocused)
            {
                Close(true);
            }
        };
        DeselectAllButton.SetAction(DeselectAll);
        OkButton.SetAction(OnClickOkButton);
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
        Grades = Chosen(GradeToggles).SelectMany(i => Grades[i]).ToHashSet(),
        Elemental = Chosen(ElementalToggles).Select(i => (ElementalType)i).ToHashSet(),
        ItemType = Chosen(ItemTypeToggles).Select(i => Types[i]).ToHashSet(),
        UpgradeLevel = Chosen(UpgradeLevelToggles).ToHashSet(),
        OptionCount = Chosen(OptionCountToggles).Select(i => i + 1).ToHashSet(),
        WithSkill = Chosen(WithSkillToggles).Select(i => i == 1).ToHashSet(),
        SearchText = SearchInputField.Text,
    };
}
