namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.ViewData;

/// <summary>An opponent on the board: name, combat power, and the points that a duel can bring.</summary>
public sealed class ArenaBoardPlayerCell : Component
{
    private AvailableOpponentResponse? _shown;

    public required PlaceMark RankImage { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label NameText { get; init; }

    public required Label CpText { get; init; }

    /// <summary>The score.</summary>
    public required Label RatingText { get; init; }

    public required Label PlusRatingText { get; init; }

    public required Label MinusRatingText { get; init; }

    public required PushButton ChoiceButton { get; init; }

    public required Label ApCount { get; init; }

    public required Image GuildMark { get; init; }

    public required SceneObject WinImage { get; init; }

    public required SceneObject LoseImage { get; init; }

    public void UpdateContent(AvailableOpponentResponse opponent, System.Action choose)
    {
        _shown = opponent;
        CharacterView.Show(opponent.PortraitId, opponent.Level);
        CharacterView.Face.Enabled = false;
        ShowFaceAsync(opponent).Forget("The face of an opponent");
        CharacterView.Button.SetAction(() => FriendInfoPopup.Open(CharacterView, opponent.AvatarAddress, BattleType.Arena));
        ChoiceButton.SetAction(choose);
        ApCount.Text = $"{ArenaBoard.NecessaryActionPoint}";
        RankImage.Place = opponent.Rank < 0 ? null : opponent.Rank;
        NameText.Text = Duellist.NameOf(opponent);
        CpText.Text = opponent.Cp.Parted();
        RatingText.Text = opponent.Score.Parted();
        PlusRatingText.Text = $"+{opponent.ScoreGainOnWin}";
        MinusRatingText.Text = $"-{Math.Abs(opponent.ScoreLossOnLose)}";
        foreach (var part in (Component[])[PlusRatingText, MinusRatingText, ChoiceButton])
        {
            part.SceneObject.SetActive(!opponent.IsAttacked);
        }

        WinImage.SetActive(opponent is { IsAttacked: true, IsVictory: true });
        LoseImage.SetActive(opponent is { IsAttacked: true, IsVictory: false });
        GuildMark.Enabled = false;
        if (opponent.ClanInfo?.ImageURL is { Length: > 0 } url)
        {
            ShowClanAsync(opponent, url).Forget("The sign of a clan");
        }
    }

    protected override void OnActivated() =>
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Prepend(ReactiveAvatarState.ActionPoint).Subscribe(points =>
            ApCount.Colour = points < ArenaBoard.NecessaryActionPoint ? Palette.GetColor(ColorType.TextDenial) : Colour.White));

    /// <summary>
    /// Shows the face that belongs to the armour only when the chain gives no better one, since many opponents wear the same armour.
    /// </summary>
    private async Task ShowFaceAsync(AvailableOpponentResponse opponent)
    {
        try
        {
            if (await Duellist.Of(opponent).ReadLookAsync(new(opponent.AvatarAddress)) is var known && _shown == opponent)
            {
                CharacterView.Show(known.Look, opponent.Level);
            }
        }
        finally
        {
            CharacterView.Face.Enabled |= _shown == opponent;
        }
    }

    /// <summary>Loads the picture of the opponent's clan, unless the row shows somebody else by then.</summary>
    private async Task ShowClanAsync(AvailableOpponentResponse opponent, string url)
    {
        if (await EngineHost.Current.Services.Web.LoadPicture(url) is { } picture && _shown == opponent)
        {
            GuildMark.Sprite = picture;
            GuildMark.Enabled = true;
        }
    }
}
