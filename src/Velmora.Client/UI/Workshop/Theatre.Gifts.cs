namespace Velmora.UI;

using System.Numerics;
using Velmora.Battle;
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

    public static void SetSkills(IReadOnlyList<CoveredItemOptionView> views, ItemOptionInfo info) =>
        Set(views, info.SkillOptions, (view, skill) => view.UpdateAsSkill(
            skill.skillRow.GetLocalizedName(),
            SkillExtensions.EffectToString(
                skill.skillRow.Id, skill.skillRow.SkillType, skill.power, skill.statPowerRatio, skill.refStatType),
            skill.chance));

    /// <summary>The power with the main stat alone, and after each gift.</summary>
    public static List<long> PowersOf(ItemOptionInfo info)
    {
        var power = CPHelper.GetStatCP(info.MainStat.type, info.MainStat.totalValue, 1);
        List<long> steps = [CPHelper.DecimalToLong(power)];
        foreach (var (type, value, _) in info.StatOptions)
        {
            power += type == info.MainStat.type ? 0 : CPHelper.GetStatCP(type, value, 1);
            steps.Add(CPHelper.DecimalToLong(power));
        }

        for (var i = 1; i <= info.SkillOptions.Count; i++)
        {
            steps.Add(CPHelper.DecimalToLong(power * CPHelper.GetSkillsMultiplier(i)));
        }

        steps[^1] = info.CP;
        return steps;
    }

    /// <summary>Lays the cloth over a gift.</summary>
    public static void Lay(SceneObject cloth)
    {
        cloth.Transform.LocalScale = Vector3.One;
        cloth.SetActive(true);
    }

    /// <summary>Takes the cloth from a gift, which leaps.</summary>
    public static void Lift(SceneObject cloth)
    {
        cloth.Transform.Scale(new Vector3(0, 1, 1), 0.25f).Ease(Ease.InCubic).OnComplete(() => cloth.SetActive(false));
        cloth.Transform.Parent!.Punch(0.08f, 0.3f, 2).Delay(0.2f);
    }

    /// <summary>Brings the new thing out of the dark; its picture and texts leap.</summary>
    public static Co Enter(Limelight light, Image thing, int grade, params IEnumerable<Transform> leaping)
    {
        yield return Wait.Run(light.Open(thing.Sprite, grade));
        foreach (var part in leaping.Prepend(thing.Transform))
        {
            part.Punch(0.4f, 0.5f, 1);
        }
    }

    /// <summary>Uncovers the gifts one after another. The first press uncovers all of them, the next one closes the window.</summary>
    /// <param name="window">Closes at the end.</param>
    /// <param name="gifts">Those that are empty have no cloth.</param>
    /// <param name="power">Grows with every gift.</param>
    /// <param name="powers">The power before the first gift, and after each.</param>
    /// <param name="sound">Heard with each gift.</param>
    /// <param name="tell">The words for a power, when it is not that of the whole piece.</param>
    /// <param name="haste">On when the player has pressed before.</param>
    public static Co Uncover(
        Widget window, IEnumerable<CoveredItemOptionView> gifts, Label power, IReadOnlyList<long> powers,
        string sound = SfxCode.OptionNormal, Func<long, string>? tell = null, Reveal.Haste? haste = null)
    {
        tell ??= Numbers.Power;
        haste ??= new();
        var step = 0;
        var shown = powers[0];
        var growing = default(Tween);
        power.Text = tell(shown);
        yield return Wait.Run(Reveal.OneByOne([power], _ => { }, pause: 0.5, haste));
        yield return Wait.Run(Reveal.OneByOne(gifts.Where(gift => !gift.IsEmpty).ToArray(), Discover, pause: 0.45, haste));
        growing?.Kill();
        power.Text = tell(powers[^1]);
        window.StartRoutine(Leave());

        Co Leave()
        {
            yield return Wait.Run(Reveal.Press());
            window.Close(ignoreCloseAnimation: true);
        }

        void Discover(CoveredItemOptionView gift)
        {
            gift.Discover();
            AudioController.Instance.PlaySfx(sound);
            growing?.Kill();
            growing = Tween.To(
                () => shown, now => power.Text = tell(shown = now), powers[Math.Min(++step, powers.Count - 1)], 0.35f)
                .On(power);
        }
    }
}
