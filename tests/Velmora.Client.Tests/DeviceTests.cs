/*
 * Checks how the client deals with the device around it: log files, sound, settings, stored keys,
 * clipboard, window size and reminders. The tests run in a TestGame, or in a bare TestHost where
 * no game is needed, and Host.Recorded holds what reached the desktop, such as played sounds, the
 * clipboard text and notifications. Time passes only as far as the test moves it with
 * Host.Advance, and reminders move on when a block index is pushed through game.Blocks. Settings,
 * keys and audio are reached through static instances, so they belong to the game that is running.
 */
namespace Velmora.Client.Tests;

using System.Reflection;
using System.Text;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using static Velmora.Device.PushNotifier;

public class DeviceTests
{
    [Fact]
    public void A_log_that_cannot_be_kept_stops_nobody()
    {
        using TemporaryFolder folder = new();
        // A plain file takes the path that the log wants as its folder, so no log file can be
        // created in it. Writing must still not throw, and Trouble must name the path.
        File.WriteAllText(folder["taken"], string.Empty);
        using LogFile log = new(folder["taken"]);
        log.Write(new(LogLevel.Error, "Lost", null));
        Assert.Contains(folder["taken"], log.Trouble, StringComparison.Ordinal);
    }

    [Fact]
    public void Every_line_of_the_log_file_has_its_time_once()
    {
        using TemporaryFolder folder = new();
        using var host = TestHost.Start();
        // The inner block disposes the logger and the log file before the file is read below, so
        // that the lines are complete.
        using (LogFile log = new(folder["logs"]))
        using (var chain = EngineLogSink.NewLogger())
        {
            EngineHost.Current.Services.Log.Written += log.Write;
            // Of the five messages this one is below the level that is kept, which leaves the four
            // lines counted below.
            Debug.Info("Not kept");
            Debug.Notice("From the engine");
            Debug.Warning("From the engine");
            QmDebug.LogWarning("From the client");
            chain.Warning("From the chain");
        }

        // The first line of the file is no message and is skipped. Assert.Single also makes sure
        // that one run writes one file.
        var lines = File.ReadAllLines(Assert.Single(Directory.GetFiles(folder["logs"])))[1..];
        Assert.Equal(4, lines.Length);
        // The pattern is anchored at both ends and has room for one time only. A message that
        // brought its own time along would show two and fail, whichever of the three sources it
        // came from.
        Assert.All(lines, line => Assert.Matches(@"^(Notice|Warning): \[[\d-]+ [\d:]+\] From the (engine|client|chain)$", line));
    }

    [Fact]
    public void Every_sound_that_has_a_name_exists()
    {
        ArtCatalogue.Tell();
        // Reads the values of the public constants by reflection and takes away the names of the
        // assets with the matching label. Whatever is left is a code without a sound file.
        Assert.Empty(new[] { (typeof(MusicCode), "MusicAudio"), (typeof(SfxCode), "SfxAudio") }.SelectMany(codes =>
            codes.Item1.GetFields(BindingFlags.Static | BindingFlags.Public)
                .Select(code => (string)code.GetRawConstantValue()!)
                .Except(Assets.Label(codes.Item2))));
        var tables = GameDataFolder.Find().ReadTables();
        Assert.Empty(MusicRules.Run(tables, Assets.Label("MusicAudio")));
        // The rule is run again with one piece of music taken away, to show that it does report a
        // gap. The empty result before would also come from a rule that checks nothing.
        Assert.Equal(
            "StageSheet line 102 BGM: there is no music bgm_svartalfheim_01",
            $"{Assert.Single(MusicRules.Run(tables, Assets.Label("MusicAudio").Except([MusicCode.Svartalfheim01])))}");
    }

    [Fact]
    public void Warnings_of_the_chain_stand_in_the_log()
    {
        using var host = TestHost.Start();
        using var log = EngineLogSink.NewLogger();
        log.Information("Nobody needs this");
        log.Warning("The tip is {Index}", 7);
        // Single shows that the information message was dropped. The placeholder {Index} must
        // already be replaced by its value in the note.
        Assert.EndsWith("The tip is 7", Assert.Single(host.Notes), StringComparison.Ordinal);
    }

