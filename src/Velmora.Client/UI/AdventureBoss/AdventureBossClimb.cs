namespace Velmora.UI;

using Velmora.Model.AdventureBoss;
using PassedFloor = Velmora.Battle.Fights.PassedFloor;

/// <summary>The floors that were passed in one go.</summary>
/// <param name="Floors">The last one may be lost.</param>
/// <param name="Before">How far the hero had come before.</param>
/// <param name="InReach">How many open floors the hero's potions would have lasted for.</param>
public sealed record AdventureBossClimb(IReadOnlyList<PassedFloor> Floors, Explorer Before, int InReach)
{
    public int FirstFloor => Floors[0].Row.Floor;

    public int LastClearedFloor => Floors.LastOrDefault(floor => floor.IsWon)?.Row.Floor ?? Before.Floor;
}
