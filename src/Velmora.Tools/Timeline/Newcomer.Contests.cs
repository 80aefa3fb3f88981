namespace Velmora.Tools.Timeline;

using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Arena;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.LocalNet.Services;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Event;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using StageGate = Velmora.LiveAssets.GameConfig.RequiredStage;

/// <summary>Where he fights, and what he fights for.</summary>
internal sealed partial class Newcomer
{
    private const int Potion = 500000, StagesOfLand = 50;

    /// <summary>Of ten fights, much as windows tell it.</summary>
    private const int CloseFight = 3, SureFight = 8;

    /// <summary>Fights that he gathers before he tries a stage again that looks too hard.</summary>
    private const int Patience = 3;

    private (int Stage, int Times, int Since, Form Form) _defeat;
    private (Form Form, int Won) _outlook;
    private long _outfit;
    private (long Day, int Count) _duels;
    private long _shopping, _selling;
    private (long Day, int Floor) _towerDefeat;
    private (long Day, int Stage) _dungeonDefeat;
    private long _bossDay;

    /// <summary>As he is dressed now, which his last fight need not have seen.</summary>
    private long Power
    {
        get
        {
            var runes = World.GetRuneState(_hero, out _);
            var costumes = Costumes;
            return CPHelper.TotalCP(
                Outfit, [.. Bag.Costumes.Where(item => costumes.Contains(item.ItemId))],
                RuneHelper.GetRuneOptions(RunesFor(BattleType.Adventure), runes, Tables.Get<RuneOptionSheet>()), _state.Level,
                Tables.Get<CharacterSheet>()[_state.CharacterId], Tables.Get<CostumeStatSheet>(), World.GetCollectionModifiers(_hero),
                RuneHelper.CalculateRuneLevelBonus(runes, Tables.Get<RuneListSheet>(), Tables.Get<RuneLevelBonusSheet>()));
        }
    }

    private bool IsStuck => _defeat.Stage == Stage + 1;

    /// <summary>Something that he wears lies in the forge.</summary>
    private bool IsWeaker => Outfit.Sum(item => CPHelper.GetCP(item)) < _outfit;

    private bool IsHungry => IsStuck && _defeat.Times > 1;

    private static int WorldOf(int stage) => ((stage - 1) / StagesOfLand) + 1;

    private static long PriceOfLand(int world) => Tables.Get<WorldUnlockSheet>().Values.First(row => row.WorldIdToUnlock == world).CRYSTAL;

    private bool IsOpen(int world) => world == 1
        || (World.TryGetLegacyState(_hero.Derive("world_ids"), out Tagvex.Types.List? open)
            && open.Contains((Tagvex.Types.Text)$"{world}"));

    private bool OpenLand()
    {
        var next = WorldOf(Stage + 1);
        return !IsOpen(next) && PriceOfLand(next) <= Crystals
            && Do($"land {next}", Press, new UnlockWorld { AvatarAddress = _hero, WorldIds = [next] });
    }

    /// <summary>
    /// Behind a defeat he looks first how the preparation thinks that it would end; if it would be close, he gathers a little in between.
    /// </summary>
    private bool PlayNextStage() => IsOpen(WorldOf(Stage + 1))
        && Points >= CostOfPlay
        && (!IsStuck || Outlook >= (_defeat.Since > 0 ? CloseFight : SureFight))
        && Play(Stage + 1);

    /// <summary>
    /// Nothing else comes before a stage that has beaten him, once he should win it, or may and has something new for it. A potion is what
    /// it is kept for.
    /// </summary>
    private bool Return() => IsStuck && Outlook >= (Present == _defeat.Form ? SureFight : CloseFight)
        && (RefillPoints() || Play(Stage + 1));

    /// <summary>All of him that decides the fight for the next stage.</summary>
    private Form Present
    {
        get
        {
            var fight = FightOf(Stage + 1);
            return new(
                fight.StageId, _state.Level, Outfit.Sum(item => CPHelper.GetCP(item)), fight.Costumes.Count, fight.Foods.Count,
                World.GetRuneState(_hero, out _).Runes.Values.Sum(rune => rune.Level), Diary.Moves.GetValueOrDefault("stage buff"));
        }
    }

    /// <summary>Of ten fights for the next stage he would win so many. He looks again when something is new.</summary>
    private int Outlook
    {
        get
        {
            var present = Present;
            if (_outlook.Form != present)
            {
                var fight = FightOf(Stage + 1);
                var rested = World.SetActionPoint(_hero, DailyReward.ActionPointMax);
                _outlook = (present, Enumerable.Range(1, 10).Count(luck => _realm.Foresee(rested, _player, fight, luck)
                    .GetAvatarState(_hero)!.WorldInformation.IsStageCleared(fight.StageId)));
            }

            return _outlook.Won;
        }
    }

