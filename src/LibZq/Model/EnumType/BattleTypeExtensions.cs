/*
 * Decides whether a rune's permitted places include a given battle type, after rejecting values
 * outside either range.
 */
namespace Velmora.Model.EnumType;

using static Velmora.Model.EnumType.RuneUsePlace;

public static class BattleTypeExtensions
{
    public static bool IsEquippableRune(this BattleType battleType, RuneUsePlace runePlace)
    {
        // End lies above InfiniteTower, so it is refused as well.
        if (battleType is < BattleType.Adventure or > BattleType.InfiniteTower)
        {
            throw new ArgumentOutOfRangeException();
        }

        if (runePlace is < Adventure or > All)
        {
            throw new ArgumentOutOfRangeException(nameof(runePlace), runePlace, null);
        }

        // Adventure and InfiniteTower share the last arm: RaidAndAdventure is accepted in the
        // tower, Arena is not.
        return battleType switch
        {
            BattleType.Arena => runePlace is Arena or AdventureAndArena or RaidAndArena or All,
            BattleType.Raid => runePlace is Raid or RaidAndAdventure or RaidAndArena or All,
            _ => runePlace is Adventure or AdventureAndArena or RaidAndAdventure or All,
        };
    }
}
