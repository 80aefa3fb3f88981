namespace Velmora.UI;

using System.Globalization;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;

internal static partial class Theatre
{
    /// <summary>Each gift on a sheet of its own; sheets that are left over go.</summary>
    public static void Set<T>(IReadOnlyList<CoveredItemOptionView> views, IReadOnlyList<T> gifts, Action<CoveredItemOptionView, T> show)
    {
        for (var i = 0; i < views.Count; i++)
        {
            if (i < gifts.Count)
            {
                show(views[i], gifts[i]);
            }
            else
            {
                views[i].UpdateToEmpty();
            }
        }
    }

    public static void SetSkills(IReadOnlyList<CoveredItemOptionView> views, ItemOptionInfo info) => Set(views, info.SkillOptions, (view, skill) => view.UpdateAsSkill(
        skill.skillRow.GetLocalizedName(), SkillExtensions.EffectToString(skill.skillRow.Id, skill.skillRow.SkillType, skill.power, skill.statPowerRatio, skill.refStatType), skill.chance));

    /// <summary>The cloths fall one after another; the first press lets all of them fall, the next one leads on.</summary>
    /// <param name="window">Closes at the end.</param>
    /// <param name="gifts">Those that are empty have no cloth.</param>
    /// <param name="power">Grows with every gift.</param>
    /// <param name="powers">What stands there before the first gift, and after each.</param>
    public static Co Uncover(Widget window, IEnumerable<CoveredItemOptionView> gifts, Label power, IReadOnlyList<long> powers)
    {
        power.Text = TextOf(powers[0]);
        yield return Wait.Seconds(0.8);
        var step = 0;
        yield return Wait.Run(Reveal.OneByOne(gifts.Where(gift => !gift.IsEmpty).ToArray(), Discover, pause: 0.45));
        power.Text = TextOf(powers[^1]);
        yield return Wait.Run(Reveal.Press());
        window.Close(ignoreCloseAnimation: true);

        void Discover(CoveredItemOptionView gift)
        {
            gift.Discover();
            AudioController.instance.PlaySfx(SfxCode.OptionNormal);
            power.Text = TextOf(powers[Math.Min(++step, powers.Count - 1)]);
        }
    }

    private static string TextOf(long power) => string.Create(CultureInfo.InvariantCulture, $"CP {power:N0}");
}
