namespace Velmora.Client.Tests;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Scenery;
using Velmora.GameData;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

public class GroundTests
{
    [Fact]
    public void Every_background_of_the_tables_has_its_layers()
    {
        ArtCatalogue.Tell();
        GameTables tables = new(GameDataFolder.Find());
        var backgrounds = tables.Get<StageSheet>().Values
            .Select(row => row.Background)
            .Concat(["EventDungeon_04_03", "AdventureBoss_03", "InfiniteTower_02"])
            .Distinct()
            .ToArray();
        Assert.True(backgrounds.Length > 30);
        Assert.All(backgrounds, name =>
        {
            var layers = Grounds.LayersOf(name);
            Assert.Equal([false, false, false, true], layers.Select(layer => layer.IsBefore).TakeLast(4));
            Assert.All(layers, layer => Assert.NotNull(Pictures.Find(layer.Picture)));
        });
        Assert.Empty(Grounds.LayersOf("nowhere"));
    }

    /// <summary>Neither the edge of the floor nor what grows before the fighters.</summary>
    [Theory]
    [InlineData("ground/2/near", 190, 215)]
    [InlineData("ground/9/near", 190, 215)]
    [InlineData("ground/2/before", 0, 220)]
    [InlineData("ground/4/before", 0, 220)]
    [InlineData("ground/9/before", 0, 220)]
    public void Nothing_is_black_in_full_sun(string name, int top, int foot)
    {
        ArtCatalogue.Tell();
        using var picture = new PictureCache().Get(Pictures.Find(name)!, 1)!.PeekPixels();
        var solid = (
            from y in Enumerable.Range(top, foot - top)
            from x in Enumerable.Range(0, picture.Width)
            let colour = picture.GetPixelColor(x, y)
            where colour.Alpha == 255
            select colour).ToArray();
        Assert.NotEmpty(solid);
        Assert.DoesNotContain(solid, colour => colour.Green < 50);
    }

    /// <summary>The next fight on the same ground begins without the embers of the last boss.</summary>
    [Fact]
    public void Embers_fly_only_before_a_boss()
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        BattleBackground background = new();
        Scene.Place(new("Background", background));
        background.Load("chapter_02_01", 0);
        background.PlayAir(isBoss: true);
        Assert.Equal(["ground/2/air", "ground/boss/air"], Airs());
        background.Load("chapter_02_01", 0);
        host.Advance(15);
        Assert.Equal(["ground/2/air"], Airs());

