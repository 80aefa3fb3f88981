namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class RuneLevelBonusEffectCell : ListCell<RuneLevelBonusTier, RuneLevelBonusEffectScroll.ContextModel>
{
    public required Label bonusText { get; init; }

    public required Label rewardText { get; init; }

    /// <summary>Marks the hero's present band.</summary>
    public required SceneObject focusObject { get; init; }

    public override void UpdateContent(RuneLevelBonusTier tier)
    {
        bonusText.Text = $"{tier.LevelBonusMin.Parted()}–{tier.LevelBonusMax?.Parted()}";
        rewardText.Text = $"+{Percent(tier.RewardMin)}–{(tier.RewardMax is { } most ? Percent(most) : string.Empty)}";
        focusObject.SetActive(tier == Context.CurrentModel);

        static string Percent(int reward) => Numbers.Share(reward / 100_000m);
    }
}
