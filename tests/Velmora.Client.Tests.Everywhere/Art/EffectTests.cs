namespace Velmora.Client.Tests.Art;

using Velmora.Art;
using Velmora.Engine;

public class EffectTests
{
    private static readonly string[] Elements = ["normal", "fire", "water", "land", "wind"];

    public EffectTests() => ArtCatalogue.Tell();

    [Fact]
    public void Every_effect_is_drawn_and_ends_unless_it_is_to_last()
    {
        using var host = TestHost.Start();
        foreach (var name in EffectCatalogue.Names)
        {
            var effect = Scene.Place(Assets.Load<Effect>(name)!.Create());
            var parts = effect.GetAllInChildren<ParticleEffect>();
            Assert.All(parts.SelectMany(part => part.Data.Emitters), emitter => Assert.NotNull(Pictures.Find(emitter.Picture)));
            host.Advance(0.15);
            Assert.True(parts.Sum(part => part.ParticleCount) > 0, name);
            host.Advance(5);
            Assert.All(parts, part => Assert.Equal(part.Data.Loops, part.IsPlaying));
            effect.Destroy();
        }
    }

    [Fact]
    public void Skills_find_their_effect_by_kind_size_and_element()
    {
        string[] names =
        [
            .. from kind in (string[])["blowattack", "buffremovalattack", "doubleattack"] from size in (string[])
                ["s", "m"] from element in Elements select $"{kind}_{size}_{element}",
            .. Elements.Skip(1).Select(element => $"areaattack_l_{element}"), .. Elements.Select(element => $"blowattack_m_{element}_area"),
            .. Elements.Select(element => $"casting_{element}"),
            .. from kind in (string[])["blowattack", "buffremovalattack"] from element in Elements select $"casting_{kind}_{element}",
        ];
        Assert.Equal(54, names.Length);
        Assert.Empty(names.Except(Assets.Label("Skills")));
    }
}
