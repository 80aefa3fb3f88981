namespace Velmora;

/// <summary>Numbers that the rules of several features share.</summary>
public static class GameConfig
{
    public const int DefaultAttackId = 100000;
    public const int DefaultAvatarCharacterId = 100010;
    public const int DefaultAvatarArmorId = 10200000;
}
