/*
 * Holds small versions of the game's tables that the tests share, and turns lines of
 * comma-separated text into a sheet. The ready-made sheets are built once through Sheet and then
 * used by many tests, so they must only be read; a test with special needs calls Sheet with its
 * own lines.
 */
namespace Velmora.Tests.Model;

using Velmora.TableData;

/// <summary>A few rows of the tables, as short as they can be.</summary>
internal static class Rows
{
    /// <summary>
    /// Stands where a table has its column names. As a constant it is available to the field
    /// initializers below, whatever their order.
    /// </summary>
    private const string Header = "header\n";

    /// <summary>
    /// One row for each kind of equipment, looked up by id.
    /// </summary>
    public static readonly EquipmentItemSheet Equipment = Sheet<EquipmentItemSheet>(
        "10100,Weapon,1,Fire,7,ATK,25.0,2,weapon/1,10",
        "10200,Armor,2,Normal,,HP,10,2,armor/1,",
        "10300,Belt,3,Normal,,SPD,5,2,belt/1,",
        "10400,Necklace,3,Normal,,HIT,5,2,necklace/1,",
        "10500,Ring,3,Normal,,DEF,5,2,ring/1,",
        "10600,Aura,3,Normal,,CRI,5,2,aura/1,",
        "10700,Grimoire,3,Normal,,DRV,5,2,grimoire/1,");

    public static readonly ConsumableItemSheet Consumable = Sheet<ConsumableItemSheet>("20100,Food,1,Normal,HP,30,ATK,2.5");

    public static readonly CostumeItemSheet Costume = Sheet<CostumeItemSheet>("40100,FullCostume,4,Normal,", "49900,Title,1,Normal,");

    public static readonly MaterialItemSheet Material = Sheet<MaterialItemSheet>(
        "30100,MonsterPart,1,Water", "30200,Hourglass,1,Normal", "30300,ApStone,1,Normal");

    /// <summary>
    /// Only 100002 strikes twice. Ids and categories matter to the skill tests, which expect exact
    /// damage and draws.
    /// </summary>
    public static readonly SkillSheet Skill = Sheet<SkillSheet>(
        "100000,Normal,Attack,NormalAttack,Enemy,1,0",
        "100001,Fire,Attack,BlowAttack,Enemy,1,15",
        "100002,Wind,Attack,DoubleAttack,Enemy,2,15,true",
        "100003,Wind,Attack,AreaAttack,Enemies,1,15",
        "100004,Normal,Attack,BuffRemovalAttack,Enemies,1,15",
        "100005,Normal,Attack,FullBuffRemovalAttack,Enemies,1,15",
        "100006,Normal,Attack,ShatterStrike,Enemies,1,15",
        "200000,Normal,Heal,Heal,Self,1,15",
        "210000,Normal,Buff,HPBuff,Self,1,25",
        "220000,Normal,Debuff,Debuff,Enemy,1,25");

    public static T Sheet<T>(params IEnumerable<string> lines)
        where T : ISheet, new()
    {
        var sheet = new T();
        // Rows are joined without a trailing line break, so no empty row follows the last.
        sheet.Set(Header + string.Join('\n', lines));
        return sheet;
    }
}
