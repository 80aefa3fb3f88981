namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A round sign with a name. It is locked as long as something opens it first.</summary>
public sealed class SignButton : Component
{
    public required Button Button { get; init; }

    public required Label Label { get; init; }

    public required Image Icon { get; init; }

    public required Badge Badge { get; init; }

    public required LockCover Cover { get; init; }

    /// <summary>Says what the place is for, now and then.</summary>
    public SpeechBubble? Bubble { get; set; }

    /// <summary>What opens it, such as "Stage 15"; null when it is open.</summary>
    public string? Opens
    {
        get;
        set
        {
            field = value;
            Cover.Opens = value ?? string.Empty;
            Cover.SceneObject.SetActive(value is not null);
        }
    }

    protected override void OnCreated()
    {
        Opens = Opens;
        Badge.Count = Badge.Count;
    }
}
