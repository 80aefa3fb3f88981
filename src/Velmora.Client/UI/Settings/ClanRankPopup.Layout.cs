namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ClanRankPopup
{
    [Template("UI/Prefabs/UI_ClanRankPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ClanRankPopup", 620, 540, board =>
    {
        board.Banner("UI_CLANS", width: 220);
        var scroll = board.Scroll(At.Fill(28, 46, 28, 120), out var list, 8);
        var missing = board.Nothing(At.Center(300, 150), "icon/cup");
        return new ClanRankPopup
        {
            ClanRankScroll = scroll,
            Cell = () => list.ClanRank(At.Size(null, 66)),
            MyInfo = board.ClanRank(At.Along(28, 68, 28, 28), isMine: true),
            MissingObject = missing.Whole,
            MissingText = missing,
            PreloadingObject = board.Spinner(At.Center(70, 70)).SceneObject,
        };
    });
}
