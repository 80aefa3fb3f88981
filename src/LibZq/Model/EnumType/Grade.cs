namespace Velmora.Model.EnumType;

/// <summary>The names of the grades; tables and items keep the number, and a grade may lie above the last name.</summary>
public enum Grade
{
    Normal = 1,
    Rare = 2,
    Epic = 3,
    Unique = 4,
    Legendary = 5,
    Divinity = 6,
    Mythic = 7,
    Transcendent = 8,
    Ultimate = 9,
}
