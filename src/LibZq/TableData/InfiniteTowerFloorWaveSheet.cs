namespace Velmora.TableData;

/// <summary>The monsters of each wave of a tower floor; the lines of one floor make one row.</summary>
public class InfiniteTowerFloorWaveSheet() : Sheet<int, InfiniteTowerFloorWaveSheet.Row>(nameof(InfiniteTowerFloorWaveSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Waves.AddRange(value.Waves));

    public class Row : StageWaveSheet.Row
    {
        public int FloorId => StageId;

        /// <summary>The first column only numbers the lines; the others are those of a stage.</summary>
        public override void Set(IReadOnlyList<string> fields) => base.Set([.. fields.Skip(1)]);
    }
}
