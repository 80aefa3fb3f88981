namespace Velmora.UI;

using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>Leads a new player from one thing to the next, and remembers how far each hero has come.</summary>
public sealed class TutorialController
{
    internal const string CheckPointKey = "Tutorial_Check_Point";

    private const int First = 1, FirstDone = -1, Wearing = 20000, FirstCall = 50001;
    private const int Gifts = 50000;
    private const int Patrol = 100000, PatrolDuringEvent = 101000;

    /// <summary>After the first clear of a stage, the step with which its lesson begins.</summary>
    private static readonly (int Stage, int Step)[] Lessons =
    [
        (5, Gifts), (7, 70000), (GameConfig.RequiredStage.TutorialEnd, Patrol), (GameConfig.RequiredStage.Arena, 150000),
        (GameConfig.RequiredStage.Rune, 230000), (GameConfig.RequiredStage.Enhancement, 350000),
        (GameConfig.RequiredStage.Grind, 400000), (45, 450000), (GameConfig.RequiredStage.WorldBoss, 490000),
        (151, 1510000), (GameConfig.RequiredStage.CustomCraft, 3010000),
    ];

    private static readonly JsonSerializerOptions Json =
        new(CommandLineOptions.JsonOptions) { Converters = { new JsonStringEnumConverter() }, IncludeFields = true };

    private static readonly RunLocal<TutorialController> Current = new(() => new());

    private readonly Dictionary<TutorialTargetType, TutorialTarget> _targets = new(new TutorialTargetTypeComparer());
    private bool _isLessonOfStage;
    private int _lastStart; // the last step of the lesson at which it can begin anew

    public static TutorialController Instance => Current.Value;

    /// <summary>After the first clear of these stages there is something to show.</summary>
    public static IReadOnlyList<int> TutorialStageArray { get; } = [.. Lessons.Select(lesson => lesson.Stage)];

    public bool IsPlaying => Widget.TryFind<Tutorial>(out var guide) && guide.IsActive();

    /// <summary>Whether the guide has something to show to the hero in the village, or shows it.</summary>
    public bool IsDue => IsPlaying || DueAfter(States.Instance.LastClearedStage) > 0;

    /// <summary>Whether the guide tells what an open window is for.</summary>
    internal bool IsExplaining => IsPlaying && !_isLessonOfStage;

    public int LastPlayedTutorialId { get; private set; }

    /// <summary>Every hero is led through the first lessons.</summary>
    internal bool CanSkip => LastPlayedTutorialId > 50011;

    /// <summary>
    /// A positive number is the step to go on with, a negative one the lesson that is done. Whoever has made a sword
    /// needs no lesson in making the first one, also where a full disk has kept nothing of it: its materials are gone.
    /// </summary>
    internal static int CheckPoint
    {
        get => HeroMemory.Read(CheckPointKey) is var step && step is 0 or First && HasMadeSword ? FirstDone : step;
        private set => HeroMemory.Keep(CheckPointKey, value);
    }

    /// <summary>Shows what is due after the last stage that the hero has cleared; 0 stands for none.</summary>
    public void Run(int clearedStageId)
    {
        if (IsPlaying)
        {
            return;
        }

        _lastStart = 0; // else that of a hero who was left in the middle of a lesson
        if (DueAfter(clearedStageId) is > 0 and var id)
        {
            Play(id, isLessonOfStage: true);
        }
    }

    /// <summary>Whether a hero who wins this stage for the first time is shown something in the village.</summary>
    public static bool HasLessonAfter(int stageId) =>
        (TutorialStageArray.Contains(stageId) && !IsNeedless(stageId)) || IsSwordLessonDue(stageId);

    /// <summary>
    /// Must be told when nobody has heard from the smith. If it was the first sword, and the hero does not have it, its lesson begins
    /// anew, now or when he comes home.
    /// </summary>
    internal void RepeatFirstCraft()
    {
        if (LastPlayedTutorialId is not (> First and < Wearing) || States.Instance.LastClearedStage > 0 || HasMadeSword)
        {
            return;
        }

        CheckPoint = First;
        if (IsPlaying && !Lobby.IsAway)
        {
            End();
            Lobby.Enter(showScreen: true);
        }
    }

    /// <summary>Must be told when the player is taken home from what the guide shows to him. The lesson is due again.</summary>
    internal void BeginAnew()
    {
        if (!IsPlaying || Lobby.IsAway)
        {
            return; // in a fight he only gives hints
        }

        if (_lastStart > 0)
        {
            CheckPoint = _lastStart;
        }

        End();
    }

    /// <summary>Plays a chain with which a window explains itself. What is due after a stage stays due.</summary>
    public void Play(int id) => Play(id, isLessonOfStage: false);

