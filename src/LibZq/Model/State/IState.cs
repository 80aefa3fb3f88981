namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>Anything that has a written form in the world's state.</summary>
public interface IState
{
    IValue Serialize();
}
