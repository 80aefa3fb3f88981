namespace Velmora.Model.EnumType;

public enum BattleType
{
    Adventure = 1,
    Arena = 2,
    Raid = 3,
    InfiniteTower = 4,
    End = 5,
}

/// <summary>The kinds of battle in which a rune may be worn.</summary>
public enum RuneUsePlace
{
    Adventure = 1,
    Arena = 2,
    AdventureAndArena = 3,
    Raid = 4,
    RaidAndAdventure = 5,
    RaidAndArena = 6,
    All = 7,
}
