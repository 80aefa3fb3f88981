namespace Velmora.Action.Guild.Migration.LegacyModels;

using Tagvex;
using Tagvex.Types;
using Velmora.Delegation;
using Velmora.TypedAddress;

/// <summary>A member of a guild from before there were delegations.</summary>
public sealed record LegacyGuildParticipant(GuildAddress GuildAddress) : ITagvexable
{
    public const string StateTypeName = "guild_participant";
    public const int StateVersion = 1;

    public LegacyGuildParticipant(List serialized)
        : this(new GuildAddress(serialized[2])) => StateHeader.Read(serialized, StateTypeName, StateVersion);

    public IValue Encoded => new List(new Text(StateTypeName), new Integer(StateVersion), GuildAddress.Encoded);
}
