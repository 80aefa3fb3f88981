namespace Velmora.Game.Character;

using Velmora.Engine;
using Velmora.Model;
using static CharacterAnimation.Type;

/// <summary>Acts out what a log tells. Where kinds of battle differ, a member is abstract or virtual.</summary>
public abstract class Combatant : Component
{
    public ActionQueue<ActionParams> Actions => field ??= new(this, Act);

    /// <summary>As the log saw this fighter last, which may be ahead of what is shown.</summary>
    public required Fighter Model { get; set; }

    public long CurrentHp { get; protected set; }

    public Co CoNormalAttack(IReadOnlyList<Blow> blows) => Strike(IsCritical(blows) ? CriticalAttack : Attack, () => Land(blows, false));

    /// <summary>Nobody acts: what is shown becomes what the log says. Fighters that act at the same time may have changed the order of blow and cure.</summary>
    public void Settle() => CurrentHp = Math.Max(0, Model.CurrentHP);

    public abstract Combatant? TargetOf(Blow blow);

    /// <summary>What the stage does around an action.</summary>
    protected abstract Co Act(ActionParams action);

    /// <summary>Plays a move. Its blows land at the hit point.</summary>
    protected abstract Co Strike(CharacterAnimation.Type move, System.Action land);

    /// <summary>Shows the harm: number, flash, life.</summary>
    protected virtual void Take(Blow blow, bool hasElement) => CurrentHp = Math.Clamp(CurrentHp - blow.Effect, 0, blow.Target!.HP);

    protected void Land(IEnumerable<Blow> blows, bool hasElement)
    {
        foreach (var blow in blows)
        {
            TargetOf(blow)?.Take(blow, hasElement);
        }
    }

    protected static bool IsCritical(IEnumerable<Blow> blows) => blows.Any(blow => blow.IsCritical);
}

/// <summary>One thing to act out: what it does to whom, and the routine that shows it.</summary>
public sealed record ActionParams(int SkillId, IReadOnlyList<Blow> Blows, IReadOnlyList<Blow> Buffs, Func<IReadOnlyList<Blow>, Co> Func);

public static class CharacterAnimation
{
    public enum Type
    {
        Idle = 4,
        Attack = 7,
        Casting = 8,
        CastingAttack = 9,
        CriticalAttack = 10,
    }
}
