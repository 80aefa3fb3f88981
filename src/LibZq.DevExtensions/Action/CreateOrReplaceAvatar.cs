namespace Velmora.Action;

using System.Collections.Immutable;
using System.Text.RegularExpressions;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Builds a whole character, with the best that each of its things can be. Whatever stood in its slot before is gone.</summary>
[ActionType("create_or_replace_avatar")]
public partial class CreateOrReplaceAvatar : GameAction, ICreateOrReplaceAvatar
{
    private const int LastIndex = 2;

    public CreateOrReplaceAvatar()
    {
    }

    /// <exception cref="ArgumentException">No character can be like that.</exception>
    public CreateOrReplaceAvatar(
        int avatarIndex,
        string name,
        (int Hair, int Lens, int Ear, int Tail) looks,
        int level,
        IEnumerable<(int Id, int Level)>? equipments = null,
        IEnumerable<(int Id, int Count)>? foods = null,
        IEnumerable<int>? costumeIds = null,
        IEnumerable<(int Id, int Level)>? runes = null,
        (int StageId, ImmutableArray<int> BuffIds)? crystalRandomBuff = null)
    {
        if (avatarIndex is < 0 or > LastIndex)
        {
            throw new ArgumentException(
                $"Invalid avatarIndex: ({avatarIndex}). It must be between 0 and {LastIndex}.", nameof(avatarIndex));
        }

        if (!NamePattern().IsMatch(name))
        {
            throw new ArgumentException(
                $"Invalid nickname: \"{name}\". Nickname must be between 2 and 20 characters long and can only contain alphabets and numbers.",
                nameof(name));
        }

        AvatarIndex = avatarIndex;
        Name = name;
        Looks = [looks.Hair, looks.Lens, looks.Ear, looks.Tail];
        Level = level;
        CrystalRandomBuff = crystalRandomBuff;
        Equipments = [.. (equipments ?? []).Order()];
        Foods = [.. (foods ?? []).Order()];
        Runes = [.. (runes ?? []).Order()];
        CostumeIds = [.. (costumeIds ?? []).Order()];
        Check(Hair, 0, "hair");
        Check(Lens, 0, "lens");
        Check(Ear, 0, "ear");
        Check(Tail, 0, "tail");
        Check(level, 1, "level");
        foreach (var item in Equipments)
        {
            Check(item.Id, 0, "itemId", "equipmentId");
            Check(item.Level, 0, "enhancement", "eLevel");
        }

        foreach (var food in Foods)
        {
            Check(food.Id, 0, "itemId", "consumableId");
            Check(food.Count, 1, "count");
        }

        foreach (var costumeId in CostumeIds)
        {
            Check(costumeId, 0, "costumeId");
        }

        foreach (var rune in Runes)
        {
            Check(rune.Id, 0, "itemId", "runeId");
            Check(rune.Level, 0, "enhancement", "runeLevel");
        }

        Check(crystalRandomBuff?.StageId ?? 0, 0, "stageId", nameof(crystalRandomBuff));
        foreach (var buffId in crystalRandomBuff?.BuffIds ?? [])
        {
            Check(buffId, 0, "buffId");
        }
    }

    public int AvatarIndex { get; private set; }

    public string Name { get; private set; } = "Avatar";

    /// <summary>Hair, lens, ears, tail.</summary>
    public ImmutableArray<int> Looks { get; private set; } = [0, 0, 0, 0];

    public int Hair => Looks[0];

    public int Lens => Looks[1];

    public int Ear => Looks[2];

    public int Tail => Looks[3];

    public int Level { get; private set; } = 1;

    public ImmutableArray<(int Id, int Level)> Equipments { get; private set; } = [];

    public ImmutableArray<(int Id, int Count)> Foods { get; private set; } = [];

    public ImmutableArray<int> CostumeIds { get; private set; } = [];

    public ImmutableArray<(int Id, int Level)> Runes { get; private set; } = [];

