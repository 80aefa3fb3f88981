/*
 * Keeps event dungeon stages in a separate table, parsed exactly like StageSheet rows.
 */
namespace Velmora.TableData;

public class EventDungeonStageSheet() : Sheet<int, EventDungeonStageSheet.Row>(nameof(EventDungeonStageSheet))
{
    public class Row : StageSheet.Row;
}
