namespace Velmora.Multizarnary;

using Libzarn.Crypto;
using Velmora.ApiClient.GraphQL;

/// <summary>What the player has on a network.</summary>
/// <param name="ZarnId">The network.</param>
/// <param name="AgentAddress">Null when the player was never on the network.</param>
/// <param name="IsAgentPledged">Nothing when nobody knows of a patron.</param>
/// <param name="AvatarGraphTypes">The player's heroes there.</param>
public sealed record ZarnAccountInfo(
    ZarnId ZarnId, Address? AgentAddress, bool? IsAgentPledged, IReadOnlyList<AvatarGraphType> AvatarGraphTypes);
