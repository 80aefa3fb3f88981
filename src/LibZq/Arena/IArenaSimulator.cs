namespace Velmora.Arena;

using Libzarn.Action;
using Velmora.Model.BattleStatus.Arena;
using Velmora.TableData;

/// <summary>An arena battle as its fighters see it.</summary>
public interface IArenaSimulator
{
    ArenaLog Log { get; }

    IRandom Random { get; }

    int Turn { get; }

    long ShatterStrikeMaxDamage { get; }

    BuffLimitSheet BuffLimitSheet { get; }

    BuffLinkSheet BuffLinkSheet { get; set; }
}
