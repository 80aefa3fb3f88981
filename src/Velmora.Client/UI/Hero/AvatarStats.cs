namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Stat;

public sealed class AvatarStats : Component
{
    public required IReadOnlyList<StatLine> statViews { get; init; }

    public void SetData(CharacterStats stats)
    {
    }
}
