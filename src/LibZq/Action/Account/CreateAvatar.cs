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
    public const string DeriveFormat = "avatar-state-{0}";

    public int index;
    public int hair;
    public int lens;
    public int ear;
    public int tail;
    public string name = string.Empty;

    int ICreateAvatarV2.Index => index;

    int ICreateAvatarV2.Hair => hair;

    int ICreateAvatarV2.Lens => lens;

    int ICreateAvatarV2.Ear => ear;

    int ICreateAvatarV2.Tail => tail;

    string ICreateAvatarV2.Name => name;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("index", (Integer)index),
        ("hair", (Integer)hair),
        ("lens", (Integer)lens),
        ("ear", (Integer)ear),
        ("tail", (Integer)tail),
        ("name", (Text)name));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        index = (Integer)plainValue["index"];
        hair = (Integer)plainValue["hair"];
        lens = (Integer)plainValue["lens"];
        ear = (Integer)plainValue["ear"];
        tail = (Integer)plainValue["tail"];
        name = (Text)plainValue["name"];
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var random = context.GetRandom();
        var avatarAddress = context.Signer.Derive(string.Format(CultureInfo.InvariantCulture, DeriveFormat, index));
        var addressesHex = GetSignerAndOtherAddressesHex(context, avatarAddress);
        ValidateName(name, addressesHex);

        var steps = new StepLog("{AddressesHex}CreateAvatar ", addressesHex).Begin();
        var agent = GetAgentState(world, context.Signer, avatarAddress, index, addressesHex);
        steps.Done("Get AgentAvatarStates");
        Log.Verbose("{AddressesHex}Execute CreateAvatar; player: {AvatarAddress}", addressesHex, avatarAddress);
        agent.avatarAddresses.Add(index, avatarAddress);

        var avatar = AvatarState.Create(avatarAddress, context.Signer, context.BlockIndex, world.GetAvatarSheets(), default, name);
        (hair, lens, ear, tail) = (Math.Max(hair, 0), Math.Max(lens, 0), Math.Max(ear, 0), Math.Max(tail, 0));
        avatar.Customize(hair, lens, ear, tail);
        avatar.UpdateQuestRewards(world.GetSheet<MaterialItemSheet>());

        var sheets = world.GetSheets(containItemSheet: true, sheetTypes: [typeof(CreateAvatarItemSheet), typeof(CreateAvatarFavSheet)]);
        AddItem(avatar.inventory, sheets.GetItemSheet(), sheets.GetSheet<CreateAvatarItemSheet>(), random);
        world = MintAsset(sheets.GetSheet<CreateAvatarFavSheet>(), avatar, world, context);
        steps.Done("CreateAvatarState");
        steps.End();
        return world
            .SetCombinationSlotState(avatarAddress, AllCombinationSlotState.Create(avatarAddress))
            .SetAgentState(context.Signer, agent)
            .SetAvatarState(avatarAddress, avatar)
            .SetActionPoint(avatarAddress, DailyReward.ActionPointMax)
            .SetDailyRewardReceivedBlockIndex(avatarAddress, 0);
    }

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
        var agent = world.GetAgentState(signer) ?? new AgentState(signer);
        if (world.GetAvatarState(avatarAddress, getInventory: false, getWorldInformation: false, getQuestList: false) is not null)
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as there is already an avatar at {avatarAddress}.");
        }

        if (index is < 0 or > 2)
        {
            throw new AvatarIndexOutOfRangeException($"{addressesHex}Aborted as the index is out of range #{index}.");
        }

        return agent.avatarAddresses.ContainsKey(index)
            ? throw new AvatarIndexAlreadyUsedException($"{addressesHex}Aborted as the signer already has an avatar at index #{index}.")
            : agent;
    }

    private static void AddItem(Inventory inventory, ItemSheet itemSheet, CreateAvatarItemSheet startingItems, IRandom random)
    {
        foreach (var row in startingItems.Values)
        {
            inventory.MintItem(itemSheet[row.ItemId], row.Count, tradable: false, random);
        }
    }

    private static IWorld MintAsset(CreateAvatarFavSheet startingAssets, AvatarState avatar, IWorld world, IActionContext context) =>
        startingAssets.Values.Aggregate(world, (current, row) => current.MintAsset(
            context,
            row.Target switch
            {
                CreateAvatarFavSheet.Target.Agent => avatar.agentAddress,
                CreateAvatarFavSheet.Target.Avatar => avatar.address,
                _ => throw new ArgumentOutOfRangeException(nameof(startingAssets), row.Target, null),
            },
            row.Currency * row.Quantity));

    /// <summary>Like every "$", it lets one line feed at the end pass.</summary>
    [GeneratedRegex("^[0-9a-zA-Z]{2,20}$")]
    private static partial Regex NamePattern();
}
