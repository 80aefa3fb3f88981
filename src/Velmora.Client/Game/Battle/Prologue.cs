/*
 * Plays a fixed fight as five coroutines that StartPrologue hands to a Replay, together with
 * LeaveAsync for the tidying up. The parts share the figures through fields: CoMeet builds the
 * place, the hero and the beast, CoSpawnWave adds three foes, and the later parts only use them,
 * so their order cannot change. Nothing is computed from health or chance; each blow is an
 * animation followed by PopupDmg with a written number, and a foe falls only where the script
 * calls Fall.
 */
namespace Velmora.Game.Battle;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.L10n;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.UI;
using static Velmora.Game.Character.CharacterAnimation.Type;
using Character = Velmora.Game.Character.Character;
using HeroModel = Velmora.Model.Player;
using Player = Velmora.Game.Character.Player;

/// <summary>The first fight that anybody sees. A part of the story: every blow is written down, and the hero falls.</summary>
public sealed class Prologue : ComponentSingleton<Prologue>
{
    private const int ArmorId = 10251001, WeaponId = 10151000, Fox = 202002, Pig = 203005, Knight = 205000;

    /// <summary>Distances from the hero to the beast: at the beginning, when he sees it, and when his sword reaches it.</summary>
    private const float Far = 13, Near = 6.6f, Close = 3.1f;

    /// <summary>Where the hero begins to run, so that no fern stands before the fight.</summary>
    private const float Start = 3.2f;

    /// <summary>How far before the hero the camera looks, since the beast is large.</summary>
    private const float Lead = 3.1f;

    /// <summary>The damage of the hero's fire, one number for each of its blows.</summary>
    private static readonly int[] Flames = [1617, 4851, 8085, 12936, 38808];

    /// <summary>Places for foes between the hero and the beast.</summary>
    private static readonly Vector3[] SpawnPoints = [new(1.8f, 0, 0), new(4, 0.4f, 0), new(3.1f, -0.25f, 0)];

    /// <summary>
    /// Made in the constructor because a field initialiser cannot refer to this.
    /// </summary>
    private readonly Replay _replay;
    /// <summary>
    /// Null until CoMeet has built the forest, and null again after LeaveAsync. All figures are set
    /// on it, so it has to exist before the first Add.
    /// </summary>
    private SceneObject? _place;
    private Player _player = null!;
    /// <summary>
    /// The beast is set near the end of CoMeet, the three foes only when CoSpawnWave has called
    /// them all; before that these are null in spite of their type.
    /// </summary>
    private PrologueCharacter _fenrir = null!, _fox = null!, _pig = null!, _knight = null!;

    public Prologue() => _replay = new(this);

    public bool IsPlaying => _replay.IsPlaying;

