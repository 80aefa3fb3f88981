namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;

public sealed class ExpRankCell : ListCell<ExpRankCell.ViewModel, ExpRankScroll.ContextModel>
{
    /// <summary>How long later presses on the same face are dropped.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    /// <summary>Behind every second row.</summary>
    public required Image BackgroundImage { get; init; }

    public required PlaceMark RankText { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label IdText { get; init; }

    public required Label StageText { get; init; }

    public RankingInfo? RankingInfo { get; private set; }

    private bool IsOwn => RankingInfo is { } shown && shown.AvatarAddress == States.Instance.CurrentAvatarState?.Address;

    public override void Initialize()
    {
        CharacterView.Button.Clicked.ThrottleFirst(Pause).Subscribe(_ => Context.OnClick.OnNext(this)).AddTo(this);
        Event.OnUpdatePlayerEquip.Where(_ => IsOwn)
            .Subscribe(player => CharacterView.Show(CharacterAppearance.LookOf(player.Model), RankingInfo!.Level)).AddTo(this);
    }

    public override void UpdateContent(ViewModel item)
    {
        var (rank, rankingInfo) = item;
        ArgumentNullException.ThrowIfNull(rankingInfo);
        RankingInfo = rankingInfo;
        BackgroundImage.Enabled = Index % 2 == 1;
        RankText.Place = rank;
        IdText.Text = rankingInfo.AvatarName;
        StageText.Text = rankingInfo.Exp.Parted();
        if (IsOwn)
        {
            CharacterView.Show(CharacterAppearance.LookOf(States.Instance.CurrentAvatarState!), rankingInfo.Level);
        }
        else
        {
            CharacterView.Show(rankingInfo.ArmorId, rankingInfo.Level);
        }
    }

    public sealed record ViewModel(int Rank, RankingInfo? RankingInfo);
}

public static class ExpRankLayout
{
    private const float Height = 64;

    public static ExpRankScroll ExpRanks(this Box box, At at) =>
        box.List(at, new ExpRankScroll { Cell = () => ScrollLists.Cell(Height, Cell), CellSize = Height });

    private static ExpRankCell Cell(Box row) => new()
    {
        BackgroundImage = row.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip"), TakesHits = false }, At.Fill(), null, null),
        RankText = row.PlaceMark(At.Left(8, 48, 48)),
        CharacterView = row.LevelFace(At.Left(64, 52, 52)),
        IdText = row.Label(At.Fill(130, 0, 170, 1), Look.Heading.At(20)),
        StageText = row.Label(At.Right(24, 140, 36), Look.Value.At(23).To(Align.MiddleRight)),
    };
}
