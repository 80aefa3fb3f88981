namespace Velmora.Journeys;

using System.Diagnostics;
using System.Globalization;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Rpc;
using Velmora.State;
using Velmora.UI;

/// <summary>Runs only when it is asked for: somebody who presses whatever he has pressed least so far, for a long time.</summary>
public class WanderTests
{
    /// <summary>Here he leaves a picture of each window that he sees for the first time.</summary>
    private static readonly string? Album = Environment.GetEnvironmentVariable("VELMORA_ALBUM");

    /// <summary>Blocks and frames come no faster than in the game. A seed takes an hour then.</summary>
    private static readonly bool IsAtRealPace = Environment.GetEnvironmentVariable("VELMORA_PACE") == "real";

    private static readonly int Presses = IsAtRealPace ? 1200 : 3000;

    /// <summary>
    /// The node and the services stop for some seconds now and then, or drop streams and answers. These are real seconds, so this goes
    /// with the real pace.
    /// </summary>
    private static readonly bool IsBadWeather = Environment.GetEnvironmentVariable("VELMORA_WEATHER") == "bad";

    /// <summary>How far the hero has got before; the seed decides.</summary>
    private static readonly int[] ClearedStages = [5, 60, 150, 210, 10, 400];

    /// <summary>With each seed the player goes another way.</summary>
    public static TheoryData<int> Seeds =>
        [.. (Environment.GetEnvironmentVariable("VELMORA_SEEDS") ?? "1 2 3 4 5 6")
            .Split(' ')
            .Select(seed => int.Parse(seed, CultureInfo.InvariantCulture))];

    /// <summary>
    /// No error, no screen without a way on, nothing that grows, and no purse but that of the chain. What it prints
    /// shows what is slow, too.
    /// </summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Seeds))]
    public Task Whoever_presses_at_random_always_finds_a_way_on(int seed) => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            ContestTests.BecomeKnown(net, player, ClearedStages[(seed - 1) % 100 % ClearedStages.Length]);
            var wanderer = new Wanderer(player, new(seed));
            for (var i = 1; i <= Presses && wanderer.Press(); i++)
            {
                wanderer.FollowSigns();
                if (i % 100 == 0)
                {
                    wanderer.Compare();
                    wanderer.Weigh();
                }
            }

