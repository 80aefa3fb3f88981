/*
 * Puts messages, questions, notes and loading screens before a simulated player and checks what
 * stays open, what is shown and which callback, sound or quit code follows. The tests build a
 * TestGame of their own, fetch windows with Widget.Find, show them and answer by key or press
 * through game.Host. Time moves when the host is advanced, so a step usually stands between
 * showing and answering, and another between answering and looking whether the window is gone.
 * Windows are found again as the same objects within one game, so several tests show one window
 * twice to catch what the first message left behind.
 */
namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI;

/// <summary>What is said to the player, and what he answers.</summary>
public sealed class MessageTests
{
    /// <summary>
    /// The same window carries first a message that quits, then plain news. Escape dismisses the
    /// first without quitting, and the press on the second must leave the quit code null; an exit
    /// left over from the first would set it to 0. The last part shows that the press does quit
    /// when ShowAndQuit was the latest call, so the null before is no accident.
    /// </summary>
    [Fact]
    public void A_way_out_ends_with_the_message_that_offered_it()
    {
        using var game = new TestGame();
        var alert = Widget.Find<TitleOneButtonSystem>();
        alert.ShowAndQuit("ERROR", "Gone", localize: false);
        game.Host.Advance(1);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);

        alert.Show("NEWS", "All is well", localize: false);
        game.Host.Advance(1);
        game.Host.Press(alert.OkButton.SceneObject);
        game.Host.Advance(1);
        Assert.False(alert.IsActive());
        Assert.Null(game.Host.Recorded.System.QuitCode);

