namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Tools.Gallery;

/// <summary>What holds for windows that still have a sample in place of a view.</summary>
public sealed class TemplateTests
{
    private const int Openings = 50;

    /// <summary>Smaller letters are guessed, not read.</summary>
    private const float Readable = 10;

    public static TheoryData<LanguageType> Languages =>
        [.. Enum.GetValues<LanguageType>().Where(language => language is not (LanguageType.English or LanguageType.Russian))];

    public static TheoryData<string> Names => [.. TemplateStage.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void Everything_is_found_readable_and_in_reach(string name)
    {
        foreach (var size in ((int, int)[])[(1280, 720), (1024, 768)])
        {
            using var host = TestHost.Start(options => options.Size = size);
            var made = TemplateStage.Open(name);
            host.Advance(1);
            Assert.Empty(ScreenCheck.Faults());
            Assert.DoesNotContain(host.Notes, note => note.StartsWith("There is no ", StringComparison.Ordinal)
                || note.EndsWith(" to animate.", StringComparison.Ordinal));
            Close(host, made);
        }
    }

    /// <summary>Takes minutes; worth it when windows or translations have changed.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Languages))]
    public void Every_language_fits_into_every_window(LanguageType language)
    {
        SampleTexts.Language = language;
        SampleTexts.AreLong = true;
        List<string> faults = [];
        foreach (var name in TemplateStage.Names.ToArray())
        {
            using var host = TestHost.Start(options => options.Size = (1024, 768));
            TemplateStage.Open(name);
            host.Advance(1);
            faults.AddRange(ScreenCheck.Faults());
            faults.AddRange(host.Notes.Where(note => note.StartsWith("No font has", StringComparison.Ordinal)));
            faults.AddRange(Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Label>())
                .Where(label => label.Text.Length > 0 && label.Layout.Settings.Size < Readable)
                .Select(label =>
                    $"{label.SceneObject.Path}: \"{label.PlainText}\" shrinks from {label.Size:0} to {label.Layout.Settings.Size:0.0}."));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Nothing_is_left_behind_however_often_it_is_opened(string name)
    {
        using var host = TestHost.Start();
        Counts? early = null;
        for (var i = 1; i <= Openings; i++)
        {
            var made = TemplateStage.Open(name);
            host.Step(2);
            Close(host, made);
            early = i == Openings / 2 ? host.Counts : early; // what begins with the program has ended by then
        }

        Assert.Equal(early, host.Counts);
    }

    private static void Close(TestHost host, SceneObject made)
    {
        if (made.Get<Animator>() is { } animator && animator.HasState("Close"))
        {
            animator.Play("Close");
            host.Advance(animator.Current().Length);
        }

        made.SetActive(false);
        made.Destroy();
        host.Step(2);
        host.Settle(); // pictures are painted beside the frames
    }
}
