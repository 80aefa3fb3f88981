namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed partial class ArenaBoard
{
    private const float ListWidth = 560, RowHeight = 82;

    private static readonly Colour Won = 0x9be07f, Lost = 0xff8f84;

    [Template("UI/Prefabs/UI_ArenaBoard")]
    private static SceneObject Create() => Kit.Screen("UI_ArenaBoard", "place/arena", page =>
    {
        page.Fireflies();
        var stand = page.Add("Stand", At.Center(0, 0, -290, -128));
        stand.Rect.LocalScale = new(112, 112, 1);
        var back = page.Header("UI_MENU_ARENA", helpTopic: 6);

        var list = page.Panel(At.DownRight(16, ListWidth, 112, 16));
        var round = list.Banner(width: 210);
        var foot = list.Add("Foot", At.Along(16, 48, 24, 24));
        var refresh = foot.Button(At.Right(0, 250, 48), Dye.Heather, " ", "contest/again", 18);
        refresh.Label!.Margins = refresh.Label.Margins with { Right = 62 };

        var card = page.Board(At.Along(16, 132, 16, ListWidth + 32));
        card.With(new VerticalGroup { Padding = new(16, 10, 14, 12), Spacing = 4, ControlsWidth = true, ExpandsWidth = true });
        card.With(new FitContent { FitsHeight = true });
        var head = card.Add("Head", At.Size(200, 50));
        var numbers = card.Grid(At.Size(200, 56), 104, 56, 4);
        numbers.With(new FitContent { FitsHeight = true });
        var power = Number(numbers, "UI_CP", round, out _);
        var rank = Number(numbers, "UI_RANK", round, out _);
        var score = Number(numbers, "UI_CONTEST_SCORE", round, out var scoreChange);
        var fights = Number(numbers, "UI_ARENA_WON_LOST", round, out var fightChange);
        var clan = head.Add("Clan", At.Right(0, 46, 46), new Image { Colour = Colour.Clear });
        var search = foot.Add("Loading", At.Left(0, 250, 48));
        search.Spinner(At.Left(2, 40, 40));
        search.Text(At.Fill(52, 0, 8, 0), Look.Body.At(16).To(Align.MiddleLeft) with { Wraps = true }, "UI_ARENA_SEARCHING");
        list.Scroll(At.Fill(18, 34, 18, 74), out var opponents, 7);
        return new ArenaBoard
        {
            Stand = stand.With(new HeroStand { Room = 1.22f }),
            BackButton = back,
            RoundText = round,
            RefreshBtn = refresh,
            RefeshCountText = new Box(refresh.Face.SceneObject).Label(At.Right(14, 50, 30, 2), Look.OnDye.At(16).To(Align.MiddleRight)),
            Cell = () => Opponent(opponents),
            LoadingObj = search.SceneObject,
            CharacterView = head.LevelFace(At.Left(0, 50, 50)),
            MyName = head.Label(At.Fill(64, 0, 54, 22), Look.Heading.At(21) with { Cuts = true }),
            MyCp = power,
            MyRating = rank,
            MyScore = score,
            MyScoreChangesInRound = scoreChange,
            MyWinLose = fights,
            MyWinLoseChangesInRound = fightChange,
            ClanObj = clan.With(new Button()),
            MyClanIcon = clan.Image(At.Fill(2), null),
            ClanEmptyIcon = clan.Image(At.Fill(2), "contest/clan"),
            MyClanName = head.Label(At.Fill(64, 27, 54, 2), Look.Quiet.At(15) with { Cuts = true }),
        };
    });

    /// <summary>Where the arena has no clans, the player's name takes the room of their sign.</summary>
    private void ShowClans(bool areThere)
    {
        ClanObj.SceneObject.SetActive(areThere);
        At.Fill(64, 0, areThere ? 54 : 0, 22).Place(MyName.Rect);
    }

    /// <summary>A number under its name, and beside it what this round has changed, which names the round.</summary>
    private static Label Number(Box numbers, string key, Label round, out Label change)
    {
        var place = numbers.Add("Number", At.Size(96, 56));
        place.Text(At.Across(2, 18), Look.Quiet, key);
        var line = place.Row(At.Across(21, 32), 5, Align.MiddleLeft);
        line.SceneObject.Get<HorizontalGroup>()!.ControlsWidth = true;
        var value = line.Label(At.Size(60, 32), Look.Value.At(23));
        var plain = Look.Gain.Letters with { Fill = Colour.White }; // it takes the colour of what has changed
        var news = line.Label(At.Size(36, 28), (Look.Gain with { Letters = plain }).At(13.5f).To(Align.MiddleLeft));
        news.Colour = Won;
        news.Explain(() => (round.Text, $"{L10nManager.Localize(key)} {news.Text}"));
        change = news;
        return value;
    }

    private static Label Power(Box box, At at) => Sum(box, "icon/power", at, Look.Value.At(17));

    private static Label Sum(Box box, string icon, At at, Look look)
    {
        var root = box.Add("Sum", at);
        root.Image(At.Left(0, 24, 24), icon);
        return root.Label(At.Fill(28, 0, 0, 0), look);
    }

    private static ArenaBoardPlayerCell Opponent(Box list)
    {
        var row = list.Add("Opponent", At.Size(ListWidth - 36, RowHeight));
        row.Surface(At.Fill(), "ui/strip");
        var choice = row.Button(At.Right(12, 116, 52), Dye.Heather, size: 18);
        choice.Says("UI_ARENA_FIGHT").Label!.Margins = new(0, 0, 34, 0);
        Box face = new(choice.Face.SceneObject);
        face.Image(At.Right(20, 20, 20, 11), "icon/sap");
        face.Image(At.Right(20, 20, 20, -10), "icon/arena");
        face.Label(At.Right(8, 12, 20, -10), Look.OnDye.At(15).To(Align.MiddleRight), "1");
        var cell = row.With(new ArenaBoardPlayerCell
        {
            RankImage = row.PlaceMark(At.Left(8, 46, 46)),
            CharacterView = row.LevelFace(At.Left(62, 60, 60)),
            NameText = row.Label(At.TopLeft(134, 12, 180, 28), Look.Heading.At(18) with { Cuts = true }),
            CpText = Power(row, At.TopLeft(134, 42, 92, 26)),
            RatingText = Sum(row, "icon/cup", At.TopLeft(236, 42, 90, 26), Look.Quiet.At(16)),
            GuildMark = row.Image(At.TopLeft(318, 10, 28, 28), null),
            PlusRatingText = row.Label(At.Right(140, 52, 26, 13), Look.Amount.At(18).To(Align.MiddleRight)),
            MinusRatingText = row.Label(At.Right(140, 52, 24, -14), Look.Amount.At(15).To(Align.MiddleRight)),
            ChoiceButton = choice,
            ApCount = face.Label(At.Right(8, 12, 20, 11), Look.OnDye.At(15).To(Align.MiddleRight)),
            WinImage = Result(row, "UI_ARENA_WON", Dye.Moss),
            LoseImage = Result(row, "UI_ARENA_LOST", Dye.Asleep),
        });
        cell.PlusRatingText.Colour = Won;
        cell.MinusRatingText.Colour = Lost;
        return cell;
    }

    private static SceneObject Result(Box row, string key, Dye dye)
    {
        var flag = row.Add("Result", At.Right(14, 112, 34), new Image { Sprite = dye.Of("flag"), TakesHits = false });
        flag.Text(At.Fill(12, 0, 12, 2), Look.Flag.At(16), key);
        return flag.SceneObject;
    }
}
