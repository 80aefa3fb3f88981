/*
 * Keeps event dungeons in a separate table, parsed exactly like WorldSheet rows.
 */
namespace Velmora.TableData;

public class EventDungeonSheet() : Sheet<int, EventDungeonSheet.Row>(nameof(EventDungeonSheet))
{
    public class Row : WorldSheet.Row;
}
