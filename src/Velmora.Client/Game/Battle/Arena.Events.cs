namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using ArenaFighter = Velmora.Game.Character.ArenaCharacter;
using ArenaModel = Velmora.Model.ArenaCharacter;
using Infos = System.Collections.Generic.IEnumerable<Velmora.Model.BattleStatus.Arena.ArenaSkill.ArenaSkillInfo>;

/// <summary>What each event of a duel does here. Deeds are queued; a turn ends when both fighters have acted.</summary>
public sealed partial class Arena
{
    private const double SkillDelay = 0.1;

    private readonly LastSeen _log = new();

    /// <summary>Waits for the fighter's turn and acts out his skill.</summary>
    internal Co CoSkill(ArenaFighter fighter, ActionParams action)
    {
        var turn = action.Blows.Count > 0 ? action.Blows[0].Turn : TurnNumber;
        yield return Wait.Until(() => TurnNumber >= turn, 5, $"turn {turn}");
        yield return Wait.Run(action.Play());
        foreach (var buff in action.Buffs)
        {
            fighter.TargetOf(buff)?.See(buff);
        }

        foreach (var one in Fighters)
        {
            one.UpdateStatus();
        }

        yield return Wait.Seconds(SkillDelay);
    }

    IEnumerator IArena.CoSpawnCharacter(ArenaModel character)
    {
        var fighter = character.IsEnemy ? Enemy! : Me!;
        fighter.Spawn(character);
        if (fighter == Me)
        {
            fighter.ShowSpeech("PLAYER_INIT");
        }

        yield return null;
    }

    IEnumerator IArena.CoNormalAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoNormalAttack);

    IEnumerator IArena.CoBlowAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    IEnumerator IArena.CoDoubleAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoDoubleAttack);

    IEnumerator IArena.CoDoubleAttackWithCombo(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoDoubleAttackWithCombo);

    IEnumerator IArena.CoAreaAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoAreaAttack);

    IEnumerator IArena.CoBuffRemovalAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    IEnumerator IArena.CoFullBuffRemovalAttack(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    IEnumerator IArena.CoShatterStrike(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoShatterStrike);

    IEnumerator IArena.CoHeal(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoHeal);

    IEnumerator IArena.CoBuff(ArenaModel caster, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillInfos, buffInfos, fighter => fighter.CoBuff);

    IEnumerator IArena.CoTickDamage(ArenaModel affectedCharacter, Infos skillInfos)
    {
        foreach (var blow in Read(skillInfos))
        {
            yield return AllIdle();
            if (Of(affectedCharacter).TargetOf(blow) is { } target)
            {
                target.Suffer(blow);
                yield return Wait.Seconds(SkillDelay);
            }
        }
    }

    IEnumerator IArena.CoRemoveBuffs(ArenaModel caster)
    {
        Of(caster).UpdateStatus();
        yield break;
    }

    IEnumerator IArena.CoDead(ArenaModel caster)
    {
        yield return AllIdle();
        SettleAll();
        Of(caster).Dead();
    }

    IEnumerator IArena.CoTurnEnd(int turnNumber)
    {
        yield return AllIdle();
        SettleAll();
        TurnNumber = turnNumber + 1;
        yield return null;
    }

    IEnumerator IArena.CoCustomEvent(ArenaModel caster, ArenaEventBase eventBase)
    {
        if (eventBase is not ArenaTick tick)
        {
            yield break;
        }

        var fighter = Of(caster);
        if (tick.SkillId == 0)
        {
            fighter.Actions.Add(new(0, [], [], fighter.CoStun));
        }
        else if (Read(tick.SkillInfos) is var blows && blows.Exists(blow => blow.Category == SkillCategory.Heal))
        {
            fighter.Actions.Add(new(tick.SkillId, blows, [], fighter.CoHealWithoutAnimation));
        }
        else if (caster.Buffs.GetValueOrDefault(Combatant.FrostBite) is { } frostBite)
        {
            fighter.Actions.Add(new(tick.SkillId, [Blow.FrostBitten(caster, frostBite, TurnNumber)], [], fighter.CoBuff));
        }

        yield return null;
    }

    private static List<Blow> Read(Infos infos) => [.. infos.Select(Blow.Of)];

    private ArenaFighter Of(ArenaModel model) => model.IsEnemy ? Enemy! : Me!;

    private Co Queue(ArenaModel caster, Infos infos, Infos? buffs, Func<ArenaFighter, Func<IReadOnlyList<Blow>, Co>> deed)
    {
        if (Read(infos) is { Count: > 0 } blows)
        {
            var fighter = Of(caster);
            fighter.Actions.Add(new(0, blows, Read(buffs ?? []), deed(fighter)));
            yield return null;
        }
    }

    private void SettleAll()
    {
        foreach (var fighter in Fighters.Where(fighter => fighter.IsActive))
        {
            fighter.Settle(_log);
        }
    }

    private Wait AllIdle() => Wait.While(() => Fighters.Any(fighter => fighter.IsAlive && fighter.IsActing), 30, "the two in the ring");
}
