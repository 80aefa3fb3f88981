namespace Velmora.UI;

using R3;
using Velmora.Art;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;

/// <summary>The heroes of an account, resting: one of them is woken, or a new one made.</summary>
public sealed partial class Login : Widget
{
    /// <summary>Seconds between the arrivals of two heroes.</summary>
    private const float Pause = 0.2f;

    /// <summary>Seconds in which the chosen hero steps to the middle, and the others are gone.</summary>
    private const float Step = 0.6f;

    public required IReadOnlyList<LoginPlayerSlot> Slots { get; init; }

    /// <summary>Where the heroes stand.</summary>
    public required IReadOnlyList<HeroStand> Players { get; init; }

    /// <summary>Back to the village, for a player who came from there.</summary>
    public required Button BackButton { get; init; }

    /// <summary>The slot of the hero that was played last, to whom the way back leads.</summary>
    private static int? LeftHero => StoredSlot.Index is { } slot && States.Instance.AvatarStates.ContainsKey(slot) ? slot : null;

    /// <summary>All heroes have arrived.</summary>
    public bool Ready { get; private set; }

    /// <summary>Escape goes back where the arrow does.</summary>
    protected override bool TakesKeys => true;

    public override void Show(bool ignoreShowAnimation = false)
    {
        var heroes = States.Instance.AvatarStates;
        SubmitWidget = heroes.Count switch
        {
            0 => () => SlotClick(Slots.Count / 2), // the place that is lit
            1 => () => SlotClick(heroes.Keys.Single()),
            _ => null,
        };
        base.Show(ignoreShowAnimation);
        Analyzer.Track("Vantor/LoginImpression");
        AudioController.Instance.PlayMusic(MusicCode.SelectCharacter);
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].Show(heroes.GetValueOrDefault(i), isFirst: heroes.Count == 0 && i == Slots.Count / 2);
        }

        BackButton.SceneObject.SetActive(States.Instance.CurrentAvatarState is not null && LeftHero is not null);
        CloseWidget = BackButton.SceneObject.ActiveSelf ? BackButton.Press : null;
        StartRoutine(CoEnter());
    }

    public void SlotClick(int index)
    {
        if (!Ready)
        {
            return;
        }

        if (States.Instance.AvatarStates.TryGetValue(index, out var hero)
            && (hero.Inventory is null || hero.QuestList is null || hero.WorldInformation is null))
        {
            NotificationSystem.Refuse("NOTIFICATION_CHARACTER_IS_BEING_RESTORED");
            return;
        }

        StartRoutine(CoChoose(index));
    }

    public void ClearPlayers()
    {
        Ready = false;
        for (var i = 0; i < Players.Count; i++)
        {
            Players[i].Clear();
            Place(Players[i].Rect, Stumps[i]);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        BackButton.SetAction(() => GoBackAsync(LeftHero!.Value).Forget("The way back to the village"));
        for (var i = 0; i < Slots.Count; i++)
        {
            var index = i;
            Slots[i].Button.SetAction(() => SlotClick(index));
        }

        Lobby.OnLobbyEnterEvent.Subscribe(_ => ClearPlayers()).AddTo(this);
    }

    private static async Task GoBackAsync(int slot)
    {
        var loading = Find<LoadingScreen>();
        loading.Show(LoadingScreen.LoadingType.Entering, L10nManager.Localize("UI_LOADING_BOOTSTRAP_START"));
        try
        {
            await RxProps.SelectAvatarAsync(slot, Game.Instance.Agent.BlockTipStateRootHash);
            Lobby.Enter();
            Event.OnUpdateAddresses.OnNext(default);
        }
        catch (Exception e)
        {
            loading.Close();
            Game.PopupError(e);
        }
    }

    /// <summary>The look of a hero on his adventures, as the village shows him.</summary>
    private static async Task<HeroLook> ReadLookAsync(int slot, AvatarState hero)
    {
        await States.Instance.InitSlotStatesAsync(slot);
        var worn = States.Instance.ItemSlotStates[slot][BattleType.Adventure];
        return CharacterAppearance.LookOf(
            hero, hero.GetNonFungibleItems<Equipment>(worn.Equipments), hero.GetNonFungibleItems<Costume>(worn.Costumes));
    }

    private Co CoChoose(int index)
    {
        Ready = false;
        BackButton.SceneObject.SetActive(false);
        CloseWidget = () => { }; // the choice is made
        foreach (var slot in Slots)
        {
            slot.Hide();
        }

        var chosen = Players[index];
        foreach (var other in Players.Where(player => player != chosen))
        {
            other.Transform.Scale(other.Transform.LocalScale.X * 0.9f, Step);
            other.Leave();
        }

        if (Players.Any(player => player.Look is not null))
        {
            yield return Wait.Seconds(Pause);
            var (x, y, size) = Stumps[Stumps.Length / 2];
            chosen.Transform.Scale(size * 1.1f, Step);
            if (index != Stumps.Length / 2)
            {
                chosen.LeapTo(new(x, y), Step);
            }

            yield return Wait.Seconds(Step + Pause);
        }

        Close(ignoreCloseAnimation: true);
        Find<LoginDetail>().Init(index);
        Event.OnLoginDetail.OnNext(index);
    }

    private Co CoEnter()
    {
        ClearPlayers();
        var looks = States.Instance.AvatarStates.ToDictionary(place => place.Key, place => ReadLookAsync(place.Key, place.Value));
        Task.WhenAll(looks.Values).Forget("What the heroes wear");
        for (var i = 0; i < Players.Count; i++)
        {
            if (States.Instance.AvatarStates.TryGetValue(i, out var hero) && looks.TryGetValue(i, out var look))
            {
                yield return look;
                Players[i].Show(look.IsCompletedSuccessfully ? look.Result : CharacterAppearance.LookOf(hero, [], []));
                Players[i].Play("Appear");
                yield return Wait.Seconds(Pause);
            }
        }

        Ready = true;
    }
}
