namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ArenaBattleLoadingScreen
{
    private const float Aside = 238;

    [Template("UI/Prefabs/UI_ArenaBattleLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_ArenaBattleLoadingScreen", "place/arena/duel", page =>
    {
        page.Night(0.8f);
        page.Image(At.Center(820, 820, 0, 20), "ui/rays/won");
        var player = Profile(page, -Aside, Dye.Moss, 1);
        var enemy = Profile(page, Aside, Dye.Wine, -1);
        page.Image(At.Center(164, 164, 0, 30), "icon/battle");
        page.Spinner(At.Bottom(64, 44, 44));
        return new ArenaBattleLoadingScreen
        {
            PlayerProfile = player, EnemyProfile = enemy, LoadingText = page.Label(At.Bottom(26, 520, 32), Look.Caption.At(19)),
        };
    });

    private static CharacterProfile Profile(Box page, float x, Dye dye, int looks)
    {
        var stand = page.Add("Stand", At.Center(0, 0, x, -184));
        stand.Rect.LocalScale = new(152 * looks, 152, 1);
        var cloth = page.Add("Profile", At.Center(284, 60, x, -216), new Image { Sprite = dye.Of("banner"), TakesHits = false });
        return cloth.With(new CharacterProfile
        {
            Stand = stand.With(new HeroStand { Sky = 0.08f }), CharacterView = cloth.LevelFace(At.Left(-26, 80, 80)),
            CharacterInfo = cloth.Label(At.Fill(58, 0, 14, 2), Look.Title.At(26) with { Cuts = true }),
        });
    }
}