        IEnumerable<string> Airs() => background.SceneObject.GetAllInChildren<ParticleEffect>().Select(air => air.SceneObject.Name);
    }

    /// <summary>Another program may have sent the stage.</summary>
    [Fact]
    public void A_ground_that_nobody_knows_leaves_the_old_one()
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start();
        host.ExpectError("There is no ground nowhere.");
        BattleBackground background = new();
        Scene.Place(new("Background", background));
        foreach (var (name, shown) in new[]
        {
            ("nowhere", "chapter_01_01"), ("chapter_02_01", "chapter_02_01"), ("nowhere", "chapter_02_01"),
            ("chapter_03_01", "chapter_03_01"),
        })
        {
            background.Load(name, 0);
            host.Advance(1);
            Assert.Equal((shown, 12), (background.Name, background.SceneObject.GetAllInChildren<SpriteRenderer>().Count));
        }
    }

    /// <summary>A picture that hangs in a corner touches both edges, wherever the camera is.</summary>
    [Fact]
    public void Things_of_the_world_can_hang_in_a_corner_of_the_screen()
    {
        using var game = new TestGame();
        SpriteRenderer sign = new() { Sprite = Sprite.FromPixels("sign", 200, 100, new byte[200 * 100 * 4]) };
        var wall = Scene.Place(new("Wall"));
        wall.Transform.LocalScale = new(2, 3, 1);
        SceneObject hung = new("Sign", sign, new PositionConstraintToScreen
        {
            ScreenPivot = PivotPresetType.TopRight, SpritePivot = PivotPresetType.TopRight,
        });
        Scene.Place(hung, wall.Transform);
        ActionCamera.Instance.SetPosition(30, 1);
        game.Host.Step(2);
        var corner = ActionCamera.Instance.Cam.ViewportToWorld(new(1, 1));
        Assert.Equal((corner.X - 2, corner.Y - 1.5f), (sign.Transform.Position.X, sign.Transform.Position.Y));
    }

    [Fact]
    public void A_narrow_window_is_filled_but_in_fights_which_need_their_width()
    {
        using var game = new TestGame(options => options.Size = (1024, 768));
        var camera = ActionCamera.Instance.Cam;
        game.Host.Advance(1);
        Assert.Equal(1, camera.ViewportRect.Height);
        BattleRenderer.Instance.IsOnBattle.Value = true;
        game.Host.Advance(1);
        Assert.Equal(0.75f, camera.ViewportRect.Height, 0.001f);
    }

    [Fact]
    public void A_land_is_not_mirrored_behind_the_fighters_and_its_moon_is_never_seen_twice()
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start();
        Camera2D camera = new();
        BattleBackground background = new();
        Scene.Place(new("Camera", camera));
        Scene.Place(new("Background", background));
        background.Load("chapter_08_01", 0);
        camera.Transform.Position = new(20, 0, 0);
        host.Step();
        var copies = background.SceneObject.GetAllInChildren<SpriteRenderer>();
        var behind = copies.Where(copy => copy.SortingLayer == "InGameBackground").ToArray();
        Assert.Equal((12, 15), (behind.Length, copies.Count));
        Assert.All(behind, copy => Assert.True(copy.Transform.LocalScale.X > 0));

        // The moon is an eighth of its sky.
        var skies = behind.Where(copy => copy.Sprite!.Name.EndsWith("sky", StringComparison.Ordinal)).ToArray();
        Assert.True((skies[1].Transform.Position.X - skies[0].Transform.Position.X) * 7 / 8 >= 6.4f * 16 / 9);
    }

    [Theory]
    [InlineData("InfiniteTower_03", true)]
    [InlineData("chapter_07_01", true)]
    [InlineData("chapter_01_01", false)]
    public void Sun_and_moon_stand_still_in_the_sky(string ground, bool isStill)
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start();
        Camera2D camera = new();
        BattleBackground background = new();
        Scene.Place(new("Camera", camera));
        Scene.Place(new("Background", background));
        background.Load(ground, 0);
        var sky = background.SceneObject.GetAllInChildren<SpriteRenderer>()[0].Transform;
        host.Step();
        var before = sky.Position.X;
        camera.Transform.Position = new(2, 0, 0);
        host.Step();
        Assert.Equal(isStill, Math.Abs(sky.Position.X - before - 2) < 0.001f);
    }

    /// <summary>On a busy machine the tree and each land take seconds to be drawn.</summary>
    [Fact]
    public void What_stands_on_the_tree_or_in_a_land_comes_with_it()
    {
        using var game = new TestGame(options => options.Window = true);
        game.ChooseHero();
        ((WindowHost)EngineHost.Current.Services.Painter!).Pictures.Waits = false;
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
        Assert.Equal(0, map.Lands.Alpha);
        game.Host.Until(() => map.Lands.Alpha == 1, realTime: true);

        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        var road = Widget.Find<StageInformation>().WorldView.SceneObject.GetInChildren<WorldMapPage>()!;
        Assert.Equal(0, road.Whole.Alpha);
        game.Host.Until(() => road.Whole.Alpha == 1, realTime: true);
    }

    /// <summary>The loading screen covers what is not drawn yet, so that it must not wait for its own pictures.</summary>
    [Fact]
    public void The_loading_screen_keeps_its_pictures_while_it_is_hidden()
    {
        using var game = new TestGame(options => options.Window = true);
        var painter = (WindowHost)EngineHost.Current.Services.Painter!;
        painter.Pictures.Waits = false;
        var screen = Widget.Find<LoadingScreen>();
        game.Host.Until(() => Canvas.Prepare(screen.SceneObject), realTime: true);
        game.Host.Advance(1);
        Thread.Sleep(30);
        game.Host.Step();
        painter.ReleaseUnused(TimeSpan.FromMilliseconds(10));
        Assert.True(Canvas.Prepare(screen.SceneObject));
    }

    /// <summary>The words are there at once, and would stand alone until the ribbon is drawn.</summary>
    [Fact]
    public void A_message_comes_with_its_ribbon()
    {
        using var game = new TestGame(options => options.Window = true);
        var painter = (WindowHost)EngineHost.Current.Services.Painter!;
        painter.Pictures.Waits = false;
        var notes = Widget.Find<NotificationSystem>();
        notes.Show();
        game.Host.Until(() => painter.Pending == 0, realTime: true);
        NotificationSystem.Warn("The land sleeps.");
        game.Host.Until(() => notes.Scroll.SceneObject.GetAllInChildren<NotificationCell>().Any());
        Assert.True(Canvas.Prepare(notes.Scroll.SceneObject.GetInChildren<NotificationCell>()!.AlertContent.Root));
    }

    /// <summary>A picture grows with the width of the screen, and whatever stands on it must follow.</summary>
    [Fact]
    public void Lands_keep_their_places_on_a_wide_screen()
    {
        Assert.Equal(4 / 3f, SpanOf(2560, 1080) / SpanOf(1280, 720), 0.01f);

        static float SpanOf(int width, int height)
        {
            using var game = new TestGame(options => options.Size = (width, height));
            game.ChooseHero();
            var map = Widget.Find<WorldMap>();
            map.Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
            game.Host.Advance(1);
            return Math.Abs(map.WorldButtons[0].Rect.WorldMatrix.M31 - map.WorldButtons[^1].Rect.WorldMatrix.M31);
        }
    }

    /// <summary>A hero of one size would be outgrown by smith and merchant, and his title would hang in his face.</summary>
    [Fact]
    public void The_hero_grows_with_the_village_and_his_title_with_him()
    {
        var (hero, title) = SizesIn(1280);
        var (wideHero, wideTitle) = SizesIn(1680);
        Assert.Equal(1.3125f, wideHero / hero, 0.001f);
        Assert.Equal(1.3125f, wideTitle / title, 0.001f);

        static (float Hero, float Title) SizesIn(int width)
        {
            using var game = new TestGame(options => options.Size = (width, 720));
            game.ChooseHero();
            var lobby = Widget.Find<LobbyMenu>();
            lobby.Show();
            game.Host.Advance(2);
            return (lobby.HeroFigure.Transform.WorldMatrix.M22, lobby.TitleSocket.WorldMatrix.M22);
        }
    }

    [Fact]
    public void No_hat_leaves_a_wide_screen()
    {
        using var game = new TestGame(options => options.Size = (2560, 1080));
        var hero = game.ChooseHero();
        var antlers = ItemFactory.CreateCostume(ShippedTables.All.CostumeItemSheet[40100059], Guid.NewGuid());
        hero.Inventory.AddItem(antlers);
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Costumes.Add(antlers.ItemId);
        var page = Widget.Find<LoginDetail>();
        page.Init(0);
        game.Host.Advance(1);
        var figure = page.Player.SceneObject.GetAllInChildren<Puppet>().Single();
        var top = figure.Transform.Position.Y + (figure.TopOf("head")!.Value * figure.Transform.WorldMatrix.M22);
        Assert.InRange(top, 0, page.SceneObject.GetInParents<Canvas>()!.Rect.Corners[1].Y);
    }
}
