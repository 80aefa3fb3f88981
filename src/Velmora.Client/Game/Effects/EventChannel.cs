namespace Velmora.Game.Effects;

using Velmora.Engine;

/// <summary>Lets a layout say what happens at the moments of a part, without a class for that part.</summary>
/// <param name="settings">What is called when; several may share a moment.</param>
public abstract class EventChannel<TMoment, TNews>(IReadOnlyList<(TMoment When, Action<TNews> Invoke)> settings) : Component
    where TMoment : notnull
{
    protected void Raise(TMoment moment, TNews news)
    {
        foreach (var (when, invoke) in settings)
        {
            if (when.Equals(moment))
            {
                invoke(news);
            }
        }
    }
}
