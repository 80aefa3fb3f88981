namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class RuneLevelBonusEffectCell : ListCell<RuneLevelBonusTier, RuneLevelBonusEffectScroll.ContextModel>
{
    public required Label BonusText { get; init; }

    public required Label RewardText { get; init; }

    /// <summary>Marks the hero's present band.</summary>
    public required SceneObject FocusObject { get; init; }

    public override void UpdateContent(RuneLevelBonusTier tier)
    {
        BonusText.Text = Numbers.Range(tier.LevelBonusMin.Parted(), tier.LevelBonusMax?.Parted());
        RewardText.Text = tier.RewardMax is { } most
            ? $"+{Numbers.Range(Percent(tier.RewardMin), Percent(most))}"
            : $"≥ +{Percent(tier.RewardMin)}";
        FocusObject.SetActive(tier == Context.CurrentModel);

        static string Percent(int reward) => (reward / 100_000m).ToString("0.###%", Numbers.Culture);
    }
}
