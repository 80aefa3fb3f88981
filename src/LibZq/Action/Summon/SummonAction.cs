/*
 * Runs the part that summons share: it checks the count, takes the material and the fee, and
 * leaves the draw to the subclass through Summon. Run finds the row of TSheet whose GroupId
 * matches, charges SummonCount times its prices and passes on the row, the loaded tables and the
 * active boost, if there is one. Summon returns a new world, and after it Run writes the avatar
 * back, so what the subclass changes on the avatar object is saved here.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Data;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes materials and money for things that are drawn by luck. The kinds of summons differ in what they give.</summary>
public abstract class SummonAction<TSheet> : AvatarAction
    where TSheet : SummonSheet, new()
{
    public int GroupId { get; set; }

    public int SummonCount { get; set; }

    /// <summary>The tables that it reads beside that of the summons and that of materials.</summary>
    protected abstract IEnumerable<Type> SheetTypes { get; }

    /// <summary>
    /// Run looks for a boost under this name together with GroupId and the block index.
    /// </summary>
    protected abstract string BoostTarget { get; }

    /// <summary>Ends the refusal of a number.</summary>
    protected virtual string FullStop => string.Empty;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("aa", AvatarAddress.Serialize()),
        ("gid", (Integer)GroupId),
        ("sc", (Integer)SummonCount));

    /// <summary>
    /// Reads the keys that PlainValueInternal writes, so both must change together; a missing key
    /// throws.
    /// </summary>
    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["aa"].ToAddress();
        GroupId = (Integer)plainValue["gid"];
        SummonCount = (Integer)plainValue["sc"];
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var agent = ReadAgent(world, context.Signer, $"{addressesHex} ");
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, $"{addressesHex} ");
        if (!SummonHelper.CheckSummonCountIsValid(SummonCount))
        {
            throw new InvalidSummonCountException(
                $"{addressesHex} Given summonCount {SummonCount} is not valid. Please use 1 or 10 or 100{FullStop}");
        }

        var sheets = world.GetSheets([typeof(TSheet), typeof(MaterialItemSheet), .. SheetTypes]);
        var row = sheets.GetSheet<TSheet>().Values.FirstOrDefault(row => row.GroupId == GroupId)
            ?? throw new RowNotInTableException($"{addressesHex} Failed to get {GroupId} in {typeof(TSheet).Name}");
        // First throws if the table has no material with the id in CostMaterial.
        var material = sheets.GetSheet<MaterialItemSheet>().OrderedList!.First(material => material.Id == row.CostMaterial);
        // The price is for one draw: with a CostMaterialCount of 5, a count of 10 removes 50.
        if (!avatar.Inventory.RemoveFungibleItem(material.ItemId, blockIndex, SummonCount * row.CostMaterialCount))
        {
            throw new NotEnoughMaterialException(
                $"{addressesHex} Aborted as the player has no enough material ({row.CostMaterial} * {row.CostMaterialCount})");
        }

        // The cast applies to CostQmz before the multiplication, so the product is a BigInteger
        // and cannot overflow.
        world = world.PayFee(context, world.GetGoldCurrency(), (System.Numerics.BigInteger)row.CostQmz * SummonCount);
        // Without a boost table the boost is null and the summon goes on.
        var boost = world.TryGetPatchedSheet(out BoostScheduleSheet? boosts) ? boosts.FindActive(BoostTarget, GroupId, blockIndex) : null;
        world = Summon(world, context, avatar, sheets, row, boost, addressesHex);
        avatar.BlockIndex = avatar.UpdatedAt = blockIndex;
        world = world.SetAvatarState(AvatarAddress, avatar);
        return agent is null ? world : world.SetAgentState(context.Signer, agent);
    }

    /// <summary>
    /// The base version requires an agent. An override may return null, and Run then leaves the
    /// agent state unwritten.
    /// </summary>
    protected virtual AgentState? ReadAgent(IWorldState world, Address signer, string prefix) => world.RequireAgent(signer, prefix);

    /// <summary>Draws the results and gives them to the character.</summary>
    protected abstract IWorld Summon(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Sheets sheets,
        SummonSheet.Row row,
        BoostScheduleSheet.Row? boost,
        string addressesHex);
}
