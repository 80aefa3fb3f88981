namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>How a floor of the tower ended.</summary>
public sealed partial class InfiniteTowerResultPopup : PopupWidget
{
    private int _floorId;

    public required CanvasGroup canvasGroup { get; init; }

    public required Triumph victoryImageContainer { get; init; }

    public required Triumph defeatImageContainer { get; init; }

    public required Label floorText { get; init; }

    public required SceneObject rewardArea { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required PushButton backButton { get; init; }

    /// <summary>Leads to the preparation for the lost floor.</summary>
    public required PushButton preparationButton { get; init; }

    public void Show(bool isClear, int floorId, IReadOnlyList<CountableItem> rewards)
    {
        _floorId = floorId;
        floorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", InfiniteTowerFloorHelper.GetFloorNumber(floorId));
        victoryImageContainer.SceneObject.SetActive(isClear);
        defeatImageContainer.SceneObject.SetActive(!isClear);
        preparationButton.Whole.SetActive(!isClear);
        backButton.Dye = isClear ? Dye.Amber : Dye.Heather; // only the button that leads on is amber
        if (States.Instance.CurrentAvatarState is { } hero)
        {
            var stand = (isClear ? victoryImageContainer : defeatImageContainer).Hero;
            stand.Show(hero);
            stand.Loop(isClear ? "Win" : "TurnOver_02");
        }

        rewardArea.SetActive(isClear && rewards.Count > 0);
        var cells = rewardItems.Take(rewards.Count);
        for (var i = 0; i < rewards.Count; i++)
        {
            if (rewards[i].ItemBase.Value is { } item)
            {
                cells[i].Show(item, rewards[i].Count.Value);
            }
            else
            {
                cells[i].Show(rewards[i].FungibleAssetValue.Value);
            }
        }

        Show();
        AudioController.instance.PlayMusic(isClear ? "bgm_win" : "bgm_lose");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = SubmitWidget = backButton.Press;
        backButton.SetAction(() => GoToTower(again: false));
        preparationButton.SetAction(() => GoToTower(again: true));
    }

    private void GoToTower(bool again)
    {
        Close(true);
        Lobby.Pass(() =>
        {
            Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.worldInformation, blockWorldUnlockPopup: true);
            var tower = Find<InfiniteTower>();
            tower.Show(ignoreShowAnimation: true);
            if (again)
            {
                tower.ShowPreparationForFloor(_floorId);
            }
        });
    }
}
