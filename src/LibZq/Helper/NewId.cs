namespace Velmora.Helper;

/// <summary>Ids of things that are made outside the rules' evaluation: a player's new action, a fighter in a replay.</summary>
public static class NewId
{
    public static Guid Create() => Guid.NewGuid();
}
