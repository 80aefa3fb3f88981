namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>How a floor of the tower ended.</summary>
public sealed partial class InfiniteTowerResultPopup : PopupWidget
{
    private int _floorId;

    public required CanvasGroup CanvasGroup { get; init; }

    public required Triumph VictoryImageContainer { get; init; }

    public required Triumph DefeatImageContainer { get; init; }

    public required Label FloorText { get; init; }

    public required SceneObject RewardArea { get; init; }

    /// <summary>What helps after a defeat.</summary>
    public required Label Advice { get; init; }

    public required RewardRow RewardItems { get; init; }

    public required PushButton BackButton { get; init; }

    /// <summary>Leads to the preparation for the lost floor.</summary>
    public required PushButton PreparationButton { get; init; }

    public void Show(bool isClear, int floorId, IReadOnlyList<CountableItem> rewards, bool fellWithLast = false)
    {
        _floorId = floorId;
        FloorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", InfiniteTowerFloorHelper.GetFloorNumber(floorId));
        VictoryImageContainer.SceneObject.SetActive(isClear);
        DefeatImageContainer.SceneObject.SetActive(!isClear);
        PreparationButton.Whole.SetActive(!isClear);
        BackButton.Dye = isClear ? Dye.Amber : Dye.Heather; // only the button that leads on is amber
        Advice.Enabled = !isClear;
        Advice.Text = L10nManager.Localize(fellWithLast ? "UI_RESULT_FELL_WITH_LAST" : "UI_TOWER_ADVICE");
        if (States.Instance.CurrentAvatarState is { } hero)
        {
            var stand = (isClear ? VictoryImageContainer : DefeatImageContainer).Hero;
            var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.InfiniteTower);
            stand.Show(hero, equipments, costumes);
            if (isClear)
            {
                stand.Loop("Win");
            }
            else
            {
                Art.HeroFigure.Play(stand.SceneObject, "TurnOver_02"); // the fallen hero stays in the last frame
            }
        }

        RewardArea.SetActive(isClear && rewards.Count > 0);
        RewardItems.Show(rewards);
        Find<Status>().Close(ignoreCloseAnimation: true);
        Show();
        AudioController.Instance.PlayMusic(isClear ? MusicCode.Win : MusicCode.Lose, isClear ? 0.3f : 0.8f);
        if (isClear)
        {
            AudioController.Instance.PlaySfx(SfxCode.Win, delay: 0.2f);
        }
    }

    /// <summary>Leaves the fight for the village.</summary>
    public void CloseWithBattle()
    {
        Lobby.Enter(showScreen: true);
        Close(ignoreCloseAnimation: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = SubmitWidget = BackButton.Press;
        BackButton.SetAction(() => GoToTower(again: false));
        PreparationButton.SetAction(() => GoToTower(again: true));
    }

    private void GoToTower(bool again)
    {
        Close(true);
        Lobby.Pass(() =>
        {
            Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
            var tower = Find<InfiniteTower>();
            tower.Show(ignoreShowAnimation: true);
            if (again)
            {
                tower.ShowPreparationForFloor(_floorId);
            }
        });
    }
}
