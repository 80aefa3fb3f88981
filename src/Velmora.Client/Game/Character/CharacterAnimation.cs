namespace Velmora.Game.Character;

public static class CharacterAnimation
{
    /// <summary>What figures can do. The names are those of their clips.</summary>
    public enum Type
    {
        Appear,
        Disappear,
        Standing,
        StandingToIdle,
        Idle,
        Touch,
        Run,
        Attack,
        Casting,
        CastingAttack,
        CriticalAttack,
        Hit,
        Die,
        Win,
        Win_02,
        Win_03,
        Greeting,
        Emotion,
        Skill_01,
        Skill_02,
        TurnOver_01,
        TurnOver_02,
    }

    public static bool Loops(this Type type) => type is Type.Idle or Type.Run or Type.Casting or Type.Standing or Type.TurnOver_01;

    /// <summary>The clip that follows by itself; null where the last moment stays.</summary>
    public static Type? Next(this Type type) => type switch
    {
        Type.Die or Type.Disappear => null,
        Type.TurnOver_02 => Type.TurnOver_01,
        _ => Type.Idle,
    };
}
