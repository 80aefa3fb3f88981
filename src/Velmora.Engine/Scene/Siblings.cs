namespace Velmora.Engine;

using System.Collections;

/// <summary>
/// Objects below one parent, in drawing order. Whoever walks the tree sees only the active ones, however many others there are.
/// </summary>
internal sealed class Siblings : IReadOnlyList<Transform>
{
    private readonly List<Transform> _all = [];
    private Transform[]? _active;

    public int Count => _all.Count;

    /// <summary>A copy for as long as nothing changes, so it can be walked while hooks change the tree.</summary>
    public Transform[] Active => _active ??= [.. _all.Where(transform => transform.SceneObject.ActiveSelf)];

    public Transform this[int index] => _all[index];

    public void Changed() => _active = null;

    public void Add(Transform transform)
    {
        _all.Add(transform);
        Changed();
    }

    public void Remove(Transform transform)
    {
        _all.Remove(transform);
        Changed();
    }

    public void Move(Transform transform, int index)
    {
        _all.Remove(transform);
        _all.Insert(Math.Clamp(index, 0, _all.Count), transform);
        Changed();
    }

    public int IndexOf(Transform transform) => _all.IndexOf(transform);

    public List<Transform>.Enumerator GetEnumerator() => _all.GetEnumerator();

    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => _all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _all.GetEnumerator();
}
