namespace Velmora.TableData.AdventureBoss;

/// <summary>The monsters of each floor, found by the id of the floor's row.</summary>
public class AdventureBossFloorWaveSheet() : Sheet<int, AdventureBossFloorWaveSheet.Row>(nameof(AdventureBossFloorWaveSheet))
{
    public class Row : StageWaveSheet.Row
    {
        public int FloorId => StageId;
    }
}
