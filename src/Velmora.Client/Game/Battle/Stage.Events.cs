namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.L10n;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using EnemyHero = Velmora.Game.Character.EnemyPlayer;
using Infos = System.Collections.Generic.IEnumerable<Velmora.Model.BattleStatus.Skill.SkillInfo>;

/// <summary>
/// What each event of a log does here. Skills are queued, and fighters act side by side; what changes the scene waits until all are done.
/// </summary>
public sealed partial class Stage
{
    private const string AdventureBossBackgrounds = "AdventureBoss_0";
    private const double SpawnWaveDelay = 0.3;

    /// <summary>The most that can fall of a wave that is not won: the hero may fall in the same turn as its last enemy.</summary>
    private const float AlmostWon = 0.99f;

    /// <summary>Experience of a hero who has fallen, told after his fall.</summary>
    private long _lesson;

    /// <summary>How many floors the hero has run past.</summary>
    private int _floors;

    /// <summary>The dust behind a hero who runs past floors.</summary>
    private VFX? _dust;

    /// <summary>The monsters of this wave as they were at its start.</summary>
    private IReadOnlyList<Enemy> _wave = [];

    private string AdventureBossBackground => $"{AdventureBossBackgrounds}{(_floors % 3) + 1}";

    private int TurnLimit => StageType switch
    {
        StageType.EventDungeon => TableSheets.Instance.EventDungeonStageSheet.TryGetValue(StageId, out var row) ? row.TurnLimit : 0,
        StageType.InfiniteTower => 150,
        _ => TableSheets.Instance.StageSheet.TryGetValue(StageId, out var row) ? row.TurnLimit : 0,
    };

    IEnumerator IStage.CoSpawnPlayer(Model.Player character)
    {
        SelectedPlayer!.ShowSpeech("PLAYER_INIT");
        var isTutorial = States.Instance.LastClearedStage < 3;
        var status = Widget.Find<Status>();
        status.UpdatePlayer(SelectedPlayer);
        status.ShowBattleStatus();
        status.ShowBattleTimer(TurnLimit);
        var battle = Widget.Find<Battle>();
        battle.Show(StageType, StageId, IsExitReserved, isTutorial);
        battle.ComboText.ComboMax = character.AttackCountMax;
        if (StageType == StageType.InfiniteTower)
        {
            var effects = Widget.Find<InfiniteTowerStageCondition>();
            effects.SetConditions(Fight!.Conditions);
            effects.Show();
        }

        yield return null;
    }

    IEnumerator IStage.CoSpawnEnemyPlayer(Model.EnemyPlayer character)
    {
        var battle = Widget.Find<Battle>();
        battle.BossStatus.Close();
        var enemy = AddActor<EnemyHero>(character, new(SelectedPlayer!.Transform.Position.X + SpawnOffset, Floor, 0));
        enemy.IsFlipped = true;
        enemy.StartRun();
        battle.EnemyPlayerStatus.Show(
            character.CurrentHP, character.HP, character.Level, character.NameWithHash,
            SpriteHelper.GetFace(CharacterAppearance.LookOf(character)));
        yield return null;
    }

    IEnumerator IStage.CoTickDamage(CharacterBase affectedCharacter, int skillId, Infos skillInfos)
    {
        foreach (var blow in Read(skillInfos))
        {
            yield return AllIdle();
            Update(affectedCharacter)?.Suffer(blow);
            yield return Wait.Seconds(SkillDelay);
        }
    }

    IEnumerator IStage.CoRemoveBuffs(CharacterBase caster)
    {
        Update(caster)?.UpdateBuffVfx();
        yield break;
    }

    IEnumerator IStage.CoDropBox(List<ItemBase> items)
    {
        yield return WaveIsGone();
        if (items.Count > 0 && SelectedPlayer is { } player)
        {
            yield return Wait.Run(DropItem.CoDrop(player.Transform.Position + new System.Numerics.Vector3(1, 0.2f, 0)));
        }
    }

