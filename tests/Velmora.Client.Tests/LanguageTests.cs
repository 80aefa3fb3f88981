namespace Velmora.Client.Tests;

using System.Text.RegularExpressions;
using Velmora.Engine;
using Velmora.GameData.Generation;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.UI;

public sealed class LanguageTests
{
    /// <summary>The columns in another order, and written otherwise.</summary>
    private static readonly string Head = string.Join(',', NameTexts.Columns.Reverse()).ToUpperInvariant() + "\n";

    /// <summary>A line below them up to the last three cells: Korean, English and the key.</summary>
    private static readonly string Rest = new(',', NameTexts.Columns.Count - 3);

    [Fact]
    public void Texts_follow_the_language_unless_somebody_has_written_over_them()
    {
        using var game = new TestGame();
        var popup = Scene.Place(
            Kit.Popup(
                "P", 400, 300,
                box => new Sheet { Button = box.TextButton(At.Top(20), "UI_YES"), Other = box.TextButton(At.Bottom(20), "UI_YES") }),
            MainCanvas.Instance.GetLayerRootTransform(WidgetType.Popup))
            .Get<Sheet>()!;
        popup.Other.Text = "Onward";
        L10nManager.SetLanguage(LanguageType.Korean);
        Assert.Equal(("네", "Onward"), (popup.Button.Text, popup.Other.Text));
        L10nManager.SetLanguage(LanguageType.Russian);
        Assert.Equal((LanguageType.English, "Yes"), (L10nManager.CurrentLanguage, popup.Button.Text));
        L10nManager.SetLanguage(LanguageType.Thai);
        Assert.Equal(L10nManager.CurrentLanguageTypeSettings.FontAssetData, TextLanguage.Habits);
        Assert.NotEqual(TextHabits.None, TextLanguage.Habits);
    }

    [Fact]
    public void A_label_waits_for_its_text_and_keeps_its_own_without_a_key()
    {
        using var host = TestHost.Start();
        Label waiting = new() { Text = string.Empty }, own = new() { Text = "7" };
        Scene.Place(SceneObject.Ui("Waiting", waiting, new L10nRichTextLabel { L10nKey = "UI_YES" }));
        var key = new L10nRichTextLabel { L10nKey = " " };
        Scene.Place(SceneObject.Ui("Own", own, key));
        Assert.Equal(string.Empty, waiting.Text);
        L10nManager.Initialize(LanguageType.English);
        key.L10nKey = string.Empty;
        Assert.Equal(("Yes", "7"), (waiting.Text, own.Text));
    }

    [Theory]
    [InlineData("ui")]
    [InlineData("names")]
    [InlineData("story")]
    public void Everything_is_said_in_every_language(string file)
    {
        using var game = new TestGame();
        Assert.True(TextTable.TryRead(File.ReadAllText(Platform.GetStreamingAssetsPath($"Localization/{file}.csv")), out var rows));
        static IEnumerable<string> Marks(string text) =>
            Regex.Matches(text, @"\{\d+|</?[a-z]+").Select(mark => mark.Value).Order(StringComparer.Ordinal);

        Assert.Empty(
            from row in rows
            from language in Enum.GetValues<LanguageType>()
            where language != LanguageType.Russian // not offered
            let text = row.Fields[row.Columns[(int)language]]
            where text.Length == 0 || !Marks(text).SequenceEqual(Marks(row[LanguageType.English]))
            select $"{row.Key} in {language}");
    }

    /// <summary>The button for sweeps is hidden until the hero has won a certain stage.</summary>
    [Fact]
    public void The_tip_about_sweeps_names_the_stage_that_opens_them()
    {
        using var game = new TestGame();
        foreach (var language in Enum.GetValues<LanguageType>())
        {
            L10nManager.SetLanguage(language);
            Assert.Matches($@"(?<!\d){GameConfig.RequiredStage.Sweep}(?!\d)", L10nManager.Localize("UI_TIPS_11"));
        }
    }

    [Fact]
    public async Task Texts_from_the_web_hold_over_the_shipped_ones()
    {
        using var game = new TestGame();
        var web = game.Host.Recorded.Web;
        web.Answer("https://a/short", "Key,English\nUI_YES,Aye\n");
        web.Answer("https://a/all", $"{Head}{Rest}그래,Aye,UI_YES\n{Rest},Brand new,UI_BRAND_NEW\n");
        game.Host.ExpectError("cannot be read");
        await L10nManager.AdditionalL10nTableDownload("https://a/short", retryCount: 0);
        Assert.Equal("Yes", L10nManager.Localize("UI_YES"));

        await L10nManager.AdditionalL10nTableDownload("https://a/all");
        await L10nManager.AdditionalL10nTableDownload("https://a/all");
        Assert.Equal(2, web.Requests.Count);
        Assert.Equal(("Aye", "Brand new"), (L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_BRAND_NEW")));
        L10nManager.SetLanguage(LanguageType.Korean);
        Assert.Equal(("그래", "Brand new"), (L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_BRAND_NEW")));
    }

    [Fact]
    public void What_is_missing_can_be_seen()
    {
        using var game = new TestGame();
        game.Host.ExpectError("key: NOWHERE");
        game.Host.ExpectError("key: UI_LACK_RUNESTONE");
        Assert.Equal("!NOWHERE!1, 2", L10nManager.Localize("NOWHERE", 1, 2));
        Assert.Equal("!UI_LACK_RUNESTONE!", L10nManager.Localize("UI_LACK_RUNESTONE", []));
    }

    [Theory]
    [InlineData("zh_Hant", LanguageType.ChineseTraditional)]
    [InlineData("pt-BR", LanguageType.Portuguese)]
    [InlineData("pt", LanguageType.English)]
    [InlineData("EN", LanguageType.English)]
    public void Languages_have_codes(string code, LanguageType language)
    {
        using var game = new TestGame();
        Assert.Equal(language, LanguageTypeMapper.ISO639(code));
    }

    [Theory]
    [InlineData("zh-CN", LanguageType.ChineseSimplified)]
    [InlineData("zh-Hans-HK", LanguageType.ChineseSimplified)]
    [InlineData("zh-Hant-HK", LanguageType.ChineseTraditional)]
    [InlineData("zh-TW", LanguageType.ChineseTraditional)]
    [InlineData("vi-VN", LanguageType.Vietnam)]
    [InlineData("fil-PH", LanguageType.Tagalog)]
    [InlineData("la-VA", LanguageType.English)]
    public void A_machine_s_language_is_chosen(string culture, LanguageType language) =>
        Assert.Equal(language, LanguageTypeMapper.Nearest(culture));

    private sealed class Sheet : Component
    {
        public required PushButton Button { get; init; }

        public required PushButton Other { get; init; }
    }
}
