namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>What a fresh piece can do, and how few of its kind can do it better.</summary>
public sealed class CraftResultOptionView : Component
{
    /// <summary>The rank in percent up to which it is shown.</summary>
    public const int Praised = 50;

    private const int Best = 10;

    public required Label nameText { get; init; }

    public required Label valueText { get; init; }

    public required Pips optionCount { get; init; }

    public required Label ratingText { get; init; }

    public required SceneObject ratingObject { get; init; }

    public void UpdateAsStatWithCount(StatType type, long value, int count, int topPercent) =>
        Show(type.GetAcronym(), type.ValueToString(value, isSigned: true), count, topPercent);

    public void UpdateAsSkill(string skillName, string powerString, int totalChance, int topPercent) =>
        Show(skillName, $"{powerString} / {totalChance}%", 0, topPercent);

    private void Show(string name, string value, int count, int topPercent)
    {
        (nameText.Text, valueText.Text, optionCount.Value, ratingText.Text) =
            (name, value, count, L10nManager.Localize("UI_TOP_N_PERCENT_FORMAT", topPercent));
        ratingObject.Get<Image>()!.Sprite = (topPercent <= Best ? Dye.Amber : Dye.Moss).Of("flag");
        ratingText.Look = (topPercent <= Best ? Look.OnAmber : Look.Flag).Letters;
        ratingObject.SetActive(topPercent <= Praised);
        SceneObject.SetActive(true);
    }
}
