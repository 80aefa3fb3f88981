namespace Velmora.Lookup;

using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;

public static class BattleLogExtension
{
    /// <summary>Who will be seen in this battle besides the hero.</summary>
    public static HashSet<int> GetMonsterIds(this BattleLog log) => [.. log.SelectMany(step => step switch
    {
        SpawnWave wave => wave.Enemies.Select(enemy => enemy.CharacterId),
        Breakthrough rush => rush.Monsters.Select(monster => monster.CharacterId),
        _ => [],
    })];
}
