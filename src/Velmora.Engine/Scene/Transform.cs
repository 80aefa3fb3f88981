namespace Velmora.Engine;

using System.Numerics;

/// <summary>Where an object stands among others. Its place among its siblings is its place in drawing order.</summary>
public class Transform
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Vector3 _localEulerAngles;
    private Vector3 _localScale = Vector3.One;
    private Transform? _parent;

    internal Transform()
    {
    }

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform? Parent
    {
        get => _parent;
        set => SetParent(value);
    }

    public IReadOnlyList<Transform> Children => _children;

    public int ChildCount => _children.Count;

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set => Change(ref _localPosition, value);
    }

    /// <summary>In degrees.</summary>
    public Vector3 LocalEulerAngles
    {
        get => _localEulerAngles;
        set => Change(ref _localEulerAngles, value);
    }

    /// <summary>A negative scale mirrors.</summary>
    public Vector3 LocalScale
    {
        get => _localScale;
        set => Change(ref _localScale, value);
    }

    public Vector3 Position
    {
        get => new(Vector2.Transform(Vector2.Zero, WorldMatrix), LocalPosition.Z + (Parent?.Position.Z ?? 0));
        set
        {
            var local = Parent is { } parent && Matrix3x2.Invert(parent.WorldMatrix, out var inverse)
                ? Vector2.Transform(new(value.X, value.Y), inverse)
                : new Vector2(value.X, value.Y);
            LocalPosition = new(local, value.Z - (Parent?.Position.Z ?? 0));
        }
    }

    /// <summary>From this object's space to the world's.</summary>
    public virtual Matrix3x2 WorldMatrix => Parent is { } parent ? LocalMatrix * parent.WorldMatrix : LocalMatrix;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (siblings.Remove(this))
            {
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
                NotifyChanged();
            }
        }
    }

    internal int Version { get; private set; }

    /// <summary>For walks that know the parent's matrix already.</summary>
    internal Matrix3x2 MatrixBelow(Matrix3x2 parent) => LocalMatrix * parent;

    private protected Matrix3x2 LocalMatrix =>
        Matrix3x2.CreateScale(_localScale.X, _localScale.Y)
        * Matrix3x2.CreateRotation(_localEulerAngles.Z * MathF.PI / 180)
        * Matrix3x2.CreateTranslation(LocalPosition.X, LocalPosition.Y);

    private List<Transform> Siblings => Parent?._children ?? (SceneObject.IsAttached ? EngineHost.Current.Scene.Roots : []);

    public void SetParent(Transform? parent, bool keepWorldPlace = true)
    {
        if (ReferenceEquals(parent, Parent) || !SceneObject.CheckExists("its parent"))
        {
            return;
        }

        for (var above = parent; above is not null; above = above.Parent)
        {
            if (ReferenceEquals(above, this))
            {
                throw new ArgumentException($"{SceneObject.Path} cannot hang below itself.", nameof(parent));
            }
        }

        var place = Position;
        Siblings.Remove(this);
        _parent = parent;
        (parent?._children ?? Siblings).Add(this);
        if (keepWorldPlace)
        {
            Position = place;
        }

        NotifyChanged();
        SceneObject.ParentChanged();
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public Transform GetChild(int index) => _children[index];

    /// <summary>Breaks the bond without moving anything; the object is being destroyed.</summary>
    internal void Detach()
    {
        Siblings.Remove(this);
        _parent = null;
    }

    internal virtual void NotifyChanged() => Version++;

    private void Change(ref Vector3 field, Vector3 value)
    {
        if (field != value && SceneObject.CheckExists("its place"))
        {
            field = value;
            NotifyChanged();
        }
    }
}
