namespace Velmora.UI;

/// <summary>The light around a part.</summary>
public enum GuideType
{
    None,
    Square,
    Circle,
    Outline,
    Stop,
    End,
}

/// <summary>The guide's mood.</summary>
public enum DialogEmojiType
{
    None,
    Idle,
    Reaction,
    Question,
}

/// <summary>Where the guide stands; without a place of his own he keeps out of the way.</summary>
public enum DialogPositionType
{
    None,
    Top,
    Bottom,
}

/// <summary>What a press anywhere does when the line is whole: goes on, or ends the talk. Both have the same sign.</summary>
public enum DialogCommaType
{
    None,
    Next,
    End,
}

/// <summary>Compares lights by their numbers.</summary>
public sealed class GuideTypeEqualityComparer : IEqualityComparer<GuideType>
{
    public bool Equals(GuideType x, GuideType y) => x == y;

    public int GetHashCode(GuideType obj) => (int)obj;
}

/// <summary>Compares moods by their numbers.</summary>
public sealed class DialogEmojiTypeEqualityComparer : IEqualityComparer<DialogEmojiType>
{
    public bool Equals(DialogEmojiType x, DialogEmojiType y) => x == y;

    public int GetHashCode(DialogEmojiType obj) => (int)obj;
}

/// <summary>Compares places by their numbers.</summary>
public sealed class DialogPositionTypeEqualityComparer : IEqualityComparer<DialogPositionType>
{
    public bool Equals(DialogPositionType x, DialogPositionType y) => x == y;

    public int GetHashCode(DialogPositionType obj) => (int)obj;
}
