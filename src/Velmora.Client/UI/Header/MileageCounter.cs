namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.StartUp;

/// <summary>
/// Counts what the player has saved up with the partner; hidden where it buys nothing, and for players whom the partner does not know.
/// </summary>
/// <param name="counter">Asks the partner each time it is shown.</param>
public sealed class MileageCounter(Counter counter) : Component
{
    protected override void OnActivated()
    {
        if (Qel.IsConnected && Qel.HasShop)
        {
            ShowAsync().Forget("The mileage");
        }
        else
        {
            SceneObject.SetActive(false);
        }
    }

    private async Task ShowAsync()
    {
        counter.Label.Text = "...";
        if (await Qel.GetMileageAsync(Game.Instance.Agent.Address) is { } mileage)
        {
            counter.Amount = mileage;
        }
        else
        {
            SceneObject.SetActive(false);
        }
    }
}
