/*
 * Pays out a patrol reward by level and block, at most once in each interval. Run checks
 * ownership, picks the policy for the avatar's level, and tests the wait since the last claim.
 * Items go into the loaded avatar while assets go straight into the world, so both have to be
 * carried to the final save. The mail is built from what the loop collected, and the claim block
 * is stored with the rest.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes what a character of its level has earned on patrol, and mails a list of it.</summary>
[ActionType("claim_patrol_reward")]
public class ClaimPatrolReward : PlainAction
{
    public ClaimPatrolReward()
    {
    }

    public ClaimPatrolReward(Address avatarAddress) => AvatarAddress = avatarAddress;

    public Address AvatarAddress { get; private set; }

    protected override IValue Values => AvatarAddress.Serialize();

    protected override void LoadValues(IValue values) => AvatarAddress = values.ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        if (!Addresses.CheckAvatarAddrIsContainedInAgent(context.Signer, AvatarAddress))
        {
            throw new InvalidAddressException();
        }

        var world = context.PreviousState;
        var avatar = world.GetAvatarState(AvatarAddress, getWorldInformation: false, getQuestList: false)
            ?? throw new FailedLoadStateException(AvatarAddress, typeof(AvatarState));
        var sheets = world.GetSheets(SheetSets.Item, typeof(PatrolRewardSheet));
        // The current level chooses the policy, so its interval also governs a wait that began at
        // a lower level.
        var policy = sheets.GetSheet<PatrolRewardSheet>().FindByLevel(avatar.Level, context.BlockIndex);
        world.TryGetPatrolRewardClaimedBlockIndex(AvatarAddress, out var claimed);
        // A stored index of 0 skips the wait. With a claim at block 1000 and an interval of 100,
        // block 1099 is refused and block 1100 passes.
        if (claimed > 0 && context.BlockIndex < claimed + policy.Interval)
        {
            throw new RequiredBlockIndexException();
        }

        var random = context.GetRandom();
        var items = sheets.GetItemSheet();
        List<FungibleAssetValue> mailedAssets = [];
        List<(int, int)> mailedItems = [];
        foreach (var (count, itemId, ticker) in policy.Rewards)
        {
            // An empty ticker marks an item reward; otherwise the row pays a currency and its item
            // id is not used.
            if (ticker.Length == 0)
            {
                avatar.Inventory.MintItem(items[itemId], count, tradable: false, random);
                mailedItems.Add((itemId, count));
                continue;
            }

            var amount = Currencies.GetMinterlessCurrency(ticker) * count;
            // The mint returns a new world, which must be kept or the asset is lost.
            world = world.MintReward(context, context.Signer, AvatarAddress, amount);
            mailedAssets.Add(amount);
        }

        // The mail's id is drawn after the items are minted; moving the draw would change the
        // outcome for the same random seed.
        avatar.Update(new PatrolRewardMail(context.BlockIndex, random.GenerateRandomGuid(), context.BlockIndex, mailedAssets, mailedItems));
        return world
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false)
            .SetPatrolRewardClaimedBlockIndex(AvatarAddress, context.BlockIndex);
    }
}
