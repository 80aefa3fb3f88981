namespace Velmora;

/// <summary>Numbers that the rules of several features share.</summary>
public static class GameConfig
{
    public const int DefaultAttackId = 100000;
    public const int DefaultAvatarCharacterId = 100010;
    public const int DefaultAvatarArmorId = 10200000;
    public const int ArenaScoreDefault = 1000;
    public const int ArenaChallengeCountMax = 5;

    /// <summary>Whether new characters find all worlds and stages open.</summary>
    public const bool IsEditor = false;

    /// <summary>The special world; all ordinary worlds have lower ids.</summary>
    public const int VeduruveredWorldId = 10001;
    public const int VeduruveredStartStageId = 10000001;

    /// <summary>The stage that must be cleared before a character may do something.</summary>
    public static class RequireClearedStageLevel
    {
        /// <summary>The moves of the older shop; today's market asks for none.</summary>
        public const int ActionsInShop = 17;
    }
}
