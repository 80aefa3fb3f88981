namespace Velmora.TableData;

public class EventDungeonStageWaveSheet() : Sheet<int, EventDungeonStageWaveSheet.Row>(nameof(EventDungeonStageWaveSheet))
{
    protected override void AddRow(int key, Row value)
    {
        if (TryGetValue(key, out var row))
        {
            row.Waves.AddRange(value.Waves);
        }
        else
        {
            Add(key, value);
        }
    }

    public class Row : StageWaveSheet.Row;
}
