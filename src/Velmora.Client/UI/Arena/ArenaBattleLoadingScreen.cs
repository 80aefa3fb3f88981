namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Shows both heroes of a duel while the duel is being loaded.</summary>
public sealed partial class ArenaBattleLoadingScreen : ScreenWidget
{
    public required CharacterProfile PlayerProfile { get; init; }

    public required CharacterProfile EnemyProfile { get; init; }

    public required Label LoadingText { get; init; }

    internal void Show(Duellist player, Duellist enemy)
    {
        AudioController.Instance.PlaySfx(SfxCode.ArenaBattleLoading);
        PlayerProfile.Show(player);
        EnemyProfile.Show(enemy);
        LoadingText.Text = L10nManager.Localize("UI_MATCHING_OPPONENT");
        Show();
    }
}
