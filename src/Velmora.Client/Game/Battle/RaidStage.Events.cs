/*
 * Carries out the events of a raid's battle log for one hero and one beast. Skills and ticks find
 * their fighter through Of, and most are added to his Actions, to be acted out while the log moves
 * on. Waves, turn ends and deaths are meeting points: they wait for AllIdle first, and the last
 * two also call SettleAll with the values noted in _log. The field _falls ties deaths to waves,
 * since it tells CoSpawnWave whether a beast has to leave before the next one comes.
 */
namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.TableData;
using Velmora.UI;
using Infos = System.Collections.Generic.IEnumerable<Velmora.Model.BattleStatus.Skill.SkillInfo>;

/// <summary>What each event of a raid does here. Hero and beast may act at the same time, but each does one thing after another.</summary>
public sealed partial class RaidStage
{
    private const int DefaultTurnLimit = 150, AlertTurn = 10, LastWave = 5;
    private const double SkillDelay = 0.3;

    private readonly LastSeen _log = new();
    /// <summary>
    /// _turn is the last turn that has ended, kept for the frost bite blows; _turnLimit belongs to
    /// the wave that is running.
    /// </summary>
    private int _falls, _turn, _turnLimit;

    private RaidCharacter[] Fighters => [Player!, Boss!];

    IEnumerator IStage.CoSpawnPlayer(Model.Player character)
    {
        Player!.Spawn(character);
        Player.ShowSpeech("PLAYER_INIT");
        yield break;
    }

    IEnumerator IStage.CoSpawnEnemyPlayer(Model.EnemyPlayer character)
    {
        yield break;
    }

    IEnumerator IStage.CoTickDamage(CharacterBase affectedCharacter, int skillId, Infos skillInfos)
    {
        var fighter = Of(affectedCharacter);
        // This damage does not go through Actions, so it has to wait until the fighter is done, or
        // it would break into his move.
        yield return Wait.While(() => fighter.IsActing, 15, "who suffers");
        foreach (var blow in Read(skillInfos))
        {
            fighter.TargetOf(blow)?.Suffer(blow);
        }
    }

    IEnumerator IStage.CoRemoveBuffs(CharacterBase caster)
    {
        var fighter = Of(caster);
        // The fighter takes over the log's state of the caster first, because the status is drawn
        // anew from it.
        fighter.Model = caster;
        fighter.UpdateStatus();
        yield break;
    }

    IEnumerator IStage.CoSpawnWave(int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss)
    {
        yield return AllIdle();
        var beast = enemies[0];
        var hud = Widget.Find<WorldBossBattle>();
        // The first wave has no fall before it and only spawns. After one fall the beast flies
        // away, wears look 2 and appears again; after four it wears 5, which is also the upper
        // limit.
        if (_falls > 0)
        {
            hud.BossStatus.SceneObject.SetActive(false); // it would hide the head of a beast that flies away
            yield return Wait.Run(_scenes!.CoRunAway());
            Boss!.Wear(Math.Min(_falls + 1, LastWave));
            yield return Wait.Run(CoDrawBeast());
            yield return Wait.Run(_scenes.CoAppear());
        }

        Boss!.Spawn(beast);
        _turnLimit = TurnLimitOf(waveNumber);
        hud.SetBossProfile(beast, _turnLimit);
    }

    IEnumerator IStage.CoWaveTurnEnd(int turnNumber, int waveTurn)
    {
        yield return AllIdle();
        SettleAll();
        _turn = turnNumber;
        Event.OnPlayerTurnEnd.OnNext(turnNumber);
        Widget.Find<WorldBossBattle>().CountTurn(turnNumber);
        // Tests for equality, so the warning comes once: with a limit of 150 at turn 140, and not
        // again at 141.
        if (_turnLimit - turnNumber == AlertTurn)
        {
            OneLineSystem.Refuse("UI_MESSAGE_TURNS_LEFT_FORMAT", AlertTurn);
        }
    }

    IEnumerator IStage.CoDead(CharacterBase character)
    {
        yield return AllIdle();
        SettleAll();
        // The hero's death ends here and must not be counted as a fall of the beast.
        if (Of(character) == Player)
        {
            Player!.ShowSpeech("PLAYER_LOSE");
            yield return Wait.Run(_scenes!.CoPlayerDefeat());
            yield break;
        }

        Widget.Find<WorldBossBattle>().OnWaveCompleted();
        // Falls one to four play no scene here, as the next CoSpawnWave shows the beast leaving.
        // The fifth has no wave to follow it and plays the fall.
        if (++_falls >= LastWave)
        {
            yield return Wait.Run(_scenes!.CoFallDown());
        }
    }