    IEnumerator IStage.CoGetReward(List<ItemBase> rewards, Dictionary<string, int> favRewards)
    {
        yield return AllIdle();
        rewards.ForEach(item => _result.AddReward(new(item, 1)));
        foreach (var (ticker, amount) in favRewards.Where(reward => reward.Value > 0))
        {
            _result.AddReward(new(Currencies.GetMinterlessCurrency(ticker) * amount, amount));
        }
    }

    IEnumerator IStage.CoSpawnWave(int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss)
    {
        yield return WaveIsGone();
        foreach (var fallen in _actors.OfType<StageMonster>())
        {
            ObjectPool.Instance.Remove<StageMonster>(fallen.SceneObject); // what still follows it must not leap to the next wave
        }

        yield return AllIdle();
        WaveNumber = waveNumber;
        WaveTurn = waveTurn; // not before the last deeds of the turn that ends
        Event.OnWaveStart.OnNext(enemies.Sum(enemy => enemy.HP));
        yield return Wait.Seconds(SpawnWaveDelay);
        var battle = Widget.Find<Battle>();
        var player = SelectedPlayer!;
        battle.StageProgressBar.Won = waveNumber - 1;
        _wave = enemies;
        battle.BossStatus.Close();
        battle.EnemyPlayerStatus.Close();
        player.StartRun();
        if (hasBoss)
        {
            yield return Wait.Seconds(1.5);
            player.ShowSpeech("PLAYER_BOSS_STAGE");
            yield return Wait.Seconds(1.5);
            AudioController.Instance.PlayMusic(MusicCode.Boss1);
            _background.PlayAir(isBoss: true);
            VFXController.CreateAndChase("BattleBossTitleVFX", player.Transform, new(2, 0, 0));
            var dusk = Widget.Find<Blind>();
            StartRoutine(dusk.FadeIn(0.4f, fadeValue: 0.2f));
            yield return Wait.Seconds(2);
            StartRoutine(dusk.FadeOut(0.2f));
            yield return Wait.Seconds(2);
            Boss = enemies[^1];
            battle.BossStatus.Show(Boss);
            player.ShowSpeech("PLAYER_BOSS_ENCOUNTER");
        }

        yield return Wait.Run(Spawn(enemies));
    }

    IEnumerator IStage.CoGetExp(long exp)
    {
        yield return AllIdle();
        _result = _result with { Exp = _result.Exp + exp };
        if (SelectedPlayer is { IsAlive: false })
        {
            _lesson += exp; // told after the hero's fall
        }
        else
        {
            yield return Wait.Run(CoLearn(exp));
        }
    }

    IEnumerator IStage.CoWaveTurnEnd(int turnNumber, int waveTurn)
    {
        yield return Wait.While(() => SelectedPlayer is { IsAlive: true, Actions.HasAction: true }, 30, "the hero's turn");
        Event.OnPlayerTurnEnd.OnNext(turnNumber);
        yield return AllIdle();
        SettleAll();
        WaveTurn = waveTurn;
    }

    IEnumerator IStage.CoDead(CharacterBase character)
    {
        yield return AllIdle();
        var falling = Update(character);
        SettleAll();
        falling?.Dead();
        if (_wave.FirstOrDefault(enemy => enemy.Id == character.Id) is { } fallen)
        {
            var road = Widget.Find<Battle>().StageProgressBar;
            var way = road.Fallen + (fallen.HP / (float)_wave.Sum(enemy => enemy.HP));
            road.Fallen = WaveNumber > Fight!.Log.ClearedWaveNumber ? Math.Min(way, AlmostWon) : way;
        }
    }

