namespace Velmora.UI;

using System.Text.RegularExpressions;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Stat;
using Velmora.State;
using Player = Velmora.Model.Player;

/// <summary>One hero: made here, or looked at once more before the game begins.</summary>
public sealed partial class LoginDetail : Widget
{
    private static readonly StatType[] VisibleStats = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

    private int _selectedIndex;
    private bool _isCreateMode;

    /// <summary>Wakes the new hero, or sets out with the old one.</summary>
    public required PushButton SubmitButton { get; init; }

    public required SceneObject NamePlate { get; init; }

    public required Label LevelAndNameInfo { get; init; }

    /// <summary>What the new hero is called.</summary>
    public required TextField NickName { get; init; }

    /// <summary>The rules for names; red while the name breaks them.</summary>
    public required Label NickNameHint { get; init; }

    public required SceneObject StatusContainer { get; init; }

    /// <summary>A line for each of <see cref="VisibleStats"/>, in their order.</summary>
    public required IReadOnlyList<StatLine> StatusRows { get; init; }

    public required LoginDetailCostume CostumeView { get; init; }

    public required Button BackButton { get; init; }

    public required Label BackButtonText { get; init; }

    public required HeroStand Player { get; init; }

    private bool IsNameGood => NamePattern().IsMatch(NickName.Text);

    /// <summary>Shows the hero of a slot, or makes one for it.</summary>
    public void Init(int index)
    {
        _selectedIndex = index;
        _isCreateMode = !States.Instance.AvatarStates.ContainsKey(index);
        if (_isCreateMode)
        {
            Show();
            CostumeView.Show();
            NickName.Text = string.Empty;
        }
        else
        {
            ShowHeroAsync().Forget("The hero of a slot");
        }
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Analyzer.Track("Vantor/CustomizeAvatar/Show");
        foreach (var part in new Component[] { CostumeView, NickName, NickNameHint })
        {
            part.SceneObject.SetActive(_isCreateMode);
        }

        NamePlate.SetActive(!_isCreateMode);
        StatusContainer.SetActive(!_isCreateMode);
        SubmitButton.Text = L10nManager.Localize(_isCreateMode ? "UI_CREATE_HERO" : "UI_GAME_START");
        SubmitButton.Interactable = true;
        BackButtonText.Text = _isCreateMode ? L10nManager.Localize("UI_CHARACTER_CREATE") : string.Empty;
        SubmitWidget = _isCreateMode ? CreateClick : LoginClick;
        SubmitButton.SetAction(SubmitWidget);
        base.Show(ignoreShowAnimation);
    }

    public bool AwaitsHero(int index) => IsActive() && _isCreateMode && _selectedIndex == index;

    /// <summary>The chain has made the hero.</summary>
    public void OnRenderCreateAvatar() => Enter();

    public void BackToLogin()
    {
        Close(ignoreCloseAnimation: true);
        Event.OnNestEnter.OnNext(default);
        Find<Login>().Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = BackToLogin;
        BackButton.SetAction(BackToLogin);
        NickName.Changed.Subscribe(name => ShowHint(name.Length == 0 || IsNameGood)).AddTo(this);
    }

    /// <summary>What is typed is always the name, whatever the player has pressed last.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_isCreateMode && BackStack.Top == this)
        {
            NickName.Focus();
        }
    }

    protected override void OnDeactivated()
    {
        Player.Clear();
        base.OnDeactivated();
    }

    [GeneratedRegex("^[0-9a-zA-Z]{2,20}$")]
    private static partial Regex NamePattern();

    private static void Fail(Exception failure)
    {
        Find<LoadingScreen>().Close();
        Game.PopupError(failure);
    }

    private void ShowHint(bool isGood) => NickNameHint.Colour = isGood ? Colour.White : (Colour)0xff8a70;

    private async Task ShowHeroAsync()
    {
        var loading = Find<LoadingScreen>();
        loading.Show(LoadingScreen.LoadingType.Entering, L10nManager.Localize("UI_LOADING_BOOTSTRAP_START"));
        try
        {
            var hero = await States.Instance.SelectAvatarAsync(_selectedIndex, Game.Instance.Agent.BlockTipStateRootHash);
            Event.OnUpdateAddresses.OnNext(default);
            var worn = States.Instance.CurrentItemSlotStates[BattleType.Adventure];
            hero.EquipItems([.. worn.Equipments, .. worn.Costumes]); // else the numbers are those of his last fight, wherever that was
            Player.Show(hero);
            LevelAndNameInfo.Text = $"{Numbers.Level(hero.Level)} {hero.NameWithHash}";
            ShowStats(hero);
            Show();
            loading.Close();
        }
        catch (Exception e)
        {
            Fail(e);
            BackToLogin();
        }
    }

    private void ShowStats(Velmora.Model.State.AvatarState hero)
    {
        var sheets = TableSheets.Instance;
        var states = States.Instance;
        Player model = new(hero, sheets.CharacterSheet, sheets.CharacterLevelSheet, sheets.EquipmentItemSetEffectSheet);
        model.ConfigureStats(
            sheets.CostumeStatSheet,
            states.GetEquippedRuneStates(BattleType.Adventure),
            sheets.RuneOptionSheet,
            RuneHelper.CalculateRuneLevelBonus(states.AllRuneState ?? new(), sheets.RuneListSheet, sheets.RuneLevelBonusSheet),
            sheets.SkillSheet,
            states.CollectionState?.GetModifiers(sheets.CollectionSheet) ?? []);
        var stats = model.Stats.GetStats().ToDictionary(stat => stat.StatType, stat => stat.Value);
        for (var i = 0; i < VisibleStats.Length; i++)
        {
            StatusRows[i].Value.Text = VisibleStats[i].ValueToLongString(stats.GetValueOrDefault(VisibleStats[i]));
        }
    }

    private void CreateClick()
    {
        Analyzer.Track("Vantor/Create Click");
        if (!IsNameGood)
        {
            ShowHint(isGood: false);
            NickNameHint.Transform.Shake(0.4f, 0.06f);
            return;
        }

        Analyzer.Track("Vantor/Choose Nickname");
        var (ear, tail, hair, eye) = CostumeView.GetCostumeId();
        Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Entering, L10nManager.Localize("UI_IN_MINING_A_BLOCK"));
        try
        {
            ActionManager.Instance.CreateAvatar(_selectedIndex, NickName.Text, hair, eye, ear, tail).Subscribe(
                evaluation =>
                {
                    if (evaluation.Exception is { } refused)
                    {
                        Fail(refused);
                    }
                },
                result =>
                {
                    if (result.IsFailure && IsActive()) // the hero may have come all the same, and be on his way to the village
                    {
                        Find<LoadingScreen>().Close();
                    }
                });
        }
        catch (Exception e) when (e is InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Fail(e);
        }
    }

    private void LoginClick()
    {
        SubmitButton.Interactable = false;
        LoginAsync().Forget("The way to the village");
    }

    private async Task LoginAsync()
    {
        Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Entering, L10nManager.Localize("UI_LOADING_BOOTSTRAP_START"));
        try
        {
            await RxProps.SelectAvatarAsync(_selectedIndex, Game.Instance.Agent.BlockTipStateRootHash);
            Enter();
        }
        catch (Exception e)
        {
            Fail(e);
            SubmitButton.Interactable = true;
        }
    }

    /// <summary>The loading picture stays until the village behind it is drawn; this window is gone by then.</summary>
    private void Enter()
    {
        StoredSlot.Index = _selectedIndex;
        Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
        Event.OnUpdateAddresses.OnNext(default);
    }
}
