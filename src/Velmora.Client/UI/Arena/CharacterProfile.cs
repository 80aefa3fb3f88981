namespace Velmora.UI;

using Velmora.Engine;

public sealed class CharacterProfile : Component
{
    public required RectTransform stand { get; init; }

    public required LevelFace characterView { get; init; }

    public required Label characterInfo { get; init; }
}
