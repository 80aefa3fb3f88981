namespace Velmora.Game.Character;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model;

/// <summary>
/// A fighter of a stage. While nothing is to be done he runs to his enemies; when one is near enough he stands, and acts out what the log
/// tells, one action after the other.
/// </summary>
public abstract class Actor(Stage stage) : Combatant
{
    private readonly LifeOverhead _life = new();

    /// <summary>Units a second, to the right; 0 for a fighter who stands.</summary>
    public float RunSpeed { get; set; }

    public new CharacterBase Model
    {
        get => (CharacterBase)base.Model;
        set => base.Model = value;
    }

    /// <summary>1 for a fighter who looks to the right, else -1.</summary>
    public abstract int Direction { get; }

    protected Stage Stage => stage;

    protected abstract float RunSpeedDefault { get; }

    /// <summary>Whether no foe is in reach, and the fighter has one to run to, or runs on without foes.</summary>
    private bool CanRun =>
        RunSpeed != 0 && !stage.FoesOf(this).Any(TargetInAttackRange) && (stage.FoesOf(this).Any() || (RunsOn && !Actions.HasAction));

    /// <summary>Whether the fighter runs on when there are no foes.</summary>
    protected virtual bool RunsOn => false;

    protected override bool IsHeadFree => _life.IsBare;

    /// <summary>The distance between the fronts of two fighters.</summary>
    public float DistanceTo(Actor other) => ((other.Transform.Position.X - Transform.Position.X) * Direction) - Reach - other.Reach;

    public virtual bool TargetInAttackRange(Actor other) => IsNear(other);

    public void StartRun() => RunSpeed = RunSpeedDefault;

    public new void StopRun()
    {
        RunSpeed = 0;
        base.StopRun();
    }

    /// <summary>Sets the fighter anew: for a new fight, or for another fighter with the same figure.</summary>
    public virtual void Set(CharacterBase model, bool updateCurrentHp)
    {
        Model = model;
        if (updateCurrentHp)
        {
            CurrentHp = model.HP;
        }

        OnLifeChanged();
    }

    public override Combatant? TargetOf(Blow blow) => blow.Target is CharacterBase target ? stage.GetActor(target) : null;

    public override void See(Blow blow) => Set((CharacterBase)blow.Target!, updateCurrentHp: false);

    public void Dead() => StartRoutine(Dying());

    protected virtual void OnDeadStart()
    {
    }

    protected abstract void OnDeadEnd();

    protected virtual Co Dying()
    {
        yield return Wait.While(() => Actions.HasAction, 10, $"the last deed of {SceneObject.Name}");
        OnDeadStart();
        StopRun();
        Flash(CharacterAnimation.Type.Die);
        yield return Wait.Seconds(0.2);
        _life.Remove(); // last words go with the body
        yield return Wait.Seconds(0.8);
        OnDeadEnd();
    }

    protected bool IsNear(Actor other) => DistanceTo(other) < Model.AttackRange;

    protected override void OnLifeChanged()
    {
        if (BattleRenderer.Instance.IsOnBattle.Value && IsActive && (IsAlive || _life.IsThere))
        {
            _life.Show(Model, CurrentHp);
        }
    }

    /// <summary>Runs, or acts when a foe is in reach or an action is queued.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (CanRun)
        {
            Run();
            Transform.Position += new System.Numerics.Vector3(RunSpeed * Clock.Delta, 0, 0);
            return;
        }

        if (RunSpeed != 0)
        {
            StopRun();
        }

        Actions.Next();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        _life.Follow(Transform, HUDOffset, stage.IsShowHud && IsAlive);
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        RunSpeed = 0;
        _life.Remove();
        FallSilent();
    }

    protected override Co Act(ActionParams action)
    {
        yield return Wait.Run(LetFallingEnd(action));
        yield return Wait.Seconds(ActionDelay);
        yield return Wait.Run(stage.CoSkill(this, action));
    }

    protected override Co Strike(CharacterAnimation.Type move, System.Action land)
    {
        RunSpeed = 0;
        yield return Wait.Run(StrikeHome(move));
        land();
    }
}
