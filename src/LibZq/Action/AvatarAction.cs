namespace Velmora.Action;

using Libzarn.Crypto;

/// <summary>A move of one character, which the player names.</summary>
public abstract class AvatarAction : PlayerAction
{
    public Address AvatarAddress { get; set; }

    protected override Address Mover => AvatarAddress;
}
