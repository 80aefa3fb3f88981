namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>The effects of a floor: some strengthen or weaken the hero, others his enemies.</summary>
public sealed class TowerEffects : Component
{
    private readonly List<Effect> _yours = [], _theirs = [];

    public required Group Yours { get; init; }

    public required Group Theirs { get; init; }

    /// <summary>Shows the effects that the floor may draw, each with its chance.</summary>
    public void ShowChances(InfiniteTowerFloorSheet.Row floor)
    {
        var weights = floor.GetRandomConditionsWithWeights();
        var all = weights.Sum(pair => pair.Weight);
        Show(floor.PossibleConditions(), effect => effect.Id == floor.GuaranteedConditionId
            ? L10nManager.Localize("UI_CONDITION_REQUIRED")
            : L10nManager.Localize("UI_CONDITION_CHANCE", weights.Find(pair => pair.ConditionId == effect.Id).Weight * 100 / all));
    }

    public void ShowDrawn(IReadOnlyList<InfiniteTowerCondition> drawn) => Show(drawn, _ => string.Empty);

    private void Show(IReadOnlyList<InfiniteTowerCondition> effects, Func<InfiniteTowerCondition, string> chanceOf)
    {
        Fill(Yours, _yours, [.. effects.Where(IsForHero)]);
        Fill(Theirs, _theirs, [.. effects.Where(effect => !IsForHero(effect))]);

        static bool IsForHero(InfiniteTowerCondition effect) =>
            effect.TargetType.Any(type => type is SkillTargetType.Self or SkillTargetType.Ally);

        void Fill(Group group, List<Effect> places, InfiniteTowerCondition[] shown)
        {
            group.Root.SetActive(shown.Length > 0);
            places.Fill(group.Make, shown, (place, effect) =>
            {
                place.Icon.Sprite = Assets.Load<Sprite>(StatLines.IconOf(effect.StatType));
                var change = effect.OperationType == StatModifier.OperationType.Percentage
                    ? $"{effect.Value:+0;-0}%"
                    : effect.StatType.ValueToString(effect.Value, isSigned: true);
                place.Change.Text = effect.StatType == StatType.DRR
                    ? StatExtensions.DamageReductionToString(effect.Value)
                    : $"{effect.StatType.GetAcronym()} {change}";
                place.Change.Colour =
                    Palette.GetColor(effect.Value > 0 == IsForHero(effect) ? ColorType.TextPositive : ColorType.TextDenial);
                place.Chance.Text = chanceOf(effect);
                place.Change.Margins = place.Change.Margins with
                {
                    Right = Math.Min(place.Chance.PreferredSize().X, place.Chance.Rect.Size.X) + InfiniteTowerConditions.EffectMargin + 4,
                };
            });
        }
    }

    public sealed record Group(SceneObject Root, Func<Effect> Make);

    public sealed class Effect : Component
    {
        public required Image Icon { get; init; }

        public required Label Change { get; init; }

        /// <summary>The chance of the effect; empty for one that is drawn already.</summary>
        public required Label Chance { get; init; }
    }
}
