namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A standard shows one of three cloths. Its way from left to right is the state "Scroll", held at its place.</summary>
public sealed class ArenaJoinSeasonCell : Component
{
    public required Animator _animator { get; init; }

    public required ArenaJoinSeasonCellOffseason _offseason { get; init; }

    public required ArenaJoinSeasonCellSeason _season { get; init; }

    public required ArenaJoinSeasonCellChampionship _championship { get; init; }
}
