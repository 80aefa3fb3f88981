namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>The road through a land, or through the dungeon of an event, page by page.</summary>
public sealed class WorldMapWorld : Component, IPointerDrag
{
    private const int Lands = 9, PagesOfLand = 3;

    /// <summary>How far a land must be pulled aside for the next one to come.</summary>
    private const float Pull = 60;

    private (int Id, int? Boss)[] _stages = [];
    private StageType _type;
    private WorldMapPage? _page;
    private Tween? _spring;
    private int _land;
    private int _number;
    private int _opened;
    private int _won;
    private int _selected;
    private int _marked;

    public required Cover Sky { get; init; }

    public required Func<int, int, WorldMapPage> Page { get; init; }

    public required PagerDots Toggles { get; init; }

    public required Button PreviousButton { get; init; }

    public required Button NextButton { get; init; }

    /// <summary>The stage whose stone is pressed.</summary>
    public Subject<int> OnClickStage { get; } = new();

    private int PageCount => (_stages.Length + WakingLand.StoneCount - 1) / WakingLand.StoneCount;

    public void Set(WorldSheet.Row worldRow, StageType stageType)
    {
        var waves = TableSheets.Instance.StageWaveSheet.OrderedList!.Where(
            wave => wave.StageId >= worldRow.StageBegin && wave.StageId <= worldRow.StageEnd);
        LayOut([.. waves.Select(row => (row.StageId, BossOf(row.Waves)))], worldRow, stageType, LandOf(worldRow.Id));
    }

    public void Set(EventDungeonSheet.Row eventDungeonRow) =>
        LayOut(
            [.. RxProps.EventDungeonStageWaveRows.Select(row => (row.StageId, BossOf(row.Waves)))], eventDungeonRow,
            StageType.EventDungeon, Grounds.LandOf(TableSheets.Instance.EventDungeonStageSheet[eventDungeonRow.StageBegin].Background));

    /// <param name="openedStageId">The last stage that the hero may enter; -1 when the land is closed to him.</param>
    /// <param name="wonStageId">The last stage that the hero has won.</param>
    public void Set(int openedStageId, int wonStageId)
    {
        _opened = openedStageId;
        _won = wonStageId;
        Draw();
    }

    /// <summary>The land, from 1 to 9, in which a world lies. A hard world shares the land of its normal one.</summary>
    public static int LandOf(int worldId) => ((worldId - 1) % Lands) + 1;

    /// <summary>The page of a stage; the last one for stages beyond the land.</summary>
    public int GetPageNumber(int stageId) => Array.FindIndex(_stages, stage => stage.Id >= stageId) is >= 0 and var place
        ? (place / WakingLand.StoneCount) + 1
        : PageCount;

    public void ShowByStageId(int stageId, int stageIdToNotify)
    {
        SetSelectedStageId(stageId, stageIdToNotify);
        Turn(GetPageNumber(stageId));
    }

    public void SetSelectedStageId(int stageId, int stageIdToNotify)
    {
        _selected = stageId;
        _marked = stageIdToNotify;
        Choose();
    }

    void IPointerDrag.OnDragBegin(PointerEvent e) => _spring?.Kill();

    void IPointerDrag.OnDrag(PointerEvent e) => _page?.Rect.AnchoredPosition += new Vector2(e.CanvasDelta.X / 2, 0);

    void IPointerDrag.OnDragEnd(PointerEvent e)
    {
        if (_page?.Rect is { AnchoredPosition.X: var pulled } page)
        {
            _spring = page.MoveAnchoredX(0, 0.25f).Ease(Ease.OutCubic);
            Turn(Math.Abs(pulled) < Pull ? _number : _number - Math.Sign(pulled));
        }
    }

    protected override void OnCreated()
    {
        PreviousButton.SetAction(() => Turn(_number - 1));
        NextButton.SetAction(() => Turn(_number + 1));
        Toggles.SetAction(page => Turn(page + 1));
    }