    /// <summary>Now and then he tries what has beaten him all the same: a defeat brings stars, too, and they bring a gift.</summary>
    private bool GatherStrength() => (Stage >= StageGate.Sweep && Sweep())
        || Play(IsStuck && _defeat.Since >= Patience ? Stage + 1 : Stage);

    private bool Play(int stage)
    {
        var goesOn = stage > Stage;
        var next = Stage + 1;
        if (Points < CostOfPlay)
        {
            return false;
        }

        if (!Do("fight", Stage < 3 ? SlowFight : Fight, FightOf(stage)))
        {
            return false;
        }

        Diary.Fights.Add((_realm.Seconds, 1));
        _outfit = Outfit.Sum(item => CPHelper.GetCP(item));
        if (goesOn && Stage < next)
        {
            _defeat = (next, IsStuck ? _defeat.Times + 1 : 1, 0, default);
            _defeat.Form = Present;
            Diary.FirstLoss ??= (_realm.Seconds, next);
        }
        else if (goesOn)
        {
            Diary.Stages.Add((_realm.Seconds, next));
            if (Diary.FirstLoss is { } loss && Diary.Cure is null)
            {
                Diary.Cure = (_realm.Seconds, string.Join(
                    ", ", Diary.News.Where(news => news.Seconds > loss.Seconds).Select(news => news.What).DefaultIfEmpty("a level")));
            }
        }

        return true;
    }

    /// <summary>A fight for a stage, with food where the player was beaten twice.</summary>
    private HackAndSlash FightOf(int stage) => new()
    {
        AvatarAddress = _hero,
        WorldId = WorldOf(stage),
        StageId = stage,
        Equipments = OutfitIds,
        Costumes = Costumes,
        Foods = stage > Stage && IsHungry
            ? [.. Bag.Consumables.Where(item => item.RequiredBlockIndex <= _realm.Height && IsAllowed(item.Id))
                .Take(1)
                .Select(item => item.ItemId)]
            : [],
        RuneInfos = RunesFor(BattleType.Adventure),
    };

    /// <summary>A gift of the stars for a stage that has beaten him.</summary>
    private bool DrawStageBuff()
    {
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(_hero);
        if (!IsStuck || !World.TryGetLegacyState(address, out Tagvex.Types.List? stored))
        {
            return false;
        }

        var gifts = new CrystalRandomSkillState(address, stored);
        var costs = Tables.Get<CrystalStageBuffGachaSheet>();
        return gifts.StageId == Stage + 1 && gifts.SkillIds.Count == 0 && gifts.StarCount >= costs[gifts.StageId].MaxStar
            && CrystalCalculator.CalculateBuffGachaCost(gifts.StageId, false, costs).MajorUnit * 5 <= SpareCrystals
            && Do("stage buff", Press, new HackAndSlashRandomBuff { AvatarAddress = _hero });
    }

    /// <summary>All points but those for one more try, on the highest stage that his strength allows.</summary>
    private bool Sweep()
    {
        var power = Power;
        var count = ((int)Points / CostOfPlay) - 1;
        var stage = Enumerable.Range(Math.Max(1, Stage - 20), 20)
            .LastOrDefault(stage => Tables.Get<SweepRequiredCPSheet>()[stage].RequiredCP <= power);
        if (IsWeaker || count < 4 || stage == 0 || !Do("sweep", Fight, new HackAndSlashSweep
        {
            AvatarAddress = _hero,
            WorldId = WorldOf(stage),
            StageId = stage,
            ActionPoint = count * CostOfPlay,
            Equipments = OutfitIds,
            Costumes = Costumes,
            RuneInfos = RunesFor(BattleType.Adventure),
            AddsUp = true,
        }))
        {
            return false;
        }

        Diary.Fights.Add((_realm.Seconds, count));
        _defeat.Since += count;
        return true;
    }

    /// <summary>One offer a day, if it is better than what he wears and not too dear.</summary>
    private bool Shop()
    {
        if (Stage < StageGate.Shop || _shopping == Day)
        {
            return false;
        }

        _shopping = Day;
        _neighbours.Grow(Day, _state, Stage, Power);
        var outfit = Outfit;
        var offer = _neighbours.Offers
            .Where(offer => offer.Price.MajorUnit * 5 <= Coins && offer.TradableItem is Equipment item && IsAllowed(item.Id)
                && outfit.TrueForAll(worn => worn.ItemSubType != item.ItemSubType || CPHelper.GetCP(worn) < CPHelper.GetCP(item)))
            .MinBy(offer => offer.Price);
        return offer is not null && Do("buy", Press, HouseTrade.Buy(_hero, offer));
    }

