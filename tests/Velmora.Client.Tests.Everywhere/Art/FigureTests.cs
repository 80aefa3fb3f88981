namespace Velmora.Client.Tests.Art;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

public class FigureTests
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    private static readonly string[] HeroClips =
    [
        "Appear", "Disappear", "Standing", "StandingToIdle", "Idle", "Touch", "Run", "Attack", "Casting", "CastingAttack", "CriticalAttack",
        "Hit", "Die", "Win", "Win_02", "Win_03",
        "Greeting", "Emotion", "Skill_01", "Skill_02", "TurnOver_01", "TurnOver_02",
    ];

    public FigureTests()
    {
        ArtCatalogue.Tell();
        FigureCatalogue.AddGear(Tables.Items.Values);
    }

    [Fact]
    public void Creatures_can_be_fought_and_nothing_that_they_show_is_missing()
    {
        using var host = TestHost.Start();
        var monsters = Tables.Get<CharacterSheet>().Keys.Where(id => id != GameConfig.DefaultAvatarCharacterId);
        Assert.Empty(monsters.Select(id => $"{id}").Except(Assets.Label("Character")));
        foreach (var name in Assets.Label("Character"))
        {
            var data = Assets.Load<PuppetData>(name)!;
            Assert.Contains(data.Bones, bone => bone.Name == "HUD");
            Assert.Empty(((string[])["Idle", "Run", "Attack", "Casting", "Hit", "Die", "Win", "Appear", "Disappear"])
                .Except(data.Clips.Select(clip => clip.Name)));
            Assert.Contains(data.Clips.Single(clip => clip.Name == "Attack").Events, e => e.Name == "AttackPoint");
            AssertPictures(data);
        }
    }

    [Fact]
    public void Heroes_know_every_state_in_every_armour_and_hold_every_weapon()
    {
        using var host = TestHost.Start();
        foreach (var row in Tables.Items.Values.Where(row => row.ItemSubType == ItemSubType.Armor && row.Id < 13_000_000))
        {
            var data = Assets.Load<PuppetData>(FigureNames.Body(row.Id))!;
            Assert.Contains(data.Skins, skin => skin.Name == $"{row.Id}-0");
            Assert.Empty(HeroClips.Except(data.Clips.Select(clip => clip.Name)));
        }

        AssertPictures(Assets.Load<PuppetData>(FigureNames.Body(10261000))!);
        AssertPictures(Assets.Load<PuppetData>(FigureNames.Part("face"))!);
        Assert.All(
            Tables.Items.Values.Where(row => row.ItemSubType == ItemSubType.Weapon),
            row => Assert.All([0, 1, 2, 3], light => Assert.NotNull(Pictures.Find(FigureNames.WeaponInHand(row.Id, light)))));
        Assert.All(
            Tables.Items.Values.Where(row => row.ItemSubType == ItemSubType.Aura),
            row => Assert.All([0, 1, 2], power => Assert.NotNull(Pictures.Find(FigureNames.Aura(row.Id, power)))));
    }

    [Theory]
    [InlineData("Win_03")]
    [InlineData("Skill_02")]
    public void Whoever_turns_around_is_never_as_thin_as_paper(string clip)
    {
        using var host = TestHost.Start();
        var width = Assets.Load<PuppetData>(FigureNames.Body(10261000))!.Clips.Single(known => known.Name == clip)
            .Bones.Single(track => track is { Bone: "hip", Property: BoneProperty.ScaleX }).Keys;
        Assert.Contains(width, key => key.Value < 0);
        Assert.All(width.Zip(width.Skip(1)), pair => Assert.True(
            pair.First.Value * pair.Second.Value > 0.3f || pair.Second.Time - pair.First.Time < 0.002f));
    }

    /// <summary>Wings lie behind the back, also for who looks through a wardrobe that begins without any.</summary>
    [Fact]
    public void Own_designs_are_seen_on_the_hero()
    {
        using var host = TestHost.Start();
        int[] looks = [.. Tables.Get<CustomEquipmentCraftIconSheet>().Values.Select(row => row.IconId)];
        FigureCatalogue.AddOwnBlades(looks);
        Assert.All(looks.Where(look => look / 100000 == 131), look => Assert.NotNull(Pictures.Find(FigureNames.WeaponInHand(look, 3))));
        foreach (var look in looks.Where(look => look / 100000 == 132))
        {
            var data = Assets.Load<PuppetData>(FigureNames.Body(look))!;
            Assert.Contains(data.Skins, skin => skin.Name == $"{look}-0");
            AssertPictures(data);
        }

        var slots = Assets.Load<PuppetData>(FigureNames.Body(13201004))!.Slots.Select(slot => slot.Name).ToList();
        Assert.InRange(slots.IndexOf("cape"), 0, slots.IndexOf("chest"));
    }

    [Fact]
    public void Every_full_costume_is_another_person()
    {
        using var host = TestHost.Start();
        int[] costumes = [.. Tables.Items.Values.Where(row => row.ItemSubType == ItemSubType.FullCostume).Select(row => row.Id)];
        foreach (var id in costumes)
        {
            var data = Assets.Load<PuppetData>($"{id}_SkeletonData")!;
            Assert.Empty(HeroClips.Except(data.Clips.Select(clip => clip.Name)));
            AssertPictures(data);
        }

        Assert.Equal(
            costumes.Length, costumes.DistinctBy(id => string.Join(' ', Costumes.Draw(id).Layers.Select(layer => layer.Area))).Count());
    }

    [Theory]
    [InlineData(40100006)]
    [InlineData(40100009)]
    [InlineData(40100010)]
    [InlineData(40100013)]
    public void Who_is_beaten_has_no_tool_before_the_face_and_leans_on_it_when_kneeling(int costume)
    {
        using var host = TestHost.Start();
        var data = Assets.Load<PuppetData>($"{costume}_SkeletonData")!;
        var puppet = new Puppet { Data = data };
        Scene.Place(new("Figure", puppet));
        var length = Costumes.Draw(costume).Layers.Single(layer => layer is { Joint.Name: "weapon", HasLine: true }).Height * 0.9f / 100;
        var (_, lying) = Hold("Die");
        var (tip, kneeling) = Hold("TurnOver_02");
        Assert.InRange(tip, -0.05f, 0.05f);
        Assert.True(lying > 0.35f && kneeling > 0.35f, $"{lying} {kneeling}");

        // How high the tip is in the end, and how far the tool is from the middle of the face.
        (float Tip, float FromFace) Hold(string name)
        {
            puppet.Tracks.Set(0, name, false);
            host.Advance(2);
            string[] arm = ["hip", "chest", "arm_L", "hand_L", "weapon"];
            var turns = data.Clips.Single(clip => clip.Name == name).Bones
                .Where(track => track.Property == BoneProperty.Rotation && arm.Contains(track.Bone)).Select(track => track.Keys[^1].Value);
            var turn = turns.Concat(data.Bones.Where(bone => arm.Contains(bone.Name)).Select(bone => bone.Rotation)).Sum();
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            var hand = puppet.Bone("weapon")!.Value.Position;
            var face = puppet.Bone("face")!.Value.Position - hand;
            return (hand.Y + (cos * length), MathF.Abs((face.X * cos) + (face.Y * sin)));
        }
    }

    [Fact]
    public void A_lantern_hangs_down_while_its_keeper_runs()
    {
        using var host = TestHost.Start();
        var run = Assets.Load<PuppetData>("40100003_SkeletonData")!.Clips.Single(clip => clip.Name == "Run");
        string[] arm = ["chest", "arm_L", "hand_L", "weapon"];
        var turn = run.Bones.Where(track => track.Property == BoneProperty.Rotation && arm.Contains(track.Bone))
            .Sum(track => track.Keys[0].Value);
        Assert.InRange(turn, -10, 10);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(3, 0, 1)]
    [InlineData(4, 1, 1)]
    [InlineData(7, 2, 2)]
    [InlineData(10, 3, 2)]
    public void Weapon_and_aura_shine_as_they_were_forged(int level, int light, int power)
    {
        Equipment Forged(int id)
        {
            var item = (Equipment)ItemFactory.CreateItem((ItemSheet.Row)Tables.Items[id], new Libzarn.Action.Random(0));
            item.Level = level;
            return item;
        }

        var look = CharacterAppearance.LookOf([0, 0, 0, 0], [Forged(10151000), Forged(10650001)], []);
        Assert.Equal((light, 10650001, power), (look.WeaponLight, look.Aura, look.AuraPower));
    }

    [Theory]
    [InlineData("201002", "FL")]
    [InlineData("201004", "BR")]
    [InlineData("body_skin_10210000_SkeletonData", "L")]
    public void Whoever_breathes_keeps_the_feet_on_the_ground(string name, string leg)
    {
        using var host = TestHost.Start();
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(name)! };
        Scene.Place(new("Figure", puppet));
        puppet.Tracks.Set(0, "Idle", true);
        var foot = puppet.Bone("foot_" + leg)!.Value.WorldPosition;
        for (var i = 0; i < 60; i++)
        {
            host.Advance(0.1);
            Assert.True(Vector3.Distance(foot, puppet.Bone("sole_" + leg)!.Value.WorldPosition) < 0.01f);
        }
    }

    [Theory]
    [InlineData("210001")]
    [InlineData("210002")]
    public void World_bosses_strike_as_often_as_their_skills_and_look_worse_in_every_wave(string name)
    {
        using var host = TestHost.Start();
        var data = Assets.Load<PuppetData>(name)!;
        Assert.Equal([1, 3, 4], ((string[])["Attack", "Skill_01", "Skill_02"])
            .Select(clip => data.Clips.Single(known => known.Name == clip).Events.Count(e => e.Name == "AttackPoint")));
        Assert.Equal(Boss.Waves, data.Skins.Select(skin => skin.Pictures["body"]).Distinct().Count());
        AssertPictures(data);
    }

    [Fact]
    public void Every_choice_for_a_new_hero_shows()
    {
        using var host = TestHost.Start();
        foreach (var part in (string[])["hair_back", "hair_front", "ear", "face", "tail"])
        {
            var data = Assets.Load<PuppetData>(FigureNames.Part(part))!;
            Assert.Equal(
                Enumerable.Range(0, HeroDyes.Choices).Select(choice => FigureNames.Costume(part, choice)),
                data.Skins.Select(skin => skin.Name));
            AssertPictures(data);
        }
    }

    /// <summary>Tails and ears too: they have swung in before the loop is taken.</summary>
    [Fact]
    public void Loops_end_where_they_begin()
    {
        using var host = TestHost.Start();
        foreach (var data in ((string[])[.. Assets.Label("Character"), FigureNames.Body(10210000), "210001", "210002"])
            .Select(name => Assets.Load<PuppetData>(name)!))
        {
            foreach (var track in data.Clips.Where(clip => clip.Name is "Idle" or "Run").SelectMany(clip => clip.Bones))
            {
                var fine = track.Property is BoneProperty.ScaleX or BoneProperty.ScaleY ? 0.02f : 1.5f;
                Assert.True(
                    Math.Abs(track.Keys[0].Value - track.Keys[^1].Value) < fine,
                    $"{data.Name} {track.Bone} {track.Property}: {track.Keys[0].Value} and {track.Keys[^1].Value}");
            }
        }
    }

    private static void AssertPictures(PuppetData data)
    {
        foreach (var slot in data.Slots)
        {
            var own = data.Skins.Select(skin => skin.Pictures[slot.Name]).Append(slot.Picture).OfType<string>().Distinct().ToArray();
            var variants = data.Clips.SelectMany(clip => clip.Slots)
                .Where(track => track.Slot == slot.Name)
                .SelectMany(track => track.Keys)
                .Select(key => key.Picture!.TrimEnd('/'))
                .Append(string.Empty)
                .Distinct();
            var names = own.SelectMany(_ => variants, (picture, variant) => picture + variant).ToArray();
            Assert.All(names.Concat(slot.HasLine ? names.Select(name => name + "/line") : []), name => Assert.NotNull(Pictures.Find(name)));
        }
    }
}
