namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public enum QmkConnectionState
{
    Unlinked,
    Linked,
    Querying,
    Failed,
}

/// <summary>One server of a partner's game, and whether the player has an account there.</summary>
public sealed class QmkServerBlock : Component
{
    private static readonly Colour Known = new(0.85f, 0.7f, 0.3f), Unknown = new(0.55f, 0.57f, 0.6f), Silent = new(0.85f, 0.35f, 0.18f);

    public required Label NameText { get; init; }

    public required Label BadgeText { get; init; }

    public required Image StateDot { get; init; }

    public required PushButton ActionButton { get; init; }

    /// <summary>Seen until the partner has answered.</summary>
    public required SceneObject SkeletonRoot { get; init; }

    public void Set(string nameKey, QmkConnectionState state, System.Action onPlay)
    {
        var (badge, play, colour) = state switch
        {
            QmkConnectionState.Linked => ("UI_QMK_BADGE_LINKED", "UI_QMK_PLAY_LINKED", Known),
            QmkConnectionState.Querying => ("UI_QMK_BADGE_QUERYING", "UI_QMK_PLAY", Unknown),
            QmkConnectionState.Failed => ("UI_QMK_LOAD_FAILED", "UI_QMK_PLAY", Silent),
            _ => ("UI_QMK_BADGE_UNLINKED", "UI_QMK_PLAY_UNLINKED", Unknown),
        };
        NameText.Text = L10nManager.Localize(nameKey);
        BadgeText.Text = L10nManager.Localize(badge);
        ActionButton.Text = L10nManager.Localize(play);
        StateDot.Sprite = Assets.Load<Sprite>(state is QmkConnectionState.Linked ? "ui/stud/on" : "ui/stud/off");
        StateDot.Colour = colour;
        SkeletonRoot.SetActive(state is QmkConnectionState.Querying);
        ActionButton.SceneObject.SetActive(state is not QmkConnectionState.Querying);
        ActionButton.SetAction(onPlay);
    }
}
