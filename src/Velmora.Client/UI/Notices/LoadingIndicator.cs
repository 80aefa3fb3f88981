namespace Velmora.UI;

using Velmora.Engine;

public sealed class LoadingIndicator : Component
{
    public required Label text { get; init; }

    public void Show(string msg)
    {
        text.Text = msg;
        SceneObject.SetActive(true);
    }
}
