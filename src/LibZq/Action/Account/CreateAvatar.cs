/*
 * Creates an avatar at an address derived from the signer and a slot index, and fills it with
 * starting items and assets. Execute validates the name, lets GetAgentState refuse a taken or
 * invalid slot, and then builds the avatar. AddItem changes the loaded inventory, while MintAsset
 * returns a new world, on which the final saves are stacked. Agent, avatar, combination slots,
 * action points and reward time are written together, so a failure on the way leaves no half-made
 * avatar.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A character is born in one of the three slots of an account, with what the tables give every beginner.</summary>
[ActionType("create_avatar11")]
public partial class CreateAvatar : GameAction, ICreateAvatarV2
{
    /// <summary>
    /// Index 0 gives the text avatar-state-0, from which the address is derived. A change here
    /// would move the address of every slot.
    /// </summary>
    public const string DeriveFormat = "avatar-state-{0}";

    public int Index;
    public int Hair;
    public int Lens;
    public int Ear;
    public int Tail;
    public string Name = string.Empty;

    int ICreateAvatarV2.Index => Index;

    int ICreateAvatarV2.Hair => Hair;

    int ICreateAvatarV2.Lens => Lens;

    int ICreateAvatarV2.Ear => Ear;

    int ICreateAvatarV2.Tail => Tail;

    string ICreateAvatarV2.Name => Name;

    /// <summary>
    /// Each key here is read back by LoadPlainValueInternal, so the two have to change together.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("index", (Integer)Index),
        ("hair", (Integer)Hair),
        ("lens", (Integer)Lens),
        ("ear", (Integer)Ear),
        ("tail", (Integer)Tail),
        ("name", (Text)Name));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Index = (Integer)plainValue["index"];
        Hair = (Integer)plainValue["hair"];
        Lens = (Integer)plainValue["lens"];
        Ear = (Integer)plainValue["ear"];
        Tail = (Integer)plainValue["tail"];
        Name = (Text)plainValue["name"];
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var random = context.GetRandom();
        // The invariant culture keeps the text, and so the address, the same on every machine.
        var avatarAddress = context.Signer.Derive(string.Format(CultureInfo.InvariantCulture, DeriveFormat, Index));
        var addressesHex = GetSignerAndOtherAddressesHex(context, avatarAddress);
        // The name is checked before the world is read, so a bad name costs no state lookup.
        ValidateName(Name, addressesHex);

        var steps = new StepLog("{AddressesHex}CreateAvatar ", addressesHex).Begin();
        var agent = GetAgentState(world, context.Signer, avatarAddress, Index, addressesHex);
        steps.Done("Get AgentAvatarStates");
        Log.Verbose("{AddressesHex}Execute CreateAvatar; player: {AvatarAddress}", addressesHex, avatarAddress);
        // GetAgentState has already made sure that this index is free; Add would throw on a
        // duplicate.
        agent.AvatarAddresses.Add(Index, avatarAddress);

        var avatar = AvatarState.Create(avatarAddress, context.Signer, context.BlockIndex, world.GetAvatarSheets(), default, Name);
        // Negative looks are raised to zero and not refused: a hair of -3 is stored as 0, while 4
        // stays 4.
        Hair = Math.Max(Hair, 0);
        Lens = Math.Max(Lens, 0);
        Ear = Math.Max(Ear, 0);
        Tail = Math.Max(Tail, 0);
        avatar.Customize(Hair, Lens, Ear, Tail);
        avatar.UpdateQuestRewards(world.GetSheet<MaterialItemSheet>());

        var sheets = world.GetSheets(SheetSets.Item, typeof(CreateAvatarItemSheet), typeof(CreateAvatarFavSheet));
        AddItem(avatar.Inventory, sheets.GetItemSheet(), sheets.GetSheet<CreateAvatarItemSheet>(), random);
        // The minted assets live in this new world, so the saves below must build on it and not on
        // the previous state.
        world = MintAsset(sheets.GetSheet<CreateAvatarFavSheet>(), avatar, world, context);
        steps.Done("CreateAvatarState");
        steps.End();
        // The avatar starts with full action points. A reward block of 0 makes the first daily
        // reward due from block 2550 on, so on a chain past that height it can be taken at once.
        return world
            .SetCombinationSlotState(avatarAddress, AllCombinationSlotState.Create(avatarAddress))
            .SetAgentState(context.Signer, agent)
            .SetAvatarState(avatarAddress, avatar)
            .SetActionPoint(avatarAddress, DailyReward.ActionPointMax)
            .SetDailyRewardReceivedBlockIndex(avatarAddress, 0);
    }

    /// <summary>
    /// Accepts 2 to 20 ASCII letters and digits: "Ab" passes, while "A" and "A b" are refused.
    /// </summary>
    private static void ValidateName(string name, string addressesHex)
    {
        if (!NamePattern().IsMatch(name))
        {
            throw new InvalidNamePatternException(
                $"{addressesHex}Aborted as the input name {name} does not follow the allowed name pattern.");
        }
    }

    /// <summary>The account with this slot still free, or a new account.</summary>
    private static AgentState GetAgentState(IWorld world, Address signer, Address avatarAddress, int index, string addressesHex)
    {
        // A signer without an account gets a fresh one in memory; Execute is what stores it.
        var agent = world.GetAgentState(signer) ?? new AgentState(signer);
        // Only the avatar's existence matters, so inventory, world information and quests are not
        // loaded.
        if (world.GetAvatarState(avatarAddress, getInventory: false, getWorldInformation: false, getQuestList: false) is not null)
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as there is already an avatar at {avatarAddress}.");
        }

        // Valid slots are 0, 1 and 2. An index of 3 already has a derived address by now, and is
        // stopped here.
        if (index is < 0 or > 2)
        {
            throw new AvatarIndexOutOfRangeException($"{addressesHex}Aborted as the index is out of range #{index}.");
        }

        return agent.AvatarAddresses.ContainsKey(index)
            ? throw new AvatarIndexAlreadyUsedException($"{addressesHex}Aborted as the signer already has an avatar at index #{index}.")
            : agent;
    }

    /// <summary>
    /// The table's order decides the order in which the shared random source is used.
    /// </summary>
    private static void AddItem(Inventory inventory, ItemSheet itemSheet, CreateAvatarItemSheet startingItems, IRandom random)
    {
        foreach (var row in startingItems.Values)
        {
            inventory.MintItem(itemSheet[row.ItemId], row.Count, tradable: false, random);
        }
    }

    /// <summary>
    /// Each mint starts from the world the row before it returned, so the amounts add up; an empty
    /// table gives back the world unchanged. A target other than agent or avatar throws, and the
    /// whole creation fails.
    /// </summary>
    private static IWorld MintAsset(CreateAvatarFavSheet startingAssets, AvatarState avatar, IWorld world, IActionContext context) =>
        startingAssets.Values.Aggregate(world, (current, row) => current.MintAsset(
            context,
            row.Target switch
            {
                CreateAvatarFavSheet.Target.Agent => avatar.AgentAddress,
                CreateAvatarFavSheet.Target.Avatar => avatar.Address,
                _ => throw new ArgumentOutOfRangeException(nameof(startingAssets), row.Target, null),
            },
            row.Currency * row.Quantity));

    /// <summary>A name with one line feed at its end passes, too, since "$" matches before it.</summary>
    [GeneratedRegex("^[0-9a-zA-Z]{2,20}$")]
    private static partial Regex NamePattern();
}
