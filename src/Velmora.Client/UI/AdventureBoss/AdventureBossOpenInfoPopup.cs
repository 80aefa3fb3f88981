namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Tells that somebody has put up a bounty, and that the tower is open.</summary>
public sealed partial class AdventureBossOpenInfoPopup : PopupWidget
{
    public required Image BossImage { get; init; }

    public required PushButton GoToAdventureBossButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (GameConfig.IsKoreanBuild)
        {
            return;
        }

        base.Show(ignoreShowAnimation);
        AudioController.Instance.PlaySfx(SfxCode.AdventureBossPopUp);
        BossImage.Sprite = SpriteHelper.GetBigCharacterIcon(Game.Instance.AdventureBossData.SeasonInfo.Value.BossId);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GoToAdventureBossButton.SetAction(ShortcutHelper.UnlessFighting(() =>
        {
            var tower = Find<AdventureBoss>();
            tower.CloseWithOtherWidgets();
            Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
            tower.Show();
        }));
        SubmitWidget = GoToAdventureBossButton.Press;
    }
}
