namespace Velmora.Testbed;

using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What the actions that lay out a test bed share.</summary>
public static class TestbedHelper
{
    private static readonly JsonSerializerOptions Json = new()
    {
        PropertyNameCaseInsensitive = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter() },
    };

    /// <summary>Reads the resource of that name.</summary>
    public static T LoadData<T>(string fileName) =>
        JsonSerializer.Deserialize<T>(GameDataFolder.Find().ReadResource($"{fileName}.json"), Json)
            ?? throw new JsonException($"{fileName}.json is empty.");

    /// <summary>A key that every node draws alike.</summary>
    public static PrivateKey DrawPrivateKey(this IRandom random)
    {
        var bytes = new byte[PrivateKey.KeyByteSize];
        while (true)
        {
            random.NextBytes(bytes);
            try
            {
                return new(bytes);
            }
            catch (ArgumentException)
            {
                // Very few numbers are too large for a key.
            }
        }
    }

    /// <summary>A new account with a first character that has nothing and has won nothing. Neither is in the world yet.</summary>
    public static (AgentState Agent, AvatarState Avatar) CreateAvatarState(
        this IWorld world, Address agentAddress, long blockIndex, RankingState ranking, Func<Address, string> nameOf)
    {
        var address = Addresses.GetAvatarAddress(agentAddress, 0);
        var agent = world.GetAgentState(agentAddress) ?? new(agentAddress);
        if (world.GetAvatarState(address, getInventory: false, getWorldInformation: false, getQuestList: false) is not null)
        {
            throw new InvalidAddressException($"Aborted as there is already an avatar at {address}.");
        }

        if (!agent.AvatarAddresses.TryAdd(0, address))
        {
            throw new AvatarIndexAlreadyUsedException("Aborted as the signer already has an avatar at index #0.");
        }

        var name = nameOf(address);
        var avatar = AvatarState.Create(
            address, agentAddress, blockIndex, world.GetAvatarSheets(), ranking.UpdateRankingMap(address),
            name.Length == 0 ? "testId" : name);
        avatar.WorldInformation = new WorldInformation(0, world.GetSheet<WorldSheet>());
        return (agent, avatar);
    }

    /// <summary>
    /// Gives the character an item and returns the id by which it can be traded. What the tables do not know is not given.
    /// </summary>
    public static Guid AddItem(this AvatarState avatar, IWorld world, TestbedSell.Item item, Guid id, IRandom random)
    {
        switch (item.ItemSubType)
        {
            case ItemSubType.Food:
                if (world.GetSheet<ConsumableItemSheet>().TryGetValue(item.Id, out var food))
                {
                    avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(food, id, 0, item.Level));
                }

                return id;
            case (>= ItemSubType.FullCostume and <= ItemSubType.TailCostume) or ItemSubType.Title:
                if (world.GetSheet<CostumeItemSheet>().TryGetValue(item.Id, out var costume))
                {
                    avatar.Inventory.AddItem(ItemFactory.CreateCostume(costume, id));
                }

                return id;
            case >= ItemSubType.Weapon and <= ItemSubType.Ring:
                avatar.AddEquipment(world, item.Id, id, item.Level, item.OptionIds, random);
                return id;
            case ItemSubType.Hourglass or ItemSubType.ApStone:
                if (!world.GetSheet<MaterialItemSheet>().TryGetValue(item.Id, out var material))
                {
                    return id;
                }

                var tradable = ItemFactory.CreateTradableMaterial(material);
                avatar.Inventory.AddItem(tradable, item.Count);
                return tradable.TradableId;
            default:
                throw new ArgumentOutOfRangeException(nameof(item), item.ItemSubType, "Nobody sells that.");
        }
    }

    /// <summary>An equipment with those of the options that the tables know, each drawn as a craft would.</summary>
    public static void AddEquipment(
        this AvatarState avatar, IWorld world, int itemId, Guid id, int level, IEnumerable<int> optionIds, IRandom random)
    {
        if (!world.GetSheet<EquipmentItemSheet>().TryGetValue(itemId, out var row))
        {
            return;
        }

        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, id, 0, level);
        var options = world.GetSheet<EquipmentItemOptionSheet>();
        var skills = world.GetSheet<SkillSheet>();
        foreach (var option in optionIds.Where(options.ContainsKey).Order().Select(optionId => options[optionId]))
        {
            equipment.AddOption(option, random, () => CombinationEquipment5.GetSkill(option, skills, random));
        }

        avatar.Inventory.AddItem(equipment);
    }
}
