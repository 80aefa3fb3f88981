namespace Velmora.Action.Guild;

using Velmora.TypedAddress;

public static class GuildConfig
{
    /// <summary>Whose guild takes in new players; a setting of the program that runs the rules. Unset there is no such guild.</summary>
    public static AgentAddress? OrrivaneGuildOwner { get; set; }
}
