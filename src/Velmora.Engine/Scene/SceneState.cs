/*
 * Holds the roots, cameras and contacts of a run and passes frame and quit calls on to components.
 * Component.Activate and Deactivate report here, and Hooks decides which frame lists a component
 * enters. RunFrame starts a component before its first Frame, and RunLateFrame walks a list of its
 * own. Both lists stay valid while hooks add and remove components.
 */
namespace Velmora.Engine;

/// <summary>The objects of a run, and who of them wants to hear of each frame.</summary>
internal sealed class SceneState
{
    private readonly FrameList _frames = new();
    private readonly FrameList _lateFrames = new();

    public Siblings Roots { get; } = new();

    public CameraList Cameras { get; } = new();

    public ContactState Contacts { get; } = new();

    public bool IsQuitting { get; set; }

    public void Activated(Component component)
    {
        var hooks = Component.Hooks.Of(component);
        if (hooks.Frame)
        {
            _frames.Add(component);
        }

        if (hooks.LateFrame)
        {
            _lateFrames.Add(component);
        }

        if (component is BoxCollider collider)
        {
            Contacts.Add(collider);
        }
    }

    public void Deactivated(Component component)
    {
        // Removing from a list that the component never entered does nothing, so the hooks need
        // not be asked again.
        _frames.Remove(component);
        _lateFrames.Remove(component);
        if (component is BoxCollider collider)
        {
            Contacts.Remove(collider);
        }
    }

    public void RunFrame() => _frames.Run(component =>
    {
        if (!component.IsStarted)
        {
            // Never reset, so a component that is activated again is not started again. One that
            // is disabled is not started until it is enabled.
            component.IsStarted = true;
            component.Start();
        }

        // Asked again, because OnStarted may have disabled or deactivated the component.
        if (component is { IsActive: true, Enabled: true })
        {
            component.Frame();
        }
    });

    public void RunLateFrame() => _lateFrames.Run(component => component.LateFrame());

    public void RunQuit()
    {
        foreach (var root in Roots.ToArray())
        {
            // Inactive objects are left out, so their components get no OnQuit.
            foreach (var component in root.SceneObject.GetAllInChildren<Component>())
            {
                component.Quit();
            }
        }
    }

    public void DestroyAll()
    {
        // A copy, because Destroy takes the root out of this list.
        foreach (var root in Roots.ToArray())
        {
            root.SceneObject.Destroy();
        }
    }

    public int CountObjects()
    {
        return Roots.Sum(Count);

        static int Count(Transform transform) => 1 + transform.Children.Sum(Count);
    }

    /// <summary>Components in the order of their activation; who comes in during a frame gets its first call in the next.</summary>
    private sealed class FrameList
    {
        private readonly List<Component?> _components = [];
        /// <summary>
        /// The slot of each component in the list above. Whoever changes the slots must change this
        /// too.
        /// </summary>
        private readonly Dictionary<Component, int> _places = [];

        public void Add(Component component)
        {
            if (_places.TryAdd(component, _components.Count))
            {
                _components.Add(component);
            }
        }

        public void Remove(Component component)
        {
            if (_places.Remove(component, out var place))
            {
                // The slot is emptied, not removed, so the other places stay right and a running
                // walk skips nobody.
                _components[place] = null;
            }
        }

        public void Run(Action<Component> call)
        {
            var frame = EngineHost.Current.FrameCount;
            // Fixed before the walk, so components added by a hook lie beyond its end.
            var count = _components.Count;
            for (var i = 0; i < count; i++)
            {
                if (_components[i] is { Enabled: true } component && component.ActivatedInFrame < frame)
                {
                    call(component);
                }
            }

            // Closes the gaps only after the walk, and only when more than half of the slots are
            // empty: with 10 slots, 4 components lead to it and 5 do not. The order is kept, and
            // the places are written anew.
            if (_places.Count * 2 < _components.Count)
            {
                _components.RemoveAll(component => component is null);
                for (var i = 0; i < _components.Count; i++)
                {
                    _places[_components[i]!] = i;
                }
            }
        }
    }
}
