namespace Velmora.UI;

using Velmora.Engine;

public sealed class RuneLevelBonusEffectCell : ListCell<RuneLevelBonusTier, RuneLevelBonusEffectScroll.ContextModel>
{
    public required Label bonusText { get; init; }

    public required Label rewardText { get; init; }

    /// <summary>Marks the hero's present band.</summary>
    public required SceneObject focusObject { get; init; }

    public override void UpdateContent(RuneLevelBonusTier tier)
    {
        bonusText.Text = $"{tier.LevelBonusMin}–{tier.LevelBonusMax}";
        rewardText.Text =
            $"{RuneLevelBonusDiff.ToText(tier.RewardMin)}–{(tier.RewardMax is { } most ? RuneLevelBonusDiff.ToText(most) : string.Empty)}";
        focusObject.SetActive(tier == Context.CurrentModel);
    }
}
