namespace Velmora.Commands;

using Libzarn.Action;

/// <summary>Lets tools draw as actions do. Its seed is its own matter: what asks for it gets 0.</summary>
public class RandomImpl(int seed = 0) : Random(seed), IRandom
{
    public new int Seed => 0;
}
