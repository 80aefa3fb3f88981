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
                Reshape();
            }
        }
    }

    /// <summary>How the language changes the labels.</summary>
    public static TextHabits Habits
    {
        get => Shared.Value.Habits;
        set
        {
            if (Shared.Value.Habits != value)
            {
                Shared.Value.Habits = value;
                Reshape();
            }
        }
    }

    private static void Reshape()
    {
        foreach (var label in Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Label>(inactive: true)))
        {
            label.Reshape();
        }
    }

    private sealed class Holder
    {
        public string Name { get; set; } = "en";

        public TextHabits Habits { get; set; } = TextHabits.None;
    }
}
