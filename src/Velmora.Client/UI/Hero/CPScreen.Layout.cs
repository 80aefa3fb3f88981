namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CPScreen
{
    [Template("UI/Prefabs/UI_CPScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CPScreen", null, page =>
    {
        page.SceneObject.Get<CanvasGroup>()!.TakesHits = false; // a press closes this screen and also reaches the button below
        page.Night(0.88f); // keeps the numbers readable over other texts
        page.Rays(At.Center(620, 620));
        page.Image(At.Center(124, 124, 0, 112), "icon/power");
        page.Text(At.Center(300, 30, 0, 30), Look.Caption.At(21), "UI_CP");
        var number = page.Label(At.Center(520, 84, 0, -34), Look.Place.At(72));
        var more = Change(page, Look.Heal, "+");
        var less = Change(page, Look.FierceHit);
        return new CPScreen
        {
            Cp = page.With(new AvatarCP
            {
                CpTextValueTweener = number, IncreaseCpArea = more.Area, AdditionalCpText = more.Text, DecreaseCpArea = less.Area,
                DecreaseCpText = less.Text,
            }),
        };
    });

    private static (SceneObject Area, Label Text) Change(Box page, Look look, string? sign = null)
    {
        var area = page.Row(At.Center(300, 48, 0, -100), 6);
        if (sign is not null)
        {
            area.Label(At.Size(24, 48), look.At(38), sign);
        }

        return (area.SceneObject, area.Snug(look.At(38), 48));
    }
}
