/*
 * Lists gallery views of the staking popup. The actions open the popup first and then switch a
 * tab, press a button or change a value, as the controls belong to the open popup.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class StakingViews
{
    public static IEnumerable<View> All =>
    [
        new("town-savings", Hero.Played, _ => Find<StakingPopup>().Show()),
        new("town-savings-levels", Hero.Played, _ =>
        {
            Find<StakingPopup>().Show();
            Find<StakingPopup>().LevelBenefitsTabButton.IsOn = true;
        }),
        new("town-savings-change", Hero.Played, _ =>
        {
            Find<StakingPopup>().Show();
            Find<StakingPopup>().QmzEditButton.Press();
        }),
        new("town-savings-story", Hero.Played, _ =>
        {
            Find<StakingPopup>().Show();
            // Switches the information object on directly instead of pressing a button for it.
            Find<StakingPopup>().StakingInformationObject.SetActive(true);
        }),
        new("town-savings-sent", Hero.Played, _ =>
        {
            Find<StakingPopup>().Show();
            // Sets the shared loading value to 550 to show a stake as sent; no staking action is
            // run.
            LoadingHelper.Stake.Value = 550;
        }),
        new("town-savings-new", Hero.New, _ =>
        {
            Find<StakingPopup>().Show();
            Find<StakingPopup>().UnderstoodButton.Press(); // the first visit begins with a story
        }),
    ];
}