            wanderer.Tell($"In {wanderer.Played.TotalHours:F1} hours the signs have called: {string.Join(", ", wanderer.Called)}");
            wanderer.JudgeGrowth();
            Assert.True(wanderer.Faults.Count == 0, string.Join("\n\n", wanderer.Faults));
        },
        residents: 3,
        isAtRealPace: IsAtRealPace);

    private sealed class Wanderer(TestPlayer player, Random random)
    {
        private const int Patience = 1200;

        /// <summary>How long a service that was silent may still be missed.</summary>
        private static readonly TimeSpan Aftermath = TimeSpan.FromSeconds(20);

        /// <summary>With all that the client waits for after it.</summary>
        private static readonly TimeSpan LongestStorm = TimeSpan.FromMinutes(IsBadWeather ? 3 : 0);

        /// <summary>In a hundred presses, which open nearly sixty windows.</summary>
        private const int Leak = 600;

        private static readonly Key[] Keys = [Key.Escape, Key.Backspace, Key.Return];

        private static readonly string[] Calls = [.. typeof(IBlockChainService).GetMethods().Select(method => $"node.{method.Name}")];

        private readonly Dictionary<string, int> _pressed = [];
        private readonly Dictionary<string, int> _opened = [];
        private readonly List<string> _trail = [];
        private readonly HashSet<string> _pictures = [];
        private readonly HashSet<string> _shown = [];
        private readonly List<(int Objects, int Subscriptions)> _grown = [];
        private (int Start, int Windows, Counts Counts) _weighed;
        private int _seen;
        private int _starts;
        private long _stormEnds;
        private long _stormEnded;

        public List<string> Faults { get; } = [];

        /// <summary>The time that he has waited, as the game counts it.</summary>
        public TimeSpan Played { get; private set; }

        /// <summary>How often each sign of the village has called.</summary>
        public Dictionary<HeaderMenuStatic.ToggleType, int> Called { get; } = [];

        private static IEnumerable<string> Open =>
            Widget.FindWidgets().Where(window => window.IsActive()).Select(window => window.GetType().Name);

        /// <summary>False when there is nothing to press, however long he waits.</summary>
        public bool Press()
        {
            if (Next() is not { } part)
            {
                Fault("There is no way on.");
                return false;
            }

            ChangeWeather();
            var path = part.Path;
            var before = Open.ToArray();
            var started = Stopwatch.GetTimestamp();
            _trail.Add(path);
            _pressed[path] = _pressed.GetValueOrDefault(path) + 1;
            try
            {
                player.Host.Press(part);
                var took = Stopwatch.GetElapsedTime(started);
                Open.Except(before).ToList().ForEach(window => TellOpening(window, took));
                if (random.Next(60) == 0)
                {
                    player.Host.Key(Keys[random.Next(Keys.Length)]);
                }

                Wait(random.NextDouble() * (_pressed[path] > 5 ? 20 : 2)); // nothing is new here, so he sees what comes by itself
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                Fault($"{e}");
            }

            foreach (var error in player.Host.Errors.Skip(_seen))
            {
                if (IsOfWeather(error))
                {
                    Tell($"{_trail.Count}: {error.Split('\n')[0]}");
                }
                else
                {
                    Fault(error);
                }

                player.Host.ExpectError(error);
            }

            _seen = player.Host.Errors.Count;
            TakePicture();
            _shown.UnionWith(Open);
            if (player.Host.Recorded.System.QuitCode is not null)
            {
                player.StartAgain();
                _starts++;
                _shown.Clear();
                _seen = 0;
            }

            return true;
        }

        /// <summary>What the client tells its log, and the player, about a node or a service that does not answer.</summary>
        private bool IsOfWeather(string error) => IsBadWeather && (Stopwatch.GetElapsedTime(_stormEnded) < Aftermath
            || ((string[])["The node gave no answer", "[RPCAgent] PutTransaction", "Key: ERROR_NETWORK"])
                .Any(words => error.Contains(words, StringComparison.Ordinal)));

        private void ChangeWeather()
        {
            if (!IsBadWeather || _stormEnds > 0 || random.Next(60) > 0)
            {
                return;
            }

            var isStill = random.Next(2) == 0;
            var isCut = random.Next(2) == 0;
            var lost = random.Next(5);
            var seconds = random.Next(2, 12);
            Tell($"{_trail.Count}: for {seconds} s: still: {isStill}, cut: {isCut}, lost answers: {lost}");
            _stormEnds = _stormEnded = Stopwatch.GetTimestamp() + (seconds * Stopwatch.Frequency);
            foreach (var call in Calls)
            {
                if (isStill)
                {
                    player.Net.Switches.Add(new LocalNet.Switch(call, "delay", Times: 1000, Value: seconds * 1000));
                }

                if (lost > 0)
                {
                    player.Net.Switches.Add(new LocalNet.Switch(call, "drop-answer", Times: lost));
                }
            }

            if (isCut)
            {
                player.Net.Switches.Add(new LocalNet.Switch("hub", "close"));
            }

            foreach (var request in player.Net.Requests.All.Select(request => $"{request.Method} {request.Path.Split('?')[0]}").Distinct())
            {
                if (random.Next(3) == 0)
                {
                    player.Net.Switches.Add(new LocalNet.Switch(request, "status", Times: lost + 1, Value: 503));
                }
            }
        }

        private void EndStorm()
        {
            if (_stormEnds > 0)
            {
                player.Net.Switches.Clear();
                _stormEnds = 0;
                _stormEnded = Stopwatch.GetTimestamp();
            }
        }

        /// <summary>Once nothing is under way any more, the player sees what he has.</summary>
        public void Compare()
        {
            EndStorm();
            var wrong = Wrong();
            var began = Stopwatch.GetTimestamp();
            for (var i = 0; wrong.Length > 0 && (i < 100 || Stopwatch.GetElapsedTime(began) < LongestStorm); i++)
            {
                player.Wait(player.Net.ProduceAsync(1));
                Wait(2);
                wrong = Wrong();
            }

            if (wrong.Length > 0)
            {
                Fault($"The chain says something else: {string.Join(", ", wrong)}");
            }
        }

        /// <summary>Whatever calls in the village has something behind it, and it is marked there.</summary>
        public void FollowSigns()
        {
            if (BattleRenderer.Instance.IsOnBattle.Value || !Open.Contains(nameof(LobbyMenu))
                || Widget.FindWidgets().Any(window => window is PopupWidget or Tutorial or LoadingScreen && window.IsActive()))
            {
                return;
            }

            var header = Widget.Find<HeaderMenuStatic>();
            foreach (var sign in header.Toggles.Where(sign => sign.Notification.SceneObject.ActiveSelf))
            {
                Called[sign.Type] = Called.GetValueOrDefault(sign.Type) + 1;
                if (!IsMarkedBehind(sign.Type))
                {
                    Fault($"The sign {sign.Type} calls for nothing.");
                }
            }

            if (header.MenuToggleNotifications[0].SceneObject.ActiveSelf
                && !header.Toggles.Any(sign => sign.Notification.SceneObject.ActiveSelf
                    && sign.Type is not (HeaderMenuStatic.ToggleType.Mail or HeaderMenuStatic.ToggleType.AvatarInfo)))
            {
                Fault("The menu calls for nothing.");
            }
        }

        private static bool IsMarkedBehind(HeaderMenuStatic.ToggleType sign) => sign switch
        {
            HeaderMenuStatic.ToggleType.AvatarInfo => Look<AvatarInfoPopup>(hero =>
                ((PresetTab[])[hero.AdventureButton, hero.ArenaButton, hero.RaidButton]).Any(outfit => outfit.Badge.SceneObject.ActiveSelf
                    && IsMarked(hero, outfit))),
            HeaderMenuStatic.ToggleType.Mail => Look<MailPopup>(letters => letters.Scroll.ItemsSource.Any(letter => letter.New)),
            HeaderMenuStatic.ToggleType.Quest => Look<QuestPopup>(quests => quests.ReceiveAllButton.SceneObject.ActiveInTree),
            HeaderMenuStatic.ToggleType.CombinationSlots => Look<CombinationSlotsPopup>(works =>
                works.Slots.Any(slot => slot.HasNotificationImage.SceneObject.ActiveInTree)),
            _ => true, // news and gifts lie with the services
        };

        /// <summary>The outfit, the tab of the bag and the thing itself are marked.</summary>
        private static bool IsMarked(AvatarInfoPopup hero, PresetTab outfit)
        {
            outfit.Tab.IsOn = true;
            var bag = hero.Information.Inventory;
            return Calls(UI.Inventory.InventoryTabType.Equipment, bag.EquipmentButton)
                || Calls(UI.Inventory.InventoryTabType.Rune, bag.RuneButton);

            bool Calls(UI.Inventory.InventoryTabType kind, MarkedTab tab) =>
                tab.Badge.SceneObject.ActiveSelf && bag.GetModels(kind).Any(item => item.HasNotification.Value);
        }

        private static bool Look<T>(Func<T, bool> isMarked)
            where T : Widget
        {
            var window = Widget.Find<T>();
            window.Show(ignoreShowAnimation: true);
            var answer = isMarked(window);
            window.Close(ignoreCloseAnimation: true);
            return answer;
        }

        /// <summary>In a fight, what it brings is not told yet.</summary>
        private string[] Wrong() =>
            States.Instance.CurrentAvatarState is null || BattleRenderer.Instance.IsOnBattle.Value ? [] : player.Differences();

        /// <summary>Every hundred presses.</summary>
        public void Weigh()
        {
            var memory = GC.GetTotalMemory(forceFullCollection: true) >> 20;
            var before = _weighed;
            var now = (Start: _starts, Windows: _shown.Count, player.Host.Counts);
            Tell($"{_trail.Count}: {now.Windows} windows, {now.Counts}, {memory} MB");
            if ((before.Start, before.Windows) == (now.Start, now.Windows))
            {
                _grown.Add((now.Counts.Objects - before.Counts.Objects, now.Counts.Subscriptions - before.Counts.Subscriptions));
            }

            _weighed = now;
        }

        /// <summary>
        /// Where no new window was seen, a list may still have filled for the first time. What every opening leaves
        /// behind comes again and again.
        /// </summary>
        public void JudgeGrowth()
        {
            if (Middle(_grown.Select(grown => grown.Objects)) > Leak || Middle(_grown.Select(grown => grown.Subscriptions)) > Leak)
            {
                Fault(
                    $"Something grows. Objects and subscriptions in each hundred presses without a new window: {string.Join(", ", _grown)}.");
            }

            static int Middle(IEnumerable<int> numbers) =>
                numbers.Order().ToArray() is { Length: > 0 } sorted ? sorted[sorted.Length / 2] : 0;
        }

        /// <summary>What the press took, and then all pictures. The first time some of both are made.</summary>
        private void TellOpening(string window, TimeSpan press)
        {
            var times = _opened[window] = _opened.GetValueOrDefault(window) + 1;
            if (times <= 2)
            {
                var started = Stopwatch.GetTimestamp();
                player.Host.Snapshot().Dispose();
                Tell($"{window} opens for the {(times == 1 ? "first" : "second")} time: {press.TotalMilliseconds:N0} ms, drawn in {Stopwatch.GetElapsedTime(started).TotalMilliseconds:N0} ms");
            }
        }

        private void TakePicture()
        {
            var name = string.Join('-', Open.Except(["HeaderMenuStatic", "Status", "EventBanner"]).TakeLast(2));
            if (Album is not null && name.Length > 0 && _pictures.Add(name))
            {
                player.Host.SaveFrame(Path.Combine(Album, $"{name}.png"));
            }
        }

        public void Tell(string text) => TestContext.Current.TestOutputHelper!.WriteLine(text);

        private SceneObject? Next()
        {
            var began = Stopwatch.GetTimestamp();
            for (var waited = 0; waited < Patience || Stopwatch.GetElapsedTime(began) < LongestStorm; waited++)
            {
                var choices = player.Host.Pressable.Select(control => control.SceneObject)
                    .Where(part => !part.Path.Contains("Loading", StringComparison.Ordinal))
                    .ToArray();
                if (choices.Length > 0)
                {
                    var least = choices.Min(Presses);
                    choices = [.. choices.Where(choice => Presses(choice) == least || random.Next(10) == 0)];
                    return choices[random.Next(choices.Length)];
                }

                player.Host.Press(Screen.Size / 2); // some go on wherever they are pressed
                Wait(0.25);
            }

            return null;
        }

        private int Presses(SceneObject part) => _pressed.GetValueOrDefault(part.Path);

        /// <summary>The network needs some real time for all that happens in the game's.</summary>
        private void Wait(double seconds)
        {
            Played += TimeSpan.FromSeconds(seconds);
            for (; seconds > 0; seconds -= 0.25)
            {
                player.Host.Advance(0.25, real: true); // the time of the game stands still behind the help
                Thread.Sleep(IsAtRealPace ? 200 : 2);
                if (_stormEnds > 0 && Stopwatch.GetTimestamp() >= _stormEnds)
                {
                    EndStorm();
                }
            }
        }

        private void Fault(string what)
        {
            Faults.Add(string.Join(
                "\n    ",
                [
                    $"{_trail.Count}: {what}",
                    $"open: {string.Join(", ", Open)}",
                    .. _trail.TakeLast(30),
                    .. player.Host.Notes.Where(note => !note.Contains("Request ", StringComparison.Ordinal)).TakeLast(40),
                ]));
            Tell($"A fault. {Faults[^1]}");
        }
    }
}