    public void StartPrologue()
    {
        // Without an agent state the address is null, which the interpolation turns into an empty
        // text.
        Analyzer.Track("Vantor/Prologuebattle Start", ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        _replay.Play([CoMeet(), CoSpawnWave(), CoBattle(), CoFenrirFinisher(), CoPrologueEnd()], LeaveAsync);
    }

    /// <summary>Ends the story with its pictures and its talk, when the player goes elsewhere.</summary>
    public void Cut()
    {
        // LeaveAsync closes no widget but Battle, so the ones that tell the story have to be
        // closed here.
        foreach (var widget in Widget.FindWidgets().Where(widget => widget is Synopsis or Blind or PrologueDialogPopup))
        {
            widget.Close(ignoreCloseAnimation: true);
        }

        _replay.Cut();
    }

    /// <summary>Shows the number of a blow, with its effects and sounds.</summary>
    public static void PopupDmg(int damage, Character target, bool critical, ElementalType element = ElementalType.Normal)
    {
        // The side is judged by the target alone: whoever is not the hero has been hit by him.
        // This picks the drift and the colour group of the number.
        var byPlayer = target is not Player;
        var isFenrir = target is PrologueCharacter { IsFenrir: true };
        // For the beast the number moves 2 to the left, towards the hero, because the figure is so
        // large. With the beast at X 20 it appears at X 18, while for a fox at X 20 it stays at
        // 20.
        var place = target.Transform.Position + new Vector3(isFenrir ? -2 : 0, 1.7f, 0);
        var (drift, group) = byPlayer
            ? (new Vector3(-0.1f, 0.5f, 0), DamageText.TextGroupState.Basic)
            : (new Vector3(0, 0.8f, 0), DamageText.TextGroupState.Damage);
        var text = damage.Parted();
        target.Hit();
        target.Paint(Tint.Hit, 0.3);
        if (critical)
        {
            ActionCamera.Instance.Jolt();
            AudioController.PlayDamagedCritical();
            CriticalText.Show(place, drift, text, group, isOurs: !byPlayer);
        }
        else
        {
            AudioController.PlayDamaged(element);
            DamageText.Show(place, drift, text, group);
        }

        VFXController.Create(
            critical ? "BattleAttackCritical01VFX" : "BattleAttack01VFX",
            target.Transform.Position + new Vector3(isFenrir ? -2.2f : -0.2f, 0.7f, 0));
    }

    /// <summary>Undoes what the fight has changed, also when it was broken off.</summary>
    private Task LeaveAsync()
    {
        // While the program quits, the camera and the widgets may already be gone, so nothing is
        // touched.
        if (Scene.IsQuitting)
        {
            return Task.CompletedTask;
        }

        ActionCamera.Instance.Idle();
        ActionCamera.Instance.Lead = ActionCamera.DefaultLead;
        ActionCamera.Instance.SetPosition(0, 0);
        Clock.Scale = LobbyMenu.TimeScale;
        // The pooled figures stand on _place, so they are given back before it is destroyed.
        ObjectPool.Instance.ReleaseAll();
        // The fight may be broken off before CoMeet has made the place, hence the check for null.
        _place?.Destroy();
        _place = null;
        Widget.Find<Battle>().Close(ignoreCloseAnimation: true);
        return Task.CompletedTask;
    }

    private Co CoMeet()
    {
        Clock.Scale = LobbyMenu.TimeScale;
        BattleBackground background = new();
        // Comes before any figure, since Add sets each one on this place.
        _place = Scene.Place(new("Prologue", background), Transform);
        background.Load("Chapter_Prologue", 0);

        var tables = TableSheets.Instance;
        _player = Add<Player>(new(Start, Stage.Floor, 0));
        _player.Set(
            new HeroModel(1, tables.CharacterSheet, tables.CharacterLevelSheet, tables.EquipmentItemSetEffectSheet), updateCurrentHp: true);
        _player.EquipForPrologue(ArmorId, WeaponId);
        ActionCamera.Instance.Lead = Lead;
        ActionCamera.Instance.SetPosition(Start + Lead, 0);
        ActionCamera.Instance.ChaseX(_player.Transform);
        yield return Wait.Seconds(0.2); // a frame asks for the pictures of the forest
        // The blind and the fight wait for this, so that the forest is not seen half drawn.
        yield return Wait.Until(() => DrawAhead.IsDone, 10, "the forest to be drawn");
        var blind = Widget.Find<Blind>();
        // The blind covers the screen while the synopsis gives way to the battle display. It is
        // opened again by a routine of its own, which nobody waits for, so the hero is already
        // running as the picture appears.
        yield return Wait.Run(blind.FadeIn(1));
        Widget.Find<Synopsis>().GiveWay();
        Widget.Find<Battle>().ShowForTutorial(isPrologue: true);
        AudioController.Instance.PlayMusic(MusicCode.PrologueBattle);
        blind.StartRoutine(blind.FadeOut(2));
        _player.StartRun();
        yield return Wait.Seconds(2);

        // Add measures from where the hero is now, after two seconds of running, and not from
        // Start. The beast is therefore 13 ahead of him, and he runs about 6.4 further until the
        // gap falls below 6.6.
        _fenrir = Add(PrologueCharacter.Fenrir, new(Far, 0, 0));
        _fenrir.Play(Standing);
        yield return Wait.Run(CoRun(Near));
        _player.ShowSpeech("PLAYER_PROLOGUE_SPEECH");
        AudioController.Instance.PlaySfx(SfxCode.FenrirGrowlCasting);
        _fenrir.Play(StandingToIdle);
        yield return Wait.Until(() => _fenrir.IsIdle, 5, "the beast to rise");
        yield return Wait.Seconds(1);
        yield return Wait.Run(CoTalk(0));
    }

    /// <summary>The beast calls, and at each call a foe comes.</summary>
    private Co CoSpawnWave()
    {
        AudioController.Instance.PlaySfx(SfxCode.FenrirGrowlSummon);
        List<PrologueCharacter> called = [];
        foreach (var id in (int[])[Fox, Pig, Knight])
        {
            _fenrir.Play(Casting);
            yield return Wait.Seconds(0.3);
            // The count of those already called is the index of the place: fox 0, pig 1, knight 2.
            // A fourth id would need a fourth entry in SpawnPoints.
            var made = Add(id, SpawnPoints[called.Count]);
            called.Add(made);
            VFXController.Create("BattleSummonVFX", made.Transform.Position);
            yield return Wait.Seconds(1);
            _fenrir.Play(Idle);
            yield return Wait.Seconds(0.3);
        }

        // Relies on the order of the ids in the loop above; change both together.
        _fox = called[0];
        _pig = called[1];
        _knight = called[2];
    }

    /// <summary>
    /// The lines follow who is still standing. The fox takes five blows and falls at 18701, the pig
    /// strikes once more, PlayerFinisher fells pig and knight, and only then does the hero heal and
    /// run on to the beast. A line for a foe placed after his fall would use a figure that is
    /// leaving.
    /// </summary>
    private Co CoBattle()
    {
        yield return Wait.Run(_fenrir.CoBuff(DefenceDebuff));
        yield return Wait.Seconds(0.7);
        yield return Wait.Run(PlayerAttack(1524, _fox));
        yield return Wait.Run(_pig.CoNormalAttack(12733, critical: true));
        yield return Wait.Run(PlayerAttack(4518, _fox));
        yield return Wait.Run(_fox.CoDoubleAttack((7126, false), (14352, true)));
        yield return Wait.Run(PlayerAttack(5772, _fox));
        yield return Wait.Run(_knight.CoBlowAttack(ElementalType.Water));
        yield return Wait.Run(PlayerAttack(6502, _fox));
        yield return Wait.Run(_fox.CoNormalAttack(4508, critical: true));
        yield return Wait.Run(PlayerAttack(18701, _fox, dead: true));
        yield return Wait.Run(_pig.CoNormalAttack(6910, critical: true));
        yield return Wait.Run(PlayerFinisher());
        yield return Wait.Run(CoPlayerHeal());
        yield return Wait.Run(CoRun(Close));
        yield return Wait.Run(PlayerAttack(10897, _fenrir));
        AudioController.Instance.PlaySfx(SfxCode.FenrirGrowlCastingAttack);
        yield return Wait.Run(_fenrir.CoNormalAttack(76054, critical: true));
        yield return Wait.Run(PlayerAttack(48913, _fenrir));
        yield return Wait.Run(PlayerAttack(89976, _fenrir));
    }

    /// <summary>
    /// The number appears only when StrikeHome has finished, so that it meets the sword. The flag
    /// dead is the only thing that makes the enemy fall; the size of the damage has no say in it.
    /// </summary>
    private Co PlayerAttack(int damage, PrologueCharacter enemy, bool dead = false)
    {
        yield return Wait.Run(_player.StrikeHome(CriticalAttack));
        Widget.Find<Battle>().ShowComboText(attacked: true);
        PopupDmg(damage, enemy, critical: true);
        if (dead)
        {
            Fall(enemy);
        }
    }

    /// <summary>The hero's fire for all foes who are left.</summary>
    private Co PlayerFinisher()
    {
        AreaAttackCutscene.Show(CharacterAppearance.InPrologue(ArmorId, WeaponId));
        yield return Wait.Run(_player.CoCast(ElementalType.Fire));
        var effect = PrologueCharacter.EffectOn(_player, ElementalType.Fire, SkillCategory.AreaAttack, SkillTargetType.Enemies);
        // The effect may be null; the blows, the numbers and the falls then come all the same,
        // only without the fire.
        effect?.Show("finisher", false);
        effect?.Play();
        yield return Wait.Seconds(0.5);
        // The first four numbers come 0.14 seconds apart. The fifth, 38808, is kept back for the
        // sword stroke below and is the only critical one.
        foreach (var damage in Flames[..^1])
        {
            yield return Wait.Seconds(0.14);
            Burn(damage, critical: false);
        }

        yield return Wait.Seconds(0.14);
        effect?.StopLoop();
        yield return Wait.Run(_player.StrikeHome(CriticalAttack));
        effect?.Show("finisher", true);
        Burn(Flames[^1], critical: true);
        Fall(_pig);
        Fall(_knight);
        yield return Wait.Seconds(1);
        effect?.LazyStop();

        // Each flame hits pig and knight with the same number but calls ShowComboText once, so the
        // combo is told of five blows and not of ten. The fox has fallen before and is left out.
        void Burn(int damage, bool critical)
        {
            Widget.Find<Battle>().ShowComboText(attacked: true);
            PopupDmg(damage, _pig, critical, ElementalType.Fire);
            PopupDmg(damage, _knight, critical, ElementalType.Fire);
        }
    }

    /// <summary>
    /// The 64000 is only shown; no health is changed here. The hero is put back to Idle by hand
    /// before the next run.
    /// </summary>
    private Co CoPlayerHeal()
    {
        var heart = BuffController.NameOf(StatType.HP);
        AudioController.Instance.PlaySfx(SfxCode.Heal);
        VFXController.Get($"{heart}_casting", _player.Transform.Position)?.Play();
        yield return Wait.Run(_player.Gather());
        var effect = VFXController.Get(heart, _player.Transform.Position);
        effect?.Play();
        DamageText.Show(
            _player.Transform.Position + new Vector3(0, 2.4f, 0), new(-0.1f, 0.5f, 0), 64000.Parted(), DamageText.TextGroupState.Heal);
        yield return Wait.Seconds(1);
        effect?.LazyStop();
        _player.Play(Idle);
        yield return Wait.Seconds(1);
    }

    private Co CoFenrirFinisher()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Run(CoTalk(1));
        yield return Wait.Run(_fenrir.CoFinisher(580214, 999999));
        yield return Wait.Seconds(1);
        // Sets the same scale as CoMeet, so that the end runs at the usual speed whatever the
        // finisher has left.
        Clock.Scale = LobbyMenu.TimeScale;
        _fenrir.Play(Idle);
    }

