/*
 * Maps the public key of each code to a Reward, which holds the reward id and the user once there
 * is one. Redeem derives the public key from the code, finds the entry through Map and marks it as
 * used. Lookups go through Map, which knows both key forms, while writes go to _map directly.
 */
namespace Velmora.Model.State;

using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>
/// The public key of every code that redeems a reward, and who used it. A code is the private key, so the record gives none away.
/// </summary>
public class RedeemCodeState : State
{
    public static readonly Address ChainAddress = Addresses.RedeemCode;

    private readonly OrderedDictionary<Binary, Reward> _map = [];

    public RedeemCodeState(RedeemCodeListSheet sheet) : base(ChainAddress)
    {
        foreach (var row in sheet.Values)
        {
            // The key is taken as the row has it, and a repeated key replaces the earlier entry;
            // the other constructors use Add, which throws on a repeat.
            _map[row.PublicKeyBinary] = new Reward(row.RewardId);
        }
    }

    public RedeemCodeState(Dictionary serialized) : base(ChainAddress)
    {
        foreach (var (key, reward) in (Dictionary)serialized["map"])
        {
            // The raw key is kept as stored, in either form, and Serialize writes it back
            // unchanged.
            _map.Add((Binary)key, new Reward((Dictionary)reward));
        }
    }

    public RedeemCodeState(IEnumerable<KeyValuePair<PublicKey, Reward>> rewardMap) : base(ChainAddress)
    {
        foreach (var (key, reward) in rewardMap)
        {
            _map.Add(RedeemCodeMap.Compressed(key), reward);
        }
    }

    /// <summary>
    /// Made once and kept; it wraps _map itself, so it need not be rebuilt after a change.
    /// </summary>
    public RedeemCodeMap Map => field ??= new RedeemCodeMap(_map);

    /// <summary>Returns the id of the reward that the code is good for.</summary>
    public int Redeem(string code, Address userAddress)
    {
        var key = new PrivateKey(ByteUtil.ParseHex(code)).PublicKey;
        if (!Map.TryGetValue(key, out var reward))
        {
            throw new InvalidRedeemCodeException();
        }

        if (reward.UserAddress is { } user)
        {
            throw new DuplicateRedeemException($"Code already used by {user}");
        }

        // Reward is a class, so this marks the entry that was found; the next line stores the same
        // object under the compressed key.
        reward.UserAddress = userAddress;
        _map[RedeemCodeMap.Compressed(key)] = reward;
        return reward.RewardId;
    }

    /// <summary>Adds the codes of a table; none may be there yet.</summary>
    public void Update(RedeemCodeListSheet sheet)
    {
        foreach (var row in sheet)
        {
            // Each row is added before the next is checked, so a key that occurs twice within the
            // table is refused as well.
            if (Map.ContainsKey(row.PublicKey))
            {
                throw new SheetRowValidateException($"{nameof(RedeemCodeState)} already contains {row.PublicKey}");
            }

            _map.Add(RedeemCodeMap.Compressed(row.PublicKey), new Reward(row.RewardId));
        }
    }

    public override IValue Serialize() => SerializeBase().Add("map", _map.SerializeMap(key => key, reward => reward.Serialize()));

    public class Reward(int rewardId) : IState
    {
        public Reward(Dictionary serialized) : this(serialized["rewardId"].ToInteger()) =>
            UserAddress = serialized.TryGetValue("userAddress", out var user) ? user.ToAddress() : null;

        /// <summary>Who used the code.</summary>
        public Address? UserAddress { get; set; }

        public int RewardId { get; } = rewardId;

        public IValue Serialize()
        {
            var serialized = Dictionary.Empty.Add("rewardId", RewardId.Serialize());
            // The key is left out while nobody has used the code, and the constructor reads its
            // absence as null.
            return UserAddress is null ? serialized : serialized.Add("userAddress", UserAddress.Serialize());
        }
    }
}
