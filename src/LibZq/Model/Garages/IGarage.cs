namespace Velmora.Model.Garages;

using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Holds an amount of one thing apart from any character.</summary>
public interface IGarage<in TGarage, in TCount>
{
    void Load(TCount count);

    void Deliver(TGarage to, TCount count);

    void Unload(TCount count);
}

public interface IFungibleItemGarage : IGarage<IFungibleItemGarage, int>, IState
{
    IFungibleItem Item { get; }

    int Count { get; }
}
