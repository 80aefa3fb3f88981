namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

public sealed class RankCellPanel : Component
{
    private const int AddressLength = 6;

    public required PlaceMark rankImage { get; init; }

    public required LevelFace characterView { get; init; }

    public required Label nicknameText { get; init; }

    public required Label addressText { get; init; }

    public required Label firstElementText { get; init; }

    public required Label secondElementText { get; init; }

    /// <param name="hasLevel">Whether the level stands in a column of its own.</param>
    /// <param name="onClick">A press on the face.</param>
    public void SetData(RankingModel model, bool hasLevel, Action<RankingModel> onClick)
    {
        rankImage.Place = model.Rank > 0 ? model.Rank : null;
        characterView.Show(model.PortraitId, model.AvatarLevel);
        characterView.Button.SetAction(() => onClick(model));
        (nicknameText.Text, addressText.Text) = (model.Name, model.AvatarAddress[..Math.Min(AddressLength, model.AvatarAddress.Length)]);
        firstElementText.Text = model.Value > 0 ? ((decimal)model.Value).ToCurrencyNotation() : "-";
        secondElementText.Text = hasLevel ? $"{model.AvatarLevel}" : string.Empty;
    }
}
