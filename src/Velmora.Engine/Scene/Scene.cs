namespace Velmora.Engine;

/// <summary>The one scene that is open.</summary>
public static class Scene
{
    public static bool IsQuitting => !EngineHost.IsRunning || State.IsQuitting;

    public static IReadOnlyList<Transform> Roots => State.Roots;

    private static SceneState State => EngineHost.Current.Scene;

    /// <summary>Puts an object into the scene, as a root or below a parent. Here it wakes.</summary>
    public static SceneObject Place(SceneObject sceneObject, Transform? parent = null)
    {
        if (parent is not null)
        {
            sceneObject.Transform.SetParent(parent, keepWorldPlace: false);
        }
        else if (!sceneObject.IsAttached)
        {
            State.Roots.Add(sceneObject.Transform);
            sceneObject.Attach();
        }

        return sceneObject;
    }

    /// <summary>Destroys what does not survive, and creates the template of the new scene. Done with the next frame.</summary>
    public static Task Load(string name)
    {
        foreach (var root in State.Roots.ToArray())
        {
            if (!root.SceneObject.SurvivesSceneLoad)
            {
                root.SceneObject.Destroy();
            }
        }

        Templates.Create($"Scenes/{name}");
        return Frames.Next();
    }

    /// <summary>The first active component of a type, in the order of the tree.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var root in State.Roots)
        {
            if (root.SceneObject.GetInChildren<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first active object of a name, anywhere in the tree.</summary>
    public static SceneObject? Find(string name)
    {
        return State.Roots.Select(Search).FirstOrDefault(found => found is not null);

        SceneObject? Search(Transform transform) =>
            !transform.SceneObject.ActiveSelf ? null
            : transform.SceneObject.Name == name ? transform.SceneObject
            : transform.Children.Select(Search).FirstOrDefault(found => found is not null);
    }
}
