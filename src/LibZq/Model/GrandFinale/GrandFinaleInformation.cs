/*
 * Records the result of each fight of one character in one tournament, keyed by the enemy's
 * address. The record's own address is derived from the avatar and tournament id, then saved along
 * with the fights so that loading needs neither.
 */
namespace Velmora.Model.GrandFinale;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Whom a character fought in a closing tournament, and whether it won.</summary>
public class GrandFinaleInformation : IState
{
    public readonly Address Address;

    public GrandFinaleInformation(Address avatarAddress, int grandFinaleId) => Address = DeriveAddress(avatarAddress, grandFinaleId);

    public GrandFinaleInformation(List serialized)
    {
        Address = serialized[0].ToAddress();
        foreach (var pair in ((List)serialized[1]).Cast<List>())
        {
            BattleRecordDictionary.Add(pair[0].ToAddress(), pair[1].ToBoolean());
        }
    }

    /// <summary>
    /// Sorted by address, so the saved list does not depend on the order of the fights.
    /// </summary>
    private SortedDictionary<Address, bool> BattleRecordDictionary { get; } = [];

    public static Address DeriveAddress(Address avatarAddress, int grandFinaleId) =>
        avatarAddress.Derive($"grand_finale_information_{grandFinaleId}");

    /// <summary>
    /// Adding the same enemy twice throws an ArgumentException, so a recorded result cannot be
    /// overwritten.
    /// </summary>
    public void UpdateRecord(Address enemyAddress, bool win) => BattleRecordDictionary.Add(enemyAddress, win);

    /// <summary>
    /// Without a record, win is false as well, so the return value must tell a loss from no fight.
    /// </summary>
    public bool TryGetBattleRecord(Address enemyAddress, out bool win) => BattleRecordDictionary.TryGetValue(enemyAddress, out win);

    public List<KeyValuePair<Address, bool>> GetBattleRecordList() => [.. BattleRecordDictionary];

    public IValue Serialize() => new List(
        Address.Serialize(),
        new List(BattleRecordDictionary.Select(pair => new List(pair.Key.Serialize(), pair.Value.Serialize()))));
}
