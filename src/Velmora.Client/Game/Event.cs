namespace Velmora.Game;

using R3;
using Velmora.Engine;
using Velmora.Game.Character;

/// <summary>Tells the whole client of changes that concern several of its parts.</summary>
public static class Event
{
    private static readonly RunLocal<Subject<Unit>> NestEnter = new(() => new());
    private static readonly RunLocal<Subject<int>> LoginDetail = new(() => new());
    private static readonly RunLocal<Subject<Unit>> UpdateAddresses = new(() => new());
    private static readonly RunLocal<Subject<Unit>> UpdateRuneState = new(() => new());
    private static readonly RunLocal<Subject<Unit>> DressedAnew = new(() => new());
    private static readonly RunLocal<Subject<long>> WaveStart = new(() => new());
    private static readonly RunLocal<Subject<int>> PlayerTurnEnd = new(() => new());

    private static readonly RunLocal<Subject<Unit>> PlayerDead = new(() => new());
    private static readonly RunLocal<Subject<StageMonster>> EnemyDeadStart = new(() => new());
    private static readonly RunLocal<Subject<SceneObject>> GetItem = new(() => new());
    private static readonly RunLocal<Subject<Player>> UpdatePlayerStatus = new(() => new());
    private static readonly RunLocal<Subject<Player>> UpdatePlayerEquip = new(() => new());

    /// <summary>The player stands before his heroes again.</summary>
    public static Subject<Unit> OnNestEnter => NestEnter.Value;

    /// <summary>The player looks at a hero, or at an empty place; carries its slot.</summary>
    public static Subject<int> OnLoginDetail => LoginDetail.Value;

    /// <summary>Another hero is played now.</summary>
    public static Subject<Unit> OnUpdateAddresses => UpdateAddresses.Value;

    /// <summary>A rune has grown.</summary>
    public static Subject<Unit> OnUpdateRuneState => UpdateRuneState.Value;

    /// <summary>The hero wears something again that the forge had, or has lost something that he wore.</summary>
    public static Subject<Unit> OnDressedAnew => DressedAnew.Value;

    public static Subject<long> OnWaveStart => WaveStart.Value;

    public static Subject<int> OnPlayerTurnEnd => PlayerTurnEnd.Value;

    /// <summary>The player's hero has fallen.</summary>
    public static Subject<Unit> OnPlayerDead => PlayerDead.Value;

    /// <summary>A monster begins to fall.</summary>
    public static Subject<StageMonster> OnEnemyDeadStart => EnemyDeadStart.Value;

    /// <summary>A box has reached the bag.</summary>
    public static Subject<SceneObject> OnGetItem => GetItem.Value;

    /// <summary>The life or the buffs of the player's hero have changed.</summary>
    public static Subject<Player> OnUpdatePlayerStatus => UpdatePlayerStatus.Value;

    /// <summary>The player's hero has put on something else.</summary>
    public static Subject<Player> OnUpdatePlayerEquip => UpdatePlayerEquip.Value;
}
