namespace Velmora.Testbed;

/// <summary>What <see cref="CreateAvatarManager"/> gives a character. Item lists name rows of the tables.</summary>
public sealed record TestbedCreateAvatar(
    int Level,
    int TradableMaterialCount,
    int MaterialCount,
    int RuneStoneCount,
    int SoulStoneCount,
    bool AddPet,
    int FoodCount,
    int[] FullOptionEquipmentRecipeIds,
    TestbedCreateAvatar.CustomEquipmentItem[] CustomEquipmentItems) : BaseTestbedModel
{
    public sealed record CustomEquipmentItem(int Id, int Level, int[] OptionIds);
}
