namespace Velmora.Game.Character;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using static CharacterAnimation.Type;

/// <summary>
/// A foe of the first fight, which belongs to the story. It has no life to lose; its moves and their damage are written down.
/// </summary>
public sealed class PrologueCharacter : Character
{
    /// <summary>The beast that calls the others.</summary>
    public const int Fenrir = 205007;

    private static readonly int[] Blows = [1374, 2748, 4122, 8244, 16488];

    private Player _target = null!;

    public bool IsFenrir { get; private set; }

    public void Set(int characterId, Player target)
    {
        _target = target;
        IsFenrir = characterId == Fenrir;
        TimeScale = 1.2f;
        Show(StageMonster.FigureOf(characterId));
    }

    public Co CoNormalAttack(int damage, bool critical)
    {
        yield return Wait.Run(StrikeHome(critical ? CriticalAttack : Attack));
        Prologue.PopupDmg(damage, _target, critical);
    }

    /// <summary>Five blows, each later than the one before; only the last is great.</summary>
    public Co CoBlowAttack(ElementalType element)
    {
        yield return Wait.Run(CoCast(element));
        var place = Transform.Position;
        yield return Wait.Run(StrikeHome(CastingAttack));
        SkillController.GetBlowCasting(place, SkillCategory.BlowAttack, element)?.Play();
        yield return Wait.Seconds(0.2);
        EffectOn(_target, element, SkillCategory.BlowAttack, SkillTargetType.Enemies)?.PlayOnce();
        for (var i = 0; i < Blows.Length; i++)
        {
            Prologue.PopupDmg(Blows[i], _target, i == Blows.Length - 1, element);
            yield return Wait.Seconds(i / 10.0);
        }
    }

    /// <summary>Strikes twice. The second blow has the motion of a critical one, whether it is critical or not.</summary>
    public Co CoDoubleAttack(params (int Damage, bool Critical)[] cuts)
    {
        var effect = EffectOn(_target, ElementalType.Fire, SkillCategory.DoubleAttack, SkillTargetType.Enemy);
        for (var i = 0; i < cuts.Length; i++)
        {
            yield return Wait.Run(StrikeHome(i == 0 ? Attack : CriticalAttack));
            effect?.Show("first", i == 0);
            effect?.Show("second", i == 1);
            effect?.Play();
            Prologue.PopupDmg(cuts[i].Damage, _target, cuts[i].Critical, ElementalType.Fire);
            yield return Wait.Until(() => _target.IsIdle, 2, "the hero to stand again");
        }
    }

    public Co CoBuff(StatBuff buff)
    {
        BuffController.GetCasting(Transform.Position, buff)?.Play();
        yield return Wait.Run(CoCast(ElementalType.Normal));
        Play(CastingAttack);
        AudioController.Instance.PlaySfx(SfxCode.FenrirGrowlCastingAttack);
        if (BuffController.Get(_target.Transform.Position, buff) is { } effect)
        {
            effect.Play();
            effect.Chase(() => _target.Exists ? _target.Transform.Position : null);
            yield return Wait.Seconds(0.6);
            effect.LazyStop();
        }
    }

    /// <summary>The beast's last attack. The clock is slowed down for its last blow; the caller restores it.</summary>
    public Co CoFinisher(int first, int last)
    {
        var camera = ActionCamera.Instance;
        AudioController.Instance.PlaySfx(SfxCode.FenrirGrowlSkill);
        Play(Casting);
        yield return Wait.Seconds(2);
        camera.Shake();
        yield return Wait.Run(StrikeHome(Skill_01));
        var effect = VFXController.Create("FenrirSkillVFX", _target.Transform.Position);
        Prologue.PopupDmg(first, _target, critical: true);
        yield return Wait.Seconds(0.3);
        Clock.Scale = 0.4f;
        effect?.StopLoop();
        effect?.Show("finisher", true);
        Prologue.PopupDmg(last, _target, critical: true);
        _target.Flash(Die);
        yield return Wait.Seconds(0.5);
        effect?.LazyStop();
    }

    /// <summary>The effect of a blow on the hero, not yet playing.</summary>
    internal static VFX? EffectOn(Player hero, ElementalType element, SkillCategory category, SkillTargetType aim) =>
        SkillController.Get(hero, new(null, 0, false, category, 0, element, aim, null, false, null));
}
