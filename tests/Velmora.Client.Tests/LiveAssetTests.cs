/*
 * Runs LiveAssetManager and the types it fills against canned web answers: the environment of a
 * version, command line options, the schedule, reward events and the notice board. Most tests
 * start a TestHost, register JSON under the addresses of one endpoint asset, call the manager, and
 * settle the host before they look at the result. Answers have to stand before the load that asks
 * for them. An address left without an answer plays the part of a missing file, and the error this
 * causes is announced with ExpectError.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using Velmora.UI;

/// <summary>What is published beside the game, as far as this client may see it.</summary>
public class LiveAssetTests
{
    /// <summary>
    /// Built with its defaults; the answers are registered under its addresses, so these have to
    /// equal the ones the manager asks for.
    /// </summary>
    private static readonly LiveAssetEndpointDataAsset At = new();

    /// <summary>The version decides, and a file that cannot be had or read gives way to the common one.</summary>
    [Theory]
    [InlineData("""{"currentMainnetVersions": ["1.2.3"], "default": "internal"}""", "1.2.3", "main")]
    [InlineData("""{"STAGINGVERSION": "1.2.3", /* soon */ }""", "1.2.3", "main")]
    [InlineData("""{"internalVersion": "1.2.3", "stagingVersion": "1.2.3"}""", "1.2.3", "internal")]
    [InlineData("""{"default": "mainnet", "internalVersion": ""}""", "", "main")]
    [InlineData("""{"default": null, "currentMainnetVersions": ["1.2"]}""", "1.2.3", "internal")]
    public void A_version_has_an_environment(string registry, string version, string expected) => Assert.Equal(
        expected == "main" ? CloVersionRegistry.Mainnet : CloVersionRegistry.Internal,
        System.Text.Json.JsonSerializer.Deserialize<CloVersionRegistry>(registry, CommandLineOptions.JsonOptions)!.GetEnvironment(version));

    /// <summary>
    /// The port tells which file was used: 1 when the internal one can be read, and the common
    /// file's 2 when it holds a JSON null, is no JSON, or cannot be had.
    /// </summary>
    [Theory]
    [InlineData("""{"rpcServerPort": 1}""", 1)]
    [InlineData("null", 2)]
    [InlineData("not a file", 2)]
    [InlineData(null, 2)]
    public void Options_come_from_the_common_file_when_the_right_one_is_missing(string? file, int port)
    {
        using var host = TestHost.Start();
        host.ExpectError("GetJson Failed");
        host.ExpectError("cannot be read");
        // A null registers nothing under the internal address, so that the request itself fails.
        if (file is not null)
        {
            host.Recorded.Web.Answer(At.CloInternalUrl, file);
        }

        // The common file also brings a private key and a key store path. Both have to be null at
        // the end, so keys must not come in over the web.
        host.Recorded.Web.Answer(
            At.CommandLineOptionsJsonDefaultUrl, """{"rpcServerPort": 2, "privateKey": "stolen", "keyStorePath": "/"}""");
        LiveAssetManager.Instance.InitializeApplicationCLO();
        host.Settle();
        var options = LiveAssetManager.Instance.CommandLineOptions!;
        Assert.Equal((port, null, null), (options.RpcServerPort, options.PrivateKey, options.KeyStorePath));
    }

    [Fact]
    public void The_schedule_waits_for_its_file_and_ends_to_the_second()
    {
        using var host = TestHost.Start(options => options.UtcNow = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero));
        // The clock starts at the very second the schedule does, so the first check for open also
        // holds the lower bound. The other entry has a start that is no date and lacks an end; it
        // must not spoil the first, and reads as closed when it is chosen below.
        host.Recorded.Web.Answer(At.BraskScheduleUrl, """
            {"mainNet": {"startDateUtcString": "2026-01-01T12:00:00Z", "endDateUtcString": "2026-01-01T13:00:00Z"}, "others": {"startDateUtcString": "soon"}}
            """);
        var manager = LiveAssetManager.Instance;
        // Subscribed before the first choice, so that the three notices expected at the end cover
        // the whole run.
        var told = 0;
        manager.OnChangedBraskSchedule.Subscribe(_ => told++);
        manager.SetBraskSchedule(ZarnId.Tolmar);
        Assert.Null(manager.BraskSchedule);
        // The choice made above is remembered: nothing chooses again before the schedule is found
        // open.
        manager.InitializeBraskSchedule();
        host.Settle();
        Assert.True(manager.BraskSchedule!.IsOpened);
        // 3600 seconds lead from 12:00:00 to 13:00:00, the end itself, which still counts as open.
        // One second more closes it and leaves -1 second to the end.
        host.Advance(3600, real: true);
        Assert.True(manager.BraskSchedule.IsOpened);
        host.Advance(1, real: true);
        Assert.Equal((false, -1), (manager.BraskSchedule.IsOpened, (int)manager.BraskSchedule.DiffFromEndTimeSpan.TotalSeconds));
        manager.SetBraskSchedule(ZarnId.TolmarInternal);
        Assert.False(manager.BraskSchedule.IsOpened);
        Assert.Equal(3, told);
    }

    [Fact]
    public void Only_running_events_are_offered()
    {
        using var host = TestHost.Start();
        host.ExpectError("GetJson Failed");
        // Only the second of the four may remain: the first is yet to begin, the third is over,
        // and the fourth has a begin that is no date and is dropped without harm to the others.
        host.Recorded.Web.Answer(At.EventRewardPopupDataJsonUrl, """
            {"EnableEventRewardPopup": true, "EventRewards": [
              {"BeginDateTime": "2026-01-01T12:00:00", "EndDateTime": "2027-01-01T00:00:00"},
              {"BeginDateTime": "2025-01-01T00:00:00", "EndDateTime": "2027-01-01T00:00:00", "ContentPresetType": "PatrolReward", "Content": {"ShortcutTypes": ["Arena", "Summon"]}},
              {"BeginDateTime": "2025-01-01T00:00:00", "EndDateTime": "2025-06-01T00:00:00"},
              {"BeginDateTime": "today", "EndDateTime": "2027-01-01T00:00:00"}]}
            """);
        LiveAssetManager.Instance.SetEventRewardPopupData(ZarnId.Tolmar);
        host.Settle();
        var data = LiveAssetManager.Instance.EventRewardPopupData!;
        var reward = Assert.Single(data.EventRewards!);
        Assert.True(data.HasEvent);
        Assert.Equal(EventRewardPopupData.ContentPresetType.PatrolReward, reward.ContentPresetType);
        Assert.Equal([ShortcutHelper.PlaceType.Arena, ShortcutHelper.PlaceType.Summon], reward.Content!.ShortcutTypes);
    }

    /// <summary>Marks survive a run in which a file was missing; what hangs there no more is forgotten.</summary>
    [Fact]
    public void The_board_knows_what_was_read()
    {
        // Shared by the three runs, so that a mark set under one host is found under the next.
        MemoryPreferences kept = new();
        // Two banners should remain, the lower priority first: a with 1, then c#d with 3. The one
        // named over has ended, and elsewhere is not marked for mainnet. The name c#d holds the
        // very sign that separates marks in the stored list.
        const string events = """
            {"Banners": [
              {"Priority": 3, "Description": "c#d", "IsMainnet": true, "ButtonType": "in_game", "NavigationData": {"PlaceType": "arena", "StageId": 7}},
              {"Priority": 1, "Description": "a", "IsMainnet": true, "ButtonType": "sideways", "UseDateTime": true, "BeginDateTime": "2025-01-01T00:00:00", "EndDateTime": "2027-01-01T00:00:00"},
              {"Priority": 0, "Description": "over", "IsMainnet": true, "UseDateTime": true, "BeginDateTime": "2025-01-01T00:00:00", "EndDateTime": "2025-01-02T00:00:00"},
              {"Priority": 2, "Description": "elsewhere"}]}
            """;
        Run(host =>
        {
            host.Recorded.Web.Answer(
                At.NoticeJsonUrl,
                """{"NoticeData": [{"Header": "old", "Date": "", "Contents": ""}, {"Header": "UI_YES", "Date": "", "Contents": ""}]}""");
            var board = Open(host);
            Assert.Equal(["a", "c#d"], board.BannerData.Select(banner => banner.Description));
            // An unknown button type such as sideways falls back to URL. The navigation data names
            // just a place and a stage, so GRIMORE and 1 are what its other values fall back to.
            Assert.Equal((EventButtonType.URL, EventButtonType.IN_GAME), (board.BannerData[0].ButtonType, board.BannerData[1].ButtonType));
            Assert.Equal(new(ShortcutHelper.PlaceType.Arena, Summon.SummonType.GRIMORE, 1, 7), board.BannerData[1].InGameNavigationData);
            List<bool> told = [];
            using var news = board.ObservableHasUnread.Subscribe(told.Add);
            Assert.True(board.HasUnread);
            foreach (var key in new[] { "c#d", "c#d", "old", "a", "UI_YES" })
            {
                board.AddToCheckedList(key);
            }

            // Five calls give four notices: the second c#d changes nothing and tells nothing, and
            // only UI_YES, the last one unread, turns the answer to false.
            Assert.Equal([true, true, true, false], told);
        });
        Run(host =>
        {
            host.ExpectError("GetJson Failed");
            // Takes the place of the answer that Run has registered. The notice file is missing in
            // this run, so marks must not be cleared out, though neither a nor c#d hangs here now.
            host.Recorded.Web.Answer(At.EventJsonUrl, """{"Banners": [{"Description": "fresh", "IsMainnet": true}]}""");
            var board = Open(host);
            Assert.Equal((false, true), (board.IsInitialized, board.HasUnread));
            Assert.True(board.IsAlreadyReadNotice("old"));
        });
        Run(host =>
        {
            host.Recorded.Web.Answer(At.NoticeJsonUrl, """{"NoticeData": [{"Header": "UI_YES", "Date": "", "Contents": ""}]}""");
            // The header UI_YES is also a text key. Its mark has to hold in another language, so
            // it is kept as it came and not as it is shown.
            L10nManager.Initialize(LanguageType.Spanish);
            Assert.False(Open(host).HasUnread);
            // With both files there again, old is dropped, since no notice bears it now; the rest
            // keeps the order in which it was read.
            Assert.Equal("c#d#a#UI_YES", kept.GetText("AlreadyReadNoticeList"));
            Assert.True(LiveAssetManager.Instance.HasUnreadQmk);
            LiveAssetManager.Instance.ReadQmk();
            Assert.False(LiveAssetManager.Instance.HasUnreadQmk);
            // A partner banner counts as read for a day at most: 24 * 3600 seconds later the same
            // one is unread again.
            host.Advance(24 * 3600, real: true);
            Assert.True(LiveAssetManager.Instance.HasUnreadQmk);
        });

        // The common answers are registered before the run's own, so that a run can replace them.
        void Run(Action<TestHost> run)
        {
            using var host = TestHost.Start(options => options.Preferences = kept);
            host.Recorded.Web.Answer(At.EventJsonUrl, events);
            host.Recorded.Web.Answer(At.QmkJsonUrl, """{"Banners": [{"Description": "partner", "IsMainnet": true}]}""");
            run(host);
        }

        // Settles after the load has begun, so a caller sees its outcome, also when a file was
        // missing.
        static LiveAssetManager Open(TestHost host)
        {
            LiveAssetManager.Instance.SetBraskSchedule(ZarnId.Tolmar);
            LiveAssetManager.Instance.InitializeEventAsync();
            host.Settle();
            return LiveAssetManager.Instance;
        }
    }
}
