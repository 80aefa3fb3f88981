namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

public enum TutorialItemType
{
    None,
    Arrow,
    Background,
    Dialog,
}

/// <summary>What one part of the guide shows in a step.</summary>
public interface ITutorialData
{
    /// <summary>The part that shows it.</summary>
    TutorialItemType Type { get; }
}

public sealed record GuideBackgroundData : ITutorialData
{
    public TutorialItemType Type => TutorialItemType.Background;

    public Sides ButtonRaycastPadding { get; init; }

    public Vector2 TargetPositionOffset { get; init; }

    public Vector2 TargetSizeOffset { get; init; }

    public bool IsExistFadeIn { get; init; }

    public bool IsEnableMask { get; init; }

    public RectTransform? Target { get; init; }

    /// <summary>The button that goes on.</summary>
    public required RectTransform ButtonRectTransform { get; init; }

    public bool FullScreenButton { get; init; }
}

public sealed record GuideArrowData : ITutorialData
{
    public TutorialItemType Type => TutorialItemType.Arrow;

    public GuideType GuideType { get; init; }

    public RectTransform? Target { get; init; }

    public Vector2 TargetPositionOffset { get; init; }

    public Vector2 TargetSizeOffset { get; init; }

    public Vector2 ArrowPositionOffset { get; init; }

    public float ArrowAdditionalDelay { get; init; }

    public bool IsSkip { get; init; }
}

public sealed record GuideDialogData : ITutorialData
{
    public TutorialItemType Type => TutorialItemType.Dialog;

    public DialogEmojiType EmojiType { get; init; }

    public DialogCommaType CommaType { get; init; }

    /// <summary>The line in the player's language.</summary>
    public required string Script { get; init; }

    public RectTransform? Target { get; init; }

    public DialogPositionType PositionType { get; init; }
}
