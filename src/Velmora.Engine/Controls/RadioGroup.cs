namespace Velmora.Engine;

/// <summary>At most one of its toggles is on.</summary>
public class RadioGroup : Component
{
    private readonly List<ToggleControl> _members = [];

    /// <summary>Whether a press on the one that is on puts it out.</summary>
    public bool AllowsNone { get; set; }

    internal void Join(ToggleControl member)
    {
        if (member.IsOn)
        {
            PutOut(member, tell: false);
        }

        _members.Add(member);
    }

    internal void Leave(ToggleControl member) => _members.Remove(member);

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
