/*
 * Tells which avatar a daily reward is asked for.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface IDailyRewardV1
{
    Address AvatarAddress { get; }
}
