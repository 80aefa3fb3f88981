/*
 * Brings the members of ITransferAssetV1 into this namespace, adding none.
 */
namespace Velmora.Action;

using LibZq.Abstractions;

public interface ITransferAsset : ITransferAssetV1;
