namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.Model.State;

public partial class Inventory
{
    /// <summary>An entry of the bag.</summary>
    public class Item : IState, IEquatable<Item>
    {
        private const string ItemKey = "item";
        private const string CountKey = "count";
        private const string LockKey = "l";

        public ItemBase ItemBase;
        public int Count;

        public Item(ItemBase itemBase, int count = 1) => (ItemBase, Count) = (itemBase, count);

        public Item(Dictionary serialized)
        {
            ItemBase = ItemFactory.Deserialize(serialized[ItemKey]);
            Count = (Integer)serialized[CountKey];
            Lock = serialized.TryGetValue(LockKey, out var value) ? value.ToLock() : null;
        }

        public ILock? Lock { get; private set; }

        public bool Locked => Lock is not null;

        public void LockUp(ILock iLock) => Lock = iLock;

        public void Unlock() => Lock = null;

        public IValue Serialize()
        {
            var serialized = Dictionary.Empty.Add(ItemKey, ItemBase.Serialize()).Add(CountKey, Count);
            return Lock is null ? serialized : serialized.Add(LockKey, Lock.Serialize());
        }

        public bool Equals(Item? other) =>
            other is not null && ItemBase.Equals(other.ItemBase) && Count == other.Count && Equals(Lock, other.Lock);

        public override bool Equals(object? obj) => Equals(obj as Item);

        public override int GetHashCode() =>
            unchecked((((ItemBase.GetHashCode() * 397) ^ Count) * 397) ^ (Lock?.GetHashCode() ?? 0));
    }
}
