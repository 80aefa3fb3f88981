namespace Velmora.Art;

internal static class HeroTails
{
    public static void Tail(Figure f, int choice)
    {
        var hair = HeroHead.Hair(choice);
        var leaf = Tone.Of(HeroHead.Leaf(choice));
        switch (choice % HeroDyes.Kinds)
        {
            case 0:
                f.Part("4,-4 -10,12 -34,16 -60,6 -78,-16 -84,-52! -66,-44 -50,-44 -34,-32 -20,-12 0,-10", hair, 9,
                    c => c.Spot("-96,-60! -84,-12! -74,-22 -68,-14 -60,-24 -52,-18 -46,-34 -50,-70", Hue.Hex("f9e4c8")));
                break;
            case 1:
                f.Limb("0,0,9 -24,14,10 -46,4,9 -52,-18,8", Tone.Of(Hue.Moss), 3);
                f.Part("-50,-12 -66,-22 -70,-42 -62,-62! -46,-50 -40,-32", leaf, 6, c => c.Stroke("-51,-14 -56,-34 -61,-56", Hue.Moss, 2));
                break;
            case 2:
                f.Part(Shape.Oval(-16, 0, 19, 18), hair, 7);
                break;
            case 3:
                f.Limb("2,6,14 -26,14,32 -52,-12,46 -50,-52,50 -60,-84,42 -84,-96,28 -100,-84,14", hair, 11,
                    c => c.Stroke("-30,8 -56,-16 -54,-52 -64,-82 -84,-92", hair.Light.Fade(.6f), 12, 3));
                break;
            case 4:
                f.Limb("0,2,7 -16,10,7 -30,2,5 -34,-10,4", Creature.Moss, 2);
                f.Part(
                    "-34,-8 -50,-10 -58,-28! -42,-32 -32,-22", choice < HeroDyes.Kinds ? Tone.Leaf : leaf, 4,
                    c => c.Stroke("-35,-10 -52,-24", Hue.Moss, 1.8f));
                break;
            default:
                f.Limb("2,0,11 -24,14,12 -52,10,12 -70,-10,12 -66,-34,11 -54,-42,7", hair, 4, c =>
                {
                    foreach (var ring in (string[])["-34,4 -36,22", "-56,-2 -60,18", "-80,-12 -62,-16"])
                    {
                        c.Stroke(ring, hair.Shade.Fade(.8f), 5);
                    }
                });
                break;
        }
    }
}
