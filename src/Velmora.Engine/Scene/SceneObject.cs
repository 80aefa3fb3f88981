namespace Velmora.Engine;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A thing in the scene: a place, a name and the components that make it do something. A new object stands outside of the
/// scene until it is placed there, so that a whole tree can be put together before any part of it wakes.
/// </summary>
public sealed class SceneObject
{
    private static int _lastId;

    private readonly List<Component> _components = [];
    private bool _isLeaving;

    public SceneObject(string name, params ReadOnlySpan<Component> components)
        : this(name, new Transform(), components)
    {
    }

    internal SceneObject(string name, Transform transform, ReadOnlySpan<Component> components)
    {
        Name = name;
        Transform = transform;
        transform.SceneObject = this;
        foreach (var component in components)
        {
            Add(component);
        }
    }

    public string Name { get; set; }

    public string Tag { get; set; } = string.Empty;

    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public bool Exists { get; private set; } = true;

    public bool SurvivesSceneLoad { get; set; }

    public Transform Transform { get; }

    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInTree { get; private set; }

    /// <summary>The names from the root to here, as logs and tests give them.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.SceneObject.Path}/{Name}" : Name;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>For loops that run in every frame.</summary>
    internal List<Component> Parts => _components;

    internal bool IsAttached { get; private set; }

    /// <summary>The object's own canvas, which its rectangle asks for at every reading.</summary>
    internal Canvas? Canvas { get; private set; }

    /// <summary>An object with a rectangle, for canvases.</summary>
    public static SceneObject Ui(string name, params ReadOnlySpan<Component> components) => new(name, new RectTransform(), components);

    public T Add<T>(T component)
        where T : Component
    {
        if (!CheckExists("a component"))
        {
            return component;
        }

        component.Join(this);
        _components.Add(component);
        Canvas ??= component as Canvas;
        if (ActiveInTree)
        {
            component.Create();
            if (ActiveInTree)
            {
                component.Activate();
            }
        }

        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    public T? GetInChildren<T>(bool inactive = false)
        where T : class
    {
        if (!inactive && !ActiveSelf)
        {
            return null;
        }

        if (Get<T>() is { } own)
        {
            return own;
        }

        foreach (var child in Transform.Children)
        {
            if (child.SceneObject.GetInChildren<T>(inactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public T? GetInParents<T>()
        where T : class => Get<T>() ?? Transform.Parent?.SceneObject.GetInParents<T>();

    public IReadOnlyList<T> GetAllInChildren<T>(bool inactive = false)
        where T : class
    {
        List<T> found = [];
        Collect(this);
        return found;

        void Collect(SceneObject from)
        {
            if (!inactive && !from.ActiveSelf)
            {
                return;
            }

            found.AddRange(from._components.OfType<T>());
            foreach (var child in from.Transform.Children)
            {
                Collect(child.SceneObject);
            }
        }
    }

    /// <summary>Looks below this object, at inactive ones too: "TextRect/Text".</summary>
    public SceneObject? Find(string path)
    {
        var from = this;
        foreach (var name in path.Split('/'))
        {
            from = from?.Transform.Children.FirstOrDefault(child => child.SceneObject.Name == name)?.SceneObject;
        }

        return from;
    }

    /// <summary>Whether it is the other one or hangs anywhere below it.</summary>
    public bool IsBelow(SceneObject other)
    {
        var transform = Transform;
        while (transform is not null && transform.SceneObject != other)
        {
            transform = transform.Parent;
        }

        return transform is not null;
    }

    public void SetActive(bool on)
    {
        if (ActiveSelf == on || !CheckExists("its state") || _isLeaving)
        {
            return;
        }

        ActiveSelf = on;
        Transform.ActiveChanged();
        UpdateActive();
    }

    /// <summary>Destroys the object at once, or after so many game seconds.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (!Exists)
        {
            return;
        }

        if (afterSeconds > 0)
        {
            EngineHost.Current.Routines.Start(DestroyLater(afterSeconds), null);
            return;
        }

        if (_isLeaving)
        {
            return; // one of the object's own last hooks has called this again
        }

        _isLeaving = true;
        SetActiveInTree(false);
        Transform.Detach();
        Discard();
    }

    public override string ToString() => Path;

    internal void Attach()
    {
        if (!IsAttached)
        {
            SetAttached(true);
            UpdateActive();
        }
    }

    internal void ParentChanged()
    {
        var attached = Transform.Parent?.SceneObject.IsAttached ?? IsAttached;
        if (attached != IsAttached)
        {
            SetAttached(attached);
        }

        UpdateActive();
    }

    internal bool CheckExists(string what)
    {
        if (!Exists)
        {
            Debug.Warning($"{Name} was destroyed: {what} cannot change any more.");
        }

        return Exists;
    }

    private Co DestroyLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Destroy();
    }

    private void SetAttached(bool attached)
    {
        IsAttached = attached;
        foreach (var child in Transform.Children)
        {
            child.SceneObject.SetAttached(attached);
        }
    }

    private void UpdateActive() =>
        SetActiveInTree(IsAttached && ActiveSelf && (Transform.Parent?.SceneObject.ActiveInTree ?? true));

    private void SetActiveInTree(bool active)
    {
        if (active == ActiveInTree)
        {
            return;
        }

        List<SceneObject> changed = [];
        Mark(this);
        if (active)
        {
            // All parts stand before the first one wakes; a part that is switched off meanwhile is passed over.
            Each(changed, component => component.Create());
            Each(changed, component => component.Activate());
        }
        else
        {
            foreach (var o in changed)
            {
                for (var i = 0; i < o._components.Count && !o.ActiveInTree; i++)
                {
                    o._components[i].Deactivate();
                }
            }
        }

        void Mark(SceneObject o)
        {
            o.ActiveInTree = active;
            changed.Add(o);
            if (active && o.Transform is RectTransform { Parent: not RectTransform } top)
            {
                LayoutState.Mark(top); // nobody above has kept in mind what changed meanwhile
            }
            foreach (var child in o.Transform.Children)
            {
                if (child.SceneObject.ActiveSelf)
                {
                    Mark(child.SceneObject);
                }
            }
        }

        static void Each(List<SceneObject> objects, Action<Component> call)
        {
            foreach (var o in objects)
            {
                for (var i = 0; i < o._components.Count && o.ActiveInTree; i++)
                {
                    call(o._components[i]);
                }
            }
        }
    }

    private void Discard()
    {
        Exists = false;
        IsAttached = false;
        foreach (var component in _components)
        {
            component.Discard();
        }

        foreach (var child in Transform.Children.ToArray())
        {
            child.Detach();
            child.SceneObject.Discard();
        }
    }
}

public static class SceneObjectExtensions
{
    /// <summary>Neither missing nor destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? o) => o is { Exists: true };
}
