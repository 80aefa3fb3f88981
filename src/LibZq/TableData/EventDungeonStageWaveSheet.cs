/*
 * Keeps event stage waves, parsed like StageWaveSheet rows; lines that share a key have their
 * waves gathered in one row.
 */
namespace Velmora.TableData;

public class EventDungeonStageWaveSheet() : Sheet<int, EventDungeonStageWaveSheet.Row>(nameof(EventDungeonStageWaveSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Waves.AddRange(value.Waves));

    public class Row : StageWaveSheet.Row;
}
