namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Both step forward while the fight is being made ready.</summary>
public sealed partial class ArenaBattleLoadingScreen : ScreenWidget
{
    public required CharacterProfile playerProfile { get; init; }

    public required CharacterProfile enemyProfile { get; init; }

    public required Label loadingText { get; init; }

    internal void Show(Duellist player, Duellist enemy)
    {
        AudioController.instance.PlaySfx("sfx_arenabattleloading");
        playerProfile.Show(player);
        enemyProfile.Show(enemy);
        loadingText.Text = L10nManager.Localize("UI_MATCHING_OPPONENT");
        Show();
    }
}
