/*
 * Tells which values of a floor's battle condition are in use.
 */
namespace Velmora.Model.InfiniteTower;

public enum BattleConditionType
{
    CP = 0,
    ItemGrade = 1,
    ItemLevel = 2,
    ForbiddenRuneTypes = 3,
    RequiredElementalType = 4,
    ForbiddenItemSubTypes = 5,
}
