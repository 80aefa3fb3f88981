namespace Velmora.Game.Character;

using System.Numerics;
using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Effects;
using Velmora.Model.Elemental;

/// <summary>Somebody in the scene: a figure that plays its clips, makes its noises and tells when a blow lands.</summary>
public abstract class Character : Component
{
    private const double CastSeconds = 0.6;

    private Tints _tints = new();
    private IReadOnlyList<Puppet> _parts = [];
    private SceneObject? _shadow;
    private float _shadowSize;
    private Puppet.BoneState? _hip, _head;

    /// <summary>The visible figure: one puppet, or a stack of them.</summary>
    public SceneObject? Figure { get; private set; }

    public CharacterAnimation.Type Playing { get; private set; } = CharacterAnimation.Type.Idle;

    /// <summary>Whether the last blow has reached its target.</summary>
    public bool AttackEndCalled { get; protected set; }

    public bool IsIdle => Playing == CharacterAnimation.Type.Idle;

    /// <summary>How fast all clips pass.</summary>
    public float TimeScale
    {
        get;
        set
        {
            field = value;
            SetTimeScale();
        }
    } = 1;

    /// <summary>Looks to the left, if its figure was drawn to look to the right.</summary>
    public bool IsFlipped
    {
        get => Transform.LocalScale.X < 0;
        set => Transform.LocalScale = Transform.LocalScale with { X = Math.Abs(Transform.LocalScale.X) * (value ? -1 : 1) };
    }

    /// <summary>How much of a colour or a flash is seen on the figure.</summary>
    protected float TintStrength
    {
        set => _tints.Strength = value;
    }

    public float Alpha
    {
        get => _parts.Count > 0 ? _parts[0].Alpha : 0;
        set
        {
            foreach (var part in _parts)
            {
                part.Alpha = value;
            }
        }
    }

    /// <summary>Shows or hides the figure and its companion. Unseen they still run, and the camera follows them.</summary>
    public virtual void SetSeen(bool isSeen)
    {
        foreach (var part in Transform.Children)
        {
            part.SceneObject.SetActive(isSeen && (part.SceneObject != _shadow || HasGround));
        }
    }

    /// <summary>The way from the feet to the place for bars and signs over the head.</summary>
    public Vector3 HUDOffset { get; private set; } = new(0, 1.6f, 0);

    public Vector3 HealOffset { get; private set; }

    /// <summary>Half of the room that the body takes on the ground.</summary>
    public float Reach => Math.Min(Breadth / 2, 1.2f * Math.Abs(Transform.LocalScale.X));

    /// <summary>How broad the figure is.</summary>
    public float Breadth => _parts.Count == 0 ? 0 : _parts[0].Bounds.Width * Math.Abs(Transform.LocalScale.X);

    /// <summary>Stands among the others on this ground: whoever stands lower is nearer, and drawn whole before those behind.</summary>
    public void StandOn(Transform ground)
    {
        Scene.Place(SceneObject, ground);
        Transform.SiblingIndex = ground.Children.Where(other => other != Transform)
            .TakeWhile(other => other.SceneObject.Get<Character>() is not { } fighter
                || fighter.Transform.Position.Y >= Transform.Position.Y)
            .Count();
    }

    /// <summary>Shows this figure in place of the one before.</summary>
    public void Show(SceneObject figure)
    {
        var playing = Playing;
        Figure?.Destroy();
        _shadow ??= MakeShadow();
        Figure = Scene.Place(figure, Transform);
        _parts = figure.GetAllInChildren<Puppet>();
        _hip = _parts[0].Bone("hip");
        _head = _parts[0].Bone("head");
        _parts[0].Events.Subscribe(e => OnAnimatorEvent(e.Name)).AddTo(_parts[0]);
        HUDOffset = OffsetOf("HUD") ?? new(0, _parts[0].Bounds.Top * Transform.LocalScale.Y, 0);
        var crown = _parts.Max(part => part.TopOf("head") ?? 0) * figure.Transform.LocalScale.Y;
        // Hats, plumes and ears differ in height.
        HUDOffset = new(0, Math.Max(HUDOffset.Y, (figure.Transform.LocalPosition.Y + crown) * Transform.LocalScale.Y), 0);
        HealOffset = OffsetOf("HealBorn") ?? HUDOffset;
        _shadowSize = Math.Clamp(_parts[0].Bounds.Width * 0.42f, 0.5f, 2);
        SetTimeScale();
        _tints.Paint(_parts);
        Play(playing);
    }

    public void Play(CharacterAnimation.Type type)
    {
        Playing = type;
        if (_parts.Count == 0)
        {
            return;
        }

        foreach (var part in _parts)
        {
            part.Tracks.Set(0, ClipOf(part, type), type.Loops());
        }

        if (!type.Loops() && _parts[0].Tracks.Current(0) is { } clip)
        {
            clip.Completed += _ =>
            {
                if (ReferenceEquals(_parts[0].Tracks.Current(0), clip) && type.Next() is { } next)
                {
                    Play(next);
                }
            };
        }
    }

    /// <summary>Plays the run. A figure that runs already goes on.</summary>
    public void Run()
    {
        if (Playing != CharacterAnimation.Type.Run)
        {
            Play(CharacterAnimation.Type.Run);
        }
    }

    public void StopRun()
    {
        if (Playing == CharacterAnimation.Type.Run)
        {
            Play(CharacterAnimation.Type.Idle);
        }
    }

