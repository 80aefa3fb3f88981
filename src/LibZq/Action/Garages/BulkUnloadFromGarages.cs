/*
 * Unloads assets and materials from the signer's garages for a list of recipient avatars within
 * one action. The public constructor merges and sorts the amounts of an entry, Arguments turns the
 * entries into nested lists and back, and Run checks them before passing them on to Unload. An
 * entry may lack assets, materials or a memo, which are then null.
 */
namespace Velmora.Action.Garages;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;

using Entry = (
    Libzarn.Crypto.Address RecipientAvatarAddr,
    System.Collections.Generic.IReadOnlyList<(Libzarn.Crypto.Address BalanceAddr, Libzarn.Types.Assets.FungibleAssetValue Value)>?
        FungibleAssetValues,
    System.Collections.Generic.IReadOnlyList<(Libzarn.Common.HashDigest<System.Security.Cryptography.SHA256> FungibleId, int Count)>?
        FungibleIdAndCounts,
    string? Memo);

/// <summary>Takes money and materials out of the signer's garages for many characters at once.</summary>
[ActionType("bulk_unload_from_garages")]
public class BulkUnloadFromGarages : GarageAction, IBulkUnloadFromGaragesV1
{
    /// <summary>
    /// Leaves UnloadData empty until loading sets Arguments.
    /// </summary>
    public BulkUnloadFromGarages()
    {
    }

    public BulkUnloadFromGarages(
        IEnumerable<(
            Address RecipientAvatarAddr,
            IEnumerable<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues,
            IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts,
            string? Memo)> unloadData) =>
        UnloadData =
        [
            .. unloadData.Select(entry => (
                entry.RecipientAvatarAddr,
                GarageUtils.MergeAndSort(entry.FungibleAssetValues),
                GarageUtils.MergeAndSort(entry.FungibleIdAndCounts),
                entry.Memo)),
        ];

    public IReadOnlyList<Entry> UnloadData { get; private set; } = [];

    protected override List Arguments
    {
        // The position carries the meaning: address, assets, materials, memo. The setter reads the
        // same indexes 0 to 3, so both must change together.
        get => new(UnloadData.Select(entry => new List(
            entry.RecipientAvatarAddr.Serialize(),
            GarageUtils.Serialize(entry.FungibleAssetValues),
            GarageUtils.Serialize(entry.FungibleIdAndCounts),
            ToValue(entry.Memo))));
        // An entry that is no list throws. Within an entry, assets or materials that are no list
        // are replaced by Null before conversion, so absent ones can be read back.
        set => UnloadData =
        [
            .. value.Select(entry => entry as List ?? throw new ArgumentException("The type of rawValue must be tagvex list."))
                .Select(entry => (
                    entry[0].ToAddress(),
                    GarageUtils.ToAssetValues(entry[1] as List ?? (IValue)Null.Value),
                    GarageUtils.ToItemCounts(entry[2] as List ?? (IValue)Null.Value),
                    ToMemo(entry[3]))),
        ];
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // All entries are checked before the first is unloaded, so a bad last entry stops the
        // action before any garage is touched.
        foreach (var (_, values, counts, _) in UnloadData)
        {
            Check(values?.Select(entry => entry.Value), counts, addressesHex, fullStop: string.Empty);
        }

        // Keeps the order of UnloadData, one unloading per entry, even when a recipient occurs
        // twice.
        Unloading[] unloadings =
            [.. UnloadData.Select(
                entry => new Unloading(entry.RecipientAvatarAddr, entry.FungibleAssetValues, entry.FungibleIdAndCounts, entry.Memo))];
        return Unload(context.PreviousState, context, unloadings, context.GetRandom());
    }
}
