namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.ViewData;

/// <summary>The thing itself, its numbers, what it can do, and a few words about it.</summary>
public sealed class ItemTooltipDetail : Component
{
    public required Label ItemName { get; init; }

    public required TooltipItemView ItemView { get; init; }

    public required IconArea Icons { get; init; }

    public required DescriptionArea Description { get; init; }

    /// <summary>The main stats of the thing, in large numbers.</summary>
    public required IReadOnlyList<FactLine> StatViewList { get; init; }

    /// <summary>The paper of the large numbers.</summary>
    public required SceneObject StatPaper { get; init; }

    public required SceneObject OptionSpacer { get; init; }

    public required SceneObject OptionAreaRoot { get; init; }

    /// <summary>What luck has added; a star for each time.</summary>
    public required IReadOnlyList<FactLine> StatRows { get; init; }

    public required IReadOnlyList<SkillView> Skills { get; init; }

    public required Tooltip SkillTooltip { get; init; }

    public required LabelledPart ExpText { get; init; }

    public required LabelledPart TradableText { get; init; }

    public void Set(ItemBase item, int itemCount, bool levelLimit, bool displayExp)
    {
        ItemView.Set(item, itemCount, levelLimit);
        ItemName.Text = item.GetLocalizedName(useElementalIcon: false);
        SetGrade(item.Grade, item.ItemSubType.GetLocalizedString());
        Icons.ElementalTypeObject.SetActive(item.ItemType.HasElementType());
        Icons.ElementalTypeImage.Sprite = item.ElementalType.GetIcon();
        Icons.ElementalTypeText.Text = item.ElementalType.GetLocalizedString().In(item.ElementalType.GetElementalTypeColor());
        Description.ItemDescriptionText.Text = item.GetLocalizedDescription();
        ShowCount(itemCount > 0 && item.ItemType is ItemType.Material or ItemType.Consumable ? itemCount.Parted() : string.Empty);
        ShowLevel(item, item.GetItemRequirementLevel());
        ShowStats(item);
        ShowSkills(item as ItemUsable);
        ShowTradable(RestrictionHelper.CanRegisterItem(item));
        var exp = displayExp ? (item as Equipment)?.Exp ?? 0 : 0;
        Show(ExpText, exp > 0, Numbers.Experience(exp));
    }

    /// <summary>Shows a currency, which has neither stats nor skills.</summary>
    public void Set(string ticker, string name, string description, string amount, bool isTradable)
    {
        var grade = Tickers.GetTickerGrade(ticker);
        ItemView.BaseItemView.Show(SpriteHelper.GetFavIcon(ticker), grade);
        ItemView.Shine(false);
        ItemName.Text = name;
        SetGrade(grade, LocalizationExtensions.GetLocalizedStones(ticker));
        if (ticker == Currencies.Crystal.Ticker)
        {
            Icons.GradeText.Text = string.Empty; // crystals are neither rare nor common
        }

        Icons.ElementalTypeObject.SetActive(false);
        Description.ItemDescriptionText.Text = description;
        ShowCount(amount);
        ShowLevel(null, 1);
        ShowStats(null);
        ShowSkills(null);
        ShowTradable(isTradable);
        Show(ExpText, false);
    }

    private static void Show(LabelledPart note, bool isSeen, string text = "")
    {
        note.Whole.SetActive(isSeen);
        note.Label.Text = text;
    }

    private void SetGrade(int grade, string kind)
    {
        var colour = LocalizationExtensions.GetItemGradeColor(grade);
        Icons.GradeText.Text = LocalizationExtensions.GradeText(grade).In(colour);
        Icons.SubTypeText.Text = kind.In(colour);
        Icons.GradeAndSubTypeSpacer.SceneObject.SetActive(kind.Length > 0);
    }

    private void ShowCount(string count)
    {
        Icons.CountObject.SetActive(count.Length > 0);
        Icons.CountText.Text = count;
    }

