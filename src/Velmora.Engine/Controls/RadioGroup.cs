namespace Velmora.Engine;

using R3;

/// <summary>At most one of its toggles is on.</summary>
public class RadioGroup : Component
{
    private readonly List<ToggleControl> _members = [];
    private readonly Subject<ToggleControl> _reselected = new();

    public RadioGroup() => Own(Disposable.Create(_reselected.OnCompleted));

    /// <summary>Whether a press on the one that is on puts it out.</summary>
    public bool AllowsNone { get; set; }

    public IReadOnlyList<ToggleControl> Members => _members;

    public ToggleControl? On => _members.Find(member => member.IsOn);

    /// <summary>The one that is on was pressed again.</summary>
    public Observable<ToggleControl> Reselected => _reselected;

    internal void Join(ToggleControl member)
    {
        if (member.IsOn)
        {
            PutOut(member, tell: false);
        }

        _members.Add(member);
    }

    internal void Leave(ToggleControl member) => _members.Remove(member);

    internal void Reselect(ToggleControl member) => _reselected.OnNext(member);

    internal void PutOut(ToggleControl except, bool tell)
    {
        foreach (var member in _members.Where(member => member != except && member.IsOn).ToArray())
        {
            if (tell)
            {
                member.IsOn = false;
            }
            else
            {
                member.SetSilently(false);
            }
        }
    }
}
