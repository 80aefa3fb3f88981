namespace Velmora.Tests.Action;

using Libzarn.Action;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What a character takes into a fight, and what that counts for.</summary>
public class LoadoutTests
{
    private readonly Game _game = new(clearedStage: 3);

    /// <summary>Costumes have no level and weapons have one slot: as a costume a weapon would need neither.</summary>
    [Fact]
    public void Nobody_wears_a_weapon_as_a_costume()
    {
        var weapons = new[] { 10151000, 10151000 }.Select(id => _game.GiveEquipment(id)).ToList();
        var price = Game.Tables.Get<StageSheet>()[1].CostAP;
        IAction[] moves =
        [
            new HackAndSlash { AvatarAddress = _game.Avatar, WorldId = 1, StageId = 1, Costumes = weapons },
            new HackAndSlashSweep { AvatarAddress = _game.Avatar, WorldId = 1, StageId = 1, ActionPoint = price, Costumes = weapons },
        ];
        foreach (var move in moves)
        {
            _game.Do(move);
            Assert.DoesNotContain(_game.Bag.Equipments, item => item.Equipped);
            Assert.Empty(new ItemSlotState(
                (List)_game.World.GetLegacyState(ItemSlotState.DeriveAddress(_game.Avatar, BattleType.Adventure))!).Costumes);
        }
    }

    /// <summary>The second slot is closed: what a request puts there is not worn.</summary>
    [Fact]
    public void Only_runes_in_open_slots_count_for_strength()
    {
        var runes = new AllRuneState();
        runes.AddRuneState(10001, 10);
        _game.World = _game.World.SetRuneState(_game.Avatar, runes);
        Assert.Equal(Strength(new RuneSlotInfo(0, 10001)), Strength(new RuneSlotInfo(0, 10001), new RuneSlotInfo(1, 10001)));

        long Strength(params List<RuneSlotInfo> infos)
        {
            var after = _game.World.Run(
                new HackAndSlash { AvatarAddress = _game.Avatar, WorldId = 1, StageId = 1, RuneInfos = infos },
                _game.Player, _game.Height, seed: 1);
            return new CpState(after.GetAccountState(Addresses.GetCpAccountAddress(BattleType.Adventure)).GetState(_game.Avatar)!).Cp;
        }
    }

    /// <summary>Food that an old sale has locked is not the character's to eat.</summary>
    [Fact]
    public void Locked_food_stays_in_the_bag()
    {
        var food = new Guid(1, 0, 0, new byte[8]);
        var locked = new Guid(2, 0, 0, new byte[8]);
        var row = Game.Tables.Get<ConsumableItemSheet>().First!;
        _game.Change(avatar =>
        {
            avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(row, food, 0));
            avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(row, locked, 0), iLock: new OrderLock(food));
        });
        var player = new Player(
            _game.State, Game.Tables.Get<CharacterSheet>(), Game.Tables.Get<CharacterLevelSheet>(),
            Game.Tables.Get<EquipmentItemSetEffectSheet>());
        player.Use([food, locked]);
        Assert.Equal(row.Stats.Single().BaseValueAsLong, player.Stats.ConsumableStats.GetStatAsLong(StatType.HP));
        Assert.Equal([locked], player.Inventory.Consumables.Select(item => item.ItemId));
    }
}
