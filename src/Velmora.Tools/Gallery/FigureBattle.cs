namespace Velmora.Tools.Gallery;

using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Tools.Worlds;
using Velmora.UI;

/// <summary>
/// A hero with a companion, three creatures and a pet that fight without end, with everything that a battle shows at once.
/// </summary>
internal static class FigureBattle
{
    /// <summary>The floor in the middle of a screen that is 720 high.</summary>
    private const float Pixel = 6.4f / 720;

    public static void Build()
    {
        ArtCatalogue.Tell();
        TestGame.TellItems();
        Scene.Place(new("Camera", new Camera2D()));
        foreach (var layer in Grounds.LayersOf("chapter_01_01"))
        {
            var picture = Scene.Place(new(layer.Picture, new SpriteRenderer
            {
                Sprite = Pictures.Find(layer.Picture), Colour = layer.Light,
                SortingLayer = layer.IsBefore ? "InGameForeground" : "InGameBackground",
            }));
            picture.Transform.LocalScale = new(Pixel * 100, Pixel * 100, 1);
        }

        var companion = HeroFigure.Create(new(10240000, 2) { Weapon = 10141000, WeaponLight = 1, Aura = 10640002 });
        Stand(companion, 150, 586, 1.02f, 74);
        var hero = HeroFigure.Create(new(10210000, 0) { Weapon = 10130000, WeaponLight = 3, Aura = 10650001, AuraPower = 2 });
        Stand(hero, 332, 618, 1.16f, 82);
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        List<Bar> lives = [];
        Scene.Place(Kit.Screen("Hud", null, page => Hud(page, lives)), canvas.Transform);
        Scene.Place(new("Fight", new Fight
        {
            Heroes = [hero, companion],
            Foes =
            [
                Creature("201000", 612, 620, 1.08f, 70), Creature("201004", 838, 632, .98f, 90), Creature("201006", 1098, 580, 1.18f, 150),
            ],
            Pet = Creature(FigureNames.Pet(1001), 214, 646, .74f, 44),
            Lives = lives,
            Canvas = new(canvas),
        }));
    }

    private static Sheet Hud(Box page, List<Bar> lives)
    {
        Plates(page);
        foreach (var (x, y, width, life) in ((int, int, int, float)[])
            [(564, 424, 100, 0.64f), (788, 408, 100, 0.86f), (984, 226, 216, 0.92f)])
        {
            var bar = page.FloatingBar(Px.At(x, y, width, width > 100 ? 16 : 12));
            bar.Value = life;
            lives.Add(bar);
        }

        page.Label(Px.At(984, 190, 216, 30), Look.Caption.At(18), "Root Maw");
        return new();
    }

    private static void Plates(Box page)
    {
        var plate = page.Board(Px.At(60, 22, 292, 64));
        plate.Label(At.TopLeft(52, 7, 120, 22), Look.Caption.At(17).To(Align.MiddleLeft), "Rowan");
        plate.Label(At.TopRight(16, 7, 90, 22), Look.Caption.At(16).To(Align.MiddleRight), "842");
        plate.FloatingBar(At.TopLeft(53, 34, 190, 12), Dye.Leaf).Value = 0.72f;
        page.Portrait(Px.At(20, 10, 90, 90), "UI/Icons/Profile/10210000");
        page.Waves(Px.At(470, 18, 340, 56)).Won = 2;
        page.Pennant(Px.At(588, 75, 104, 40), "Turn 12");
        var speed = page.RoundButton(Px.At(1120, 18, 62, 62), null, Dye.Amber);
        new Box(speed.SceneObject).Label(At.Fill(4, 0, 4, 8), Look.OnAmber.At(32), "»");
        page.RoundButton(Px.At(1196, 18, 62, 62), "icon/door", Dye.Heather);
    }

