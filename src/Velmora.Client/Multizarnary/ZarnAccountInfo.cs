namespace Velmora.Multizarnary;

using Libzarn.Crypto;
using Velmora.ApiClient.GraphQL;

/// <summary>What the player has on a network.</summary>
/// <param name="ZarnId">The network.</param>
/// <param name="AgentAddress">Nothing when he was never there.</param>
/// <param name="IsAgentPledged">Nothing when nobody knows of a patron.</param>
/// <param name="AvatarGraphTypes">His heroes there.</param>
public sealed record ZarnAccountInfo(
    ZarnId ZarnId, Address? AgentAddress, bool? IsAgentPledged, IReadOnlyList<AvatarGraphType> AvatarGraphTypes);
