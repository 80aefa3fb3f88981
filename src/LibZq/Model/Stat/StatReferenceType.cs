namespace Velmora.Model.Stat;

/// <summary>Whose stat a rune's skill takes its power from.</summary>
public enum StatReferenceType
{
    Caster = 0,
    Target = 1,
}
