namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Lets a button open a page in the browser, beside whatever else it does.</summary>
public sealed class OpenUrlButton : Component
{
    /// <summary>Without an address nothing opens.</summary>
    public string Url { get; set; } = string.Empty;

    protected override void OnCreated() => SceneObject.Get<Button>()!.Clicked.Subscribe(_ =>
    {
        if (Url.Length > 0)
        {
            EngineHost.Current.Services.System.OpenUrl(Url);
        }
    }).AddTo(this);
}
