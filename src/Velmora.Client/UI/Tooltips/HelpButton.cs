namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Opens a topic of the help, for each account only once if so wanted.</summary>
public sealed class HelpButton(Button button, int topic, bool showOnceForEachAgentAddress = false) : Component
{
    protected override void OnCreated() => button.SetAction(() => HelpTooltip.HelpMe(topic, showOnceForEachAgentAddress));
}
