namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

public sealed class RankCellPanel : Component
{
    public required PlaceMark RankImage { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label NicknameText { get; init; }

    public required Label FirstElementText { get; init; }

    /// <param name="model">Who it is.</param>
    /// <param name="isNamesake">Whether somebody else in the list has the same name; the address then tells them apart.</param>
    /// <param name="onClick">A press on the face.</param>
    public void SetData(RankingModel model, bool isNamesake, Action<RankingModel> onClick)
    {
        RankImage.Place = model.Rank > 0 ? model.Rank : null;
        CharacterView.Show(model.PortraitId, model.AvatarLevel);
        CharacterView.Button.SetAction(() => onClick(model));
        NicknameText.Text = isNamesake && model.AvatarAddress.Length > 6 ? $"{model.Name} #{model.AvatarAddress[2..6]}" : model.Name;
        FirstElementText.Text = model.Value > 0 ? ((decimal)model.Value).ToCurrencyNotation() : "-";
    }
}