        alert.ShowAndQuit("ERROR", "Gone", localize: false);
        game.Host.Advance(1);
        game.Host.Press(alert.OkButton.SceneObject);
        // Read without another Advance: the exit is recorded within the press itself.
        Assert.Equal(0, game.Host.Recorded.System.QuitCode);
    }

    /// <summary>
    /// The window has to notice by itself that the agent no longer waits, since nothing here closes
    /// it.
    /// </summary>
    [Fact]
    public void Nobody_is_told_to_wait_for_what_will_never_come()
    {
        using var game = new TestGame();
        var isWaiting = true;
        // The answer is a closure over the local variable, so setting isWaiting to false further
        // down changes what the agent reports from then on, without a new Answer.
        game.Agent.Answer("get_IsWaiting", _ => isWaiting);
        var waiting = Widget.Find<BlockChainMessageSystem>();
        waiting.Show();
        game.Host.Advance(1);
        Assert.True(waiting.Panel.ActiveSelf);
        isWaiting = false;
        game.Host.Advance(1);
        Assert.False(waiting.Panel.ActiveSelf);
    }

    /// <summary>
    /// The callback shows the next message in the very window that is just being answered. Closing
    /// the first must therefore not take the second down with it, or the player would never see it.
    /// </summary>
    [Fact]
    public void An_answer_may_open_the_next_message()
    {
        using var game = new TestGame();
        var message = Widget.Find<OneButtonSystem>();
        // In the source this is a backslash followed by the letter n, two characters, as a text
        // table would hold them. The window turns them into a real line break, which the next
        // assertion checks.
        message.Show("First\\nline", "On", () => message.Show("Second", "On", null));
        Assert.Equal("First\nline", message.ContentText.Text);
        game.Host.Advance(1);
        // Escape counts as the answer in a window with one button, so it runs the callback, and
        // "Second" stands there one step later. The second message has a null callback, and Return
        // then simply closes it.
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.True(message.IsActive());
        Assert.Equal("Second", message.ContentText.Text);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.False(message.IsActive());
    }

    /// <summary>Whoever presses Return has perhaps not read what it is about; the way back stays open.</summary>
    [Fact]
    public void Return_gives_only_a_yes_that_takes_nothing()
    {
        // Three kinds of question share one counter. Where isFree is false, Return must change
        // nothing and the window stays open; where it is true, Return is as good as a press on
        // yes.
        using var game = new TestGame();
        var agreed = 0;
        var plain = Widget.Find<ConfirmPopup>();
        var system = Widget.Find<TwoButtonSystem>();
        var sign = Widget.Find<IconAndButtonSystem>();
        // Set once before the loop, it has to survive both askings of this window. Anything but
        // Yes adds 0, so a close without consent does not count.
        plain.CloseCallback = answer => agreed += answer == ConfirmResult.Yes ? 1 : 0;
        (Widget Window, PushButton Yes, Action<bool> Ask)[] questions =
        [
            (plain, plain.ButtonYes, isFree => plain.Show("UI_OK", "UI_OK", isFree: isFree)),
            (system, system.ConfirmButton, isFree => system.Show("?", "Yes", "No", () => agreed++, isFree: isFree)),
            (sign, sign.UiBySystemType[0].ConfirmButton, isFree =>
            {
                sign.ShowWithTwoButton("UI_OK", "UI_OK", isFree: isFree);
                // Assigned anew at each asking and after the show call, because this window takes
                // its callback as a property and not as an argument of ShowWithTwoButton.
                sign.ConfirmCallback = () => agreed++;
            }),
        ];
        foreach (var (window, yes, ask) in questions)
        {
            // Back to zero, since the windows count into the same variable. For each one the count
            // then runs 0 after Return on a costly question, 1 after the press on yes, 2 after
            // Return on a free one.
            agreed = 0;
            ask(false);
            game.Host.Advance(1);
            game.Host.Key(Key.Return);
            game.Host.Advance(1);
            // Window state and count are compared as one pair, so a failure shows both: still
            // open, and nobody has agreed.
            Assert.Equal((true, 0), (window.IsActive(), agreed));
            game.Host.Press(yes.SceneObject);
            game.Host.Advance(1);
            Assert.Equal((false, 1), (window.IsActive(), agreed));
            ask(true);
            game.Host.Advance(1);
            game.Host.Key(Key.Return);
            game.Host.Advance(1);
            Assert.Equal((false, 2), (window.IsActive(), agreed));
        }
    }

    /// <summary>
    /// Yes sounds like an ordinary click, whereas no and the closing button of the payment window
    /// share the cancelling sound. The confirm window appears twice in the list, so the sound must
    /// hang on the button and not on the window.
    /// </summary>
    [Fact]
    public void Turning_back_has_a_sound_of_its_own()
    {
        using var game = new TestGame();
        var question = Widget.Find<ConfirmPopup>();
        var price = Widget.Find<PaymentPopup>();
        List<string> heard = [];
        foreach (var (window, button) in ((Widget, Button)[])
            [(question, question.ButtonYes), (question, question.ButtonNo), (price, price.ButtonClose)])
        {
            window.Show();
            game.Host.Advance(1);
            game.Host.Press(button.SceneObject);
            game.Host.Advance(1);
            // Takes the latest sound, so whatever was played while the window opened does not
            // matter.
            heard.Add(game.Host.Recorded.Sounds[^1]);
        }

        Assert.Equal(["sfx_click", "sfx_cancel", "sfx_cancel"], heard);
    }

    /// <summary>Also who answers by a key, or by a press beside the window, hears that he has.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Return)]
    [InlineData(null)]
    public void Each_answer_is_heard(Key? key)
    {
        // A null key stands for the press beside the window. Three windows are tried in one game,
        // one after the other, and each must be closed before the next is shown.
        using var game = new TestGame();
        foreach (var window in (Widget[])[Widget.Find<SettingPopup>(), Widget.Find<Alert>(), Widget.Find<OneButtonSystem>()])
        {
            window.Show();
            game.Host.Advance(1);
            // Counted after the window has opened, so that its opening is left out.
            // Skip(before).Single() below then demands exactly one sound for the answer: none
            // fails, and so do two.
            var before = game.Host.Recorded.Sounds.Count;
            if (key is { } answer)
            {
                game.Host.Key(answer);
            }
            else
            {
                // A point near the corner of the screen, outside the window. The window must take
                // it as an answer and close.
                game.Host.Press(new System.Numerics.Vector2(20, 20));
            }

            game.Host.Advance(1);
            Assert.Equal((false, "sfx_click"), (window.IsActive(), game.Host.Recorded.Sounds.Skip(before).Single()));
        }
    }

    /// <summary>
    /// A plain OneButtonSystem closes at a press beside it, as the test before shows. When it
    /// carries the last message, the same press at the same point must leave it open and the quit
    /// code null, so that the reason for the end can still be read. Return is a deliberate answer
    /// and quits with 0.
    /// </summary>
    [Fact]
    public void A_press_beside_the_last_message_does_not_end_the_game()
    {
        using var game = new TestGame();
        Game.QuitWithMessage("The disk is full.");
        game.Host.Advance(1);
        game.Host.Press(new System.Numerics.Vector2(20, 20));
        game.Host.Advance(1);
        Assert.Equal((true, null), (Widget.Find<OneButtonSystem>().IsActive(), game.Host.Recorded.System.QuitCode));
        game.Host.Key(Key.Return);
        Assert.Equal(0, game.Host.Recorded.System.QuitCode);
    }

    /// <summary>
    /// Between the answer and the next step the window still stands there on its way out. A hasty
    /// second press in that time must not run the callback twice, which could buy a thing twice.
    /// </summary>
    [Fact]
    public void A_window_that_goes_hears_no_second_answer()
    {
        using var game = new TestGame();
        var question = Widget.Find<TwoButtonSystem>();
        var heard = 0;
        question.Show("Buy it?", "Yes", "No", () => heard++);
        game.Host.Advance(1);
        game.Host.Press(question.ConfirmButton.SceneObject);
        Assert.Throws<InvalidOperationException>(() => game.Host.Press(question.ConfirmButton.SceneObject)); // nothing answers there
        Assert.Equal(1, heard);
        game.Host.Advance(1);
        // The deafness must end with the next question. After a step the same button answers
        // again, and the count goes from 1 to 2, so the new callback ran once.
        question.Show("And this?", "Yes", "No", () => heard++);
        game.Host.Advance(1);
        game.Host.Press(question.ConfirmButton.SceneObject);
        Assert.Equal(2, heard);
    }

    /// <summary>Bad news may come while a question stands there. Only where the game is over there is still no other way, and it says so.</summary>
    [Theory]
    [InlineData("a question", null)]
    [InlineData("whether to leave", null)]
    [InlineData("the end", 0)]
    public void Whoever_agrees_to_news_has_not_answered_the_question_below(string below, int? quit)
    {
        // Traced by case: over "a question" and "whether to leave" the news replaces the text, and
        // Return settles just the news, so heard stays false and nothing quits. Over "the end" the
        // text stays as it was, and Return leaves with 0.
        using var game = new TestGame();
        var message = Widget.Find<IconAndButtonSystem>();
        var text = message.UiBySystemType[0].ContentText;
        var heard = false;
        // The question is free, so Return alone would be accepted as its yes. That heard stays
        // false below is therefore due to the news lying above it, not to Return being refused.
        message.ShowWithTwoButton("UI_CONFIRM", "UI_GRINDING_CONFIRM", isFree: true);
        message.ConfirmCallback = () => heard = true;
        if (below != "a question")
        {
            // This replaces the callback set just before, so in these two cases heard could not
            // become true anyway; there the quit code carries the proof.
            message.SetConfirmCallbackToExit(forceExit: below == "the end");
        }

        game.Host.Advance(1);
        var before = text.Text;
        message.Show("UI_ERROR", "UI_ARENATICKET_PURCHASE_FAILED");
        message.IsPast = () => quit is not null;
        game.Host.Advance(1);
        // Both sides are truth values: the text must be unchanged exactly where a quit code is
        // expected, and changed in the other cases.
        Assert.Equal(quit is not null, text.Text == before);
        game.Host.Key(Key.Return);
        Assert.Equal((false, quit), (heard, game.Host.Recorded.System.QuitCode));
    }

    /// <summary>
    /// Close starts the closing animation, and the new message comes before it has run out. The end
    /// of the old animation must not hide the new message.
    /// </summary>
    [Fact]
    public void News_that_come_while_the_last_ones_close_are_seen()
    {
        using var game = new TestGame();
        var message = Widget.Find<IconAndButtonSystem>();
        message.Show("UI_ERROR", "UI_ARENATICKET_PURCHASE_FAILED");
        game.Host.Advance(1);
        message.Close();
        message.Show("UI_ERROR", "UI_SELL_CANCEL_INFO");
        // Long enough for a closing that was not called off to finish and show itself as a missing
        // window.
        game.Host.Advance(3);
        Assert.True(message.IsActive());
    }

    /// <summary>Callers rely on who is told first: the one who asked, or the screen.</summary>
    [Theory]
    [InlineData("confirm", "yes", "Yes, closed")]
    [InlineData("confirm", "no", "No, closed")]
    [InlineData("confirm", "Escape", "closed")]
    [InlineData("confirm", "Return", "open")]
    [InlineData("cost", "yes", "Conditional, closed")]
    [InlineData("cost", "no", "cancelled, closed")]
    [InlineData("cost", "Escape", "cancelled, closed")]
    [InlineData("cost", "Return", "open")]
    public void Questions_tell_their_answer_once(string question, string answer, string told)
    {
        // The callbacks write into one list, and the state of the window is added last, so the
        // expected text holds both the answers and their order. Escape differs by window: the
        // confirm popup closes without telling a result, while the cost popup reports "cancelled"
        // just as its no button does. Return leaves both open.
        using var game = new TestGame();
        List<string> heard = [];
        var confirm = Widget.Find<ConfirmPopup>();
        var cost = Widget.Find<CostTwoButtonPopup>();
        var (window, yes, no) = question switch
        {
            "confirm" => ((Widget)confirm, confirm.ButtonYes, confirm.ButtonNo),
            _ => (cost, cost.CostButton.Button, cost.CancelButton),
        };
        confirm.CloseCallback = result => heard.Add($"{result}");
        switch (question)
        {
            case "confirm":
                confirm.Show(string.Empty, "UI_QUIT");
                // An empty title must take its border with it, or an empty frame would stand above
                // the question.
                Assert.False(confirm.TitleBorder.ActiveSelf);
                break;
            default:
                // Set before the show call. With it off, a press on yes is expected to report the
                // state Conditional once and to close the window.
                cost.CostButton.Conditional().ShowCostAlert = false;
                cost.Show("Renew?", "Renew", "No", CostType.Crystal, 5, state => heard.Add($"{state}"), () => heard.Add("cancelled"));
                break;
        }

        game.Host.Advance(1);
        if (answer is "yes" or "no")
        {
            game.Host.Press((answer == "yes" ? yes : no).SceneObject);
        }
        else
        {
            // The names in the rows must be members of Key; Parse throws on an unknown one, so a
            // slip in the data fails instead of passing quietly.
            game.Host.Key(Enum.Parse<Key>(answer));
        }

        game.Host.Advance(1);
        heard.Add(window.IsActive() ? "open" : "closed");
        Assert.Equal(told, string.Join(", ", heard));
    }

    [Fact]
    public void Notes_are_told_in_the_village_too()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        MainCanvas.Instance.InitializeFirst();
        Lobby.Enter();
        game.Host.Advance(2);
        OneLineSystem.Push(MailType.System, "The patrol is back.", NotificationCell.NotificationType.Information);
        NotificationSystem.Push(MailType.System, "A quest is done.", NotificationCell.NotificationType.Information);
        game.Host.Advance(1);
        // Superset takes the expected part first: both notes must be among the texts on the
        // screen, and whatever else the village shows is allowed.
        Assert.Superset(new HashSet<string> { "The patrol is back.", "A quest is done." }, game.Host.Texts().ToHashSet());
    }

    /// <summary>
    /// Notes have to make room while a window is open and return to their usual place once it has
    /// gone. The three windows take turns in one game, so a place that was not restored would show
    /// up at the end of its round.
    /// </summary>
    [Fact]
    public void News_leave_an_open_window_free_to_read()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 100);
        MainCanvas.Instance.InitializeFirst();
        Lobby.Enter();
        game.Host.Advance(2);
        var notes = Widget.Find<NotificationSystem>().Scroll;
        // Remembered before any window is open; each round is measured against it.
        var usual = notes.Rect.AnchoredPosition;
        Widget[] windows = [Widget.Find<QuestPopup>(), Widget.Find<RankPopup>(), Widget.Find<SettingPopup>()];
        foreach (var window in windows)
        {
            NotificationSystem.Warn("The land sleeps.");
            window.Show();
            game.Host.Advance(1.5);
            var note = notes.SceneObject.GetInChildren<NotificationCell>()!.Rect.Corners;
            // Corner 0 is the left lower one and corner 2 the right upper one, as the comparisons
            // use them. A label with text counts as covered when it starts left of the note's
            // right edge and reaches above the note's lower edge. So words pass if they lie wholly
            // to the right of the note or wholly below it.
            Assert.DoesNotContain(window.SceneObject.GetAllInChildren<Label>(), label =>
                label.Text.Length > 0 && label.Rect.Corners is var words && words[0].X < note[2].X && words[2].Y > note[0].Y);
            window.Close(ignoreCloseAnimation: true);
            // Time for the note to run out and its list to move back before the position is
            // compared.
            game.Host.Advance(5);
            Assert.Equal(usual, notes.Rect.AnchoredPosition);
        }
    }

    /// <summary>News would lie over the guide's words.</summary>
    [Fact]
    public void News_wait_while_the_guide_speaks()
    {
        // The guide's mask interrupts a note that is already on the screen and holds back one that
        // comes meanwhile. When the mask falls both must be told, so the interrupted one may not
        // be lost either.
        using var game = new TestGame();
        Widget.Find<NotificationSystem>().Show();
        NotificationSystem.Warn("The land sleeps.");
        game.Host.Advance(0.5);
        Assert.Contains("The land sleeps.", game.Host.Texts());
        MainCanvas.Instance.IsTutorialMaskUp = true;
        NotificationSystem.Warn("The land wakes.");
        game.Host.Advance(3);
        // Both notes begin with "The land", so this one check covers the old and the new.
        Assert.DoesNotContain(game.Host.Texts(), text => text.StartsWith("The land", StringComparison.Ordinal));
        MainCanvas.Instance.IsTutorialMaskUp = false;
        game.Host.Advance(2);
        Assert.Superset(new HashSet<string> { "The land sleeps.", "The land wakes." }, game.Host.Texts().ToHashSet());
    }

    [Fact]
    public void Nobody_is_told_of_the_piece_before_his_eyes()
    {
        // Two notes are reserved for block 10, and the item id makes the difference: the sword's
        // belongs to the piece which the result window is showing, the soup's to nothing on the
        // screen. Once block 11 is reported, the soup alone is told.
        using var game = new TestGame().WithHero();
        var piece = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        Widget.Find<NotificationSystem>().Show();
        Widget.Find<CraftResultPopup>().Show(piece, TableSheets.Instance.EquipmentItemRecipeSheet[1].SubRecipeIds[0]);
        NotificationSystem.Reserve(MailType.Workshop, "The sword is ready.", 10, piece.ItemId);
        NotificationSystem.Reserve(MailType.Workshop, "The soup is ready.", 10, Guid.NewGuid());
        game.Blocks.OnNext(11);
        game.Host.Advance(1);
        Assert.Equal(["The soup is ready."], game.Host.Texts().Where(text => text.EndsWith("is ready.", StringComparison.Ordinal)));
    }

    [Fact]
    public void Notes_take_their_turns()
    {
        // Samples the notes over twenty seconds and checks three rules: no more than two stand
        // there at once, each text stays for a while, and new ones start at a distance from each
        // other.
        using var game = new TestGame();
        var notes = Widget.Find<OneLineSystem>();
        notes.Show();
        // Pushed from several threads at once, so pushing must bear that. The upper bound is
        // exclusive, giving Note 0 to Note 4, and their order is open, which is why the names are
        // sorted before they are compared.
        Parallel.For(0, 5, i => OneLineSystem.Push(MailType.System, $"Note {i}", NotificationCell.NotificationType.Information));
        OneLineSystem.Push(MailType.System, "Note 3", NotificationCell.NotificationType.Information);
        // Due at block 10 while the chain is told to be at 9, so it waits until the loop reports
        // block 11.
        OneLineSystem.Reserve(MailType.Workshop, "Forged", 10, Guid.NewGuid());
        game.Blocks.OnNext(9);

        Dictionary<string, (double From, double To)> seen = [];
        for (var now = 0.0; now < 20; now += 0.1)
        {
            // A small span instead of an equality, since now is summed up from steps of 0.1 and
            // need not hit 12 exactly.
            if (now is > 12 and < 12.15)
            {
                game.Blocks.OnNext(11);
            }

            game.Host.Advance(0.1);
            var texts = notes.Scroll.SceneObject.GetAllInChildren<NotificationCell>()
                .Select(cell => cell.SceneObject.GetInChildren<Label>()!.Text)
                .ToList();
            Assert.True(texts.Count <= 2);
            // Keeps the first sight of a text and moves the last one on. A note seen at 3.0 gives
            // (3.0, 3.0), and at 3.1 it becomes (3.0, 3.1). A text that came back later would
            // widen its span and not add a second entry.
            texts.ForEach(text => seen[text] = (seen.TryGetValue(text, out var known) ? known.From : now, now));
        }

        Assert.Equal(["Forged", "Note 0", "Note 1", "Note 2", "Note 3", "Note 4"], seen.Keys.Order());
        Assert.All(seen.Values, time => Assert.True(time.To - time.From >= 1.4));
        var starts = seen.Values.Select(time => time.From).Order().ToArray();
        // Pairs each start with the one after it: 0, 1.5 and 3 give the distances 1.5 and 1.5.
        // Sampling goes by tenths, so a measured time can be off by about one step.
        Assert.All(starts.Zip(starts.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 0.9));
    }

    /// <summary>Whoever tries a wrong key once more is told once more.</summary>
    [Fact]
    public void A_note_that_is_said_again_stays()
    {
        // The same text is pushed again after 1.8 seconds. At 3.6 seconds it must still stand
        // there, thanks to the repeat, and 2 seconds later, 3.8 after the repeat, it must be gone.
        using var game = new TestGame();
        var notes = Widget.Find<OneLineSystem>();
        notes.Show();
        Say();
        game.Host.Advance(1.8);
        Say();
        game.Host.Advance(1.8);
        Assert.Contains("No key", game.Host.Texts());
        game.Host.Advance(2);
        Assert.DoesNotContain("No key", game.Host.Texts());

        static void Say() => OneLineSystem.Push(MailType.System, "No key", NotificationCell.NotificationType.Alert);
    }

    [Fact]
    public void A_loading_screen_that_is_shown_anew_stays()
    {
        // The first show has a closing of its own under way when the second one, without
        // autoClose, takes over the screen. That pending closing must be dropped, so the screen is
        // still there 3 seconds later. The third show asks for it again and must be closed within
        // 4.
        using var game = new TestGame();
        var loading = Widget.Find<LoadingScreen>();
        loading.Show(LoadingScreen.LoadingType.Entering, autoClose: true);
        game.Host.Advance(2);
        loading.Show(LoadingScreen.LoadingType.JustModule, "Wait");
        game.Host.Advance(3);
        Assert.True(loading.IsActive());
        Assert.Equal(["Wait"], game.Host.Texts());
        loading.Show(LoadingScreen.LoadingType.Shop, autoClose: true);
        game.Host.Advance(4);
        Assert.False(loading.IsActive());
    }

    [Fact]
    public void A_message_alone_leaves_nothing_behind_for_the_next_start()
    {
        // One screen serves as progress display and as plain message. The message hides the bar
        // and sets its own transparency, and the next ShowProgress has to bring back both, since
        // nobody else resets them.
        using var game = new TestGame();
        var screen = Widget.Find<GrayLoadingScreen>();
        screen.ShowProgress(GameInitProgress.ProgressStart);
        var dusk = screen.BackgroundImage.Colour;
        screen.Show("UI_LOADING_STATES", localize: true, alpha: 0.4f);
        Assert.Equal("Looking it up ...", screen.MessageText.Text);
        Assert.False(screen.ProgressBar.Container.ActiveSelf);
        Assert.Equal(0.4f, screen.BackgroundImage.Colour.A);

        screen.ShowProgress(GameInitProgress.ProgressStart);
        Assert.True(screen.ProgressBar.Container.ActiveSelf);
        Assert.Equal(dusk, screen.BackgroundImage.Colour);
    }

    [Fact]
    public void No_wait_leads_back()
    {
        // A step that comes after a further one must not pull the bar back, and mere waiting must
        // not fill it: the share stays between its earlier value and 0.99. The end is reached
        // through ProgressCompleted.
        using var game = new TestGame();
        var start = Widget.Find<GrayLoadingScreen>();
        start.ShowProgress("Rings", 1);
        var before = start.ProgressBar.Slider.Share;
        start.ShowProgress(GameInitProgress.ProgressStart);
        game.Host.Advance(3);
        Assert.InRange(start.ProgressBar.Slider.Share, before, 0.99f);
        start.ShowProgress(GameInitProgress.ProgressCompleted);
        Assert.Equal("100%", start.ProgressBar.Text.Text);

    }

    /// <summary>Nobody knows how long the wait is, so no bar may look as if it stood still near its end.</summary>
    [Fact]
    public void A_wait_without_a_known_end_fills_its_bar_again_and_again()
    {
        using var game = new TestGame();
        var loading = Widget.Find<LoadingScreen>();
        loading.Show();
        var slider = loading.LoadingModule.Slider;
        // For the first moments the bar stays empty; after 0.9 seconds it has not yet begun to
        // fill.
        game.Host.Advance(0.9);
        Assert.Equal(0, slider.Share);
        var begun = 0;
        // Here last holds the share of the step before and is renewed after the body; it starts at
        // 1 so that the first filling counts too. Shares of 0.3, 0.6 and 0.1 would count two
        // beginnings, at 0.3 and at 0.1. A bar that stands still adds none and misses the lower
        // bound.
        for (var (i, last) = (0, 1f); i < 300; i++, last = slider.Share)
        {
            game.Host.Step();
            begun += slider.Share < last ? 1 : 0;
        }

        Assert.InRange(begun, 6, 100); // each time takes a second and a half at most
    }

    /// <summary>The game opens neither.</summary>
    [Fact]
    public void Clocks_and_questions_for_callers_outside_do_what_was_promised()
    {
        using var game = new TestGame();
        Label time = new();
        TimerView timer = new() { TimeText = time };
        // The clock is built by hand and has to hang in the scene before time can reach it.
        Scene.Place(SceneObject.Ui("Timer", time, timer), MainCanvas.Instance.Transform);
        timer.Show();
        game.Host.Advance(2);
        Assert.Equal(string.Empty, time.Text);
        timer.Show(0, 1);
        game.Host.Advance(3.5);
        // The clock counts on below zero and does not stop there.
        Assert.Equal("-2", time.Text);

        var question = Widget.Find<InputBoxPopup>();
        question.Show("Name", "Who?", "Me", "Nobody", localize: false);
        // With localize false the second argument is shown as it stands, while the buttons still
        // read OK and CANCEL.
        Assert.Equal(("Who?", "OK", "CANCEL"), (question.Content.Text, question.SubmitButton.Text, question.CancelButton.Text));
    }

    [Fact]
    public void Words_in_the_village_cover_neither_people_nor_buttons()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        var bubble = lobby.BtnCombination.SpeechBubble!;
        bubble.Say("Good hammers and nobody to swing them: what a day to be a smith who has his hands full.");
        game.Host.Advance(0.2);
        var corners = bubble.ContentSize.Corners;
        var screen = bubble.SceneObject.GetInParents<Canvas>()!.Rect.Corners;
        // The bubble's left edge must lie between the right edge of one button and the edge of the
        // screen; the next line keeps its right edge clear of the button on the other side.
        Assert.InRange(corners[0].X, lobby.BtnCollection.Button.Rect.Corners[2].X, screen[2].X);
        Assert.InRange(corners[2].X, screen[0].X, lobby.BtnQuest.Button.Rect.Corners[0].X);
        Assert.InRange(bubble.ContentSize.Size.Y, 50, 110);
        var speaker = ((RectTransform)bubble.ContentSize.SceneObject.Find("Who")!.Transform).Corners;
        var words = bubble.RealText.Rect.Corners;
        // The gap between speaker and words, measured in widths of the speaker. With a speaker
        // from 100 to 150 and words from 165, it is 15 / 50 = 0.3 and within bounds. As a ratio it
        // does not depend on the size of the screen.
        Assert.InRange((words[0].X - speaker[2].X) / (speaker[2].X - speaker[0].X), 0.2, 0.6);

        game.Host.Resize(1180, 720); // during the line
        game.Host.Advance(0.2);
        Assert.InRange(bubble.ContentSize.Corners[0].X, lobby.BtnCollection.Button.Rect.Corners[2].X, screen[2].X);
        game.Host.Resize(1024, 768);
        game.Host.Advance(0.2);
        // On this narrower screen the bubble is expected to be gone, though its line has not been
        // closed by anyone here.
        Assert.False(bubble.IsActive());
    }
}