    private void ShowLevel(ItemBase? item, int level)
    {
        Show(
            new(Description.LevelLimitSceneObject, Description.LevelLimitText), level > 0,
            L10nManager.Localize("UI_REQUIRED_LEVEL", level));
        Description.LevelLimitText.Colour = item is null || item.IsUsableItem() ? Colour.White : Palette.GetColor(ColorType.TextDenial);
        var crystal = string.Empty;
        if (item is Equipment equipment && GrindingRewards.TryCalculateCrystal([equipment], enhancementFailed: false, out var amount))
        {
            crystal = L10nManager.Localize("UI_CRYSTAL_VALUE", amount.ToCurrencyNotation());
        }

        Show(new(Description.CrystalSceneObject, Description.CrystalText), crystal.Length > 0, crystal);
    }

    private void ShowTradable(bool isTradable)
    {
        TradableText.Text = L10nManager.Localize(isTradable ? "UI_TRADABLE" : "UI_UNTRADABLE");
        TradableText.Label.Colour = isTradable ? Colour.White : Palette.GetColor(ColorType.TextDenial);
    }

    /// <summary>Shows the main stats first, and the options below them with a star for each time that they were drawn.</summary>
    private void ShowStats(ItemBase? item)
    {
        IReadOnlyList<(StatType Type, long Value)> main = [];
        IReadOnlyList<(StatType Type, long Value, int Count)> options = [];
        var power = string.Empty;
        switch (item)
        {
            case Equipment equipment:
                var info = equipment.GetOptionInfo();
                main = [(info.MainStat.type, info.MainStat.totalValue)];
                options = EquipmentStatOptionHelper.GetStatOptions(equipment, info);
                power = equipment.GetCPText();
                break;
            case ItemUsable food:
                main = [.. food.StatsMap.GetStats(ignoreZero: true)];
                break;
            case Costume costume:
                var sheet = TableSheets.Instance.CostumeStatSheet;
                main = [.. sheet.Values.Where(row => row.CostumeId == costume.Id).Select(row => (row.StatType, (long)row.Stat))];
                power = main.Count > 0 ? costume.GetCPText(sheet) : string.Empty;
                break;
        }

        Icons.CombatPowerObject.SetActive(power.Length > 0);
        Icons.CombatPowerText.Text = power;
        Fill(StatViewList, [.. main.Select(stat => (stat.Type, stat.Value, 0))], isSigned: false);
        Fill(StatRows, options, isSigned: true);
        StatPaper.SetActive(main.Count > 0);
    }

    private static void Fill(IReadOnlyList<FactLine> lines, IReadOnlyList<(StatType Type, long Value, int Count)> stats, bool isSigned)
    {
        lines.Show(stats, (line, stat) =>
        {
            line.Name.Text = stat.Type.GetAcronym();
            line.Value.Text = isSigned ? stat.Type.ValueToString(stat.Value, isSigned: true) : stat.Type.ValueToLongString(stat.Value);
            line.Stars.Value = stat.Count;
        });
    }

    private void ShowSkills(ItemUsable? item)
    {
        var has = item is null ? [] : item.Skills.Concat(item.BuffSkills).ToArray();
        for (var i = 0; i < Skills.Count; i++)
        {
            Skills[i].SceneObject.SetActive(false);
            if (i < has.Length)
            {
                Skills[i].SetData(has[i], SkillTooltip);
            }
        }

        var hasOptions = has.Length > 0 || StatRows[0].SceneObject.ActiveSelf;
        OptionSpacer.SetActive(hasOptions);
        OptionAreaRoot.SetActive(hasOptions);
    }

    public sealed record IconArea(
        Label GradeText, Image GradeAndSubTypeSpacer, Label SubTypeText, SceneObject CombatPowerObject, Label CombatPowerText,
        SceneObject ElementalTypeObject, Image ElementalTypeImage, Label ElementalTypeText,
        SceneObject CountObject, Label CountText);

    public sealed record DescriptionArea(
        SceneObject ItemDescriptionSceneObject, Label ItemDescriptionText, SceneObject CrystalSceneObject, Label CrystalText,
        SceneObject LevelLimitSceneObject, Label LevelLimitText);
}
