namespace Velmora.Model.EnumType;

/// <summary>The ways to craft a recipe, in the order of its sub-recipes.</summary>
public enum CraftType
{
    Normal = 0,
    Premium = 1,
    Veduruvered = 2,
}
