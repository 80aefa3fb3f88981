namespace Velmora.Tools.Worlds;

using Libzarn.Action.State;
using Libzarn.Crypto;

/// <summary>How far somebody has come, and the world in which he has. Nobody changes it.</summary>
/// <param name="Player">The account, whose first hero plays.</param>
internal sealed record Life(IWorld World, Address Player, long Height);