    /// <summary>
    /// The blind closes first, so Conclude does its work unseen. The music stops and the blind
    /// opens only after the wait for a press.
    /// </summary>
    private Co CoPrologueEnd()
    {
        var blind = Widget.Find<Blind>();
        yield return Wait.Run(blind.FadeIn(2, L10nManager.Localize("SYNOPSIS_5")));
        yield return _replay.Conclude();
        yield return Wait.Run(Reveal.PressWithin(4));
        AudioController.Instance.StopAll();
        blind.StartRoutine(blind.FadeOut(2));
        Widget.Find<Synopsis>().End();
    }

    /// <summary>
    /// Number 0 is the talk before the foes are called, 1 the one before the beast's last attack.
    /// The popup is asked again and again whether it is active, so closing it in any way lets the
    /// fight go on.
    /// </summary>
    private static Co CoTalk(int number)
    {
        var talk = Widget.Find<PrologueDialogPopup>();
        talk.Talk = number;
        talk.Show();
        yield return Wait.While(talk.IsActive);
    }

    /// <summary>Runs until the beast is at this distance.</summary>
    private Co CoRun(float distance)
    {
        _player.StartRun();
        // Only X counts, and the beast has to stand to the right: otherwise the difference is
        // negative and the run ends at once.
        yield return Wait.Until(() => _fenrir.Transform.Position.X - _player.Transform.Position.X < distance, 10, "the hero to come near");
        _player.StopRun();
    }

    /// <summary>
    /// Waits for nothing, so two calls in a row let pig and knight fall together.
    /// </summary>
    private static void Fall(PrologueCharacter enemy)
    {
        enemy.Flash(Die);
        enemy.LeaveAfter(1);
    }

    /// <summary>
    /// Takes the first row that lowers defence, so the order of the sheet decides which one. First
    /// throws when there is no such row.
    /// </summary>
    private static StatBuff DefenceDebuff =>
        new(TableSheets.Instance.StatBuffSheet.Values.First(row => row is { StatType: StatType.DEF, Value: < 0 }));

    /// <summary>
    /// The place is an offset from the hero at this moment. With him at X 10, the fox comes to
    /// 11.8, the knight to 13.1 and the pig to 14.
    /// </summary>
    private PrologueCharacter Add(int id, Vector3 fromHero)
    {
        var made = Add<PrologueCharacter>(_player.Transform.Position + fromHero);
        made.Set(id, _player);
        return made;
    }

    private T Add<T>(Vector3 place)
        where T : Character
    {
        var made = ObjectPool.Instance.Get<T>(place)!;
        made.StandOn(_place!.Transform);
        return made;
    }
}
