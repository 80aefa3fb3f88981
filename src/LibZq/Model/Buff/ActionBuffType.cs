/*
 * The kinds of action buff, by which BuffFactory picks the class.
 */
namespace Velmora.Model.Buff;

public enum ActionBuffType
{
    Bleed = 0,
    Stun = 1,
    Vampiric = 2,
    Focus = 3,
    Dispel = 4,
    IceShield = 5,
}
