/*
 * Joins a character from its four accounts on reading and splits it again on writing.
 * GetAvatarState decodes the record first and then loads the parts asked for, each through
 * GetPart, which throws when a part is missing. SetAvatarState passes the world through one setter
 * after another, each working on the result of the one before. Both compare the record's version
 * with the current one, and an older record overrides the flags, so that it is read and written as
 * a whole. SetCp stands apart, with an account chosen by battle type.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;

/// <summary>
/// A character stands in four accounts under its address: the record itself, its bag, its worlds and its quests. Whoever
/// reads it says which of them to join, whoever writes it says which have changed.
/// </summary>
public static class AvatarModule
{
    /// <summary>
    /// None when there is no record, or none that can be read. A part that was asked for and is missing fails. An older
    /// record comes whole, since it will be written whole.
    /// </summary>
    public static AvatarState? GetAvatarState(
        this IWorldState worldState, Address address, bool getInventory = true, bool getWorldInformation = true, bool getQuestList = true)
    {
        var raw = worldState.GetState(Addresses.Avatar, address);
        // This covers null as well as a value of another kind.
        if (raw is not List serialized)
        {
            Log.Warning("Avatar state ({AvatarAddress}) should be List but: {Raw}", address.ToHex(), raw);
            return null;
        }

        AvatarState avatarState;
        try
        {
            // Only decoding is guarded: an InvalidCastException or IndexOutOfRangeException from
            // the constructor gives null, and other exceptions pass on.
            avatarState = new AvatarState(serialized);
        }
        catch (Exception e) when (e is InvalidCastException or IndexOutOfRangeException)
        {
            Log.Error(e, "Invalid avatar state ({AvatarAddress}): {SerializedAvatar}", address.ToHex(), raw);
            return null;
        }

        var all = avatarState.Version < AvatarState.CurrentVersion;
        // The parts are loaded outside the try, so a missing one reaches the caller as
        // FailedLoadStateException and not as null.
        if (all || getInventory)
        {
            avatarState.Inventory = worldState.GetInventoryV2(address);
        }

        if (all || getWorldInformation)
        {
            avatarState.WorldInformation = worldState.GetWorldInformationV2(address);
        }

        if (all || getQuestList)
        {
            avatarState.QuestList = worldState.GetQuestListV2(address);
        }

        return avatarState;
    }

    /// <summary>
    /// Turns the null of an unreadable record into an exception; a missing part has thrown already.
    /// </summary>
    public static AvatarState GetEnemyAvatarState(this IWorldState worldState, Address avatarAddress) =>
        worldState.GetAvatarState(avatarAddress)
            ?? throw new FailedLoadStateException(
                $"Aborted as the avatar state of the opponent ({avatarAddress}) was failed to load.");

    /// <summary>Only a character of this agent, and only a whole one.</summary>
    public static bool TryGetAvatarState(
        this IWorldState worldState, Address agentAddress, Address avatarAddress, [NotNullWhen(true)] out AvatarState? avatarState)
    {
        try
        {
            // A character of another agent gives null here and so false, with nothing logged for
            // it.
            avatarState = worldState.GetAvatarState(avatarAddress) is { } found && found.AgentAddress == agentAddress ? found : null;
        }
        catch (Exception e) when (!MachineFailure.Is(e))
        {
            // Missing parts end here too, so true means that record, bag, worlds and quests were
            // all loaded. Failures that MachineFailure.Is picks out are not caught.
            Log.Debug(e, "Avatar state ({AvatarAddress}) cannot be read", avatarAddress.ToHex());
            avatarState = null;
        }

        return avatarState is not null;
    }

    /// <summary>
    /// The cast throws InvalidCastException when the stored value is not a list.
    /// </summary>
    public static Inventory GetInventoryV2(this IWorldState worldState, Address address) =>
        new((List)worldState.GetPart(Addresses.Inventory, address, "inventory"));

    public static WorldInformation GetWorldInformationV2(this IWorldState worldState, Address address) =>
        new((Dictionary)worldState.GetPart(Addresses.WorldInformation, address, "worldInformation"));

    /// <summary>
    /// Quests may be stored in either form; each has its own constructor.
    /// </summary>
    public static QuestList GetQuestListV2(this IWorldState worldState, Address address) =>
        worldState.GetPart(Addresses.QuestList, address, "questList") switch
        {
            Dictionary dictionary => new(dictionary),
            List list => new(list),
            _ => throw new ArgumentOutOfRangeException(),
        };

    /// <summary>A character that was read from an older form is written whole, whatever is asked for.</summary>
    public static IWorld SetAvatarState(
        this IWorld world,
        Address avatarAddress,
        AvatarState state,
        bool setAvatar = true,
        bool setInventory = true,
        bool setWorldInformation = true,
        bool setQuestList = true)
    {
        // Worked out once, before the writes, so that all four follow the same decision.
        var all = state.Version < AvatarState.CurrentVersion;
        // For a current record, a part left out at reading must be left out here too, or its
        // setter would work on something that was not loaded.
        world = all || setAvatar ? world.SetAvatar(avatarAddress, state) : world;
        world = all || setInventory ? world.SetInventory(avatarAddress, state.Inventory) : world;
        world = all || setWorldInformation ? world.SetWorldInformation(avatarAddress, state.WorldInformation) : world;
        return all || setQuestList ? world.SetQuestList(avatarAddress, state.QuestList) : world;
    }

    public static IWorld SetAvatar(this IWorld world, Address avatarAddress, AvatarState state) =>
        world.SetState(Addresses.Avatar, avatarAddress, state.Serialize());

    public static IWorld SetInventory(this IWorld world, Address avatarAddress, Inventory state) =>
        world.SetState(Addresses.Inventory, avatarAddress, state.Serialize());

    public static IWorld SetWorldInformation(this IWorld world, Address avatarAddress, WorldInformation state) =>
        world.SetState(Addresses.WorldInformation, avatarAddress, state.Serialize());

    public static IWorld SetQuestList(this IWorld world, Address avatarAddress, QuestList state) =>
        world.SetState(Addresses.QuestList, avatarAddress, state.Serialize());

    /// <summary>
    /// Not called by SetAvatarState, so a change has to be written on its own.
    /// </summary>
    public static IWorld SetCp(this IWorld world, Address avatarAddress, BattleType battleType, long cp) =>
        world.SetState(Addresses.GetCpAccountAddress(battleType), avatarAddress, new CpState(cp).Serialize());

    /// <summary>
    /// A stored Null counts as missing, and the name only serves the message.
    /// </summary>
    private static IValue GetPart(this IWorldState worldState, Address accountAddress, Address address, string name) =>
        worldState.GetState(accountAddress, address) is { } part and not Null
            ? part
            : throw new FailedLoadStateException($"Aborted as the {name} state of the avatar ({address}) was failed to load.");
}
