namespace Velmora.Engine;

/// <summary>The language of the texts: Chinese, Japanese and Korean write some of the same characters differently.</summary>
public static class TextLanguage
{
    private static readonly RunLocal<Holder> Shared = new(() => new());

    /// <summary>The language, as the machine names it: "ja", "zh-Hant".</summary>
    public static string Current
    {
        get => EngineHost.IsRunning ? Shared.Value.Name : "en";
        set
        {
            if (Shared.Value.Name != value)
            {
                Shared.Value.Name = value;
                foreach (var label in Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Label>(inactive: true)))
                {
                    label.Reshape();
                }
            }
        }
    }

    private sealed class Holder
    {
        public string Name { get; set; } = "en";
    }
}
