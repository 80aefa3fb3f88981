namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;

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

/// <summary>The way from the lobby to one of its places. Until the stage that opens the place is won, the sign names that stage.</summary>
public class MainMenu : Component
{
    private static readonly Colour Shut = new(0.78f, 0.72f, 0.86f);

    private HoverScaleTweener? _hover;

    public required MenuType Type { get; init; }

    public required SignButton Sign { get; init; }

    public SpeechBubble? SpeechBubble => Sign.Bubble;

    public Button Button => Sign.Button;

    public Badge Notification => Sign.Badge;

    public bool IsUnlocked { get; private set; }

    private int RequireStage => Type switch
    {
        MenuType.Combination => GameConfig.RequiredStage.WorkShop,
        MenuType.Quest => GameConfig.RequiredStage.Adventure,
        MenuType.Staking or MenuType.Qel or MenuType.PatrolReward or MenuType.Collection or MenuType.EventReward or MenuType.Qmk =>
            GameConfig.RequiredStage.TutorialEnd,
        MenuType.Ranking => GameConfig.RequiredStage.Arena,
        MenuType.SeasonPass => GameConfig.RequiredStage.SeasonPass,
        MenuType.WorldBoss => GameConfig.RequiredStage.WorldBoss,
        MenuType.Veduruvered => GameConfig.RequiredStage.Veduruvered,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, null),
    };

    /// <summary>Goes by the last stage that the hero has won in his latest world.</summary>
    public void RefreshUnlockState()
    {
        IsUnlocked = RequireStage < 1
            || (States.Instance.CurrentAvatarState?.WorldInformation is { } worlds
                && worlds.TryGetUnlockedWorldByStageClearedBlockIndex(out var world)
                && world.StageClearedId >= RequireStage);
        _hover?.Enabled = IsUnlocked;
        Sign.Opens = IsUnlocked ? null : L10nManager.Localize("UI_STAGE") + RequireStage;
        Sign.Label.Colour = IsUnlocked ? Colour.White : Shut;
    }

    /// <summary>Each of these changes what the sign shows, such as its badge or a time.</summary>
    protected virtual IEnumerable<Observable<Unit>> Changes => [];

    protected override void OnCreated()
    {
        _hover = SceneObject.Add(new HoverScaleTweener { Target = Transform });
        _hover.AddCondition(null, () => SpeechBubble?.Hide()); // whoever turns away from a place hears no more of it
    }

    protected override void OnActivated() =>
        OwnWhileActive(Changes.Append(ReactiveAvatarState.WorldInformation.AsUnitObservable()).Merge().Prepend(Unit.Default).Subscribe(_ =>
        {
            RefreshUnlockState();
            ShowState();
        }));

    /// <summary>Sets the badge and all else that the sign shows; also called while the place is locked.</summary>
    protected virtual void ShowState()
    {
    }
}
