/*
 * Finds which tagged boxes overlap and tells the components on both objects when an overlap
 * begins, lasts or ends. SceneState enters a BoxCollider in ContactState when it is activated and
 * takes it out when it is deactivated. Update builds the set of touching pairs, compares it with
 * the set of the call before, and hands the differences to Tell, which calls Component.Contact in
 * both directions.
 */
namespace Velmora.Engine;

using System.Numerics;

public enum Contact
{
    Enter,
    Stay,
    Exit,
}

/// <summary>A box in the world that notices other tagged boxes, and presses.</summary>
public class BoxCollider : Component
{
    public Vector2 Center { get; set; }

    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>
    /// Worked out anew at each reading. Min and Max put the two corners in order again after a
    /// mirroring scale: Center (1, 0) and Size (2, 2) under an X scale of −1 give Min (−2, −1) and
    /// Max (0, 1).
    /// </summary>
    internal (Vector2 Min, Vector2 Max) Bounds
    {
        get
        {
            var matrix = Transform.WorldMatrix;
            var a = Vector2.Transform(Center - (Size / 2), matrix);
            var b = Vector2.Transform(Center + (Size / 2), matrix);
            return (Vector2.Min(a, b), Vector2.Max(a, b));
        }
    }

    /// <summary>Takes the shape of the box of another object.</summary>
    /// <param name="boxCollider">The other box.</param>
    /// <param name="localPosition">Where the other object stands, as seen from this one.</param>
    /// <param name="localScale">How large the other object is, as seen from this one.</param>
    public void SetCollider(BoxCollider boxCollider, Vector2 localPosition, Vector2 localScale)
    {
        Center = localPosition + (localScale * boxCollider.Center);
        Size = localScale * boxCollider.Size;
    }

    public bool Contains(Vector2 point)
    {
        var (min, max) = Bounds;
        return point.X >= min.X && point.X <= max.X && point.Y >= min.Y && point.Y <= max.Y;
    }
}

internal sealed class ContactState
{
    private readonly List<BoxCollider> _colliders = [];
    private HashSet<(BoxCollider, BoxCollider)> _touching = [];

    public IReadOnlyList<BoxCollider> Colliders => _colliders;

    public void Add(BoxCollider collider) => _colliders.Add(collider);

    public void Remove(BoxCollider collider)
    {
        _colliders.Remove(collider);
        // The pairs go without an Exit call, so the next Update knows nothing of them.
        _touching.RemoveWhere(pair => pair.Item1 == collider || pair.Item2 == collider);
    }

    public void Update()
    {
        var boxes = _colliders
            .Where(collider => collider.Enabled && collider.SceneObject.Tag.Length > 0)
            .Select(collider => (Collider: collider, collider.Bounds))
            .OrderBy(box => box.Bounds.Min.X)
            .ToArray();
        // A single box can form no pair, but pairs from the last call still need their Exit.
        if (boxes.Length < 2 && _touching.Count == 0)
        {
            return;
        }

        HashSet<(BoxCollider, BoxCollider)> now = [];
        for (var i = 0; i < boxes.Length; i++)
        {
            // The boxes are sorted by left edge, so the first one that starts beyond this right
            // edge ends the search. With X ranges 0–2, 1–3 and 5–6, the first box is tested
            // against the second only. Edges that just meet count as touching.
            for (var j = i + 1; j < boxes.Length && boxes[j].Bounds.Min.X <= boxes[i].Bounds.Max.X; j++)
            {
                var a = boxes[i];
                var b = boxes[j];
                if (a.Bounds.Min.Y <= b.Bounds.Max.Y && b.Bounds.Min.Y <= a.Bounds.Max.Y)
                {
                    // The lower id comes first, so two objects give the same pair however the
                    // sorting turns out; otherwise a lasting contact could look like an Exit and
                    // an Enter.
                    now.Add(a.Collider.SceneObject.Id < b.Collider.SceneObject.Id ? (a.Collider, b.Collider) : (b.Collider, a.Collider));
                }
            }
        }

        var before = _touching;
        _touching = now;
        // The list is fixed before any hook runs, because a hook that deactivates a box takes
        // pairs out of the new set, and those would then pass for ended ones.
        foreach (var pair in before.Where(pair => !now.Contains(pair)).ToArray())
        {
            Tell(pair, Contact.Exit);
        }

        // A copy, since Remove may change this very set while the hooks run.
        foreach (var pair in now.ToArray())
        {
            Tell(pair, before.Contains(pair) ? Contact.Stay : Contact.Enter);
        }
    }

    private static void Tell((BoxCollider A, BoxCollider B) pair, Contact kind)
    {
        foreach (var (one, other) in new[] { pair, (pair.B, pair.A) })
        {
            foreach (var component in one.SceneObject.Components.ToArray())
            {
                // Asked before each call, because an earlier hook may have deactivated either
                // side.
                if (component.IsActive && other.IsActive)
                {
                    component.Contact(other, kind);
                }
            }
        }
    }
}
