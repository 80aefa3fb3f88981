namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What something is, and what it is going to be.</summary>
public sealed class GrowthLine : Component
{
    public required Label Name { get; init; }

    public required Label Now { get; init; }

    public required Image Arrow { get; init; }

    public required Label Next { get; init; }

    /// <summary>Shows a value with its next one. Without a next value the present one stands alone.</summary>
    public void Show(string name, string now, string next = "")
    {
        Name.Text = name;
        Now.Text = now;
        Next.Text = next;
        Arrow.SceneObject.SetActive(next.Length > 0);
    }

    /// <summary>Shows the next value only where it differs.</summary>
    public void ShowChange(string name, string now, string? next) => Show(name, now, next is null || next == now ? string.Empty : next);
}
