namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Quest;

public sealed partial class QuestCell : ListCell<Quest, object>
{
    public required Label progressText { get; init; }

    public override void UpdateContent(Quest quest) => progressText.Text = quest.GetProgressText();
}