    [Fact]
    public void The_version_stands_above_every_screen()
    {
        using var game = new TestGame();
        var version = Widget.Find<VersionSystem>();
        version.Show();
        game.ChooseHero(clearedStage: 3);
        Widget.Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation);
        game.Host.Advance(1);
        // Checked only after another screen has opened, since the version text has to stay visible
        // there too.
        Assert.True(version.InformationText is { Enabled: true, SceneObject.ActiveInTree: true });
        Assert.Contains("/ Hash: ... /", version.InformationText.Text); // nobody has told of a block yet
    }

    [Fact]
    public void Whoever_reports_something_says_which_build_he_plays()
    {
        using var game = new TestGame();
        UsageEvents told = new();
        // The sink is added before anything is tracked, so that it receives the event whose fields
        // are read below.
        Analyzer.Sinks.Add(told);
        Analyzer.Initialize("wren", null, "node", isTrackable: true);
        Analyzer.Track("Vantor/Test");
        Analyzer.Flush();
        Assert.Contains(game.Host.Notes, note => note.Contains("Vantor/Test"));
        // The host and the network have no value here and come as "no-host" and "no-target", while
        // the node and the name are those given to Initialize.
        Assert.Equal(
            ("no-host", "no-target", "node", "wren"),
            (told.Last["client-host"], told.Last["target-network"], told.Last["rpc-server-host"], told.Last["AgentAddress"]));
        var version = Widget.Find<VersionSystem>();
        version.SetVersion(1);
        var commit = (string)told.Last["client-hash"]!;
        // A build that knows its commit shows the first eight characters in brackets. With
        // "no-hash" the brackets must be missing. Math.Min keeps the range valid for texts shorter
        // than eight, such as "no-hash" itself with seven.
        Assert.Equal(
            commit != "no-hash",
            version.InformationText.Text.Contains($"({commit[..Math.Min(8, commit.Length)]})", StringComparison.Ordinal));
    }

    [Fact]
    public void Music_changes_in_a_fade_and_settings_are_heard()
    {
        using var game = new TestGame();
        var host = game.Host;
        var sounds = game.Host.Recorded.Audio;
        var audio = AudioController.Instance;
        audio.PlayMusic(MusicCode.Title);
        host.Advance(1);
        audio.PlayMusic(MusicCode.Main);
        audio.PlaySfx(SfxCode.Cash, delay: 0.3f);
        // The new music starts at once although the old one is still fading, while the delayed
        // sound is not yet played. It follows during the next Advance, because 0.3 is less than 1.
        Assert.Equal([MusicCode.Title, MusicCode.Main], sounds.Played);
        host.Advance(1);
        SoundEventInvoker.PlaySfxByEnum(SoundEventInvoker.Sfx.Star);
        Assert.Equal([MusicCode.Title, MusicCode.Main, SfxCode.Cash, SfxCode.Star], sounds.Played);

        var settings = Widget.Find<SettingPopup>();
        settings.Show();
        host.Advance(1);
        settings.VolumeMasterSlider.Value = 0.333f;
        // The percentage is rounded up: 0.333 gives 33.3, shown as 34%.
        Assert.Equal((0.333f, "Volume : 34%"), (sounds.MasterVolume, settings.VolumeMasterText.Text));
        host.Press(settings.VolumeMasterToggle.SceneObject);
        // Muting sets the heard volume to 0 but keeps the chosen one. The press itself adds a
        // click to the played sounds.
        Assert.Equal((0, "Volume : Mute", SfxCode.Click), (sounds.MasterVolume, settings.VolumeMasterText.Text, sounds.Played[^1]));
        host.Key(Key.Escape);
        Assert.False(settings.IsActive());
        // Reloading replaces the values in memory by the stored ones, so this shows that closing
        // with Escape saved both the volume and the muting.
        Settings.Instance.ReloadSettings();
        Assert.Equal((0.333f, true), (Settings.Instance.VolumeMaster, Settings.Instance.IsVolumeMasterMuted));

        settings.Show();
        host.Advance(1);
        host.Press(settings.VolumeMasterToggle.SceneObject);
        Assert.Equal(0.333f, sounds.MasterVolume);
        // Reverting goes back to what was last saved, which is the muted state, so the unmuting
        // just heard is undone. It also closes the popup.
        settings.RevertSettings();
        Assert.Equal((0, true, false), (sounds.MasterVolume, Settings.Instance.IsVolumeMasterMuted, settings.IsActive()));
    }

    [Fact]
    public void Settings_are_kept_when_the_program_ends_over_them()
    {
        MemoryPreferences kept = new();
        // The preferences are created outside this block and outlive the game. The popup is still
        // open when the game is disposed, so the end of the program has to save the new volume.
        using (TestGame game = new(options => options.Preferences = kept))
        {
            var settings = Widget.Find<SettingPopup>();
            settings.Show();
            game.Host.Advance(1);
            settings.VolumeMasterSlider.Value = 0.5f;
        }

        // The fallback is 1, so 0.5 can only come from a stored value.
        Assert.Equal(0.5f, kept.GetFloat("SETTINGS_VOLUME_MASTER", 1));
    }

    /// <summary>One of 256 keys that players bring begins with a zero.</summary>
    [Fact]
    public void A_key_is_shown_with_the_zeros_that_it_begins_with()
    {
        using var game = new TestGame();
        var settings = Widget.Find<SettingPopup>();
        // Sixty zeros and "1001" make the 64 digits of a full key. The way through PrivateKey must
        // give them all back, or the player would copy a shortened key.
        var key = "1001".PadLeft(64, '0');
        settings.UpdatePrivateKey(PrivateKey.FromString(key).ToHexWithZeroPaddings());
        settings.Show();
        Assert.Equal(key, settings.PrivateKeyContentInputField.Text);
    }

    /// <summary>
    /// With null nothing else was copied, so the key is still in the clipboard and has to be
    /// removed. With another text the player's newer copy must be left alone.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("something else")]
    public void A_copied_key_leaves_the_clipboard(string? copiedSince)
    {
        using var game = new TestGame();
        var settings = Widget.Find<SettingPopup>();
        var key = new PrivateKey().ToHexWithZeroPaddings();
        settings.UpdatePrivateKey(key);
        Copy();
        settings.Close(ignoreCloseAnimation: true);
        // Closing the popup does not clear the clipboard at once. The key is still there after 50
        // and must be gone after 20 more, so the limit lies between 50 and 70 of real time.
        game.Host.Advance(50, real: true);
        var desktop = game.Host.Recorded.System;
        Assert.Equal(key, desktop.Clipboard);
        desktop.Clipboard = copiedSince ?? key;
        game.Host.Advance(20, real: true);
        Assert.Equal(copiedSince ?? string.Empty, desktop.Clipboard);
        Copy();
        // A program that ends must not wait for that time, so disposing clears the clipboard
        // directly. The using declaration disposes the game once more at the end of the test,
        // which has to be harmless.
        game.Dispose();
        Assert.Equal(string.Empty, desktop.Clipboard);

        void Copy()
        {
            settings.Show();
            // The copy button sits on the third tab, which has to be turned on before the button
            // can be pressed.
            settings.SceneObject.GetAllInChildren<SideTab>()[2].IsOn = true;
            game.Host.Advance(1);
            game.Host.Press(settings.PrivateKeyCopyButton.SceneObject);
            Assert.Equal(key, game.Host.Recorded.System.Clipboard);
        }
    }

    [Fact]
    public void Settings_open_over_the_title()
    {
        using var game = new TestGame();
        var title = Widget.Find<IntroScreen>();
        var settings = Widget.Find<SettingPopup>();
        title.ShowTabToStart();
        game.Host.Press(title.SettingsButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(settings.VolumeMasterToggle.SceneObject);
        Assert.True(Settings.Instance.IsVolumeMasterMuted);
    }

    [Fact]
    public void The_close_key_leaves_what_lies_over_the_title_and_then_asks()
    {
        using var game = new TestGame();
        var title = Widget.Find<IntroScreen>();
        var question = Widget.Find<QuitSystem>();
        title.Show(null);
        title.KeyImport.Show(byChoice: true);
        game.Host.Advance(1);
        // The first Escape closes only the key import and asks nothing. The second finds nothing
        // above the title and brings up the question about quitting.
        foreach (var isAsked in new[] { false, true })
        {
            game.Host.Key(Key.Escape);
            game.Host.Advance(1);
            Assert.Equal((false, isAsked), (title.KeyImport.SceneObject.ActiveSelf, question.IsActive()));
        }
    }

    /// <summary>
    /// The rows stand on both edges of the night: 21:00:00 and 08:00:00 still belong to it, while
    /// one second before the first and one second after the second do not.
    /// </summary>
    [Theory]
    [InlineData("20:59:59", true)]
    [InlineData("21:00:00", false)]
    [InlineData("08:00:00", false)]
    [InlineData("08:00:01", true)]
    public void The_nights_stay_quiet(string time, bool isTold)
    {
        using var game = new TestGame();
        // The added day keeps the wait positive whatever time it is now. At 22:00:00 the row
        // 08:00:01 gives -13:59:59 + 24:00:00 = 10:00:01.
        var wait = (TimeSpan.Parse(time) - Clock.LocalNow.TimeOfDay) + TimeSpan.FromDays(1);
        Assert.NotEmpty(Push("Ready", wait, PushType.Workshop));
        Settings.Instance.IsNightTimePushEnabled = false;
        // An empty id means that nothing was scheduled. The same call succeeded just before, so
        // only the night setting can have stopped it.
        Assert.Equal(isTold, Push("Ready", wait, PushType.Workshop).Length > 0);
        // Without its type among the wanted pushes nothing is scheduled, not even for the hours of
        // the day.
        Settings.Instance.Pushes.Remove(PushType.Workshop);
        Assert.Empty(Push("Ready", wait, PushType.Workshop));
    }

    /// <summary>One is told at its block, one was called off, one is not wanted any more, and one waits for the next run.</summary>
    [Fact]
    public void Reminders_come_while_the_game_runs()
    {
        using var game = new TestGame();
        var told = game.Host.Recorded.System.Notified;
        var now = Clock.LocalNow;
        var tip = game.Agent.Object.BlockIndex;
        var own = new OwnNotifications();
        OwnNotifications.Start();
        // A block is taken as 8 seconds, so a reminder for 2 blocks is due 16 seconds from now.
        // The number of blocks is also its text, which makes the told ones easy to recognise.
        Notification In(int blocks, PushType type) =>
            new("Velmora", $"{blocks}", now.AddSeconds(blocks * 8)) { Icon = $"{type}".ToLowerInvariant() };

        own.Schedule(In(2, PushType.Arena));
        own.Cancel(own.Schedule(In(2, PushType.Worldboss)));
        own.Schedule(In(3, PushType.Workshop));
        own.Schedule(In(50, PushType.PatrolReward));
        // Removed only after the reminder was scheduled, so the wish has to be looked at again
        // when the reminder falls due.
        Settings.Instance.Pushes.Remove(PushType.Workshop);
        // Each row holds the blocks past the starting tip and the number told so far. Nothing is
        // due at 1, the Arena reminder comes at 2, and at 49 the count is still 1, because the
        // cancelled and the unwanted one stay silent.
        foreach (var (block, expected) in new[] { (1L, 0), (2, 1), (49, 1) })
        {
            game.Blocks.OnNext(tip + block);
            game.Host.Settle();
            Assert.Equal(expected, told.Count);
        }

        game.Blocks.OnNext(tip + 70);
        game.Host.Settle();
        Assert.Equal(["2", "50"], told);
    }

    /// <summary>The desktop tells it at once, for a player who looks elsewhere.</summary>
    [Fact]
    public void The_game_tells_no_reminder_during_a_fight()
    {
        using var game = new TestGame();
        Widget.Find<NotificationSystem>().Show();
        OwnNotifications.Start();
        new OwnNotifications().Schedule(new("Velmora", "Tickets are left", Clock.LocalNow.AddSeconds(8)) { Icon = "arena" });
        // The reminder is due after one block, and the 100 blocks below put it well past that
        // while the fight is on. The desktop must get it at once, but the game keeps its own
        // message until the flag falls.
        BattleRenderer.Instance.IsOnBattle.Value = true;
        game.Blocks.OnNext(game.Agent.Object.BlockIndex + 100);
        game.Host.Advance(2);
        Assert.Equal(["Tickets are left"], game.Host.Recorded.System.Notified);
        Assert.DoesNotContain("Tickets are left", game.Host.Texts());
        BattleRenderer.Instance.IsOnBattle.Value = false;
        game.Host.Advance(2);
        Assert.Contains("Tickets are left", game.Host.Texts());
        var note = Widget.Find<NotificationSystem>().Scroll.SceneObject.GetInChildren<NotificationCell>()!;
        // The icon was given as "arena" in small letters and must still lead to the Arena picture.
        Assert.Equal(Assets.Load<Sprite>("UI/Icons/Push/Arena"), note.NotificationContent.IconImage.Sprite);
    }

    [Fact]
    public void Reminders_wait_until_the_player_is_back_in_their_world()
    {
        using var game = new TestGame();
        var told = game.Host.Recorded.System.Notified;
        OwnNotifications.Start();
        new OwnNotifications().Schedule(new("Velmora", "Ready", Clock.LocalNow.AddSeconds(8)) { Icon = "arena" });
        // Another genesis hash means another chain, whose block numbers say nothing about this
        // reminder. It must stay silent although 100 blocks have passed.
        game.Agent.Answer("get_GenesisHash", _ => (BlockHash?)new BlockHash(new byte[BlockHash.Size]));
        game.Blocks.OnNext(game.Agent.Object.BlockIndex + 100);
        game.Host.Settle();
        Assert.Empty(told);
        // Back to the earlier answer, the next block must tell the reminder. This shows that it
        // was held back and not thrown away.
        game.Agent.Answer("get_GenesisHash", _ => null);
        game.Blocks.OnNext(game.Agent.Object.BlockIndex + 101);
        game.Host.Settle();
        Assert.Equal(["Ready"], told);
    }

    /// <summary>A text inside of a file that is sound in itself.</summary>
    [Fact]
    public void Reminders_that_cannot_be_read_are_none()
    {
        using var game = new TestGame();
        // The stored JSON breaks off inside a string, so it cannot be parsed. It is written before
        // OwnNotifications is created, and cancelling or scheduling must then work as if nothing
        // had been stored.
        EngineHost.Current.Services.Preferences.Set("RESERVED_NOTIFICATIONS", """{"7":{"Block":"x}""");
        OwnNotifications own = new();
        own.Cancel("7");
        Assert.NotEmpty(own.Schedule(new("Velmora", "Ready", Clock.LocalNow)));
    }

    [Fact]
    public void The_window_is_no_larger_than_the_screen()
    {
        using var game = new TestGame();
        var system = game.Host.Recorded.System;
        var settings = Widget.Find<SettingPopup>();
        system.Screen = (1366, 740);
        Settings.Instance.ResolutionIndex = 4;
        Settings.Instance.ApplyCurrentResolution();
        // The largest listed size that fits a screen of 1366 x 740 is 1280 x 720.
        Assert.Equal((1280, 720, true), system.Window);
        system.Screen = (1024, 728);
        Settings.Instance.RestoreWindow();
        // This screen is narrower than 1176 x 664, so the width is cut to 1024 while the height of
        // 664 still fits.
        Assert.Equal((1024, 664, true), system.Window);
        system.Screen = (1366, 740);
        settings.Show();
        game.Host.Advance(1);
        // The dropdown offers only the sizes that fit the present screen.
        Assert.Equal(["1176 x 664", "1280 x 720"], settings.ResolutionDropdown.Options);
        game.Host.Resize(1300, 700); // by hand
        game.Host.Advance(1);
        Assert.Equal("1300 x 700", settings.ResolutionDropdown.Caption.Text);
        game.Host.Resize(1176, 664);
        game.Host.Advance(1);
        // A window pulled by hand to a listed size is shown as that entry. The list has two
        // options, so the odd size from before must not linger as a third.
        Assert.Equal((2, "1176 x 664"), (settings.ResolutionDropdown.Options.Count, settings.ResolutionDropdown.Caption.Text));
        game.Host.Press(settings.ResolutionDropdown.SceneObject);
        game.Host.Key(Key.Escape);
        // Escape closes the innermost thing first: the open list goes, the popup stays, and only
        // the next Escape closes the popup.
        Assert.Equal((false, true), (settings.ResolutionDropdown.IsOpen, settings.IsActive()));
        game.Host.Key(Key.Escape);
        Assert.False(settings.IsActive());
    }

    /// <summary>What the arena's service and the chain tell comes after the start.</summary>
    [Fact]
    public void A_reminder_is_reserved_as_soon_as_its_season_is_known()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 15);
        var now = game.Agent.Object.BlockIndex;
        // Following starts while no season is known, so nothing can be reserved yet. The season
        // arrives afterwards, and the next block has to lead to the reservation.
        Reminders.Follow();
        Assert.Empty(Reserved());
        RxProps.ArenaSeasonResponses.Value =
            [new()
            {
                Id = 1, EndBlockIndex = now + 9000, RoundInterval = 1000, BattleTicketPolicy = new(5, 0, []),
                Rounds = [new(1, 0, now + 3000)],
            }];
        game.Blocks.OnNext(now + 1);
        game.Host.Settle();
        Assert.NotEmpty(Reserved());

        // Reads the id of the reserved reminder from the preferences. An empty text means that
        // none is reserved.
        static string Reserved() => EngineHost.Current.Services.Preferences.GetText("ARENA_TICKET_PUSH_IDENTIFIER");
    }

    [Fact]
    public void All_keys_are_forgotten_only_after_a_yes_and_with_a_picture()
    {
        using var game = new TestGame();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
        keys.Register(new PrivateKey(), "lantern");
        using var pictures = new TemporaryFolder();
        game.Host.Recorded.System.SharedFolder = pictures.Path;
        game.Host.Recorded.System.WritesPictures = true;
        // A foreign file in the key folder, which has to survive when the keys are deleted.
        File.WriteAllText(folder["photo.png"], "no key");
        var settings = Widget.Find<SettingPopup>();
        var question = Widget.Find<ConfirmPopup>();
        Widget.Find<IntroScreen>().ShowTabToStart();
        game.Host.Press(Widget.Find<IntroScreen>().SettingsButton.SceneObject);
        game.Host.Advance(1);
        settings.SceneObject.GetAllInChildren<SideTab>()[^1].IsOn = true;
        // Three attempts: a no, a yes with a full disk on which no picture can be saved, and a yes
        // with enough room. The check at the top of each round shows that the attempt before left
        // the key in place.
        foreach (var (answer, isFull) in new[] { (question.ButtonNo, false), (question.ButtonYes, true), (question.ButtonYes, false) })
        {
            Assert.Single(keys.GetListIds()!);
            game.Host.Recorded.System.IsFull = isFull;
            settings.ResetKeyStoreButton.Press();
            game.Host.Advance(1);
            answer.Press();
            game.Host.Advance(1);
            Widget.Find<OneButtonSystem>().ConfirmButton.Press();
            game.Host.Advance(1);
        }

        // Even with the picture saved the key is still there. Only the confirmation in the next
        // popup deletes it, and the foreign file must remain.
        Assert.Single(keys.GetListIds()!);
        game.Host.Press(Widget.Find<TwoButtonSystem>().ConfirmButton.SceneObject);
        Assert.Equal(["photo.png"], Directory.GetFiles(folder.Path).Select(Path.GetFileName));
    }

    /// <summary>Here the place to which the chain is moved is taken; a file that another program holds does the same.</summary>
    [Fact]
    public void What_cannot_be_moved_or_deleted_is_told_and_the_game_goes_on()
    {
        using var game = new TestGame();
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["chain"]);
        // The target name carries the UTC time to the second. Taking the names of 60 seconds in a
        // row makes the move collide in whichever of them it happens.
        for (var second = 0; second < 60; second++)
        {
            Directory.CreateDirectory(folder[$"chain_{Libzarn.Common.Clock.UtcNow.AddSeconds(second):yyyyMMdd_HHmmss}"]);
        }

        Game.Instance.CommandLineOptions.StoragePath = folder["chain"];
        // Announced before the reset, because the failed move is expected to log this error.
        game.Host.ExpectError("IOException");
        Game.ResetStore();
        game.Host.Advance(1);
        // ResetStore only asks at first. The move is tried after the yes, and its failure must
        // appear as a message while the game goes on.
        Widget.Find<ConfirmPopup>().ButtonYes.Press();
        game.Host.Advance(1);
        Assert.Contains(game.Host.Texts(), text => text.StartsWith("That did not work", StringComparison.Ordinal));
    }

    [Fact]
    public void A_page_on_the_web_can_tell_whose_account_it_is()
    {
        using var host = TestHost.Start();
        PrivateKey key = new();
        var proof = AccountProof.Of(key, "CONNECT");
        // Repeats what a web page would do: it joins the word and the timestamp from the proof,
        // hashes the UTF-8 bytes and checks the signature with the public key alone.
        var signed = Keccak.Hash256(Encoding.UTF8.GetBytes($"CONNECT{proof.Timestamp}"));
        Assert.True(PublicKey.FromHex(proof.PublicKey).Verify(signed, Convert.FromHexString(proof.Signature)));
        // The timestamp counts milliseconds and is compared exactly, which works because the clock
        // of the host does not move between the two readings.
        Assert.Equal(($"{key.Address}", Clock.UtcNow.ToUnixTimeMilliseconds()), (proof.Address, long.Parse(proof.Timestamp)));
    }

    [Fact]
    public void Only_key_files_are_taken_over_and_none_is_lost()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        // Creates the folders above the file first, since WriteAllText does not do so.
        void Write(string path, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(folder[path])!);
            File.WriteAllText(folder[path], text);
        }

        Write("old/keystore/UTC--1--a", "first");
        Write("old/keystore/UTC--2--b", "second");
        Write("old/keystore/planted.sh", "no key");
        Write("old/queued_actions.dat", "no key");
        // The same file name with other content in both places, which is the case where a careless
        // move would overwrite a key.
        Write("new/keystore/UTC--1--a", "another");
        KeyFileMove.Run(folder["old"], folder["new"]);
        // Only the two key files may arrive, so the script and the queued actions stay behind. The
        // names are sorted because the order of enumeration is not fixed.
        Assert.Equal(
            ["UTC--1--a", "UTC--2--b"],
            Directory.EnumerateFiles(folder["new"], "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
        // On the collision both files keep their own content, so neither key is lost. The file
        // without a rival has really been moved and no longer exists in the old folder.
        Assert.Equal(
            ("another", "first", false),
            (File.ReadAllText(folder["new/keystore/UTC--1--a"]), File.ReadAllText(folder["old/keystore/UTC--1--a"]), File.Exists(
                folder["old/keystore/UTC--2--b"])));
    }

    /// <summary>
    /// The rows cover an empty text, sixteen ASCII characters, which fill one AES block exactly,
    /// and characters that take several bytes in UTF-8.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0123456789abcdef")]
    [InlineData("비밀번호")]
    public void What_a_device_hides_only_it_can_read(string secret)
    {
        string hidden;
        using (TestHost.Start())
        {
            hidden = DeviceCipher.AesEncrypt(secret);
            Assert.Equal(secret, DeviceCipher.AesDecrypt(hidden));
        }

        using var other = TestHost.Start();
        // Decrypting on another device may throw or give back a wrong text. The inner Assert.Equal
        // turns the wrong text into an exception too, so both outcomes pass and only the readable
        // secret fails.
        Assert.ThrowsAny<Exception>(() => Assert.Equal(secret, DeviceCipher.AesDecrypt(hidden)));
    }

    [Fact]
    public void Gifts_behind_codes_are_opened_one_after_the_other()
    {
        using var game = new TestGame().WithHero();
        PrivateKey[] codes = [new(), new()];
        // The reward must contain an item and not only currency, because the test later presses an
        // item cell to open its tooltip.
        var reward = ShippedTables.All.RedeemRewardSheet.Values.First(row => row.Rewards.Exists(gift => gift.ItemId is not null));
        RedeemCodeState state = new(codes.Select(code => KeyValuePair.Create(code.PublicKey, new RedeemCodeState.Reward(reward.Id))));
        var popup = Widget.Find<CodeRewardPopup>();
        // Both codes are shown before either is opened, so the popup has to queue the second
        // instead of replacing the first.
        foreach (var code in codes)
        {
            popup.Show(Libzarn.Common.ByteUtil.Hex(code.ByteArray), state);
        }

        Assert.NotEmpty(CodeRewardPopup.GetItems(state, Libzarn.Common.ByteUtil.Hex(codes[0].ByteArray)));
        game.Host.Advance(1);
        game.Host.Press(popup.Button.SceneObject);
        // Opening the first code takes it from the queue and leaves one.
        Assert.Equal(1, popup.Count.Count);
        game.Host.Advance(30);
        var thing = popup.Effector.SceneObject.GetAllInChildren<ItemCell>()[0];
        game.Host.Press(thing.SceneObject);
        game.Host.Advance(1);
        Assert.Single(Widget.FindWidgets(), window => window is ItemTooltip && window.IsActive());
        // The first Escape closes only the tooltip, and the reward behind it stays. The second
        // closes the reward but not the popup, which still has a code to offer.
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.True(thing.IsActive);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.Equal((true, false), (popup.IsActive(), thing.IsActive)); // another code waits
        game.Host.Press(popup.Button.SceneObject);
        game.Host.Advance(1);
        // The second reward is closed with its button instead of the key. With no code left, the
        // popup must close as well.
        game.Host.Press(popup.Effector.CloseButton.SceneObject);
        game.Host.Advance(3);
        Assert.False(popup.IsActive());
    }
}
