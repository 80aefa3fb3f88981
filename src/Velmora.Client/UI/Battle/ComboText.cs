namespace Velmora.UI;

using Velmora.Engine;

public sealed class ComboText : Component
{
    public required Label comboText { get; init; }

    public required Label countText { get; init; }

    /// <summary>Another hit, or a miss, after which the count begins anew.</summary>
    public void Show(bool attacked)
    {
    }

    public void Close() => SceneObject.SetActive(false);
}
