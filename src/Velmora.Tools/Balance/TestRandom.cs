namespace Velmora.Tools.Balance;

using Velmora.Commands;

/// <summary>Draws what actions with this seed draw.</summary>
public sealed class TestRandom(int seed) : RandomImpl(seed);
