namespace Velmora.UI;

using R3;

/// <summary>Heroes by their experience.</summary>
public sealed class ExpRankScroll : RectScroll<ExpRankCell.ViewModel, ExpRankScroll.ContextModel>
{
    /// <summary>Whose face was pressed.</summary>
    public Observable<ExpRankCell> OnClick => Context.OnClick;

    public sealed class ContextModel
    {
        public Subject<ExpRankCell> OnClick { get; } = new();
    }
}