    IEnumerator IStage.CoCustomEvent(CharacterBase character, EventBase eventBase)
    {
        if (eventBase is not Tick tick || Update(character) is not { } actor)
        {
            yield break;
        }

        if (tick.SkillId == 0)
        {
            actor.Actions.Add(new(0, Read(tick.SkillInfos), [], actor.CoStun));
        }
        else if (TableSheets.Instance.ActionBuffSheet.TryGetValue(tick.SkillId, out var buff)
            && buff.ActionBuffType == ActionBuffType.Vampiric)
        {
            yield return Wait.While(() => actor.Actions.HasAction, 15, "who drinks life");
            yield return Wait.Run(actor.CoHealWithoutAnimation(Read(tick.SkillInfos)));
            yield return Wait.Seconds(SkillDelay);
        }
        else if (character.Buffs.Values.FirstOrDefault(held => held.BuffInfo.GroupId == Combatant.FrostBite) is { } frostBite)
        {
            actor.Actions.Add(new(tick.SkillId, [Blow.FrostBitten(character, frostBite, WaveTurn)], [], actor.CoBuff));
        }
    }

    IEnumerator IStage.CoBreakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters)
    {
        _floors++;
        if (SelectedPlayer is { } player)
        {
            yield return Wait.Run(BreakthroughCharacter.CoSweep(player, monsters.Select(monster => monster.CharacterId), Transform));
        }

        if (TableSheets.Instance.AdventureBossFloorSheet.TryGetValue(floorId, out var floor))
        {
            Widget.Find<Battle>().FloorProgressBar.SetCompleted(floor.Floor);
            AudioController.Instance.PlaySfx(SfxCode.AdventureBossPenetration);
        }
        else
        {
            QmDebug.LogError($"There is no floor {floorId}.");
        }

        _background.Load(AdventureBossBackground, 0.5f);
    }

    IEnumerator IStage.CoStageBuff(CharacterBase affected, int skillId, Infos skillInfos, Infos? buffInfos)
    {
        yield return Wait.Seconds(0.5);
        var told = Widget.Find<AdventureBossStageBuff>();
        told.Show(L10nManager.Localize($"SKILL_NAME_{skillId}"));
        yield return Wait.Seconds(1);
        told.Close();
    }

    /// <summary>The fight waits while a new level is praised.</summary>
    private Co CoLearn(long exp)
    {
        SelectedPlayer?.GetExp(exp);
        var praise = Widget.Find<LevelUpCelebratePopup>();
        if (praise.IsActive())
        {
            yield return Wait.While(() => praise.AnimationState.Value == Widget.AnimationStateType.Showing);
            if (IsThere())
            {
                ShowHero(false);
                yield return Wait.While(IsThere, 10, "praise for a new level");
                ShowHero(true);
            }
        }

        bool IsThere() => praise.AnimationState.Value == Widget.AnimationStateType.Shown;
    }

    /// <summary>Popups that show the hero in full size hide the one behind them.</summary>
    private void ShowHero(bool isSeen)
    {
        IsShowHud = isSeen;
        SelectedPlayer?.SetSeen(isSeen);
    }

    private static List<Blow> Read(Infos infos) => [.. infos.Select(Blow.Of)];

    IEnumerator ISkillStage.Queue(
        CharacterBase caster, int skillId, Infos infos, Infos? buffs, Func<Combatant, Func<IReadOnlyList<Blow>, Co>> deed)
    {
        if (Update(caster) is { } actor && Read(infos) is { Count: > 0 } blows)
        {
            actor.Actions.Add(new(skillId, blows, Read(buffs ?? []), deed(actor)));
            yield return null;
        }
    }

    private void SettleAll()
    {
        foreach (var actor in Actors)
        {
            actor.Settle(_log);
        }
    }

    private Wait AllIdle() => Wait.While(() => IsAnybodyActing, 30, "the fighters");

    private Wait WaveIsGone() => Wait.While(() => Monsters.Any(), 10, "the wave before");

    private Co CoBreakThroughStart()
    {
        Widget.Find<Battle>().LineEffect.SetActive(true);
        _dust = VFXController.CreateAndChase("AdventureBoss_line_character", SelectedPlayer!.Transform);
        SetSpeed(StageSkipSpeed);
        yield return Wait.Seconds(0.5);
    }

    private Co CoBreakThroughEnd()
    {
        Widget.Find<Battle>().LineEffect.SetActive(false);
        _dust?.LazyStop();
        SetSpeed(AcceleratedAnimationTimeScaleWeight);
        yield return Wait.Seconds(0.5);
    }
}
