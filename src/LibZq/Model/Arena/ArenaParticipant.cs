/*
 * Gathers the profile, score, tickets and record of an avatar in one round into a versioned list.
 * A new participant starts from defaults, or is copied from the avatar state, ArenaScore and
 * ArenaInformation. Ticket and win counting is inherited from ArenaTickets, while the score is
 * kept here. Reading checks the version first and then takes the fields by position.
 */
namespace Velmora.Model.Arena;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model.State;

/// <summary>All about a character in one round, in one record.</summary>
public class ArenaParticipant : ArenaTickets, ITagvexable, IState
{
    public const int StateVersion = 1;
    public const int DefaultScore = 1000;

    public readonly Address AvatarAddr;
    public string Name = string.Empty;
    public int PortraitId;
    public int Level;
    public long Cp;
    public long LastBattleBlockIndex;

    /// <summary>
    /// Leaves Score and Ticket at 0, unlike the constructor that takes an address.
    /// </summary>
    public ArenaParticipant()
    {
    }

    public ArenaParticipant(Address avatarAddr) => (AvatarAddr, Score, Ticket) = (avatarAddr, DefaultScore, MaxTicketCount);

    /// <summary>What others see of a character after it has joined or fought.</summary>
    public ArenaParticipant(AvatarState avatarState, long cp, ArenaScore score, ArenaInformation information, long lastBattleBlockIndex)
        : this(avatarState.Address)
    {
        // The chained constructor has already set the default score and full tickets; the values
        // of the given records replace them below.
        Name = avatarState.Name;
        PortraitId = avatarState.GetPortraitId();
        Level = avatarState.Level;
        Cp = cp;
        (Score, LastBattleBlockIndex) = (score.Score, lastBattleBlockIndex);
        Ticket = information.Ticket;
        TicketResetCount = information.TicketResetCount;
        PurchasedTicketCount = information.PurchasedTicketCount;
        (Win, Lose) = (information.Win, information.Lose);
    }

    public ArenaParticipant(IValue encoded)
    {
        // Null fails here as well, because the cast then yields null.
        var list = encoded as List ?? throw new ArgumentException($"Invalid encoded value: {encoded?.Excerpt()}", nameof(encoded));
        // Checked before the other fields, so that another layout is reported as a version error
        // and not as a failed cast further down.
        CheckVersion(list[0]);
        AvatarAddr = list[1].ToAddress();
        Name = list[2].ToDotnetString();
        PortraitId = (Integer)list[3];
        Level = (Integer)list[4];
        Cp = (Integer)list[5];
        Score = (Integer)list[6];
        Ticket = (Integer)list[7];
        TicketResetCount = (Integer)list[8];
        PurchasedTicketCount = (Integer)list[9];
        Win = (Integer)list[10];
        Lose = (Integer)list[11];
        LastBattleBlockIndex = (Integer)list[12];
    }

    public int Score { get; set; }

    /// <summary>
    /// The version stays at index 0, and the order must match the constructor that reads it. Name
    /// is added as plain text, not through Serialize.
    /// </summary>
    public IValue Encoded => List.Empty
        .Add(StateVersion)
        .Add(AvatarAddr.Serialize())
        .Add(Name)
        .Add(PortraitId)
        .Add(Level)
        .Add(Cp)
        .Add(Score)
        .Add(Ticket)
        .Add(TicketResetCount)
        .Add(PurchasedTicketCount)
        .Add(Win)
        .Add(Lose)
        .Add(LastBattleBlockIndex);

    public IValue Serialize() => Encoded;

    /// <summary>
    /// The result never falls below 1000: 1010 with -30 would be 980 and becomes 1000. The setter
    /// of Score applies no such floor.
    /// </summary>
    public void AddScore(int score) => Score = Math.Max(Score + score, DefaultScore);

    /// <summary>
    /// Both failures carry the same message; the inner exception tells a value that is no integer
    /// from a version other than 1.
    /// </summary>
    private static void CheckVersion(IValue value)
    {
        const string Message = "Invalid state type name or version";
        if (value is not Integer version)
        {
            throw new ArgumentException(Message, new InvalidCastException());
        }

        if (version.Value != StateVersion)
        {
            throw new ArgumentException(Message, new UnsupportedStateException(StateVersion, (int)version));
        }
    }
}
