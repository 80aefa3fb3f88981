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
        BonusText.Text = $"{tier.LevelBonusMin.Parted()}–{tier.LevelBonusMax?.Parted()}";
        RewardText.Text = $"+{Percent(tier.RewardMin)}–{(tier.RewardMax is { } most ? Percent(most) : string.Empty)}";
        FocusObject.SetActive(tier == Context.CurrentModel);

        static string Percent(int reward) => Numbers.Share(reward / 100_000m);
    }
}
