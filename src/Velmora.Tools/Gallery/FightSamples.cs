namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;

/// <summary>What is seen over a fight, before it and after it.</summary>
internal static class FightSamples
{
    public static IEnumerable<Page> All =>
    [
        new("fight-marks", Marks),
    ];

    [Sample]
    private static void Fill(DamageText text) => Tell(text.Labels, text.Shadows, 0, "412");

    [Sample]
    private static void Fill(CriticalText text) => Tell(text.Labels, text.Shadows, 1, "1284");

    [Sample]
    private static void Fill(MissText text) => Tell(text.Labels, text.Shadows, 0, L10nManager.Localize("UI_MISS"));

    [Sample]
    private static void Fill(ProgressBar bar)
    {
        bar.Slider.Value = 0.6f;
        bar.Label.Text = "3 / 5";
    }

    [Sample]
    private static void Fill(HpBar bar)
    {
        bar.Slider.Value = 0.6f;
        bar.AdditionalSlider.Value = 0.75f;
        bar.Label.Text = "842 / 1120";
        bar.LevelText.Text = "24";
        string[] buffs = ["ATK_plus", "SPD_plus"];
        for (var i = 0; i < bar.BuffLayout.Pool.Count; i++)
        {
            var icon = bar.BuffLayout.Pool[i];
            icon.Image.SceneObject.SetActive(i < buffs.Length);
            (icon.Image.Sprite, icon.RemainedDurationText.Text) = i < buffs.Length
                ? (Assets.Load<Sprite>("UI/Icons/Buff/icon_buff_" + buffs[i]), $"{i + 2}")
                : (null, string.Empty);
        }
    }

    private static void Tell(IReadOnlyList<Label> labels, IReadOnlyList<Label> shadows, int kind, string number)
    {
        for (var i = 0; i < labels.Count; i++)
        {
            labels[i].Text = number;
            shadows[i].Text = number;
            labels[i].SceneObject.SetActive(i == kind);
            shadows[i].SceneObject.SetActive(i == kind);
        }
    }

    /// <summary>Everything at once that floats over the fighters.</summary>
    private static SKImage Marks() => Fight(() =>
    {
        Put<HpBar>(-266, 88);
        Put<HpBar>(-446, 56);
        Put<ProgressBar>(-446, 100);
        Tell(Put<DamageText>(-40, 20), 0, "412");
        Tell(Put<DamageText>(-130, 60), 1, "96");
        Tell(Put<DamageText>(-446, 140), 2, "+80");
        Put<CriticalText>(180, 60);
        Fill(Put<MissText>(350, 170));
        var title = Put<HudContainer>(-266, 88).TitleSocket;
        title.AnchoredPosition = new(0, 46);
        title.Bear((Costume)ItemFactory.CreateItem((ItemSheet.Row)SampleTables.All.Items[49900007], new Libzarn.Action.Random(0)));
        Put<SpeechBubble>(-130, 150).Say("For the tree!");
    }, 0.05);

    private static void Tell(DamageText text, int kind, string number) => Tell(text.Labels, text.Shadows, kind, number);

    private static T Put<T>(float x, float y)
        where T : HudWidget
    {
        var made = TemplateStage.Open("UI/Prefabs/UI_" + typeof(T).Name);
        ((RectTransform)made.Transform).AnchoredPosition = new(x, y);
        var widget = made.Get<T>()!;
        widget.Enabled = widget is not FlyingText; // one that flies leaves its place
        return widget;
    }

    private static SKImage Fight(System.Action show, double seconds = 0.4)
    {
        using var host = TestHost.Start();
        FigureBattle.Build(hasPlates: false);
        show();
        host.Advance(seconds);
        return host.Snapshot();
    }
}
