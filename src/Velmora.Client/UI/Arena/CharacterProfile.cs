namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A fighter on the loading screen of a duel, with name and level.</summary>
public sealed class CharacterProfile : Component
{
    public required HeroStand stand { get; init; }

    public required LevelFace characterView { get; init; }

    public required Label characterInfo { get; init; }

    internal void Show(Duellist duellist)
    {
        stand.Show(duellist.Look);
        characterView.Show(duellist.Look, duellist.Level);
        characterInfo.Text = duellist.Name;
    }
}