    /// <summary>
    /// One piece a day that he does not wear, and that is no newer than what he wears, for what it is worth. It is gone the next day.
    /// </summary>
    private bool Sell()
    {
        if (Stage < StageGate.Shop || _selling == Day || Points < SellerAction.CostAp)
        {
            return false;
        }

        _selling = Day;
        _neighbours.Buy();
        var rows = Tables.Get<EquipmentItemSheet>();
        var worn = Outfit.ToLookup(item => item.ItemSubType, item => rows[item.Id].Stat.BaseValue);
        var spare = Spares.Where(item => item.ItemSubType is not (ItemSubType.Aura or ItemSubType.Grimoire)
                && worn[item.ItemSubType].Any(value => value >= rows[item.Id].Stat.BaseValue))
            .MaxBy(item => CPHelper.GetCP(item));
        return spare is not null && Do("sell", Press, HouseTrade.Offer(_hero, item => HouseTrade.ValueOf(World, item), spare));
    }

    /// <summary>As often as there are tickets, against anybody whom the arena offers.</summary>
    private bool Duel()
    {
        _duels = _duels.Day == Day ? _duels : (Day, 0);
        if (Stage < StageGate.Arena || _duels.Count >= GameConfig.ArenaChallengeCountMax || Points < Battle.CostAp)
        {
            return false;
        }

        _neighbours.Grow(Day, _state, Stage, Power);
        _duels.Count++;
        var (enemy, ahead) = _neighbours.Opponents[_realm.Draw(_neighbours.Opponents.Count)];
        var results = Addresses.Battle.Derive(nameof(ArenaProvider.ORRIVANE));
        if (!Do("duel", Fight, new Battle
        {
            MyAvatarAddress = _hero,
            EnemyAvatarAddress = enemy,
            Equipments = OutfitIds,
            Costumes = Costumes,
            RuneInfos = RunesFor(BattleType.Arena),
        }))
        {
            return false;
        }

        var won = new ArenaResult(World.GetAccountState(results).GetState(ArenaResult.DeriveAddress(_hero, _realm.LastTx))!).IsVictory;
        var (before, all) = Diary.Duels.GetValueOrDefault(ahead);
        Diary.Duels[ahead] = (before + (won ? 1 : 0), all + 1);
        return true;
    }

    private bool Raid()
    {
        var season = Tables.Get<WorldBossListSheet>().Values
            .FirstOrDefault(row => row.StartedBlockIndex <= _realm.Height && _realm.Height <= row.EndedBlockIndex);
        if (Stage < StageGate.WorldBoss || season is null)
        {
            return false;
        }

        var raider = RaiderOf(season);
        var hasTicket = raider is null || raider.RemainChallengeCount > 0
            || WorldBossHelper.CanRefillTicket(
                _realm.Height, raider.RefillBlockIndex, season.StartedBlockIndex, Config.DailyWorldBossInterval);
        if (!hasTicket
            || _realm.Height < (raider?.UpdatedBlockIndex ?? 0) + Config.WorldBossRequiredInterval
            || !Do("world boss", Fight, new Raid
            {
                AvatarAddress = _hero,
                EquipmentIds = OutfitIds,
                CostumeIds = Costumes,
                RuneInfos = RunesFor(BattleType.Raid),
            }))
        {
            return false;
        }

        var boss = new WorldBossState((Tagvex.Types.List)World.GetLegacyState(Addresses.GetWorldBossAddress(season.Id))!);
        if (boss.Level > 1)
        {
            Diary.Note(_realm.Seconds, $"world boss fallen in one season: {boss.Level - 1}");
        }

        return true;
    }

    /// <summary>Once a day against a floor that has beaten him.</summary>
    private bool ClimbTower()
    {
        var season = Tables.Get<InfiniteTowerScheduleSheet>().Values.FirstOrDefault(row => row.IsActive(_realm.Height));
        if (Stage < StageGate.TutorialEnd || season is null)
        {
            return false;
        }

        var info = World.GetInfiniteTowerInfo(_hero, season.InfiniteTowerId);
        info.TryRefillDailyTickets(season.DailyFreeTickets, season.MaxTickets, _realm.Height, season.ResetIntervalBlocks);
        var floor = info.ClearedFloor + 1;
        var row = floor > season.FloorEnd ? null : Tables.Get<InfiniteTowerFloorSheet>()[floor];
        if (info.RemainingTickets == 0 || row is null || row.RequiredCp > Power || _towerDefeat == (Day, floor))
        {
            return false;
        }

        var worn = Costumes;
        var allowed = Outfit.Where(
            item => IsFit(item) && (row.RequiredElementalTypes.Count == 0 || row.RequiredElementalTypes.Contains(item.ElementalType)));
        if (!Do("tower", Fight, new InfiniteTowerBattle
        {
            AvatarAddress = _hero,
            InfiniteTowerId = season.InfiniteTowerId,
            FloorId = floor,
            Equipments = [.. allowed.Select(item => item.ItemId)],
            Costumes = [.. Bag.Costumes.Where(item => worn.Contains(item.ItemId) && IsFit(item)).Select(item => item.ItemId)],
            RuneInfos =
            [
                .. RunesFor(BattleType.InfiniteTower)
                    .Where(rune => !row.ForbiddenRuneTypes.Contains((RuneType)Tables.Get<RuneListSheet>()[rune.RuneId].RuneType)),
            ],
        }))
        {
            _towerDefeat = (Day, floor);
            return false;
        }

        if (World.GetInfiniteTowerInfo(_hero, season.InfiniteTowerId).ClearedFloor < floor)
        {
            _towerDefeat = (Day, floor);
        }
        else
        {
            Diary.Note(_realm.Seconds, $"tower floor {floor}");
        }

        return true;

        bool IsFit(ItemBase item) => !row.ForbiddenItemSubTypes.Contains(item.ItemSubType)
            && item.Grade >= (row.MinItemGrade ?? 0) && item.Grade <= (row.MaxItemGrade ?? int.MaxValue);
    }