    IEnumerator IStage.CoCustomEvent(CharacterBase character, EventBase eventBase)
    {
        if (eventBase is not Tick tick)
        {
            yield break;
        }

        var fighter = Of(character);
        var blows = Read(tick.SkillInfos);
        // The order of the cases matters: id 0 is a stun, then come vampiric buffs, then a frost
        // bite that the character holds. A tick that fits none of them shows nothing.
        if (tick.SkillId == 0)
        {
            fighter.Actions.Add(new(0, blows, [], fighter.CoStun));
        }
        else if (TableSheets.Instance.ActionBuffSheet.TryGetValue(tick.SkillId, out var buff)
            && buff.ActionBuffType == ActionBuffType.Vampiric)
        {
            fighter.Actions.Add(new(tick.SkillId, blows, [], fighter.CoHealWithoutAnimation));
        }
        else if (character.Buffs.Values.FirstOrDefault(held => held.BuffInfo.GroupId == Combatant.FrostBite) is { } frostBite)
        {
            // The blows of the tick are not used; one is made from the character, the buff and the
            // last ended turn.
            fighter.Actions.Add(new(tick.SkillId, [Blow.FrostBitten(character, frostBite, _turn)], [], fighter.CoBuff));
        }
    }

    IEnumerator IStage.CoDropBox(List<ItemBase> items)
    {
        yield break;
    }

    IEnumerator IStage.CoGetReward(List<ItemBase> rewards, Dictionary<string, int> favRewards)
    {
        yield break;
    }

    IEnumerator IStage.CoGetExp(long exp)
    {
        yield break;
    }

    IEnumerator IStage.CoBreakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters) =>
        CoUnknown("CoBreakthrough");

    IEnumerator IStage.CoStageBuff(CharacterBase affected, int skillId, Infos skillInfos, Infos? buffInfos) => CoUnknown("CoStageBuff");

    private static List<Blow> Read(Infos infos) => [.. infos.Select(Blow.Of)];

    /// <summary>Events that no raid has.</summary>
    private static Co CoUnknown(string name)
    {
        // Logs and lets one frame pass instead of throwing, so the rest of the raid is still
        // shown.
        QmDebug.LogError($"[RaidStage]Not implemented yet: {name}");
        yield return null;
    }

    /// <summary>
    /// Falls back to 150 when there is no fight, when the sheet lacks the boss, or when the boss
    /// has no entry for this wave.
    /// </summary>
    private int TurnLimitOf(int wave) =>
        _fight is { } fight && TableSheets.Instance.WorldBossCharacterSheet.TryGetValue(fight.BossId, out var boss)
            ? boss.WaveStats.FirstOrDefault(stats => stats.Wave == wave)?.TurnLimit ?? DefaultTurnLimit
            : DefaultTurnLimit;

    /// <summary>
    /// Whatever is not an Enemy counts as the hero.
    /// </summary>
    private RaidCharacter Of(CharacterBase model) => model is Enemy ? Boss! : Player!;

    IEnumerator ISkillStage.Queue(
        CharacterBase caster, int skillId, Infos infos, Infos? buffs, Func<Combatant, Func<IReadOnlyList<Blow>, Co>> deed)
    {
        var fighter = Of(caster);
        var blows = Read(infos);
        var given = Read(buffs ?? []);
        // Without blows the skill is dropped with no delay, even if it carries buffs.
        if (blows.Count == 0)
        {
            yield break;
        }

        if (fighter.IsActing)
        {
            yield return Wait.While(() => fighter.IsActing, 15, "what was begun");
            yield return Wait.Seconds(Combatant.ActionDelay);
        }

        ActionParams action = new(skillId, blows, given, deed(fighter));
        // A beast's skill with a scene does not enter Actions. It is handed to Prepare before the
        // scene starts, and ReleaseAll follows when the scene is over, also after an early end by
        // Skip.
        if (fighter == Boss && RaidCutscenes.IsThereFor(skillId))
        {
            // A skill id that the sheet does not know counts as an attack and not as a gift.
            Boss!.Prepare(
                action, isGift: TableSheets.Instance.SkillSheet.TryGetValue(skillId, out var skill) && skill.SkillType != SkillType.Attack);
            yield return Wait.Run(_scenes!.CoSkill(skillId));
            Boss.ReleaseAll();
        }
        else
        {
            fighter.Actions.Add(action);
        }

        // Holds back the log, not the fighter, so that the next event does not begin in the same
        // moment.
        yield return Wait.Seconds(SkillDelay);
    }

    private void SettleAll()
    {
        foreach (var fighter in Fighters)
        {
            fighter.Settle(_log);
        }
    }
}
