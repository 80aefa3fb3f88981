namespace Velmora.Game.Scenery;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.UI;

/// <summary>The camera of fights. It follows a figure, and shakes with hard blows.</summary>
public sealed class ActionCamera : ComponentSingleton<ActionCamera>
{
    public const float DefaultLead = 2.6f;

    /// <summary>Between these shapes the picture fills all of the screen; beyond, there are bars.</summary>
    private const float MinScreenRatio = 4f / 3, MaxScreenRatio = 22f / 9;

    /// <summary>How much wider than high the picture of a fight is at least.</summary>
    private const float MinFightRatio = 16f / 9;

    private const float SmoothSpeed = 3, ShakeSeconds = 0.25f, ShakeWidth = 0.06f, ShakeHeight = 0.1f, HoldSeconds = 0.07f;

    private readonly Fsm<State> _fsm;
    private Transform? _target;
    private Vector3 _place;
    private float _shake;
    private TimeSpan _heldUntil;

    /// <summary>Whether the picture has the same shape on every screen.</summary>
    private bool _isFixed;

    /// <summary>The clock's speed from before a hard blow, while the picture stands still; else 0.</summary>
    private float _scale;

    public ActionCamera()
    {
        _fsm = new(this);
        _fsm.RegisterStateRoutine(State.Idle, () => While(() => !IsFollowing && _shake <= 0, () => { }));
        _fsm.RegisterStateRoutine(State.ChaseX, () => While(() => IsFollowing && _shake <= 0, Follow));
        _fsm.RegisterStateRoutine(State.Shake, () => While(() => _shake > 0, Tremble));
    }

    private enum State
    {
        Idle,
        ChaseX,
        Shake,
    }

    /// <summary>How far the camera looks ahead of the figure that it follows.</summary>
    public float Lead { get; set; } = DefaultLead;

    /// <summary>The scene's camera.</summary>
    public Camera2D Cam => Camera2D.Main ?? SceneObject.Add(new Camera2D());

    private bool IsHeld => _scale > 0;

    /// <summary>The camera keeps up with a hero who runs past floors.</summary>
    private static float Haste =>
        Stage.Instance.AnimationTimeScaleWeight is > Stage.AcceleratedAnimationTimeScaleWeight and var weight ? weight : 1;

    private bool IsFollowing => _target is { SceneObject: { Exists: true, ActiveInTree: true } };

    public void ChaseX(Transform target) => _target = target;

    public void Idle()
    {
        _target = null;
        _shake = 0;
        LetGo();
    }

    public void SetPosition(float x, float y)
    {
        _place = new(x, y, 0);
        Cam.Transform.Position = _place;
    }

    /// <summary>A point of the screen in the world.</summary>
    public Vector3 GetWorldPosition(PivotPresetType screenPivot) => Cam.ViewportToWorld(screenPivot.ToPoint());

    /// <summary>Where something has to be, so that a corner or an edge of its picture touches a point of the screen.</summary>
    public Vector3 GetWorldPosition(Transform target, PivotPresetType screenPivot, Sprite sprite, PivotPresetType spritePivot)
    {
        var half = (spritePivot.ToPoint() - new Vector2(0.5f)) * sprite.WorldSize;
        var world = target.WorldMatrix;
        return GetWorldPosition(screenPivot) - new Vector3(half.X * world.M11, half.Y * world.M22, 0);
    }

    public void Shake() => _shake = ShakeSeconds;

    /// <summary>Switches between one shape for all screens and as much as each can show.</summary>
    public void ChangeRatioState() => _isFixed = !_isFixed;

    /// <summary>A blow so hard that the picture stands still for a moment.</summary>
    public void Jolt()
    {
        Shake();
        Hold();
    }

    /// <summary>Lets the picture stand still for a moment.</summary>
    public void Hold()
    {
        if (!IsHeld)
        {
            _scale = Clock.Scale;
            Clock.Scale *= 0.03f;
        }

        _heldUntil = Clock.Real + TimeSpan.FromSeconds(HoldSeconds);
    }

    /// <summary>Ends the standstill of a hard blow.</summary>
    public void LetGo()
    {
        if (IsHeld)
        {
            Clock.Scale = _scale;
            _scale = 0;
        }
    }

    protected override void OnFrame()
    {
        Fit();
        if (Clock.Real >= _heldUntil)
        {
            LetGo();
        }
    }

    protected override void OnActivated() => _fsm.Run(State.Idle);

    protected override void OnDeactivated()
    {
        _fsm.Kill();
        LetGo();
    }

    /// <summary>
    /// Repeats a step in every frame, but not while the picture stands still. At the end a shake that is due comes first, then following.
    /// </summary>
    private Co While(Func<bool> holds, System.Action step)
    {
        while (holds())
        {
            if (!IsHeld)
            {
                step();
            }

            yield return null;
        }

        _fsm.Next = _shake > 0 ? State.Shake : IsFollowing ? State.ChaseX : State.Idle;
    }

    private void Follow()
    {
        _place.X += (_target!.Position.X + Lead - _place.X) * Math.Clamp(Haste * SmoothSpeed * Clock.Delta, 0, 1);
        Cam.Transform.Position = _place;
    }

    private void Tremble()
    {
        if (IsFollowing)
        {
            Follow();
        }

        _shake -= Clock.RealDelta;
        Cam.Transform.Position = _shake <= 0
            ? _place
            : _place
                + new Vector3(PresentationRandom.Range(-ShakeWidth, ShakeWidth), PresentationRandom.Range(-ShakeHeight, ShakeHeight), 0);
    }

    /// <summary>A fight begins with the press, while its preparation or the picture of the way is still there.</summary>
    private static bool IsFightSeen() => BattleRenderer.Instance.IsOnBattle.Value
        ? !Widget.FindWidgets().Any(window => window is FightPreparation or ArenaBattleLoadingScreen
            && window.AnimationState.Value is Widget.AnimationStateType.Showing or Widget.AnimationStateType.Shown)
        : Widget.TryFind<UI.Battle>(out var battle) && battle.IsActive();

    private void Fit()
    {
        var wanted = _isFixed || (Screen.Aspect < MinFightRatio && IsFightSeen())
            ? MinFightRatio
            : Math.Clamp(Screen.Aspect, MinScreenRatio, MaxScreenRatio);
        wanted /= Screen.Aspect;
        Cam.ViewportRect = wanted >= 1 ? new(0, (1 - (1 / wanted)) / 2, 1, 1 / wanted) : new((1 - wanted) / 2, 0, wanted, 1);
    }
}
