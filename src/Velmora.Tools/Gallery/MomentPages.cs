namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.CombinationLoadingScreen;

/// <summary>The great moments of the game, step by step.</summary>
internal static class MomentPages
{
    private const int Columns = 3, Width = 640, Height = 360;

    public static IEnumerable<Page> All =>
    [
        Film<SummonResultPopup>("moment-summon", [1.3, 2.2, 2.9, 3.3, 3.6, 4.2, 5.5, 8.2, 10], popup => popup.Show(Auras, 10, Draw(10))),
        Film<SummonResultPopup>(
            "moment-summon-one", [1.3, 2.2, 2.9, 3.3, 3.6, 4.2, 5.5, 8.2, 10], popup => popup.Show(Auras, 1, [Forge(10670004, 0)])),
        Film<EnhancementResultScreen>(
            "moment-enhance", [0.1, 0.4, 0.8, 1.1, 1.4, 1.8, 2.2, 2.8, 4], screen => screen.Show(Forge(10151000, 6), Forge(10151000, 7))),
        Film<CombinationResultScreen>(
            "moment-craft", [0.1, 0.4, 0.8, 1.1, 1.4, 1.8, 2.2, 2.8, 4], screen => screen.Show(Forge(10151000, 0), 0)),
        Film<CombinationLoadingScreen>("moment-smith", Visit, screen => screen.Take(Forge(10151000, 0), 400)),
        Film<CombinationLoadingScreen>(
            "moment-smith-cook", Visit,
            screen => screen.Take(ItemFactory.CreateItemUsable(TableSheets.Instance.ConsumableItemSheet.First!, Guid.Empty, 0), 20)),
        Film<CombinationLoadingScreen>("moment-smith-rune", Visit, screen => Summon(screen, "icon/rune", SpeechBubbleItemType.Rune)),
        Film<CombinationLoadingScreen>("moment-smith-aura", Visit, screen => Summon(screen, "icon/aura", SpeechBubbleItemType.Aura)),
        Film<CustomCraftLoadingScreen>("moment-design", Visit, screen => screen.Take(Design())),
        Film<CustomCraftResultPopup>("moment-designed", [0.1, 0.4, 0.7, 0.8, 1, 1.4, 2, 3, 5], popup =>
        {
            var piece = Design();
            piece.CraftWithRandom = true;
            popup.Show(piece);
        }),
        Film<GrindingLoadingScreen>("moment-mill", Visit, screen => screen.Take(Currencies.Crystal * 12_480)),
        Film<SynthesizeLoadingScreen>("moment-merge", Visit, screen => screen.Take([10630001, 10630002, 10640001])),
        Film<RuneCombineResultScreen>("moment-rune", Visit, screen => screen.Show(
            Assets.Load<Sprite>("UI/Icons/FungibleAssetValue/" + TableSheets.Instance.RuneSheet.Values.First().Ticker)!,
            "The rune is eating ...")),
        Film<SynthesisResultScreen>(
            "moment-merged", [0.3, 0.7, 1.3, 1.7, 2.6, 3.4, 3.9, 4.6, 6],
            screen => screen.Show([new(Forge(10640001, 0), true, 0, 0), new(Forge(10630001, 0), false, 0, 0)])),
        Film<CollectionResultScreen>(
            "moment-collection", [0.1, 0.3, 0.5, 0.8, 1.1, 1.5, 2, 2.6, 4],
            screen => screen.Show(TableSheets.Instance.CollectionSheet.Values.First(), (3, 24), (1, 1))),
    ];

    private static double[] Visit => [0.3, 0.7, 1.1, 1.45, 2, 3, 5, 7.4, 7.8];

    private static SummonSheet.Row Auras => TableSheets.Instance.EquipmentSummonSheet[10002];

    private static void Summon(CombinationLoadingScreen screen, string icon, SpeechBubbleItemType type)
    {
        screen.ItemView.Show(icon, 4);
        screen.Take(Velmora.L10n.L10nManager.Localize("UI_SUMMONING_IN_PROGRESS"), flies: false, type);
    }

    private static IReadOnlyList<Equipment> Draw(int count) =>
        [.. new SummonReplay(count, new Libzarn.Action.Random(13), 1, new()).SimulateEquipment(Auras).SkipLast(1), Forge(10670004, 0)];

    /// <summary>A sword of the player's own drawing.</summary>
    private static Equipment Design()
    {
        var piece = Forge(13120000, 0);
        piece.ByCustomCraft = true;
        piece.IconId = 13101004;
        return piece;
    }

    private static Equipment Forge(int id, int level)
    {
        var piece = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[id], Guid.NewGuid(), 0);
        for (var i = 0; i < level; i++)
        {
            piece.Level++;
            piece.StatsMap.AddStatValue(piece.UniqueStatType, 120);
        }

        return piece;
    }

    private static Page Film<T>(string name, double[] moments, Action<T> play)
        where T : Widget => new(name, () =>
    {
        using Ground ground = new(new(name, Hero.Played, _ => { }), Pages.Language);
        play(Widget.Find<T>());
        return Shoot(ground.Host, moments);
    });

    /// <summary>What is seen so many seconds from now, on one sheet.</summary>
    internal static SKImage Shoot(TestHost host, double[] moments)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * Width, (moments.Length + Columns - 1) / Columns * Height));
        var now = 0d;
        for (var i = 0; i < moments.Length; i++)
        {
            host.Advance(moments[i] - now);
            now = moments[i];
            using var frame = host.Snapshot();
            sheet.Canvas.DrawImage(
                frame, SKRect.Create(i % Columns * Width, i / Columns * Height, Width, Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        return sheet.Snapshot();
    }
}
