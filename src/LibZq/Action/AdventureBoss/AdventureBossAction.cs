namespace Velmora.Action.AdventureBoss;

/// <summary>A move of a character in a season of the adventure boss.</summary>
public abstract class AdventureBossAction : AvatarAction
{
    public int Season { get; set; }
}
