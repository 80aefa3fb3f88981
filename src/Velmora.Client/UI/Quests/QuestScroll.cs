namespace Velmora.UI;

using Velmora.Model.Quest;

public sealed class QuestScroll : RectScroll<Quest, object>;
