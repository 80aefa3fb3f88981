namespace Velmora.Module;

/// <summary>Tables that actions load together.</summary>
[Flags]
public enum SheetSets
{
    None = 0,
    Avatar = 1,
    Item = 2,
    Quest = 4,

    /// <summary>Fights need more runes' tables than the sets of simulators hold: an action names them itself.</summary>
    Simulator = 8,
    StageSimulator = 16,
    RankingSimulator = 32,
    ArenaSimulator = 64,
    ItemRequirement = 128,
    RaidSimulator = 256,
}
