namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Both step forward while the fight is being made ready.</summary>
public sealed partial class ArenaBattleLoadingScreen : ScreenWidget
{
    public required CharacterProfile playerProfile { get; init; }

    public required CharacterProfile enemyProfile { get; init; }

    public required Label loadingText { get; init; }
}
