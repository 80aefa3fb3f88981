namespace Velmora.Tests.Model;

using Libzarn.Crypto;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Characters without worlds and quests, for rules that ask for neither.</summary>
public static class Avatars
{
    public static AvatarState New(int level = 1, Inventory? inventory = null, Address address = default)
    {
        var quests = new QuestList(new QuestSheet(), new QuestRewardSheet(), new QuestItemRewardSheet(), new EquipmentItemRecipeSheet());
        return new AvatarState(address, default, 0, quests, new WorldInformation(Tagvex.Types.Dictionary.Empty), default)
        {
            Level = level, Inventory = inventory ?? new Inventory(),
        };
    }
}