    private void Play(int id, bool isLessonOfStage)
    {
        QmDebug.Log($"[TutorialController] Play({id})");
        if (!Scenario.All.TryGetValue(id, out var step))
        {
            End();
            return;
        }

        if (id == FirstCall && HasCalled)
        {
            Skip(id);
            return;
        }

        _isLessonOfStage = isLessonOfStage;
        LastPlayedTutorialId = id;
        Mark(step);
        if (id == Gifts && !HasCalled && GiftsOfNewHero.ToArray() is { Length: > 0 } gifts && HeroMemory.Once("TUTORIAL_GIFTS"))
        {
            Lobby.ShowAtHome(() => Widget.Find<RewardScreen>().Show(gifts, "UI_TUTORIAL_5_CLAIM_REWARD"));
        }

        MainCanvas.Instance.IsTutorialMaskUp = true;
        Widget.Find<Tutorial>().Play(step, () => TargetOf(step.Data.TargetType), () =>
        {
            PlayAction(step.Data.ActionType, TargetOf(step.Data.TargetType));
            Play(step.NextId, isLessonOfStage);
        });
    }

    /// <summary>The rest of the chain counts as seen, and nothing of it is done.</summary>
    public void Skip(int tutorialId)
    {
        for (var id = tutorialId; Scenario.All.TryGetValue(id, out var step); id = step.NextId)
        {
            Mark(step);
        }

        End();
    }

    /// <summary>Adds a target that exists only while its window is open.</summary>
    public void SetTutorialTarget(TutorialTarget target) => _targets[target.Type] = target;

    /// <summary>Calls the method of an open window that has the action's name; where there is none, presses the target.</summary>
    public void PlayAction(TutorialActionType actionType, TutorialTarget? target = null)
    {
        if (actionType == TutorialActionType.None)
        {
            return;
        }

        if (ActionOf(actionType) is { } action)
        {
            action.Do();
        }
        else if (target?.Control is { } control)
        {
            (control as Button)?.Press();
            (control as ToggleControl)?.Press();
        }
    }

    /// <summary>The method of an open window that has the action's name.</summary>
    internal static TutorialAction? ActionOf(TutorialActionType type) => Widget.FindWidgets()
        .Where(widget => widget.IsActive())
        .Select(widget => TutorialAction.Find(widget, type))
        .FirstOrDefault(action => action is not null);

    /// <summary>Reads a file of the guide that is shipped.</summary>
    internal static T GetData<T>(string path) =>
        JsonSerializer.Deserialize<T>(File.ReadAllText(Platform.GetStreamingAssetsPath(path + ".json")), Json)!;

    /// <summary>
    /// What the parts of the guide show in a step. Where the guide has nothing to point at, his words stand alone, and any press goes on.
    /// </summary>
    internal static IReadOnlyList<ITutorialData> GetTutorialData(ScenarioData step, RectTransform? target, RectTransform button)
    {
        var preset = Preset.All[step.PresetId];
        var comma = (DialogCommaType)preset.CommaId;
        return
        [
            new GuideBackgroundData
            {
                ButtonRaycastPadding = step.ButtonRaycastPadding, TargetPositionOffset = step.TargetPositionOffset,
                TargetSizeOffset = step.TargetSizeOffset, IsExistFadeIn = preset.IsExistFadeInBackground,
                IsEnableMask = preset.IsEnableMask, Target = target, ButtonRectTransform = button, FullScreenButton = step.FullScreenButton,
            },
            new GuideArrowData
            {
                GuideType = step.NoArrow ? GuideType.Stop : step.GuideType, Target = target,
                TargetPositionOffset = step.TargetPositionOffset, TargetSizeOffset = step.TargetSizeOffset,
                ArrowPositionOffset = step.ArrowPositionOffset, ArrowAdditionalDelay = step.ArrowAdditionalDelay,
                IsSkip = preset.IsSkipArrowAnimation,
            },
            new GuideDialogData
            {
                EmojiType = step.EmojiType, Script = L10nManager.Localize(step.ScriptKey), Target = target,
                PositionType = step.DialogPositionType,
                CommaType = target is null && comma == DialogCommaType.None ? DialogCommaType.Next : comma,
            },
        ];
    }

    internal TutorialTarget? TargetOf(TutorialTargetType type) => _targets.TryGetValue(type, out var set) && set.IsInSight ? set
        : Widget.FindWidgets()
            .SelectMany(widget => widget.TutorialTargets)
            .FirstOrDefault(target => target.Type == type && target.IsInSight);

