namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What lies around a window; a touch there closes it.</summary>
public sealed class UIBackground : Component
{
    public System.Action? OnClick { get; set; }
}
