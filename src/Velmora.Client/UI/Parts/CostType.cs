namespace Velmora.UI;

/// <summary>What the player can pay with. Items have the numbers that they have in the tables.</summary>
public enum CostType
{
    None = 0,
    QMZ = 1,
    ActionPoint = 2,
    Hourglass = 3,
    Crystal = 4,
    ArenaTicket = 5,
    WorldBossTicket = 6,
    EventDungeonTicket = 7,
    InfiniteTowerTicket = 8,
    ApPotion = 500000,
    CatalystPotion = 500001,
    GoldDust = 600201,
    RubyDust = 600202,
    EmeraldDust = 600203,
    SapphireDust = 600206,
    SilverDust = 800201,
}
