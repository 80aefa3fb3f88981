namespace Velmora.UI;

/// <summary>Which of the player's things the header bar counts.</summary>
public enum AssetVisibleState
{
    Main,
    Combination,
    Shop,
    Battle,
    Arena,
    EventDungeon,
    WorldBoss,
    CurrencyOnly,
    RuneStone,
    Mileage,
    Summon,
    AdventureBoss,
    Synthesis,
    InfiniteTower,
    Stage,
}
