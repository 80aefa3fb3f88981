namespace Velmora.UI;

using Velmora.Model.AdventureBoss;
using PassedFloor = Velmora.Battle.Fights.PassedFloor;

/// <summary>The floors that were passed in one go, and how far the hero had come before.</summary>
public sealed record AdventureBossClimb(IReadOnlyList<PassedFloor> Floors, Explorer Before)
{
    public int LastClearedFloor => Floors.LastOrDefault(floor => floor.IsWon)?.Row.Floor ?? Before.Floor;
}
