namespace Velmora.UI;

using Velmora.Engine;

public sealed class LoadingIndicator : Component
{
    public required Label Text { get; init; }

    public void Show(string msg)
    {
        Text.Text = msg;
        SceneObject.SetActive(true);
    }

    public void UpdateMessage(string msg) => Text.Text = msg;

    public void Close() => SceneObject.SetActive(false);
}
