namespace Velmora.UI;

public sealed partial class QuestCell
{
    internal static QuestCell Create() => ScrollLists.Cell(74, line => new QuestCell { progressText = line.Label(Look.Heading, At.Fill(16)) });
}