    internal static int DueAfter(int clearedStageId)
    {
        var patrol = LiveAssetManager.Instance.EventRewardPopupData?.HasEvent == true ? PatrolDuringEvent : Patrol;
        var lesson = Lessons.FirstOrDefault(entry => entry.Stage == clearedStageId).Step;
        return CheckPoint switch
        {
            Patrol or PatrolDuringEvent => patrol,
            // A checkpoint belongs to a slot: a newcomer in the same slot of another world may have left it.
            > 0 and var step when clearedStageId < TutorialStageArray[0] || step >= Gifts => step,
            var done when clearedStageId == 0 => done == FirstDone || HasMadeSword ? 0 : First,
            _ when IsSwordLessonDue(clearedStageId) => Wearing,
            var done when lesson == 0 || done == -lesson / 10000 || IsNeedless(clearedStageId) => 0,
            _ => lesson == Patrol ? patrol : lesson,
        };
    }

    /// <summary>What the hero still has of the gifts with which each one sets out, but for the aura, which he is about to find.</summary>
    internal static IEnumerable<MailReward> GiftsOfNewHero =>
    [
        .. TableSheets.Instance.CreateAvatarItemSheet.Values
            .Where(gift => TableSheets.Instance.ItemSheet.ContainsKey(gift.ItemId))
            .Select(gift => (Row: TableSheets.Instance.ItemSheet[gift.ItemId], Count: Math.Min(gift.Count, HeldOf(gift.ItemId))))
            .Where(gift => gift.Count > 0)
            .SelectMany(gift => gift.Row switch
            {
                { ItemSubType: ItemSubType.Aura } => [],
                MaterialItemSheet.Row material => [new(ItemFactory.CreateMaterial(material), gift.Count)],
                var row => Enumerable.Range(0, gift.Count)
                    .Select(_ => new MailReward(ItemFactory.CreateItem(row, new Libzarn.Action.Random(0)), 1)),
            }),
        .. TableSheets.Instance.CreateAvatarFavSheet.Values
            .Select(gift => (gift.Currency, Count: (int)Math.Min(gift.Quantity, StageInformation.HeldOf(gift.Currency.Ticker))))
            .Where(gift => gift.Count > 0)
            .Select(gift => new MailReward(gift.Currency * gift.Count, gift.Count)),
    ];

    private static int HeldOf(int itemId) => States.Instance.CurrentAvatarState!.Inventory.Items
        .Where(entry => entry.ItemBase.Id == itemId)
        .Sum(entry => entry.Count);

    /// <summary>The first call, after the hero has called; and the page of gifts, where there is none.</summary>
    private static bool IsNeedless(int stageId) => stageId switch
    {
        5 => HasCalled,
        7 => !HeaderMenuStatic.HasGiftPage,
        _ => false,
    };

    private static bool HasMadeSword => States.Instance.CurrentAvatarState?.Inventory.Equipments.Any(
        item => item.ItemSubType == ItemSubType.Weapon
            && TableSheets.Instance.EquipmentItemRecipeSheet.Values.Any(recipe => recipe.ResultEquipmentId == item.Id)) == true;

    /// <summary>The hero wears no sword, but has some, which are all ready by this block.</summary>
    internal static bool HasSwordToWear(long blockIndex) =>
        States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(item => item.ItemSubType == ItemSubType.Weapon)
            .ToArray() is { Length: > 0 } swords
        && swords.All(sword => !sword.Equipped && sword.RequiredBlockIndex <= blockIndex);

    /// <summary>The hero's first sword is ready, and the guide has not shown yet how to wear one.</summary>
    private static bool IsSwordLessonDue(int stageId) => stageId is >= 2 and < 5 && CheckPoint == FirstDone
        && HasSwordToWear(Game.Instance.Agent.BlockIndex);

    /// <summary>The hero has an aura that he was not given, or called something else: the dust that the lesson speaks of is gone.</summary>
    private static bool HasCalled => States.Instance.CurrentAvatarState!.Inventory.Equipments.Any(
            item => item.ItemSubType == ItemSubType.Aura && !TableSheets.Instance.CreateAvatarItemSheet.ContainsKey(item.Id))
        || !TableSheets.Instance.EquipmentSummonSheet.Values.Any(row => SummonFrontHelper.GetSummonResultByRow(row) == SummonResult.Aura
            && row.CostMaterial == (int)CostType.SilverDust && CostType.SilverDust.IsEnough(row.CostMaterialCount));

    private void Mark(Scenario step)
    {
        if (_isLessonOfStage)
        {
            CheckPoint = step.CheckPointId;
            _lastStart = Math.Max(_lastStart, step.CheckPointId);
        }
    }

    private void End()
    {
        _lastStart = 0;
        if (Widget.TryFind<Tutorial>(out var guide))
        {
            guide.Stop();
        }
    }
}
