namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The cover with a lock over a part that is not open yet.</summary>
public sealed class LockCover : Component
{
    public required Label Label { get; init; }

    public required SceneObject Flag { get; init; }

    /// <summary>What opens it, in a word or two: "Stage 15". Nothing shows the lock alone.</summary>
    public string Opens
    {
        get => Label.Text;
        set
        {
            Label.Text = value;
            Flag.SetActive(value.Length > 0);
        }
    }

    protected override void OnCreated() => Opens = Label.Text;
}
