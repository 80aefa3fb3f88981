namespace Velmora.Game.Battle;

using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.Lookup;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;
using Velmora.State;
using Velmora.UI;
using Player = Velmora.Game.Character.Player;

/// <summary>
/// Shows the fights of lands, event dungeons, tower and adventure boss. The log has decided everything; here it is walked through, event by
/// event, and only when it is over does the player's hero become what the fight has made of him.
/// </summary>
public sealed partial class Stage : ComponentSingleton<Stage>, ISkillStage
{
    public const float DefaultAnimationTimeScaleWeight = 1, AcceleratedAnimationTimeScaleWeight = 1.6f, StageSkipSpeed = 3;

    /// <summary>The height of the ground on which the fighters stand.</summary>
    public const float Floor = -2.25f;

    private const double EnterDelay = 2;

    private readonly Replay _replay;
    private readonly LastSeen _log = new();
    private readonly BattleBackground _background = new();
    private BattleResultPopup.Model _result = new();

    public Stage() => _replay = new(this);

    /// <summary>The fight that is shown; null in the village.</summary>
    public StageFight? Fight { get; internal set; }

    public StageType StageType => Fight?.Type ?? default;

    public int WorldId => Fight?.Log.WorldId ?? 0;

    public int StageId => Fight?.Log.StageId ?? 0;

    public int WaveNumber { get; private set; }

    public int WaveTurn { get; private set; }

    /// <summary>The player wants to leave after this fight.</summary>
    public bool IsExitReserved { get; set; }

    public bool IsShowHud { get; private set; }

    public bool IsPlaying => _replay.IsPlaying;

    /// <summary>Whether each foe whom the hero runs down also shakes the picture.</summary>
    public bool StageSkipCritical { get; set; }

    public Enemy? Boss { get; private set; }

    /// <summary>The speed of all fighters.</summary>
    public float AnimationTimeScaleWeight { get; private set; } = DefaultAnimationTimeScaleWeight;

    /// <summary>Sets the speed of all fighters. Monsters who begin to run later do so as fast as ever.</summary>
    public void SetSpeed(float speed)
    {
        AnimationTimeScaleWeight = speed;
        foreach (var actor in Actors)
        {
            actor.TimeScale = PaceOf(actor);
            if (actor.RunSpeed != 0)
            {
                actor.StartRun();
                actor.RunSpeed *= actor is StageMonster ? speed : 1;
            }
        }
    }

    public void OnStartStage(StageFight fight)
    {
        if (!IsPlaying)
        {
            ObjectPool.Instance.ReleaseAll();
        }

        _replay.Play([CoStageEnter(fight), .. Steps(fight.Log), CoStageEnd(fight)], ActionRenderHandler.Instance.Battle.OverAsync);
    }

    /// <summary>Loads the ground before the fighters come.</summary>
    public void SetGround(StageFight fight)
    {
        _floors = 0;
        _background.Load(Place(fight).Background, 3);
    }

    /// <summary>Clears the stage when the player goes elsewhere. The outcome of the fight takes effect all the same.</summary>
    public void Leave()
    {
        _replay.Cut();
        BattleRenderer.Instance.IsOnBattle.Value = false;
        BattleRenderer.Instance.ReleaseMonsterResources();
        SetSpeed(DefaultAnimationTimeScaleWeight);
        RemoveActors();
        _background.Clear();
        ObjectPool.Instance.ReleaseAll();
        ObjectPool.Instance.RemoveAllExceptFirst();
        ActionCamera.Instance.Idle();
        ActionCamera.Instance.SetPosition(0, 0);
        Fight = null;
        Boss = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Scene.Place(new("Background", _background), Transform);
        BattleRenderer.Instance.OnStageStart += OnStartStage;
        Lobby.OnLobbyEnterEvent.Subscribe(_ => Leave()).AddTo(this);
    }

    protected override void OnDiscarded() => BattleRenderer.Instance.OnStageStart -= OnStartStage;

    private IEnumerable<System.Collections.IEnumerator> Steps(BattleLog log)
    {
        var isRushing = false;
        foreach (var step in log)
        {
            if (step is Breakthrough != isRushing)
            {
                isRushing = !isRushing;
                yield return isRushing ? CoBreakThroughStart() : CoBreakThroughEnd();
            }

            yield return _log.Follow(step, this);
        }
    }

    private Co CoStageEnter(StageFight fight)
    {
        BattleRenderer.Instance.IsOnBattle.Value = true;
        Fight = fight;
        WaveNumber = 0;
        WaveTurn = 0;
        IsExitReserved = false;
        _lesson = 0;
        _result = new()
        {
            StageType = fight.Type, IsTrial = fight.IsTrial, LastClearedStageIdBeforeResponse = States.Instance.LastClearedStage,
        };
        SetSpeed(fight.Type == StageType.AdventureBoss ? AcceleratedAnimationTimeScaleWeight : DefaultAnimationTimeScaleWeight);
        SetGround(fight);
        _log.Clear();
        RemoveActors();
        var player = AddActor<Player>(
            fight.Log.First(step => step is SpawnPlayer).Character,
            new(ActionCamera.Instance.Cam.Transform.Position.X - 4.2f, Floor, 0));
        SelectedPlayer = player;
        player.StartRun();
        ActionCamera.Instance.ChaseX(player.Transform);

        IsShowHud = false;
        Widget.Find<HeaderMenuStatic>().Close(ignoreCloseAnimation: true);
        var title = Widget.Find<StageTitle>();
        if (fight.Climb is { } climb)
        {
            var floors = Widget.Find<Battle>().FloorProgressBar;
            floors.SetFloors(climb.FirstFloor, climb.FirstFloor + climb.InReach - 1);
            title.Show(floors.FloorText.Text);
        }
        else
        {
            title.Show(StageTitle.NameOf(fight.Type, StageId));
        }

        yield return Wait.Seconds(EnterDelay);
        title.Close();
        player.Pet?.Play("BattleStart");
        AudioController.Instance.PlayMusic(Place(fight).Music);
        IsShowHud = true;
    }

    /// <summary>The background and the music of a stage.</summary>
    private (string Background, string Music) Place(StageFight fight)
    {
        var tables = TableSheets.Instance;
        var stage = fight.Log.StageId;
        switch (fight.Type)
        {
            case StageType.EventDungeon when tables.EventDungeonStageSheet.TryGetValue(stage, out var row):
                return (row.Background, row.BGM);
            case StageType.AdventureBoss:
                return (AdventureBossBackground, MusicCode.AdventureBoss01);
            case StageType.InfiniteTower:
                return ($"InfiniteTower_0{(InfiniteTowerFloorHelper.GetFloorNumber(stage) % 3) + 1}", tables.StageSheet[1].BGM);
            default:
                var known = tables.StageSheet.TryGetValue(stage, out var found) ? found : tables.StageSheet[1];
                return (known.Background, known.BGM);
        }
    }
}
