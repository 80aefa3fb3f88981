/*
 * Mints a list of amounts straight into one address, taking them from nobody. Run checks the
 * permission first and then folds over the list, so each mint starts from the world that the one
 * before it returned. The two values are stored under "r" and "a", and LoadValues has to read them
 * under the same keys.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Fills a pool from which rewards are paid.</summary>
[ActionType("prepare_reward_assets")]
public class PrepareRewardAssets : PlainAction, IPrepareRewardAssetsV1
{
    public PrepareRewardAssets()
    {
    }

    public PrepareRewardAssets(Address rewardPoolAddress, List<FungibleAssetValue> assets) =>
        (RewardPoolAddress, Assets) = (rewardPoolAddress, assets);

    public Address RewardPoolAddress { get; private set; }

    public List<FungibleAssetValue> Assets { get; private set; } = [];

    IEnumerable<FungibleAssetValue> IPrepareRewardAssetsV1.Assets => Assets;

    protected override IValue Values => Dictionary.Empty
        .Add("r", RewardPoolAddress.Serialize())
        .Add("a", new List(Assets.Select(amount => amount.Serialize())));

    protected override void LoadValues(IValue values)
    {
        RewardPoolAddress = Field(values, "r").ToAddress();
        Assets = [.. ((List)Field(values, "a")).Select(amount => amount.ToFungibleAssetValue())];
    }

    protected override IWorld Run(IActionContext context)
    {
        CheckPermission(context);
        // A currency that names minters is refused. The exception ends the fold, so no world comes
        // back and the mints made before it are dropped too. An empty list returns the previous
        // state as it was.
        return Assets.Aggregate(context.PreviousState, (world, amount) => amount.Currency.Minters is null
            ? world.MintAsset(context, RewardPoolAddress, amount)
            : throw new CurrencyPermissionException(null, context.Signer, amount.Currency));
    }
}