    private bool VisitDungeon()
    {
        var schedule = Tables.Get<EventScheduleSheet>().Values.First(row => row.DungeonEndBlockIndex >= _realm.Height);
        var dungeon = Tables.Get<EventDungeonSheet>().Values.First(row => row.Id / 10000 == schedule.Id);
        var info = World.TryGetLegacyState(EventDungeonInfo.DeriveAddress(_hero, dungeon.Id), out Tagvex.Types.List? stored)
            ? new EventDungeonInfo(stored)
            : null;
        var interval = (_realm.Height - schedule.StartBlockIndex) / schedule.DungeonTicketsResetIntervalBlockRange;
        if (Stage < StageGate.TutorialEnd || (info is not null && info.ResetTicketsInterval == interval && !info.HasTickets(1)))
        {
            return false;
        }

        // The next one is tried once a day.
        var next = Math.Min(Math.Max(dungeon.StageBegin, (info?.ClearedStageId ?? 0) + 1), dungeon.StageEnd);
        var stage = _dungeonDefeat == (Day, next) ? Math.Max(dungeon.StageBegin, next - 1) : next;
        if (!Do("event dungeon", Fight, new EventDungeonBattle
        {
            AvatarAddress = _hero,
            EventScheduleId = schedule.Id,
            EventDungeonId = dungeon.Id,
            EventDungeonStageId = stage,
            Equipments = OutfitIds,
            Costumes = Costumes,
            RuneInfos = RunesFor(BattleType.Adventure),
        }))
        {
            return false;
        }

        if (stage == next
            && World.TryGetLegacyState(EventDungeonInfo.DeriveAddress(_hero, dungeon.Id), out stored)
            && !new EventDungeonInfo(stored).IsCleared(next))
        {
            _dungeonDefeat = (Day, next);
        }

        return true;
    }

    /// <summary>Once a day, and again behind new floors, if he has potions: each floor costs one.</summary>
    private bool HuntBoss()
    {
        if (Stage < StageGate.TutorialEnd || _neighbours.Opponents.Count == 0)
        {
            return false;
        }

        _neighbours.CallBoss();
        var season = World.GetLatestAdventureBossSeason();
        var explorer = World.TryGetExplorer(season.Season, _hero, out var known) ? known : null;
        if (season.Season == 0 || _realm.Height > season.EndBlockIndex || Count(Potion) < 2)
        {
            return false;
        }

        if (explorer is not null && explorer.Floor == explorer.MaxFloor)
        {
            var boss = Tables.Get<AdventureBossSheet>().Values.First(row => row.BossId == season.BossId);
            if (explorer.MaxFloor == UnlockFloor.TotalFloor)
            {
                return false;
            }

            var price = Tables.Get<AdventureBossUnlockFloorCostSheet>()[(100 * (boss.Id - 1)) + explorer.MaxFloor + 1];
            var hasDust = price.GoldenDustPrice * 2 <= Count(UnlockFloor.GoldenDustId);
            if ((!hasDust && price.QmzPrice * 20 > Coins)
                || !Do(
                    "open boss floors", Press,
                    new UnlockFloor { AvatarAddress = _hero, Season = (int)season.Season, UseQmz = !hasDust }))
            {
                return false;
            }

            _bossDay = 0;
            return true;
        }

        if (_bossDay == Day)
        {
            return false;
        }

        _bossDay = Day;
        return Do("adventure boss", Fight, new ExploreAdventureBoss
        {
            AvatarAddress = _hero,
            Season = (int)season.Season,
            Equipments = OutfitIds,
            Costumes = Costumes,
            RuneInfos = RunesFor(BattleType.Adventure),
        });
    }

    private readonly record struct Form(int Stage, int Level, long Power, int Costumes, int Foods, int Runes, int Buffs);
}
