namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Opens a topic of the help.</summary>
public sealed class HelpButton(Button button, int topic) : Component
{
    protected override void OnCreated() => button.SetAction(() => HelpTooltip.HelpMe(topic));
}
