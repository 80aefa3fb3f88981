namespace Velmora.L10n;

using Velmora.Model;
using Velmora.Model.Elemental;
using Velmora.Model.Stat;

/// <summary>Whom an element beats, and who beats it.</summary>
public static class ElementalTypeTexts
{
    private const decimal Bonus = 0.2m;

    /// <summary>One line or none; only weapon and armour have any.</summary>
    public static IReadOnlyList<string> GetOptions(this ElementalType from, StatType statType) => statType switch
    {
        StatType.ATK when from.TryGetWinCase(out var beaten) =>
            [L10nManager.Localize("ELEMENTAL_TYPE_OPTION_ATK_WIN_FORMAT", beaten.GetLocalizedString(), Bonus)],
        StatType.DEF when from.TryGetLoseCase(out var winner) =>
            [L10nManager.Localize("ELEMENTAL_TYPE_OPTION_DEF_LOSE_FORMAT", winner.GetLocalizedString(), Bonus)],
        _ => [],
    };

    /// <summary>Whom the hero's weapon beats, and what beats his armour.</summary>
    public static IEnumerable<string> GetOptions(this Player player) =>
        player.AtkElementType.GetOptions(StatType.ATK).Concat(player.DefElementType.GetOptions(StatType.DEF));
}
