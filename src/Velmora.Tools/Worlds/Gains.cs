namespace Velmora.Tools.Worlds;

using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.UI;

/// <summary>What somebody gets, for windows that show it.</summary>
internal static class Gains
{
    /// <summary>Dust, crystals and stones of a rune.</summary>
    public static IReadOnlyList<MailReward> Some =>
    [
        Of(600201, 20), new(null, Currencies.Crystal * 1200, 1200, IsPurchased: false),
        new(null, RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet.First!) * 12, 12, IsPurchased: false),
    ];

    public static MailReward Of(int material, int count) =>
        new(ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[material]), count);
}
