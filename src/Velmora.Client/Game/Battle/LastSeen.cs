namespace Velmora.Game.Battle;

using Velmora.Game.Character;
using Velmora.Model;

/// <summary>How a log had its fighters last. What is shown comes later, and sometimes in another order.</summary>
internal sealed class LastSeen
{
    private readonly Dictionary<Guid, Fighter> _fighters = [];

    public Fighter Of(Fighter fighter) => _fighters.GetValueOrDefault(fighter.Id, fighter);

    public void Note(Fighter fighter) => _fighters[fighter.Id] = fighter;

    public void Note(IEnumerable<Blow> blows)
    {
        foreach (var target in blows.Select(blow => blow.Target).OfType<Fighter>())
        {
            Note(target);
        }
    }

    public void Clear() => _fighters.Clear();
}
