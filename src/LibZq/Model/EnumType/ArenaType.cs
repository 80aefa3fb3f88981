/*
 * Numbers the arena kinds explicitly, so reordering them changes no value.
 */
namespace Velmora.Model.EnumType;

public enum ArenaType
{
    OffSeason = 0,
    Season = 1,
    Championship = 2,
}
