namespace Velmora.L10n;

/// <summary>The languages of the game, called like the columns of its texts.</summary>
public enum LanguageType
{
    English,
    Korean,
    Portuguese,
    Japanese,
    ChineseSimplified,
    Thai,
    Spanish,
    Indonesian,
    Russian,
    ChineseTraditional,
    Tagalog,
    Vietnam,
}
