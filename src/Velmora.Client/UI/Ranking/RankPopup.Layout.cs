namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RankPopup
{
    private const float Width = 812, Height = 562, Side = 252, RowHeight = 64, Column = 24;

    private static readonly string[] Categories = ["icon/power", "icon/star", "icon/hammer", "icon/chest"];

    private static readonly string[] Kinds =
        ["icon/weapon", "icon/armor", "icon/belt", "icon/necklace", "icon/ring", "icon/aura", "icon/grimoire"];

    [Template("UI/Prefabs/UI_RankPopup")]
    private static SceneObject Create() => Kit.Popup("UI_RankPopup", Width, Height, box =>
    {
        box.Banner("UI_RANK", width: 226);
        var filled = box.Add("Filled", At.Fill());
        var place = At.DownLeft(20, Side - 20, 36, 24);
        filled.Inside().Add("Light", place).Image(At.Center(360, 360, 0, 4), "ui/rays/won");
        var stage = filled.Add("Champion", place);
        var stand = stage.Pedestal(At.Bottom(44, 236, 241));
        stand.Rect.LocalScale *= 1.42f;
        stage.Image(At.Top(26, 88, 88), "place/medal/1");
        var name = stage.Add("Name", At.Bottom(20, 186, 36), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });

        var tabs = box.Tabs(At.TopLeft(Side + 14, 36, 194, 62), Categories)
            .Named("UI_CP", "UI_RANK_STAGE", "UI_COUNTS_CRAFTED", "UI_EQUIPMENT");
        var kinds = box.Tabs(At.TopRight(40, 36, 268, 62), Kinds)
            .Named("UI_WEAPON", "UI_ARMOR", "UI_BELT", "UI_NECKLACE", "UI_RING", "UI_AURA", "UI_GRIMOIRE");
        var head = filled.Add("Columns", At.Across(98, 20, Side, 40));
        var view = filled.Scroll(At.Fill(Side, 122, 40, 102), out var list, 6, filled.ScrollBar(At.DownRight(20, 13, 124, 106)));
        var keeper = box.Add("Keeper", At.Fill());
        for (var i = 0; i < 5; i++)
        {
            keeper.Surface(At.Across(122 + (i * (RowHeight + 4.5f)), RowHeight, Side, 40), "ui/strip/locked"); // still to be written
        }

        keeper.Image(At.BottomLeft(-50, -16, 330, 330), "folk/merchant");
        var words = keeper.Saying(At.Across(190, 120, Side + 30, 60)).Label(At.Fill(26, 10, 22, 12), Look.Paper.At(19));
        return new RankPopup
        {
            CategoryToggles = tabs,
            EquipmentToggles = kinds,
            RankObject = filled.SceneObject,
            Champion = stand.With(new HeroStand { Tallest = 2.7f }),
            ChampionName = name.Label(At.Fill(16, 0, 16, 2), Look.Flag.At(18) with { Cuts = true }),
            FirstColumnText = head.Label(At.Right(Column, 160, 20), Look.Quiet.To(Align.MiddleRight)),
            SecondColumnText = head.Label(At.Left(130, 210, 20), Look.Quiet).Says("UI_NAME"),
            RankScroll = view,
            NewCell = () => Cell(list.Add("Rank", At.Size(Width - Side - 40, RowHeight)), isMine: false),
            MyInfoCell = Cell(box.Add("Mine", At.Along(22, RowHeight + 4, Side, 40)), isMine: true),
            PreloadingObject = box.Spinner(At.Center(64, 64, 110, -84)),
            MissingObject = keeper.SceneObject,
            MissingText = words,
            RefreshButton = box.TextButton(At.Center(200, 56, 110, -84), "UI_RANK_REFRESH", Dye.Heather),
        };
    });

    private static RankCellPanel Cell(Box row, bool isMine)
    {
        row.Surface(At.Fill(), "ui/strip");
        return row.With(new RankCellPanel
        {
            Highlight = row.Surface(At.Fill(), "ui/strip/chosen").SceneObject,
            RankImage = row.PlaceMark(At.Left(8, 48, 48)),
            CharacterView = row.LevelFace(At.Left(64, 52, 52)),
            NicknameText = row.Label(At.Left(130, 210, 30), Look.Heading.At(20) with { Cuts = true }),
            EquipmentNameText = row.Label(At.Left(130, 260, 22, -14), Look.Caption.At(15).To(Align.MiddleLeft)),
            FirstElementText = row.Label(At.Right(Column, 140, 36), Look.Value.At(23).To(Align.MiddleRight)),
            IsOwn = isMine,
        });
    }
}
