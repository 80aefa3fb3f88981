namespace Velmora.UI;

using Velmora.Engine;

public sealed class RankCellPanel : Component
{
    public required PlaceMark rankImage { get; init; }

    public required LevelFace characterView { get; init; }

    public required Label nicknameText { get; init; }

    public required Label addressText { get; init; }

    public required Label firstElementText { get; init; }

    public required Label secondElementText { get; init; }
}
