namespace Velmora.State;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.Model.State;

/// <summary>The chosen hero, one value at a time, for everything on the screens that follows him.</summary>
public static class ReactiveAvatarState
{
    private static readonly RunLocal<Views> Current = new(() => new());

    public static Observable<Address> Address => Current.Value.Address.OnMain();

    public static Observable<Inventory> Inventory => Known(Current.Value.Inventory);

    public static Observable<MailBox> MailBox => Known(Current.Value.MailBox);

    public static Observable<WorldInformation> WorldInformation => Known(Current.Value.WorldInformation);

    public static Observable<QuestList> ObservableQuestList => Known(Current.Value.QuestList);

    public static Observable<long> ObservableActionPoint => Current.Value.ActionPoint.OnMain();

    public static Observable<long> ObservableDailyRewardReceivedIndex => Current.Value.DailyRewardReceivedIndex.OnMain();

    public static Observable<long> ObservableRelationship => Current.Value.Relationship.OnMain();

    public static Observable<long> ObservablePatrolRewardClaimedBlockIndex => Current.Value.PatrolRewardClaimedBlockIndex.OnMain();

    /// <summary>Tells the ticker of each kind of stones of which the hero has more or fewer now.</summary>
    public static Observable<string> ObservableStones => Current.Value.Stones.OnMain();

    public static QuestList? QuestList => Current.Value.QuestList.Value;

    public static long ActionPoint => Current.Value.ActionPoint.Value;

    public static long DailyRewardReceivedIndex => Current.Value.DailyRewardReceivedIndex.Value;

    public static long Relationship => Current.Value.Relationship.Value;

    public static long PatrolRewardClaimedBlockIndex => Current.Value.PatrolRewardClaimedBlockIndex.Value;

    public static void Initialize(AvatarState? state)
    {
        if (state is null)
        {
            QmDebug.Log("[ReactiveAvatarState] Initialize() states is null");
            return;
        }

        var views = Current.Value;
        views.Address.Value = state.Address;
        views.Inventory.Value = state.Inventory;
        views.MailBox.Value = state.MailBox;
        views.WorldInformation.Value = state.WorldInformation;
        views.QuestList.Value = state.QuestList;
    }

    public static void UpdateInventory(Inventory? inventory) => Update(Current.Value.Inventory, inventory);

    public static void UpdateMailBox(MailBox? mailBox) => Update(Current.Value.MailBox, mailBox);

    public static void UpdateQuestList(QuestList? questList) => Update(Current.Value.QuestList, questList);

    public static void UpdateStones(string ticker) => Current.Value.Stones.OnNext(ticker);

    public static void UpdateActionPoint(long actionPoint) => Current.Value.ActionPoint.Value = actionPoint;

    public static void UpdateDailyRewardReceivedIndex(long index) => Current.Value.DailyRewardReceivedIndex.Value = index;

    public static void UpdateRelationship(long relationship) => Current.Value.Relationship.Value = relationship;

    public static void UpdatePatrolRewardClaimedBlockIndex(long index) => Current.Value.PatrolRewardClaimedBlockIndex.Value = index;

    /// <summary>Begins with the first hero: before that there is nothing to show.</summary>
    private static Observable<T> Known<T>(ReactiveValue<T?> view)
        where T : class => view.OnMain().Where(value => value is not null)!;

    private static void Update<T>(ReactiveValue<T?> view, T? value)
        where T : class
    {
        if (value is not null)
        {
            view.Value = value;
        }
    }

    /// <summary>Every assignment is told, also of an equal value: records change inside.</summary>
    private sealed class Views
    {
        public ReactiveValue<Address> Address { get; } = new(default, always: true);

        public ReactiveValue<Inventory?> Inventory { get; } = new(null, always: true);

        public ReactiveValue<MailBox?> MailBox { get; } = new(null, always: true);

        public ReactiveValue<WorldInformation?> WorldInformation { get; } = new(null, always: true);

        public ReactiveValue<QuestList?> QuestList { get; } = new(null, always: true);

        public Subject<string> Stones { get; } = new();

        public ReactiveValue<long> ActionPoint { get; } = new(0, always: true);

        public ReactiveValue<long> DailyRewardReceivedIndex { get; } = new(0, always: true);

        public ReactiveValue<long> Relationship { get; } = new(0, always: true);

        public ReactiveValue<long> PatrolRewardClaimedBlockIndex { get; } = new(0, always: true);
    }
}
