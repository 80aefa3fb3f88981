namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A fighter on the loading screen of a duel, with name and level.</summary>
public sealed class CharacterProfile : Component
{
    public required HeroStand Stand { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label CharacterInfo { get; init; }

    internal void Show(Duellist duellist)
    {
        Stand.Show(duellist.Look);
        CharacterView.Show(duellist.Look, duellist.Level);
        CharacterInfo.Text = duellist.Name;
    }
}