    /// <summary>Plays the move of one who is hit, unless the figure does something else.</summary>
    public void Hit()
    {
        if (IsIdle)
        {
            Play(CharacterAnimation.Type.Hit);
        }
    }

    /// <summary>Three stars give the greatest joy.</summary>
    public void Win(int score) => Flash(score switch
    {
        2 => CharacterAnimation.Type.Win_02,
        3 => CharacterAnimation.Type.Win_03,
        _ => CharacterAnimation.Type.Win,
    });

    /// <summary>Plays a move with a flash of light.</summary>
    public void Flash(CharacterAnimation.Type type)
    {
        Play(type);
        foreach (var part in _parts)
        {
            part.Parameter("_FillPhase", 0, 0.6f * _tints.Strength, 0.1f).Loops(2, LoopType.YoYo);
        }
    }

    /// <summary>Plays a blow until the weapon lands. A figure whose blow never comes does not hold up the fight.</summary>
    public Co StrikeHome(CharacterAnimation.Type move)
    {
        for (var attempt = 0; attempt < 3; attempt++)
        {
            AttackEndCalled = false;
            Play(move);
            yield return Wait.EndOfFrame;
            yield return Wait.Until(() => AttackEndCalled || IsIdle, 3, $"the blow of {SceneObject.Name}");
            if (AttackEndCalled)
            {
                break;
            }
        }
    }

    /// <summary>Plays the cast of a skill, with the colours of its element.</summary>
    public Co CoCast(ElementalType element)
    {
        AudioController.Instance.PlaySfx(AudioController.GetElementalCastingSFX(element));
        SkillController.GetCasting(Feet, element)?.Play();
        return Gather();
    }

    public Co Gather()
    {
        Play(CharacterAnimation.Type.Casting);
        yield return Wait.Seconds(CastSeconds);
    }

    /// <summary>Goes back into the pool after some seconds.</summary>
    public void LeaveAfter(double seconds)
    {
        StartRoutine(Leave());

        Co Leave()
        {
            yield return Wait.Seconds(seconds);
            SceneObject.SetActive(false);
        }
    }

    public void Paint(Tint tint, double seconds = double.PositiveInfinity) => _tints.Add(tint, seconds);

    public void Unpaint(Tint tint) => _tints.Remove(tint);

    public float LengthOf(CharacterAnimation.Type type) => _parts.Count == 0 ? 0 : _parts[0].LengthOf(ClipOf(_parts[0], type)) / TimeScale;

    /// <summary>Whether the figure's place is at its feet. Else it has no shadow.</summary>
    protected virtual bool HasGround => true;

    /// <summary>Where the ring of a spell lies.</summary>
    protected virtual Vector3 Feet => Transform.Position;

    protected virtual void OnAnimatorEvent(string name)
    {
        switch (name)
        {
            case "AttackStart":
                AudioController.PlaySwing();
                break;
            case "AttackPoint":
                AttackEndCalled = true;
                break;
            case "Footstep":
                AudioController.PlayFootStep();
                break;
        }
    }

    /// <summary>Fighters come out of a pool: nothing of the last fight clings to them.</summary>
    protected override void OnActivated()
    {
        Tween.KillAll(Transform);
        Transform.LocalScale = Vector3.One;
        Transform.LocalEulerAngles = default;
        foreach (var part in Transform.Children.ToArray())
        {
            part.SceneObject.Destroy();
        }

        _tints = new();
        _parts = [];
        _shadow = null;
        Figure = null;
        Playing = CharacterAnimation.Type.Idle;
        AttackEndCalled = false;
        TimeScale = 1;
    }

    protected override void OnFrame()
    {
        _tints.Update(_parts);
        CastShadow();
    }

    /// <summary>The clip of a part for a move, or the nearest one that the figure has.</summary>
    private static string ClipOf(Puppet part, CharacterAnimation.Type type)
    {
        var name = type.ToString();
        string[] choices =
        [
            name,
            type is CharacterAnimation.Type.CastingAttack or CharacterAnimation.Type.CriticalAttack or CharacterAnimation.Type.Touch
                ? "Attack"
                : name.Split('_')[0],
        ];
        return choices.FirstOrDefault(part.HasClip) ?? "Idle";
    }

    private SceneObject MakeShadow()
    {
        var made = Scene.Place(
            new(
                "Shadow",
                new SpriteRenderer { Sprite = Assets.Load<Sprite>("fx/shadow"), SortingLayer = "InGameBackground", SortingOrder = 100 }),
            Transform);
        made.SetActive(HasGround);
        return made;
    }

    /// <summary>The shadow of a hero who leans, leaps or lies is below the whole body, and not only below the feet.</summary>
    private void CastShadow()
    {
        if (_shadow is null || Figure is null)
        {
            return;
        }

        var hip = PlaceOf(_hip);
        var head = PlaceOf(_head);
        var length = Math.Abs(head - hip ?? 0);
        _shadow.Transform.LocalPosition = new((head + hip) / 2 ?? 0, length * -0.1f, 0);
        _shadow.Transform.LocalScale = new(_shadowSize + length, _shadowSize + (length / 2), 0);

        float? PlaceOf(Puppet.BoneState? bone) => bone?.Position.X * Figure.Transform.LocalScale.X;
    }

    private void SetTimeScale()
    {
        foreach (var part in _parts)
        {
            part.TimeScale = TimeScale;
        }
    }

    private Vector3? OffsetOf(string bone) => _parts.Select(part => part.Bone(bone)).FirstOrDefault(found => found is not null) is { } place
        ? new(0, place.WorldPosition.Y - Transform.Position.Y, 0)
        : null;
}
