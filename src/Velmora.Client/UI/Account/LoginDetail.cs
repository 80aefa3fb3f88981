namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One hero: made here, or looked at once more before the game begins.</summary>
public sealed partial class LoginDetail : Widget
{
    public required PushButton btnLogin { get; init; }

    public required PushButton btnCreate { get; init; }

    public required Label levelAndNameInfo { get; init; }

    public required SceneObject jobInfoContainer { get; init; }

    public required Label jobDescriptionText { get; init; }

    public required SceneObject statusContainer { get; init; }

    public required IReadOnlyList<StatLine> statusRows { get; init; }

    public required LoginDetailCostume costume { get; init; }

    public required Button backButton { get; init; }

    public required Label backButtonText { get; init; }

    /// <summary>Where the hero stands.</summary>
    public required RectTransform stand { get; init; }

    public void Init(int index)
    {
    }

    /// <summary>The chain has made the hero.</summary>
    public void OnRenderCreateAvatar()
    {
    }

    public void BackToLogin()
    {
    }
}