    private static Puppet Creature(string name, float x, float y, float scale, float shadow)
    {
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(name)! };
        puppet.Tracks.Set(0, "Idle", true);
        Stand(new(name, puppet), x, y, scale, shadow);
        return puppet;
    }

    /// <param name="figure">Who stands.</param>
    /// <param name="x">In pixels of a screen 1280 wide.</param>
    /// <param name="y">In pixels of a screen 720 high.</param>
    /// <param name="scale">How large.</param>
    /// <param name="shadow">Half its width in such pixels.</param>
    private static void Stand(SceneObject figure, float x, float y, float scale, float shadow)
    {
        var place = new Vector3((x - 640) * Pixel, (360 - y) * Pixel, 0);
        var dark = Scene.Place(
            new("Shadow", new SpriteRenderer { Sprite = Pictures.Find("fx/shadow"), SortingLayer = "InGameBackground", SortingOrder = 1 }));
        dark.Transform.Position = place;
        dark.Transform.LocalScale = new(shadow / 100, shadow / 100, 1);
        figure.Transform.Position = place;
        figure.Transform.LocalScale = new(scale, scale, 1);
        Scene.Place(figure);
    }

    private sealed class Sheet : Component;

    /// <summary>Blow by blow: whoever is next strikes, and the one who is struck shows it.</summary>
    private sealed class Fight : Component
    {
        private static readonly string[] Blows =
            ["BattleAttackCritical01VFX", "BattleAttack01VFX", "blowattack_m_fire", "doubleattack_m_water"];

        public required SceneObject[] Heroes { get; init; }

        public required Puppet[] Foes { get; init; }

        public required Puppet Pet { get; init; }

        public required List<Bar> Lives { get; init; }

        public required Box Canvas { get; init; }

        protected override void OnStarted()
        {
            Pet.Tracks.Set(0, "Idle", true);
            StartRoutine(Rounds());
        }

        private void Show(string name, Vector3 at)
        {
            var effect = Assets.Load<Effect>(name)!.Create();
            effect.Transform.Position = at;
            Scene.Place(effect).Destroy(2.5f);
            if (effect.Find("finisher") is { } finisher)
            {
                finisher.SetActive(false);
                StartRoutine(Finish(finisher));
            }
        }

        private static IEnumerator<Wait?> Finish(SceneObject finisher)
        {
            yield return Wait.Seconds(0.5f);
            finisher.SetActive(true);
        }

        /// <summary>A number leaps out of the one who was struck.</summary>
        private void Tell(Vector3 from, int harm, bool isFierce)
        {
            var number = harm.ToString(CultureInfo.InvariantCulture);
            var shown = Canvas.Label(At.Center(160, 60), isFierce ? Look.FierceHit : Look.Hit, number).Rect;
            shown.Position = from + new Vector3(0, isFierce ? 1.75f : 1.3f, 0);
            shown.LocalScale = new(0.4f, 0.4f, 1);
            shown.Scale(1, 0.22f).Ease(Ease.OutBack);
            shown.MoveAnchoredBlendable(new(0, 34), 0.9f).Delay(0.3f);
            shown.SceneObject.Destroy(1.2f);
        }

        private void Strike(int foe, int harm, bool isFierce)
        {
            Foes[foe].Tracks.Set(0, "Hit", false);
            Foes[foe].Tracks.Queue(0, "Idle", true);
            Lives[foe].FlowTo(Lives[foe].Value > 0.3f ? Lives[foe].Value - (harm / 4000f) : 1);
            Tell(Foes[foe].Transform.Position + new Vector3(0, 0.6f, 0), harm, isFierce);
        }

        private IEnumerator<Wait?> Rounds()
        {
            foreach (var hero in Heroes)
            {
                hero.Play("Idle", true);
            }

            for (var round = 0; ; round++)
            {
                var hero = Heroes[round % 2];
                var foe = round % 3;
                var isFierce = round % 4 == 0;
                if (round % 2 == 1)
                {
                    hero.Play("Casting", true);
                    Show("casting_water", hero.Transform.Position);
                    yield return Wait.Seconds(0.8f);
                }

                hero.Play(round % 2 == 1 ? "CastingAttack" : isFierce ? "CriticalAttack" : "Attack");
                yield return Wait.Seconds(isFierce ? 0.5f : 0.36f);
                Show(
                    round % 2 == 0 ? Blows[round / 2 % Blows.Length] : "blowattack_m_water_area",
                    Foes[foe].Transform.Position + (round % 2 == 0 ? new(-0.45f, 0.75f, 0) : default));
                Strike(foe, isFierce ? 1284 : 96 + (round * 37), isFierce);
                yield return Wait.Seconds(0.6f);
                hero.Play("Idle", true);
                var other = Foes[(round + 1) % 3];
                other.Tracks.Set(0, "Attack", false);
                other.Tracks.Queue(0, "Idle", true);
                yield return Wait.Seconds(0.45f);
                Heroes[0].Play("Hit");
                Show(
                    round % 3 == 0 ? "BattleHeal01VFX" : "BattleDamage01VFX",
                    Heroes[0].Transform.Position + new Vector3(0, round % 3 == 0 ? 0 : 0.9f, 0));
                yield return Wait.Seconds(0.45f);
                Heroes[0].Play("Idle", true);
            }
        }
    }
}
