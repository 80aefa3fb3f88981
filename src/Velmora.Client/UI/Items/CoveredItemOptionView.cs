namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>An option of a new piece, covered until the player is shown what luck has given it.</summary>
public sealed class CoveredItemOptionView : Component
{
    public required Label LeftText { get; init; }

    public required Label RightText { get; init; }

    public required Label CoverText { get; init; }

    public required SceneObject CoverLayer { get; init; }

    /// <summary>A star for each time that the option was drawn.</summary>
    public required IReadOnlyList<Image> OptionCountObjects { get; init; }

    /// <summary>The piece has no such option.</summary>
    public bool IsEmpty { get; private set; }

    public void UpdateAsStatWithCount(StatType type, long value, int count) =>
        Cover(type.GetAcronym(), type.ValueToString(value, isSigned: true), count);

    /// <summary>Shows a stat and the combat power that it brings.</summary>
    public void UpdateAsPower(long power, StatType type, long value, int count)
    {
        UpdateAsStatWithCount(type, value, count);
        LeftText.Text += $": {Numbers.Power(power)}";
    }

    public void UpdateAsSkill(string skillName, string powerString, int totalChance) =>
        Cover(skillName, $"{powerString} / {totalChance}%", 1);

    /// <summary>Shows a stat and its growth.</summary>
    public void UpdateAsTotalAndPlusStat(StatType type, long total, long plus, int count = 1) => Cover(
        type.GetAcronym(),
        type.ValueToString(total) + (plus > 0 ? $" <size=70%>{Gain(type.ValueToString(plus, isSigned: true))}</size>" : string.Empty),
        count);

    /// <summary>Shows a skill and its growth below it: both gains as soon as there is one.</summary>
    public void UpdateAsTotalAndPlusSkill(string skillName, string powerString, string plusPower, int totalChance, int plusChance) => Cover(
        skillName,
        $"{powerString} / {totalChance}%"
            + (plusPower != "0" || plusChance > 0 ? $"\n{Gain($"+{plusPower} / +{plusChance}%")}" : string.Empty),
        1);

    public void UpdateToEmpty()
    {
        IsEmpty = true;
        SceneObject.SetActive(false);
    }

    /// <summary>Uncovers the option.</summary>
    public void Discover(bool ignoreAnimation = false)
    {
        SceneObject.SetActive(true);
        if (ignoreAnimation)
        {
            CoverLayer.SetActive(false);
            return;
        }

        Theatre.Lift(CoverLayer);
    }

    private static string Gain(string gain) => $"<color=#3f8a3a>{gain}</color>";

    private void Cover(string name, string value, int count)
    {
        IsEmpty = false;
        LeftText.Text = name;
        RightText.Text = value;
        CoverText.Text = L10nManager.Localize("UI_ITEM_OPTION_COVER_TEXT_FORMAT", name);
        OptionCountObjects.ShowFirst(count);
        Theatre.Lay(CoverLayer);
        SceneObject.SetActive(true);
    }
}
