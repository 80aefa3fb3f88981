namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One opponent: who he is, how strong, what a fight with him can bring.</summary>
public sealed class ArenaBoardPlayerCell : Component
{
    public required Image strip { get; init; }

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

    public required Image guildMarkEmpty { get; init; }

    public required SceneObject winImage { get; init; }

    public required SceneObject loseImage { get; init; }

    /// <summary>The chosen one turns to paper and carries the amber button.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            strip.Sprite = Assets.Load<Sprite>(value ? "ui/strip/chosen" : "ui/strip");
            _nameText.Look = (value ? Look.PaperTitle : Look.Heading).Letters;
            _cpText.Look = _rankImage.Number.Look = (value ? Look.PaperValue : Look.Value).Letters;
            _ratingText.Look = (value ? Look.PaperQuiet : Look.Quiet).Letters;
            _choiceButton.Dye = value ? Dye.Amber : Dye.Heather;
        }
    }
}
