/*
 * Brings the members of ITransferAssetsV1 into this namespace, adding none.
 */
namespace Velmora.Action;

using LibZq.Abstractions;

public interface ITransferAssets : ITransferAssetsV1;
