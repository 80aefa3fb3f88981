namespace Velmora.UI;

using Velmora.Engine;

public enum MenuType
{
    Combination = 0,
    Ranking = 1,
    Quest = 3,
    Veduruvered = 4,
    Staking = 5,
    WorldBoss = 6,
    Qel = 7,
    PatrolReward = 8,
    SeasonPass = 9,
    Collection = 10,
    EventReward = 11,
    Qmk = 12,
}

/// <summary>The way from the lobby to one of its places.</summary>
public class MainMenu : Component
{
    public required MenuType type { get; init; }

    public required SignButton sign { get; init; }

    public SpeechBubble? speechBubble => sign.Bubble;

    public Button button => sign.Button;

    public IReadOnlyList<SceneObject> lockObjects => [sign.Cover.SceneObject];

    public IReadOnlyList<SceneObject> unlockObjects => [sign.Label.SceneObject];

    public Badge notification => sign.Badge;
}
