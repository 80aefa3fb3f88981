namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

public sealed class RankCellPanel : Component
{
    public required PlaceMark rankImage { get; init; }

    public required LevelFace characterView { get; init; }

    public required Label nicknameText { get; init; }

    public required Label firstElementText { get; init; }

    /// <param name="model">Who it is.</param>
    /// <param name="isNamesake">Whether somebody else in the list has the same name; the address then tells them apart.</param>
    /// <param name="onClick">A press on the face.</param>
    public void SetData(RankingModel model, bool isNamesake, Action<RankingModel> onClick)
    {
        rankImage.Place = model.Rank > 0 ? model.Rank : null;
        characterView.Show(model.PortraitId, model.AvatarLevel);
        characterView.Button.SetAction(() => onClick(model));
        nicknameText.Text = isNamesake && model.AvatarAddress.Length > 6 ? $"{model.Name} #{model.AvatarAddress[2..6]}" : model.Name;
        firstElementText.Text = model.Value > 0 ? ((decimal)model.Value).ToCurrencyNotation() : "-";
    }
}
