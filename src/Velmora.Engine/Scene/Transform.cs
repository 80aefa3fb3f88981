/*
 * Keeps the tree of objects and works out world places from local values at each reading, without
 * storing them. A transform stands in its parent's list of siblings or, without a parent but
 * attached, among the scene's roots. SetParent moves it between these lists and then lets
 * SceneObject.ParentChanged update the attached and active states. Subclasses hear of changes
 * through OnChildrenChanged and OnScaled.
 */
namespace Velmora.Engine;

using System.Numerics;

/// <summary>Where an object stands among others. Its place among its siblings is its place in drawing order.</summary>
public class Transform
{
    private readonly Siblings _children = new();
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
        set
        {
            if (Change(ref _localScale, value))
            {
                OnScaled();
            }
        }
    }

    public Vector3 Position
    {
        // Rotation and scale of the parents act on X and Y only; Z is the plain sum up the tree.
        get => new(Vector2.Transform(Vector2.Zero, WorldMatrix), LocalPosition.Z + (Parent?.Position.Z ?? 0));
        set
        {
            // Brings the world point into the parent's space: below a parent at (10, 0) with scale
            // 2, the point (14, 0) becomes (2, 0). If the parent's matrix has no inverse, as with
            // a scale of 0, X and Y are taken as local.
            var local = Parent is { } parent && Matrix3x2.Invert(parent.WorldMatrix, out var inverse)
                ? Vector2.Transform(new(value.X, value.Y), inverse)
                : new Vector2(value.X, value.Y);
            LocalPosition = new(local, value.Z - (Parent?.Position.Z ?? 0));
        }
    }

    /// <summary>From this object's space to the world's.</summary>
    public virtual Matrix3x2 WorldMatrix => Parent is { } parent ? LocalMatrix * parent.WorldMatrix : LocalMatrix;

    /// <summary>
    /// Reads 0 when there are no siblings to stand among. A value out of range is clamped when set:
    /// the last of three has index 2, even if 10 was asked for.
    /// </summary>
    public int SiblingIndex
    {
        get => SiblingList?.IndexOf(this) ?? 0;
        set
        {
            if (SiblingList is { } siblings && siblings.IndexOf(this) != value)
            {
                siblings.Move(this, value);
                Parent?.OnChildrenChanged();
            }
        }
    }

    internal Transform[] ActiveChildren => _children.Active;

    private Matrix3x2 LocalMatrix
    {
        get
        {
            var place = LocalPosition;
            var matrix = _localEulerAngles.Z == 0 ? Matrix3x2.Identity : Matrix3x2.CreateRotation(_localEulerAngles.Z * MathF.PI / 180);
            // Scaling the rows makes a point scale first, then turn; the place is set last and is
            // touched by neither. With scale 2, an angle of 90 and place (5, 0), the point (1, 0)
            // goes to (2, 0), (0, 2) and then (5, 2).
            matrix.M11 *= _localScale.X;
            matrix.M12 *= _localScale.X;
            matrix.M21 *= _localScale.Y;
            matrix.M22 *= _localScale.Y;
            matrix.M31 = place.X;
            matrix.M32 = place.Y;
            return matrix;
        }
    }

    /// <summary>Objects that stand outside of the scene and have no parent have no siblings either.</summary>
    private Siblings? SiblingList => Parent?._children ?? (SceneObject.IsAttached ? EngineHost.Current.Scene.Roots : null);

    public void SetParent(Transform? parent, bool keepWorldPlace = true)
    {
        if (ReferenceEquals(parent, Parent) || !SceneObject.CheckExists("its parent"))
        {
            return;
        }

        // A parent that is this transform or hangs below it would close a ring, and WorldMatrix
        // would never come to an end. The check stands before any change, so a refused call leaves
        // the tree as it was.
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (ReferenceEquals(above, this))
            {
                throw new ArgumentException($"{SceneObject.Path} cannot hang below itself.", nameof(parent));
            }
        }

        // Read while the old parent still counts, and written back once the new one is set.
        var place = keepWorldPlace ? Position : default;
        Detach();
        _parent = parent;
        // The list is looked up with the new parent: without one, an attached object goes to the
        // roots and an unattached one into no list.
        SiblingList?.Add(this);
        if (keepWorldPlace)
        {
            Position = place;
        }

        parent?.OnChildrenChanged();
        // Comes last, because it may wake components, whose hooks should find the final place and
        // parent.
        SceneObject.ParentChanged();
    }

    /// <summary>For walks that know the parent's matrix already.</summary>
    internal Matrix3x2 MatrixBelow(Matrix3x2 parent) => LocalMatrix * parent;

    /// <summary>Breaks the bond without moving anything.</summary>
    internal void Detach()
    {
        var before = _parent;
        // Must come before the parent is cleared, since the parent decides which list this is. For
        // a root the object must still be attached, so Destroy detaches before it discards.
        SiblingList?.Remove(this);
        _parent = null;
        before?.OnChildrenChanged();
    }

    internal void ActiveChanged()
    {
        // The siblings keep an array of the active ones, which is out of date once this object's
        // own state has changed.
        SiblingList?.Changed();
        Parent?.OnChildrenChanged();
    }

    private protected virtual void OnChildrenChanged()
    {
    }

    private protected virtual void OnScaled()
    {
    }

    /// <summary>
    /// True only when the value was written; an equal value or a destroyed object leaves the field
    /// alone, and OnScaled is then not called.
    /// </summary>
    private bool Change(ref Vector3 field, Vector3 value)
    {
        if (field == value || !SceneObject.CheckExists("its place"))
        {
            return false;
        }

        field = value;
        return true;
    }
}
