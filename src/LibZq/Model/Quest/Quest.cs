namespace Velmora.Model.Quest;

using System.Globalization;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// Something to reach, and what the character gets for it. Both written forms hold the same fields, by key or by place;
/// each kind adds its own to them. A field that nobody read is written back as it was.
/// </summary>
public abstract class Quest : IState
{
    public const string GoalFormat = "({0}/{1})";

    /// <summary>For screens only.</summary>
    public bool IsReceivable;

    private static readonly string[] BaseKeys = ["typeId", "complete", "goal", "current", "id", "reward", "isPaidInAction"];

    private static readonly TypeIdRegistry<IValue, Quest> Registry = new(
        new Dictionary<string, Func<IValue, Quest>>
        {
            ["collectQuest"] = form => new CollectQuest(form),
            ["combinationQuest"] = form => new CombinationQuest(form),
            ["monsterQuest"] = form => new MonsterQuest(form),
            ["tradeQuest"] = form => new TradeQuest(form),
            ["worldQuest"] = form => new WorldQuest(form),
            ["itemEnhancementQuest"] = form => new ItemEnhancementQuest(form),
            ["generalQuest"] = form => new GeneralQuest(form),
            ["itemGradeQuest"] = form => new ItemGradeQuest(form),
            ["itemTypeCollectQuest"] = form => new ItemTypeCollectQuest(form),
            ["GoldQuest"] = form => new GoldQuest(form),
            ["combinationEquipmentQuest"] = form => new CombinationEquipmentQuest(form),
        },
        "{TypeFullName} was raised during deserialize: {Serialized}");

    private Kept<bool> _complete;
    private Kept<int> _goal;
    private Kept<int> _id;
    private Kept<QuestReward> _reward;
    private int _current;
    private bool _isPaidInAction;

    /// <summary>The list form that was read, as long as nothing has changed: most quests of a character stay as they are.</summary>
    private List? _unchanged;

    protected Quest(QuestSheet.Row data, QuestReward reward) =>
        (_id, _goal, _reward) = (new(data.Id), new(data.Goal), new(reward));

    protected Quest(IValue serialized)
    {
        _complete = Kept<bool>.From<Tagvex.Types.Boolean>(Field(serialized, 1));
        _goal = Kept<int>.From<Integer>(Field(serialized, 2));
        _current = (Integer)Field(serialized, 3);
        _id = Kept<int>.From<Integer>(Field(serialized, 4));
        _reward = Kept<QuestReward>.From((Dictionary)Field(serialized, 5));
        var paid = Field(serialized, 6);
        _isPaidInAction = serialized is Dictionary ? paid.ToNullableBoolean() ?? false : paid.ToBoolean();
        _unchanged = serialized as List;
    }

    public int Id => _id.Read(ToNumber);

    public int Goal => _goal.Read(ToNumber);

    public bool Complete
    {
        get => _complete.Read(StateExtensions.ToBoolean);
        protected set
        {
            if (value != Complete)
            {
                _complete = new(value);
                _unchanged = null;
            }
        }
    }

    public QuestReward Reward => _reward.Read(form => new QuestReward((Dictionary)form));

    /// <summary>Whether the character got the reward.</summary>
    public bool IsPaidInAction
    {
        get => _isPaidInAction;
        set
        {
            _isPaidInAction = value;
            _unchanged = null;
        }
    }

    public abstract QuestType QuestType { get; }

    public float Progress => (float)_current / Target;

    public abstract string TypeId { get; }

    protected int Current
    {
        get => _current;
        set
        {
            if (value != _current)
            {
                _current = value;
                _unchanged = null;
            }
        }
    }

    /// <summary>The count that completes the quest.</summary>
    protected virtual int Target => Goal;

    /// <summary>The keys of the kind's own fields, in the order in which <see cref="Write"/> gives them.</summary>
    protected virtual IReadOnlyList<string> Keys => [];

    public static Quest Deserialize(IValue? serialized) => serialized switch
    {
        Dictionary dictionary => Registry.Read((Text)dictionary["typeId"], dictionary),
        List list => DeserializeList(list),
        _ => throw new ArgumentException(),
    };

    public static Quest DeserializeList(List serialized) => Registry.Read((Text)serialized[0], serialized);

    /// <summary>Completes the quest once its count is reached.</summary>
    public virtual void Check() => Complete = Complete || _current >= Target;

    public virtual string GetProgressText() =>
        string.Format(CultureInfo.InvariantCulture, GoalFormat, Math.Min(Target, _current), Target);

    public IValue Serialize() => new Dictionary(
        BaseKeys.Concat(Keys).Zip(Fields(asList: false), (key, value) => new KeyValuePair<IKey, IValue>((Text)key, value)));

    public IValue SerializeList() => _unchanged ?? new List(Fields(asList: true));

    protected static int ToNumber(IValue serialized) => (Integer)serialized;

    protected static IValue ToForm(int number) => new Integer(number);

    /// <summary>Finds a field in either form.</summary>
    protected static IValue Field(IValue serialized, int index, string? key = null) =>
        serialized is Dictionary dictionary ? dictionary[key ?? BaseKeys[index]] : ((List)serialized)[index];

    /// <summary>Appends the kind's own fields; some are written in another way in the list form.</summary>
    protected virtual void Write(ICollection<IValue> fields, bool asList)
    {
    }

    /// <summary>For fields that are written in another way than they were read.</summary>
    protected void Renew() => _unchanged = null;

    /// <summary>For kinds that mirror a count which is kept elsewhere.</summary>
    protected void Mirror(CollectionMap counts, int key)
    {
        if (!Complete)
        {
            Current = counts.TryGetValue(key, out var count) ? count : 0;
            Check();
        }
    }

    protected void Advance(int by)
    {
        if (!Complete)
        {
            Current += by;
            Check();
        }
    }

    private List<IValue> Fields(bool asList)
    {
        List<IValue> fields =
        [
            new Text(Registry.Require(TypeId)),
            _complete.Write(StateExtensions.Serialize),
            _goal.Write(ToForm),
            new Integer(_current),
            _id.Write(ToForm),
            _reward.Write(reward => reward.Serialize()),
            IsPaidInAction.Serialize(),
        ];
        Write(fields, asList);
        return fields;
    }
}
