namespace Velmora.UI;

/// <summary>The ways to the places where something can be had.</summary>
public static partial class ShortcutHelper
{
    public enum PlaceType
    {
        Stage = 0,
        Craft = 1,
        PCShop = 3,
        Arena = 4,
        Quest = 5,
        Staking = 7,
        EventDungeonStage = 8,
        Summon = 12,
        AdventureBoss = 13,
        WorldBoss = 14,
        Grinding = 15,
        EventDungeon = 16,
        Upgrade = 18,
        Collection = 19,
        PatrolReward = 20,
    }
}
