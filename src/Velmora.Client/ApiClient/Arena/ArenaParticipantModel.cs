namespace Velmora.ApiClient.Arena;

using Libzarn.Crypto;

/// <summary>A hero in the arena, as the ranking and the choice of opponents show him.</summary>
public sealed record ArenaParticipantModel
{
    public Address AvatarAddr { get; init; }

    public int Rank { get; init; }

    public int Score { get; init; }

    public int WinScore { get; init; }

    public int LoseScore { get; init; }

    public int Level { get; init; }

    public long Cp { get; init; }

    public string NameWithHash { get; init; } = string.Empty;

    public int PortraitId { get; init; }

    public string GuildName { get; init; } = string.Empty;
}