    protected override void OnActivated() => ShowPage();

    private void ShowPage()
    {
        if (_page is not null)
        {
            StartRoutine(DrawAhead.Reveal(_page.Whole, _page.Background.SceneObject));
            StartRoutine(DrawNeighbours());
        }
    }

    /// <summary>Draws the pages to which one can turn, so that nobody waits for their land.</summary>
    private Co DrawNeighbours()
    {
        yield return Wait.Until(() => DrawAhead.IsDone);
        foreach (var number in (int[])[_number + 1, _number - 1])
        {
            if (_page is not null && number >= 1 && number <= PageCount)
            {
                var page = Page(_land, ((number - 1) % PagesOfLand) + 1).SceneObject;
                page.SetActive(false);
                Canvas.Prepare(page);
                page.Destroy();
                yield return Wait.Until(() => DrawAhead.IsDone);
            }
        }
    }

    private void LayOut((int Id, int? Boss)[] stages, WorldSheet.Row row, StageType type, int land)
    {
        if (stages.Length != row.StagesCount)
        {
            throw new SheetRowValidateException($"{row.Id}: worldRow.StagesCount({row.StagesCount}) != stageRowsCount({stages.Length})");
        }

        _page?.SceneObject.Destroy();
        _stages = stages;
        _type = type;
        _number = 0;
        _page = null;
        _land = land;
        Sky.Sprite = Assets.Load<Sprite>($"map/sky/{_land}");
    }

    /// <summary>The boss stands behind the others of his wave.</summary>
    private static int? BossOf(IEnumerable<StageWaveSheet.WaveData> waves) =>
        waves.FirstOrDefault(wave => wave.HasBoss)?.Monsters[^1].CharacterId;

    private void Turn(int number)
    {
        number = Math.Clamp(number, 1, PageCount);
        if (number != _number)
        {
            _number = number;
            _page?.SceneObject.Destroy();
            _page = Page(_land, ((number - 1) % PagesOfLand) + 1);
            Draw();
            if (IsActive)
            {
                ShowPage();
            }
        }

        Toggles.Page = number - 1;
        Toggles.Show(PageCount > 1 ? PageCount : 0);
        PreviousButton.SceneObject.SetActive(number > 1);
        NextButton.SceneObject.SetActive(number < PageCount);
    }

    private void Draw()
    {
        if (_page is null)
        {
            return;
        }

        var first = (_number - 1) * WakingLand.StoneCount;
        _page.Hero.Clear();
        _page.Stages.Show([.. _stages.Skip(first)], (stone, stage) =>
        {
            var (id, boss) = stage;
            var state = id <= _won ? WorldMapStage.State.Won : id <= _opened ? WorldMapStage.State.Next : WorldMapStage.State.Asleep;
            stone.Show(
                state,
                StageInformation.GetStageIdString(_type, id, isTitle: true),
                boss is null ? BossType.None : stage == _stages[^1] ? BossType.LastBoss : BossType.MiddleBoss,
                boss,
                _type == StageType.EventDungeon ? EventManager.GetEventInfo().EventType : EventType.Default);
            stone.Button.SetAction(() => OnClickStage.OnNext(id));
            if (stage == _stages[^1])
            {
                stone.Transform.SiblingIndex = 0; // so large that it would hide the number before it
            }

            if (id == _opened)
            {
                _page.Hero.Transform.Position = stone.Transform.Position;
                _page.Hero.Follow(BattleType.Adventure);
            }
        });
        _page.Background.Stones = _opened - _stages[first].Id + 1;
        if (_won >= _stages[^1].Id)
        {
            _page.Background.WakeWhole();
        }

        Choose();
    }

    private void Choose()
    {
        for (var i = 0; i < (_page?.Stages.Count ?? 0); i++)
        {
            var id = _stages.ElementAtOrDefault(((_number - 1) * WakingLand.StoneCount) + i).Id;
            _page!.Stages[i].Choose(id == _selected, id == _marked);
        }
    }
}
