namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Mail;
using Velmora.State;

/// <summary>The player's letters, the new ones first.</summary>
public sealed partial class MailPopup : PopupWidget
{
    public enum MailTabState
    {
        All,
        Workshop,
        Market,
        System,
    }

    public required TabStrip<MailTabState> Tabs { get; init; }

    public required MailScroll Scroll { get; init; }

    public required PushButton ReceiveAllButton { get; init; }

    public required SceneObject ReceiveAllContainer { get; init; }

    public required SceneObject EmptyImage { get; init; }

    /// <summary>Shown while all letters are being opened.</summary>
    public required SceneObject Loading { get; init; }

    public MailBox? MailBox { get; private set; }

    private static long Now => Game.Instance.Agent.BlockIndex;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Tabs.Choose(MailTabState.All);
        if (GetAvailableMailList(Now, MailTabState.Workshop).Any(mail => mail is ItemEnhanceMail { New: true }))
        {
            DrawAhead.RunAsync(Find<EnhancementResultScreen>).Forget("The stage on which the smith shows his work");
        }
    }

    /// <summary>New letters first, then those whose content was ready last. Letters of later blocks are left out.</summary>
    public IReadOnlyList<Mail> GetAvailableMailList(long blockIndex, MailTabState tab) =>
    [
        .. (MailBox ?? [])
            .Where(mail => mail.RequiredBlockIndex <= blockIndex && (tab is MailTabState.All || MailKind.Of(mail).Tab == tab))
            .OrderByDescending(mail => mail.New)
            .ThenByDescending(MailKind.ReadyAt),
    ];

    /// <summary>Marks the tabs with new letters.</summary>
    public void UpdateTabs(long? blockIndex = null)
    {
        foreach (var tab in Enum.GetValues<MailTabState>())
        {
            ((SideTab)Tabs[tab]).Badge!.Count = GetAvailableMailList(blockIndex ?? Now, tab).Count(mail => mail.New);
        }

        Scroll.ShowFoot(
            ReceiveAllContainer, GetAvailableMailList(Now, MailTabState.All).Any(mail => mail.New && MailKind.Of(mail).Take is not null));
        Find<HeaderMenuStatic>().UpdateMailNotification(((SideTab)Tabs[MailTabState.All]).Badge!.Count > 0);
    }

    /// <summary>Opens a letter.</summary>
    public Task Read(Mail mail) => MailKind.Of(mail).Open(() => TakeAsRead(mail));

    /// <summary>The player knows what the letter says.</summary>
    public void TakeAsRead(Mail mail)
    {
        MarkRead(mail);
        ReactiveAvatarState.UpdateMailBox(States.Instance.CurrentAvatarState!.MailBox);
        QmDebug.Log($"[MailRead] MailPopupRead{mail.GetType().Name} mailid : {mail.Id}");
    }

    /// <summary>Opens all new letters at once. When one cannot be opened, or the player turns away meanwhile, all stay closed.</summary>
    public async Task ReceiveAll()
    {
        if (Loading.ActiveSelf)
        {
            return;
        }

        Loading.SetActive(true);
        try
        {
            Mail[] letters = [.. GetAvailableMailList(Now, MailTabState.All).Where(mail => mail.New)];
            List<MailReward> rewards = [];
            HashSet<Guid> pieces = [];
            foreach (var kind in letters.Select(MailKind.Of))
            {
                var content = kind.Take is { } take ? await take() : kind.Told ?? [];
                // One piece may stand in several letters, as when it was bought and then enhanced. The newest comes first.
                rewards.AddRange(content.Where(reward => MailKind.PieceInBag(reward) is not { } piece || pieces.Add(piece)));
            }

            if (!IsActive())
            {
                return;
            }

            Array.ForEach(letters, MarkRead);
            ReactiveAvatarState.UpdateMailBox(States.Instance.CurrentAvatarState!.MailBox);
            Tabs.Choose(MailTabState.All);
            if (rewards.Count > 0)
            {
                Find<MailRewardScreen>().Show(rewards, MailKind.TitleOf(rewards));
            }
        }
        finally
        {
            Loading.SetActive(false);
        }
    }

    public void TutorialActionClickFirstCombinationMailSubmitButton()
    {
        if (MailBox is { Count: > 0 } box && box[0] is CombinationMail mail)
        {
            Read(mail).Forget("The first piece from the smith");
        }
        else
        {
            QmDebug.LogError($"{nameof(TutorialActionClickFirstCombinationMailSubmitButton)}() mail is null");
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Loading.SetActive(false);
        Tabs.Chosen.Subscribe(_ => UpdateMailList()).AddTo(this);
        ReceiveAllButton.SetAction(() => ReceiveAll().Forget("All letters"));
        SubmitWidget = ReceiveAllButton.Press;
        LocalMailHelper.Instance.ObservableMailBox.Where(box => box is not null).Subscribe(box =>
        {
            MailBox = box;
            UpdateMailList();
        }).AddTo(this);
        Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(Follow).AddTo(this);
    }

    /// <summary>
    /// The chain does not know whether a letter was read: the next record of the hero, which may have come while
    /// the letter was open, would mark it as new again.
    /// </summary>
    private void MarkRead(Mail mail)
    {
        foreach (var copy in (MailBox ?? []).Where(known => known.Id == mail.Id).Append(mail))
        {
            copy.New = false;
        }

        LocalLayerModifier.RemoveNewMail(States.Instance.CurrentAvatarState!.Address, mail.Id);
    }

    /// <summary>With a block, letters may arrive that were on their way. An open list shows them and stays where it was scrolled.</summary>
    private void Follow(long blockIndex)
    {
        if (IsActive() && !GetAvailableMailList(blockIndex, Tabs.Kind).SequenceEqual(Scroll.ItemsSource))
        {
            UpdateMailList(blockIndex, jumpToFirst: false);
        }
        else
        {
            UpdateTabs(blockIndex);
        }
    }

    private void UpdateMailList() => UpdateMailList(Now, jumpToFirst: true);

    private void UpdateMailList(long blockIndex, bool jumpToFirst)
    {
        var letters = GetAvailableMailList(blockIndex, Tabs.Kind);
        Scroll.UpdateData(letters, jumpToFirst);
        EmptyImage.SetActive(letters.Count == 0);
        UpdateTabs(blockIndex);
    }
}
