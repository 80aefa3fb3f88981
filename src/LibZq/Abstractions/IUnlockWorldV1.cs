/*
 * Lists the ids of the worlds to unlock for an avatar.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface IUnlockWorldV1
{
    IEnumerable<int> WorldIds { get; }

    Address AvatarAddress { get; }
}
