namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>Where the smith stands before his fire, with the anvil at his right hand.</summary>
internal static class Smithy
{
    public const float Smith = -64, Anvil = 108;

    public static Puppet Stand(Box ground) => ground.Person(FigureNames.Visitor("smith"), Smith, 103, 0.917f);

    /// <summary>Where the hammer lands.</summary>
    public static Burst Sparks(Box ground) => ground.Burst(At.Bottom(200, 0, 0, Anvil), "HammerSmashVFX", 0.8f);
}
