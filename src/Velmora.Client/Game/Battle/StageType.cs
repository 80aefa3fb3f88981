namespace Velmora.Game.Battle;

/// <summary>The kinds of fight that share one stage.</summary>
public enum StageType
{
    HackAndSlash = 0,
    Veduruvered = 1, // the special world, which today's rules open to nobody
    EventDungeon = 2,
    AdventureBoss = 3,
    InfiniteTower = 4,
}
