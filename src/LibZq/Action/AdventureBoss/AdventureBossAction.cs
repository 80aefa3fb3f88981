namespace Velmora.Action.AdventureBoss;

using Libzarn.Crypto;

/// <summary>A move of a character in a season of the adventure boss.</summary>
public abstract class AdventureBossAction : PlayerAction
{
    public int Season { get; set; }

    public Address AvatarAddress { get; set; }

    protected override Address Mover => AvatarAddress;
}
