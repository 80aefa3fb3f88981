namespace Velmora.Tools.Gallery;

using System.Numerics;
using R3;
using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.UI;

/// <summary>Two heroes, three creatures and a pet that fight without end, with everything that a battle shows at once.</summary>
internal static class FigureBattle
{
    public static void Build()
    {
        ArtCatalogue.Tell();
        FigureCatalogue.AddWeapons(new GameTables(GameDataFolder.Find()).Items.Values);
        Scene.Place(new("Camera", new Camera2D()));
        foreach (var depth in Grounds.Depths)
        {
            var ground = Scene.Place(new(depth, new SpriteRenderer { Sprite = Pictures.Find(Grounds.NameOf(1, depth)), SortingLayer = "InGameBackground" }));
            ground.Transform.LocalScale = new(640f / 720, 640f / 720, 1);
        }

        Stand(HeroFigure.Create(new(10210000, 0)), 3.1f, 618, 1.1f, 78);
        Stand(HeroFigure.Create(new(10240000, 2)), 1.55f, 592, 1, 74);
        Scene.Place(new("Fight", new Fight
        {
            Heroes = [.. Scene.Roots.Where(root => root.SceneObject.Get<PuppetGroup>() is not null).Select(root => root.SceneObject)],
            Foes = [Creature("201000", 5.5f, 620, 1.05f, 70), Creature("201004", 7.6f, 632, .95f, 90), Creature("201006", 9.75f, 580, 1.15f, 150)],
            Pet = Creature(FigureNames.Pet(1001), .75f, 622, .8f, 46),
        }));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        Scene.Place(Kit.Screen("Hud", null, Hud), canvas.Transform);
    }

    private static Sheet Hud(Box page)
    {
        var plate = page.Board(Px.At(20, 16, 330, 74));
        plate.Add("Medal", At.Left(8, 50, 50), new Image { Sprite = Pictures.Find("ui/medallion/plum") }).Image("icon/hero", At.Fill(8));
        plate.Label(Look.Heading, At.TopLeft(68, 6, 120, 24), "Rowan");
        plate.Label(Look.Heading.To(Align.MiddleRight), At.TopRight(16, 6, 90, 24), "842");
        plate.Bar(At.TopLeft(68, 34, 208, 14), Dye.Leaf).Value = 0.72f;
        var waves = page.Board(Px.At(470, 16, 340, 62));
        waves.ProgressBar(At.Center(240, 16), Dye.Amber).Value = 0.6f;
        page.Label(Look.Caption, Px.At(590, 80, 100, 24), "Turn 12");
        page.RoundButton(Px.At(1122, 17, 58, 58), "icon/speed", Dye.Amber);
        page.RoundButton(Px.At(1198, 17, 58, 58), "icon/menu");
        foreach (var (x, y, width, life) in ((int, int, int, float)[])[(566, 424, 100, 0.34f), (800, 392, 100, 0.8f), (984, 226, 216, 0.92f)])
        {
            page.Bar(Px.At(x, y, width, 13), Dye.Ember).Value = life;
        }

        page.Label(Look.Caption, Px.At(1000, 196, 184, 26), "Root Maw");
        return new();
    }

    private static Puppet Creature(string name, float x, float y, float scale, float shadow)
    {
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(name)! };
        puppet.Tracks.Set(0, "Idle", true);
        Stand(new(name, puppet), x, y, scale, shadow);
        return puppet;
    }

    /// <param name="figure">Who stands.</param>
    /// <param name="x">In world units from the left edge.</param>
    /// <param name="y">In pixels of a screen 720 high.</param>
    /// <param name="scale">How large.</param>
    /// <param name="shadow">Half its width in such pixels.</param>
    private static void Stand(SceneObject figure, float x, float y, float scale, float shadow)
    {
        var place = new Vector3(x - 5.69f, (360 - y) / 112.5f, 0);
        var dark = Scene.Place(new("Shadow", new SpriteRenderer { Sprite = Pictures.Find("fx/shadow"), SortingLayer = "InGameBackground", SortingOrder = 1 }));
        (dark.Transform.Position, dark.Transform.LocalScale) = (place, new(shadow / 100, shadow / 100, 1));
        (figure.Transform.Position, figure.Transform.LocalScale) = (place, new(scale, scale, 1));
        Scene.Place(figure);
    }

    private sealed class Sheet : Component;

    /// <summary>Blow by blow: whoever is next strikes, and the one who is struck shows it.</summary>
    private sealed class Fight : Component
    {
        private static readonly string[] Blows = ["BattleAttack01VFX", "BattleAttackCritical01VFX", "blowattack_m_fire", "doubleattack_m_water"];

        public required SceneObject[] Heroes { get; init; }

        public required Puppet[] Foes { get; init; }

        public required Puppet Pet { get; init; }

        protected override void OnStarted()
        {
            Pet.Tracks.Set(0, "Idle", true);
            StartRoutine(Rounds());
        }

        private static void Show(string name, Vector3 at)
        {
            var effect = Assets.Load<Effect>(name)!.Create();
            effect.Transform.Position = at;
            Scene.Place(effect).Destroy(2.5f);
        }

        private IEnumerator<Wait?> Rounds()
        {
            Array.ForEach(Heroes, hero => hero.Play("Idle", true));
            for (var round = 0; ; round++)
            {
                var (hero, foe) = (Heroes[round % 2], Foes[round % 3]);
                if (round % 2 == 1)
                {
                    hero.Play("Casting", true);
                    Show("casting_water", hero.Transform.Position);
                    yield return Wait.Seconds(0.8f);
                }

                hero.Play(round % 2 == 0 ? round % 4 == 0 ? "Attack" : "CriticalAttack" : "CastingAttack");
                yield return Wait.Seconds(0.36f);
                Show(round % 2 == 0 ? Blows[round / 2 % Blows.Length] : "blowattack_m_water_area", foe.Transform.Position + (round % 2 == 0 ? new(-0.3f, 0.8f, 0) : default));
                foe.Tracks.Set(0, "Hit", false);
                foe.Tracks.Queue(0, "Idle", true);
                yield return Wait.Seconds(0.5f);
                hero.Play("Idle", true);
                var other = Foes[(round + 1) % 3];
                other.Tracks.Set(0, "Attack", false);
                other.Tracks.Queue(0, "Idle", true);
                yield return Wait.Seconds(0.45f);
                Heroes[0].Play("Hit");
                Show(round % 3 == 0 ? "BattleHeal01VFX" : "BattleDamage01VFX", Heroes[0].Transform.Position + new Vector3(0, round % 3 == 0 ? 0 : 0.9f, 0));
                yield return Wait.Seconds(0.45f);
                Heroes[0].Play("Idle", true);
            }
        }
    }
}
