namespace Velmora.Dispatch.Tables;

using R3;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>Tables that operators change while the game runs.</summary>
public static class TableSends
{
    public static Observable<ActionEvaluation<PatchTableSheet>> PatchTableSheet(
        this ActionManager manager, string tableName, string tableCsv) =>
        manager.Send(new PatchTableSheet { TableName = tableName, TableCsv = tableCsv });
}
