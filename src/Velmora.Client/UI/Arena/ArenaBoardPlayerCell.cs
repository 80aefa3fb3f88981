namespace Velmora.UI;

using GeneratedApiNamespace.ArenaServiceClient;
using R3;
using Velmora.Engine;
using Velmora.State;
using Velmora.ViewData;

/// <summary>An opponent on the board: name, combat power, and the points that a duel can bring.</summary>
public sealed class ArenaBoardPlayerCell : Component
{
    private AvailableOpponentResponse? _shown;

    public required PlaceMark _rankImage { get; init; }

    public required LevelFace _characterView { get; init; }

    public required Label _nameText { get; init; }

    public required Label _cpText { get; init; }

    /// <summary>The score.</summary>
    public required Label _ratingText { get; init; }

    public required Label _plusRatingText { get; init; }

    public required Label _minusRatingText { get; init; }

    public required PushButton _choiceButton { get; init; }

    public required Label apCount { get; init; }

    public required Image guildMark { get; init; }

    public required SceneObject winImage { get; init; }

    public required SceneObject loseImage { get; init; }

    public void UpdateContent(AvailableOpponentResponse opponent, System.Action look, System.Action choose)
    {
        _shown = opponent;
        _characterView.Show(opponent.PortraitId, opponent.Level);
        _characterView.Face.Enabled = false;
        ShowFaceAsync(opponent).Forget("The face of an opponent");
        _characterView.Button.SetAction(look);
        _choiceButton.SetAction(choose);
        apCount.Text = $"{ArenaBoard.NecessaryActionPoint}";
        _rankImage.Place = opponent.Rank < 0 ? null : opponent.Rank;
        (_nameText.Text, _cpText.Text, _ratingText.Text) = (Duellist.NameOf(opponent), $"{opponent.Cp:N0}", $"{opponent.Score:N0}");
        (_plusRatingText.Text, _minusRatingText.Text) = ($"+{opponent.ScoreGainOnWin}", $"-{Math.Abs(opponent.ScoreLossOnLose)}");
        foreach (var part in (Component[])[_plusRatingText, _minusRatingText, _choiceButton])
        {
            part.SceneObject.SetActive(!opponent.IsAttacked);
        }

        winImage.SetActive(opponent is { IsAttacked: true, IsVictory: true });
        loseImage.SetActive(opponent is { IsAttacked: true, IsVictory: false });
        guildMark.Enabled = false;
        if (opponent.ClanInfo?.ImageURL is { Length: > 0 } url)
        {
            ShowClanAsync(opponent, url).Forget("The sign of a clan");
        }
    }

    protected override void OnActivated() =>
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Prepend(ReactiveAvatarState.ActionPoint).Subscribe(points =>
            apCount.Colour = points < ArenaBoard.NecessaryActionPoint ? Palette.GetColor(ColorType.TextDenial) : Colour.White));

    /// <summary>
    /// Shows the face that belongs to the armour only when the chain gives no better one, since many opponents wear the same armour.
    /// </summary>
    private async Task ShowFaceAsync(AvailableOpponentResponse opponent)
    {
        try
        {
            if (await Duellist.Of(opponent).ReadLookAsync(new(opponent.AvatarAddress)) is var known && _shown == opponent)
            {
                _characterView.Show(known.Look, opponent.Level);
            }
        }
        finally
        {
            _characterView.Face.Enabled |= _shown == opponent;
        }
    }

    /// <summary>Loads the picture of the opponent's clan, unless the row shows somebody else by then.</summary>
    private async Task ShowClanAsync(AvailableOpponentResponse opponent, string url)
    {
        if (await EngineHost.Current.Services.Web.LoadPicture(url) is { } picture && _shown == opponent)
        {
            (guildMark.Sprite, guildMark.Enabled) = (picture, true);
        }
    }
}