    public (int StageId, ImmutableArray<int> BuffIds)? CrystalRandomBuff { get; private set; }

    /// <summary>
    /// Whether equipment has the experience of its level, which else is paid for once more, and as many stars as options; only then it
    /// may be of a kind that is made in one way. Stored blocks hold characters without that, and must make them again as they were.
    /// </summary>
    public bool IsExact { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("l", new List((IEnumerable<IValue>)
    [
        (Integer)AvatarIndex,
        (Text)Name,
        .. Looks.Select(look => (IValue)(Integer)look),
        (Integer)Level,
        Pairs(Equipments),
        Pairs(Foods),
        Numbers(CostumeIds),
        Pairs(Runes),
        CrystalRandomBuff is { } buff ? new List((Integer)buff.StageId, Numbers(buff.BuffIds)) : Null.Value,
        .. IsExact ? [(Tagvex.Types.Boolean)true] : Array.Empty<IValue>(),
    ])));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return Execute(context.PreviousState, context.GetRandom(), context.BlockIndex, context.Signer);
    }

    /// <summary>For those who calculate without a chain.</summary>
    public IWorld Execute(IWorld world, IRandom random, long blockIndex, Address signer)
    {
        var address = Addresses.GetAvatarAddress(signer, AvatarIndex);
        var known = world.GetAgentState(signer);
        var agent = known ?? (world.TryGetLegacyState(signer, out Dictionary? older) && older.ContainsKey(SerializeKeys.AvatarAddressesKey)
            ? new AgentState(older)
            : new AgentState(signer));
        if (agent.AvatarAddresses.TryAdd(AvatarIndex, address) || known is null)
        {
            world = world.SetAgentState(signer, agent);
        }

        var avatar = AvatarState.Create(address, signer, blockIndex, world.GetAvatarSheets(), default, Name);
        avatar.Level = Level;
        // Each fight that is won sets the level by the experience.
        avatar.Exp = world.GetSheet<CharacterLevelSheet>().TryGetValue(Level, out var row) ? row.Exp : 0;
        avatar.Customize(Hair, Lens, Ear, Tail);
        foreach (var (id, level) in Equipments)
        {
            avatar.Inventory.AddItem(MakeEquipment(world, random, blockIndex, id, level));
        }

        var foods = world.GetSheet<ConsumableItemSheet>();
        foreach (var food in Foods.Where(food => foods.ContainsKey(food.Id))
            .SelectMany(food => Enumerable.Repeat(foods[food.Id], food.Count)))
        {
            avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(food, random.GenerateRandomGuid(), blockIndex));
        }

        var costumes = world.GetSheet<CostumeItemSheet>();
        foreach (var id in CostumeIds.Where(costumes.ContainsKey))
        {
            avatar.Inventory.AddItem(ItemFactory.CreateCostume(costumes[id], random.GenerateRandomGuid()));
        }

        var runes = new AllRuneState();
        foreach (var (id, level) in Runes)
        {
            runes.AddRuneState(id, level);
        }

        return GiveBuff(
            world.SetAvatarState(address, avatar)
                .SetCombinationSlotState(address, AllCombinationSlotState.Create(address))
                .SetRuneState(address, runes),
            address);
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        var list = (List)plainValue["l"];
        AvatarIndex = (Integer)list[0];
        Name = (Text)list[1];
        Looks = [.. list.Skip(2).Take(4).Select(look => (int)(Integer)look)];
        Level = (Integer)list[6];
        Equipments = ToPairs(list[7]);
        Foods = ToPairs(list[8]);
        Runes = ToPairs(list[10]);
        CostumeIds = [.. ToNumbers(list[9]).Order()];
        CrystalRandomBuff = list[11] is List buff ? ((Integer)buff[0], [.. ToNumbers(buff[1])]) : null;
        IsExact = list.Count > 12;
    }

    /// <summary>As good as it can be made, and each enhancement a great success.</summary>
    private Equipment MakeEquipment(IWorld world, IRandom random, long blockIndex, int id, int level)
    {
        var row = world.GetSheet<EquipmentItemSheet>()[id];
        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, random.GenerateRandomGuid(), blockIndex);
        if (row.Grade == 0)
        {
            return equipment;
        }

        var recipe = world.GetSheet<EquipmentItemRecipeSheet>().OrderedList!.First(recipe => recipe.ResultEquipmentId == id);
        // Auras and grimoires are made in one way only.
        var way = IsExact && recipe.SubRecipeIds.Count == 1 ? 0 : 1;
        var subRecipe = world.GetSheet<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[way]];
        var options = world.GetSheet<EquipmentItemOptionSheet>();
        var skills = world.GetSheet<SkillSheet>();
        AuraSummon.AddAndUnlockOption(equipment, random, subRecipe, options, skills);
        foreach (var stat in equipment.StatsMap.GetAdditionalStats(true).ToList())
        {
            equipment.StatsMap.SetStatAdditionalValue(stat.StatType, 0);
        }

        equipment.Skills.Clear();
        equipment.BuffSkills.Clear();
        foreach (var option in subRecipe.Options.Select(option => options[option.Id]))
        {
            if (option.StatType != StatType.NONE)
            {
                equipment.StatsMap.AddStatAdditionalValue(option.StatType, option.StatMax);
                continue;
            }

            var skill = SkillFactory.Get(
                skills[option.SkillId], option.SkillDamageMax, option.SkillChanceMax, option.StatDamageRatioMax, option.ReferencedStatType);
            if (skill is BuffSkill buff)
            {
                equipment.BuffSkills.Add(buff);
            }
            else
            {
                equipment.Skills.Add(skill);
            }
        }

        var cost = world.GetSheet<EnhancementCostSheetV2>().OrderedList!
            .FirstOrDefault(
                cost => cost.Grade == equipment.Grade && cost.ItemSubType == equipment.ItemSubType && cost.Level == equipment.Level + 1);
        for (var i = 0; cost is not null && i < level; i++)
        {
            equipment.LevelUp(random, cost, isGreatSuccess: true);
        }

        if (IsExact)
        {
            equipment.OptionCountFromCombination = subRecipe.Options.Count;
            if (ItemEnhancement.TryGetRow(equipment, world.GetSheet<EnhancementCostSheetV3>(), out var reached))
            {
                equipment.Exp = reached.Exp;
            }
        }

        return equipment;
    }

    private static List Pairs(IEnumerable<(int, int)> pairs) =>
        new(pairs.Select(pair => new List((Integer)pair.Item1, (Integer)pair.Item2)));

    private static List Numbers(IEnumerable<int> numbers) => new(numbers.Select(number => (Integer)number));

    private static ImmutableArray<(int, int)> ToPairs(IValue value) =>
        [.. ((List)value).OfType<List>().Select(pair => ((int)(Integer)pair[0], (int)(Integer)pair[1])).Order()];

    private static IEnumerable<int> ToNumbers(IValue value) => ((List)value).Select(number => (int)(Integer)number);

    private static void Check(int value, int least, string what, string? parameter = null)
    {
        if (value < least)
        {
            throw new ArgumentException($"Invalid {what}: ({value}). It must be greater than or equal to {least}.", parameter ?? what);
        }
    }

    [GeneratedRegex("^[0-9a-zA-Z]{2,20}$")]
    private static partial Regex NamePattern();

    private IWorld GiveBuff(IWorld world, Address avatarAddress)
    {
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(avatarAddress);
        if (CrystalRandomBuff is not var (stageId, buffIds))
        {
            return world.RemoveLegacyState(address);
        }

        var state = new CrystalRandomSkillState(address, stageId);
        if (world.GetSheet<CrystalStageBuffGachaSheet>() is var stars && stars.TryGetValue(stageId, out var row))
        {
            state.Update(row.MaxStar, stars);
        }

        state.Update([.. buffIds]);
        return world.SetLegacyState(address, state.Serialize());
    }
}
