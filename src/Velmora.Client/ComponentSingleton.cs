namespace Velmora;

using Velmora.Engine;

/// <summary>A component of which the running client has exactly one. It outlives scenes, and is made when it is first asked for.</summary>
public abstract class ComponentSingleton<T> : Component
    where T : ComponentSingleton<T>
{
    private static readonly RunLocal<Holder> Held = new(() => new());

    public static T Instance
    {
        get
        {
            if (Held.Value.Component is not { Exists: true })
            {
                if (Scene.IsQuitting)
                {
                    QmDebug.Log(
                        $"[ComponentSingleton]Instance '{typeof(T)}' already destroyed on application quit. Won't create again - returning null.");
                }
                else if (!MainThread.Switch().IsCompleted)
                {
                    throw new NoEngineException(); // late work of a game that has ended must not make that of the next one
                }
                else
                {
                    Scene.Place(new(typeof(T).FullName!, Activator.CreateInstance<T>()));
                }
            }

            return Held.Value.Component!;
        }
    }

    protected override void OnCreated()
    {
        if (Held.Value.Component is { Exists: true })
        {
            QmDebug.LogWarning($"{typeof(T)} already exist!");
            SceneObject.Destroy();
            return;
        }

        Held.Value.Component = (T)this;
        SceneObject.SurvivesSceneLoad = true;
    }

    private sealed class Holder
    {
        public T? Component;
    }
}
