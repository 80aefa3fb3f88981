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

    private static readonly Lazy<TestbedCreateAvatar> ForQA = new(
        () => LoadData<TestbedCreateAvatar>(nameof(TestbedCreateAvatar)), LazyThreadSafetyMode.PublicationOnly); // a failure is not kept

    /// <summary>Read once; later changes of the file do not show.</summary>
    public static TestbedCreateAvatar LoadTestbedCreateAvatarForQA() => ForQA.Value;

    /// <summary>Reads the resource of that name.</summary>
    public static T LoadData<T>(string fileName) =>
        LoadJsonFile<T>(Path.Combine(GameDataFolder.Find().Resources, $"{fileName}.json"));

    public static T LoadJsonFile<T>(string path) =>
        JsonSerializer.Deserialize<T>(File.ReadAllText(path), Json) ?? throw new JsonException($"{path} is empty.");

    /// <summary>Where the file stands beside the library, seen from a program that was built in the same tree.</summary>
    public static string GetDataPath(string fileName) =>
        Path.Combine("..", "..", "..", "..", "LibZq.DevExtensions", "Data", $"{fileName}.json");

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
    /// Gives the character an item, and tells the id by which it can be traded. What the tables do not know is not given.
    /// </summary>
    public static void AddItem(this AvatarState avatar, IWorld world, TestbedSell.Item item, AddedItemInfo info, IRandom random)
    {
        var id = info.TradableId;
        switch (item.ItemSubType)
        {
            case ItemSubType.Food:
                if (world.GetSheet<ConsumableItemSheet>().TryGetValue(item.Id, out var food))
                {
                    avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(food, id, 0, item.Level));
                }

                break;
            case (>= ItemSubType.FullCostume and <= ItemSubType.TailCostume) or ItemSubType.Title:
                if (world.GetSheet<CostumeItemSheet>().TryGetValue(item.Id, out var costume))
                {
                    avatar.Inventory.AddItem(ItemFactory.CreateCostume(costume, id));
                }

                break;
            case >= ItemSubType.Weapon and <= ItemSubType.Ring:
                if (world.GetSheet<EquipmentItemSheet>().TryGetValue(item.Id, out var row))
                {
                    avatar.AddEquipment(
                        row, id, item.Level, item.OptionIds, world.GetSheet<EquipmentItemOptionSheet>(), world.GetSheet<SkillSheet>(),
                        random);
                }

                break;
            case ItemSubType.Hourglass or ItemSubType.ApStone:
                if (world.GetSheet<MaterialItemSheet>().TryGetValue(item.Id, out var material))
                {
                    var tradable = ItemFactory.CreateTradableMaterial(material);
                    avatar.Inventory.AddItem(tradable, item.Count);
                    info.TradableId = tradable.TradableId;
                }

                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(item), item.ItemSubType, "Nobody sells that.");
        }
    }

    /// <summary>Options as a craft would draw them, the lowest id first.</summary>
    public static void AddOption(
        SkillSheet skillSheet, Equipment equipment, IEnumerable<EquipmentItemOptionSheet.Row> optionRows, IRandom random)
    {
        foreach (var row in optionRows.OrderBy(row => row.Id))
        {
            equipment.AddOption(row, random, () => CombinationEquipment5.GetSkill(row, skillSheet, random));
        }
    }

    /// <summary>An equipment with those of the options that the table knows.</summary>
    internal static void AddEquipment(
        this AvatarState avatar,
        EquipmentItemSheet.Row row,
        Guid id,
        int level,
        IEnumerable<int> optionIds,
        EquipmentItemOptionSheet options,
        SkillSheet skills,
        IRandom random)
    {
        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, id, 0, level);
        AddOption(skills, equipment, optionIds.Where(options.ContainsKey).Select(optionId => options[optionId]), random);
        avatar.Inventory.AddItem(equipment);
    }

    /// <summary>The ids of something that is going to be sold.</summary>
    public sealed class AddedItemInfo(Guid orderId, Guid tradableId)
    {
        public Guid OrderId { get; } = orderId;

        public Guid TradableId { get; set; } = tradableId;
    }
}
