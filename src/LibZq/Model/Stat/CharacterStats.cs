namespace Velmora.Model.Stat;

/// <summary>The stats of a fighter: the sum of its layers.</summary>
public class CharacterStats : Stats
{
    public int Level { get; set; }
}
