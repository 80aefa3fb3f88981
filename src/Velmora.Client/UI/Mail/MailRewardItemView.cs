namespace Velmora.UI;

using Velmora.Engine;

public sealed class MailRewardItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required SceneObject effect { get; init; }
}
