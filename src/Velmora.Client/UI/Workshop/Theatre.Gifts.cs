namespace Velmora.UI;

using System.Globalization;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;

internal static partial class Theatre
{
    /// <summary>Stats and skills on their sheets; those that are left over go.</summary>
    /// <param name="views">In their order.</param>
    /// <param name="gifts">What stands on each.</param>
    public static void Set(IReadOnlyList<CoveredItemOptionView> views, IEnumerable<(string Name, string Value, int Count)> gifts)
    {
        var all = gifts.ToArray();
        for (var i = 0; i < views.Count; i++)
        {
            views[i].SceneObject.SetActive(i < all.Length);
            if (i < all.Length)
            {
                views[i].Set(all[i].Name, all[i].Value, all[i].Count);
            }
        }
    }

    public static IEnumerable<(string Name, string Value, int Count)> Skills(ItemOptionInfo info) =>
        info.SkillOptions.Select(skill => (skill.skillRow.GetLocalizedName(), $"{skill.chance}%", 0));

    /// <summary>The cloths fall one after another; the first press lets all of them fall, the next one leads on.</summary>
    /// <param name="window">Closes at the end.</param>
    /// <param name="gifts">Those that are not seen have no cloth.</param>
    /// <param name="power">Grows with every gift.</param>
    /// <param name="powers">What stands there before the first gift, and after each.</param>
    public static Co Uncover(Widget window, IEnumerable<CoveredItemOptionView> gifts, Label power, IReadOnlyList<long> powers)
    {
        power.Text = TextOf(powers[0]);
        yield return Wait.Seconds(0.8);
        var step = 0;
        yield return Wait.Run(Reveal.OneByOne(gifts.Where(gift => gift.SceneObject.ActiveSelf).ToArray(), Show, pause: 0.45));
        power.Text = TextOf(powers[^1]);
        yield return Wait.Run(Reveal.Press());
        window.Close(ignoreCloseAnimation: true);

        void Show(CoveredItemOptionView gift)
        {
            gift.Uncover();
            AudioController.instance.PlaySfx(SfxCode.OptionNormal);
            power.Text = TextOf(powers[Math.Min(++step, powers.Count - 1)]);
        }
    }

    private static string TextOf(long power) => string.Create(CultureInfo.InvariantCulture, $"CP {power:N0}");
}
