namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SkeletonCharacterViewer
{
    [Template("UI/Prefabs/UI_SkeletonCharacterViewer")]
    private static SceneObject Create() =>
        DeveloperBoards.Tool("UI_SkeletonCharacterViewer", 2, "icon/masks", At.DownLeft(10, 300, 44, 14), (board, sign) =>
        {
            var animations = board.Add("Animations", At.Fill(22, 250, 22, 22));
            animations.Scroll(At.Fill(), out var list);
            var grid = list.Add(
                "Buttons", At.Across(0, 0), new GridGroup { CellSize = new(124, 40), Spacing = new(8, 6) },
                new FitContent { FitsHeight = true });
            return new SkeletonCharacterViewer
            {
                Content = board.SceneObject,
                ActiveButton = sign,
                SkeletonPrefabIDField = board.Field(At.TopLeft(22, 24, 168, 42), "201000"),
                LoadSkeletonButton = board.Button(At.TopRight(22, 20, 84, 48), text: "Load", size: 17),
                BackgroundPrefabIDField = board.Field(At.TopLeft(22, 78, 168, 42), "Background"),
                LoadBgButton = board.Button(At.TopRight(22, 74, 84, 48), text: "Load", size: 17),
                CutSceneButtons = [.. Enum.GetValues<CutSceneTest.AnimationType>().Select(
                    (type, i) => (type, (Button)board.Button(At.TopLeft(22 + (i * 132), 130, 124, 44), Dye.Heather, $"{type}", size: 16)))],
                ResourceWarningText = board.Label(At.Across(182, 60, 22, 22), Look.Body.At(15)),
                AnimationButtonParent = animations,
                AnimationButton = () => grid.Button(At.Size(124, 40), Dye.Heather, " ", size: 14),
            };
        });
}
