namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>The outcome of an action that a crafting slot or a mail holds.</summary>
public abstract class AttachmentActionResult : IState
{
    public ItemUsable? itemUsable;
    public Costume? costume;
    public ITradableFungibleItem? tradableFungibleItem;
    public int tradableFungibleItemCount;

    protected abstract string TypeId { get; }

    public static AttachmentActionResult Deserialize(Dictionary serialized) => throw new NotImplementedException();

    public virtual IValue Serialize() => throw new NotImplementedException();
}
