namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.StartUp;

/// <summary>What the partner says that the player has saved up. Who is not known there has no such counter.</summary>
/// <param name="counter">Asks anew each time it is seen.</param>
public sealed class MileageCounter(Counter counter) : Component
{
    protected override void OnActivated()
    {
        if (Qel.IsConnected)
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
        if (await Qel.GetMileageAsync(Game.instance.Agent.Address) is { } mileage)
        {
            counter.Amount = mileage;
        }
        else
        {
            SceneObject.SetActive(false);
        }
    }
}
