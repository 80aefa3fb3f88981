namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.UI.Model;

public sealed class RankCellPanel : Component
{
    public required SceneObject Highlight { get; init; }

    public required PlaceMark RankImage { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label NicknameText { get; init; }

    /// <summary>Below the name, where a piece is ranked.</summary>
    public required Label EquipmentNameText { get; init; }

    public required Label FirstElementText { get; init; }

    /// <summary>The player's hero stands here.</summary>
    public bool IsOwn
    {
        get;
        set
        {
            field = value;
            Highlight.SetActive(value);
            NicknameText.Look = (value ? Look.PaperTitle : Look.Heading).Letters;
            EquipmentNameText.Look = (value ? Look.Paper : Look.Caption).Letters;
            RankImage.Number.Look = FirstElementText.Look = (value ? Look.PaperValue : Look.Value).Letters;
        }
    }

    public void SetData(RankingModel model)
    {
        RankImage.Place = model.Rank > 0 ? model.Rank : null;
        CharacterView.Show(model.PortraitId, model.AvatarLevel);
        CharacterView.Button.SetAction(() => FriendInfoPopup.Open(CharacterView, model.AvatarAddress, BattleType.Adventure));
        NicknameText.Text = model.AvatarAddress.Length > 0
            ? $"{model.Name} {AvatarState.TagOf(new(model.AvatarAddress))}"
            : model.Name;
        ShowPiece(model.Piece is var (id, level) ? NameOf(id, level) : string.Empty);
        FirstElementText.Text = model.Value > 0 ? model.Value.Parted() : "-";
    }

    /// <summary>Writes the piece below the name, which makes room for it.</summary>
    internal void ShowPiece(string name)
    {
        EquipmentNameText.Text = name;
        NicknameText.Rect.AnchoredPosition = NicknameText.Rect.AnchoredPosition with { Y = name.Length > 0 ? 11 : 0 };
    }

    private static string NameOf(int equipmentId, int level) =>
        TableSheets.Instance.EquipmentItemSheet.TryGetValue(equipmentId, out var row)
            ? row.GetLocalizedName(level, useElementalIcon: true)
            : $"!{equipmentId}! +{level}";
}
