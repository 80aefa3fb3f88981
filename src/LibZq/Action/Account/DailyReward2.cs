/*
 * Gives an avatar ten units of a fixed material with a mail about them, and refills its action
 * points when the interval has passed. Execute refuses to go on without an agent, an avatar and a
 * game config. Reward block and points are kept in the avatar itself here, while DailyReward keeps
 * them as separate entries of the world. A single save at the end stores points, item and mail.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>The daily reward of the time when it came by mail. It gives the materials whether or not the day is over.</summary>
[ActionType("daily_reward2")]
[ActionObsolete(7000000)]
public partial class DailyReward2 : GameAction, IDailyRewardV1
{
    public const int RewardItemId = 400000;
    public const int RewardItemCount = 10;

    /// <summary>
    /// Handed to CheckObsolete; it is a different number from the one in the attribute.
    /// </summary>
    private const long LastBlock = 2448000;

    public Address AvatarAddress;

    Address IDailyRewardV1.AvatarAddress => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("avatarAddress", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue["avatarAddress"].ToAddress();

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckObsolete(LastBlock, context);
        var world = context.PreviousState;
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        // The agent is not used further, but it has to exist.
        _ = world.GetAgentState(context.Signer) ?? throw Missing("agent state of the signer");
        var avatar = world.FindAvatar(context.Signer, AvatarAddress) ?? throw Missing("avatar state of the signer");
        var config = world.GetGameConfigState() ?? throw Missing("game config");
        // With an interval of 100 and a last reward at block 500, block 599 leaves the points
        // alone and block 600 refills them.
        if (context.BlockIndex - avatar.DailyRewardReceivedIndex >= config.DailyRewardInterval)
        {
            avatar.DailyRewardReceivedIndex = context.BlockIndex;
            avatar.ActionPoint = config.ActionPointMax;
        }

        var material = ItemFactory.CreateMaterial(world.GetSheet<MaterialItemSheet>()[RewardItemId]);
        // The initializer adds to the empty dictionary that the result makes for itself. One id is
        // drawn and shared with the mail.
        var result = new DailyRewardResult { Id = context.GetRandom().GenerateRandomGuid(), Materials = { [material] = RewardItemCount } };
        avatar.Update(new DailyRewardMail(result, context.BlockIndex, result.Id, context.BlockIndex));
        avatar.UpdateFromAddItem(material, RewardItemCount, false);
        return world.SetAvatarState(AvatarAddress, avatar);

        // Builds the exception without throwing it, so that the callers can use it after "??".
        FailedLoadStateException Missing(string what) => new($"{addressesHex}Aborted as the {what} was failed to load.");
    }
}
