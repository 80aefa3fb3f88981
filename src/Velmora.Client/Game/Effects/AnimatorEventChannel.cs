namespace Velmora.Game.Effects;

/// <summary>Hears of the moments that the motions of its part name.</summary>
public sealed class AnimatorEventChannel(params IReadOnlyList<(string When, Action<string> Invoke)> settings)
    : EventChannel<string, string>(settings)
{
    public void RaiseFromAnimator(string value) => Raise(value, value);
}
