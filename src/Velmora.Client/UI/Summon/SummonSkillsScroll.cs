namespace Velmora.UI;

using Velmora.UI.Model;

public sealed class SummonSkillsScroll : RectScroll<SummonDetail, object>;
