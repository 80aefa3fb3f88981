namespace Velmora.Game.Battle;

using System.Numerics;
using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.UI;

/// <summary>Shows raids on the world boss. Like the stages it only acts out a log; a practice leaves no trace.</summary>
public sealed partial class RaidStage : ComponentSingleton<RaidStage>, ISkillStage
{
    /// <summary>Places and sizes of the hero and the beast, so that one picture holds both.</summary>
    private const float
        HeroX = -3.1f, Floor = -2.9f, SizeOfHero = 1.16f, BreastX = 0.7f, BreastY = -1.7f, FeetX = 1.25f,
        FeetY = -1.8f, SizeOfBeast = 0.94f;

    private readonly Replay _replay;
    private RaidFight? _fight;
    private Routine? _end;
    private RaidCutscenes? _scenes;
    private SceneObject? _place;
    private long _score;

    public RaidStage() => _replay = new(this);

    public RaidPlayer? Player { get; private set; }

    public RaidBoss? Boss { get; private set; }

    public bool IsPlaying => _replay.IsPlaying;

    public bool IsCutscenePlaying => _scenes is { IsPlaying: true };

    public void Play(RaidFight fight)
    {
        if (!IsPlaying)
        {
            Leave();
            _fight = fight;
        }

        _replay.Play(
            [CoEnter(fight), .. fight.Log.Select(step => _log.Follow(step, this)), CoEnd(fight)],
            fight.IsPractice ? () => Task.CompletedTask : ActionRenderHandler.Instance.Battle.OverAsync);
    }

    /// <summary>Skips to the result.</summary>
    public void SkipBattle()
    {
        if (_fight is not { } fight)
        {
            QmDebug.LogWarning("Can't skip battle. No battle data found.");
            return;
        }

        _fight = null;
        _replay.Cut();
        _end = StartRoutine(CoFinish(fight));
    }

    public void SkipCutscene() => _scenes?.Skip();

    /// <summary>Mirrors the place and the two who fight there; a second time restores them.</summary>
    public void ReverseX() => _place?.Transform.LocalScale *= new Vector3(-1, 1, 1);

    public void AddScore(long score)
    {
        _score += score;
        Widget.Find<WorldBossBattle>().UpdateScore(_score);
    }

    public void Leave()
    {
        _replay.Cut();
        _end?.Stop();
        _fight = null;
        if (_place is null)
        {
            return;
        }

        ObjectPool.Instance.ReleaseAll();
        _place.Destroy();
        _place = null;
        _scenes = null;
        Player = null;
        Boss = null;
        BattleRenderer.Instance.IsOnBattle.Value = false;
    }

    internal Wait AllIdle() => Wait.While(() => Player is { IsActing: true } || Boss is { IsActing: true }, 30, "hero and beast");

    protected override void OnCreated()
    {
        base.OnCreated();
        Lobby.OnLobbyEnterEvent.Subscribe(_ => Leave()).AddTo(this);
    }

    private Co CoEnter(RaidFight fight)
    {
        BattleRenderer.Instance.IsOnBattle.Value = true;
        ActionCamera.Instance.Idle();
        ActionCamera.Instance.SetPosition(0, 0);
        _log.Clear();
        _score = 0;
        _falls = 0;
        _turn = 0;
        _turnLimit = TurnLimitOf(1);
        _scenes = new(this);
        _place = Scene.Place(new("Raid", _scenes, new PaintedPlace { Picture = $"place/boss/{fight.BossId}" }), Transform);
        if (WorldBossLook.FootholdOf(fight.BossId) is { } foothold)
        {
            // Lies over the one in the picture, which a wide screen cuts off.
            SpriteRenderer rock = new() { Sprite = foothold, SortingLayer = "InGameBackground", SortingOrder = 1 };
            Add(new("Foothold", rock), -3.64f, -2.92f, 0.916f);
        }

        Player = ObjectPool.Instance.Get<RaidPlayer>(default)!;
        Boss = ObjectPool.Instance.Get<RaidBoss>(default)!;
        Add(Boss.SceneObject, BreastX, BreastY, 1);
        Add(Player.SceneObject, HeroX, Floor, SizeOfHero);
        Boss.Init(fight.BossId, new(FeetX, FeetY, 0), SizeOfBeast);
        Player.Init(fight.Player);
        Widget.Find<WorldBossBattle>().Show(fight, _turnLimit);
        AudioController.Instance.PlayMusic(WorldBossLook.MusicOf(fight.BossId));
        Player.Pet?.DelayedPlay("BattleStart", 2.5); // the beast comes first
        yield return Wait.Run(CoDrawBeast());
        yield return Wait.Run(_scenes.CoAppear());

        void Add(SceneObject part, float x, float y, float size)
        {
            part.Transform.LocalPosition = new(x, y, 0);
            part.Transform.LocalScale = new(size, size, 1);
            Scene.Place(part, _place!.Transform);
        }
    }

    /// <summary>Has the beast drawn while it waits out of sight, where its coming begins or its leaving has ended.</summary>
    private Co CoDrawBeast()
    {
        var beast = Boss!;
        var speed = beast.TimeScale;
        beast.TimeScale = 0;
        Canvas.Prepare(beast.SceneObject);
        BattleRenderer.DrawHardBlows();
        yield return Wait.Until(() => DrawAhead.IsDone, 5, "the beast to be drawn");
        beast.TimeScale = speed;
    }

    private Co CoEnd(RaidFight fight)
    {
        yield return AllIdle();
        if (_turn >= _turnLimit && Boss is { IsAlive: true } && Player is { IsAlive: true })
        {
            yield return Wait.Run(_scenes!.CoPlayerDefeat()); // the turns are used up
        }

        _fight = null;
        yield return Wait.Run(CoFinish(fight));
    }

    private Co CoFinish(RaidFight fight)
    {
        yield return _replay.Conclude(); // now the hero is what the raid has made of him
        Widget.Find<WorldBossBattle>().Close();
        _scenes?.Stop();
        Player?.SceneObject.SetActive(false); // a blow may still have been on its way
        Boss?.SceneObject.SetActive(false);
        Widget.Find<WorldBossResultPopup>().Show(fight);
    }
}
