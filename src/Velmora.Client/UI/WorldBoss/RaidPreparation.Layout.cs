namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.AvatarInformationLayout;

public sealed partial class RaidPreparation
{
    private const float Width = RightWidth - 8, PriceWidth = 96;

    [Template("UI/Prefabs/UI_RaidPreparation")]
    private static SceneObject Create() => Kit.Screen("UI_RaidPreparation", null, page =>
    {
        Cover ground = new() { Until = Cover.Lamplight };
        page.Add("Background", At.Fill(), ground);
        var close = page.Header(out var name);
        var information = page.AvatarInformation();
        var foothold = new Box(information.Stand.Transform.Parent!.SceneObject).Image(At.Bottom(-64, 400, 110), null);
        foothold.Rect.SiblingIndex = 0;
        var skip = page.Check(At.BottomRight(Margin, 122, Width, 40));
        skip.Label.Says("UI_SKIP_BATTLE");
        var start = page.MainButton(At.BottomRight(Margin, Margin, Width, 90), size: 28);
        start.Says("UI_WORLD_BOSS_FIGHT");
        start.Label!.Margins = new(0, 0, PriceWidth, 0);
        var reason = new Box(start.Whole).Parchment(At.Fill(9));
        reason.Rect.SiblingIndex = 0; // the paper lies below the button, and is seen when the button is hidden
        var costs = new Box(start.Face.SceneObject).Column(At.DownRight(10, PriceWidth), 3, Align.MiddleRight);
        var crystal = Price(costs, "icon/crystal");
        var ticket = Price(costs, "icon/boss");
        return new RaidPreparation
        {
            Background = ground,
            Foothold = foothold,
            SkipToggle = skip,
            Information = information,
            StartButton = start,
            CloseButton = close,
            CloseButtonText = name,
            CrystalText = crystal.Amount,
            CrystalImage = crystal.Icon,
            CrystalContainer = crystal.Pill.SceneObject,
            TicketText = ticket.Amount,
            TicketImage = ticket.Icon,
            CurrencyContainer = costs.SceneObject,
            BlockStartingText = new(reason.SceneObject, reason.Label(At.Fill(12, 4, 12, 8), Look.Paper.At(16))),
            CoverToBlockClick = page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear }).SceneObject,
        };
    });

    private static (Box Pill, Image Icon, Label Amount) Price(Box row, string icon)
    {
        var hollow = row.Add("Price", At.Size(PriceWidth, 31), new Image { Sprite = Assets.Load<Sprite>("ui/hollow"), TakesHits = false });
        return (hollow, hollow.Image(At.Left(3, 31, 31), icon), hollow.Label(At.Fill(35, 0, 10, 1), Look.Amount.At(18)));
    }
}
