/*
 * Prepares pictures of the workshop's enhancing, grinding and merging. Stock and Aura give the
 * hero what he needs, and the Feed methods, Grind and Choose then open a window and lay things in
 * through its own clicks. Register goes one step beyond Choose, while Merge and the loading views
 * show made-up results without spending anything. The bag of the current avatar state is shared by
 * them all, so goods are added before a window is shown. Stock may be called repeatedly, since it
 * adds its goods only once.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class ForgeViews
{
    /// <summary>
    /// Ids in the game's tables: the first two are looked up as equipment, the last two as skills.
    /// </summary>
    private const int Finest = 10151000, PlainAura = 10630001, EmberBlow = 110001, ThickBark = 210001;

    private static readonly (int Id, int Count)[] Hammers = [(600301, 24), (600302, 9), (600303, 3)];

    /// <summary>The plainest comes first.</summary>
    private static readonly int[] Swords =
    [
        10113000, 10114000, 10120000, 10121000, 10122000, 10123000, 10124000, 10130000, 10131000, 10132000, 10133000, 10134000, 10141000,
        10142000, 10143000,
    ];

    public static IEnumerable<View> All =>
    [
        new("workshop-enhancement", Hero.Played, _ => Feed(5)),
        new("workshop-enhancement-narrow", Hero.Played, _ => Feed(5)) { Size = View.Narrow },
        new("workshop-enhancement-empty", Hero.Played, _ => Find<Enhancement>().Show()),
        new("workshop-enhancement-level", Hero.Played, _ =>
        {
            // The swords must be in the bag before the next line looks for the first of them, or
            // First throws.
            Stock();
            Feed(States.Instance.CurrentAvatarState!.Inventory.Equipments.First(piece => piece.Id == Swords[0]), 9);
        }, Seconds: 3),
        new("workshop-enhancement-aura", Hero.Played, _ => Feed(Aura(), 0)),
        new("workshop-p-hammers", Hero.Played, _ =>
        {
            // Lays in the best piece alone, leaving the fire free for the hammers. The inventory
            // is searched afterwards because showing the window is what fills it.
            Feed(0);
            var fire = Find<Enhancement>();
            fire.Click(fire.EnhancementInventory.Items.First(entry => EnhancementPreview.IsHammer(entry.Item)).Item);
            Find<AddHammerPopup>().HammerCount.MaxButton.Press();
        }),
        new("workshop-result-enhance", Hero.Played, _ => Find<EnhancementResultScreen>().Show(Letters.First()), Seconds: 5),
        new("workshop-result-closer", Hero.Played, _ =>
        {
            // The same piece is given as before and after.
            var blade = Stock();
            Find<EnhancementResultScreen>().Show(blade, blade);
        }, Seconds: 5),
        new("workshop-grind", Hero.Played, _ => Grind()),
        new("workshop-n-grind", Hero.Played, _ => Grind()) { Size = View.Narrow },
        new("workshop-p-loading-mill", Hero.Played, _ => Find<GrindingLoadingScreen>().Take(Currencies.Crystal * 1284), Seconds: 2),
        new("workshop-p-loading-mill-wide", Hero.Played, _ => Find<GrindingLoadingScreen>().Take(Currencies.Crystal * 1284), Seconds: 2)
        {
            Size = (1680, 720),
        },
        new("workshop-synthesis", Hero.Played, _ => Register()),
        new("workshop-n-synthesis", Hero.Played, _ => Register()) { Size = View.Narrow },
        new("workshop-p-register", Hero.Played, _ => Choose()),
        new("workshop-p-merged", Hero.Played, _ => Merge(7), Seconds: 7),
        new("workshop-n-merged", Hero.Played, _ => Merge(7), Seconds: 7) { Size = View.Narrow },
        new("workshop-p-merged-five", Hero.Played, _ => Merge(5), Seconds: 7),
        new("workshop-p-loading-merge", Hero.Played, _ => Find<SynthesizeLoadingScreen>().Take(Pool), Seconds: 2),
    ];

    /// <summary>
    /// Read from the hero's own mailbox, so the result view needs at least one such letter there.
    /// </summary>
    private static IEnumerable<ItemEnhanceMail> Letters => States.Instance.CurrentAvatarState!.MailBox.OfType<ItemEnhanceMail>();

    private static IReadOnlyList<int> Pool => SynthesisMaterials.GetResultPool(ItemSubType.Aura, Grade.Epic);

    /// <summary>Gives the hero hammers and swords, which he has enhanced no others with, and returns the best of them.</summary>
    private static Equipment Stock()
    {
        var tables = TableSheets.Instance;
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // The finest piece is added last, so finding it means the rest is there too. Returning it
        // keeps a second call from doubling the swords and hammers.
        if (bag.Equipments.FirstOrDefault(piece => piece.Id == Finest) is { } known)
        {
            return known;
        }

        foreach (var id in Swords)
        {
            bag.AddItem(Make(id));
        }

        foreach (var (id, count) in Hammers)
        {
            bag.AddItem(ItemFactory.CreateMaterial(tables.MaterialItemSheet[id]), count);
        }

        var best = (Equipment)Make(Finest);
        best.Skills.Add(SkillFactory.Get(tables.SkillSheet[EmberBlow], 0, 18, 39127, StatType.ATK));
        best.StatsMap.AddStatAdditionalValue(StatType.ATK, 164);
        best.StatsMap.AddStatAdditionalValue(StatType.SPD, 97);
        best.OptionCountFromCombination = 4; // one of the stats came twice
        // The seed is fixed at 1, so the level-ups roll the same numbers on every run and the
        // picture does not change.
        best.SetLevel(new Libzarn.Action.Random(1), 7, tables.EnhancementCostSheetV3);
        // This comes after SetLevel because the row is sought by the piece's level. Its experience
        // is that row's Exp plus 2458, which puts it somewhat past the level's threshold.
        best.Exp = tables.EnhancementCostSheetV3.Values
            .First(row => row.ItemSubType == best.ItemSubType && row.Grade == best.Grade && row.Level == best.Level).Exp + 2458;
        bag.AddItem(best);
        // Announced once, after everything is in the bag.
        ReactiveAvatarState.UpdateInventory(bag);
        return best;
    }

    /// <summary>Gives the hero an aura with as many options as there can be.</summary>
    private static Equipment Aura()
    {
        var aura = (Equipment)Make(PlainAura);
        // These three stats and the one buff skill below make up the four options counted further
        // down. A stat added here without raising that count would leave the two at odds.
        foreach (var (stat, value) in ((StatType, int)[])[(StatType.HP, 240), (StatType.DEF, 24), (StatType.CRI, 4)])
        {
            aura.StatsMap.AddStatAdditionalValue(stat, value);
        }

        aura.BuffSkills.Add((BuffSkill)SkillFactory.Get(TableSheets.Instance.SkillSheet[ThickBark], 0, 15, 0, StatType.NONE));
        aura.OptionCountFromCombination = 4;
        States.Instance.CurrentAvatarState!.Inventory.AddItem(aura);
        return aura;
    }

    /// <summary>
    /// Stock runs before the window is shown, so the inventory it lists already holds the swords.
    /// </summary>
    private static void Feed(int others) => Feed(Stock(), others);

    /// <summary>Lays a piece into the fire, and so many others of its kind beside it.</summary>
    private static void Feed(Equipment piece, int others)
    {
        var fire = Find<Enhancement>();
        fire.Show(piece.ItemSubType, piece.ItemId);
        // Items is read after Show, so it lists what fits the chosen piece. Hammers and the piece
        // itself are left out, and the rest is taken from the end. ToArray fixes the choice before
        // the first click, since clicks may change the list. With others at 0 nothing is clicked,
        // and if there are fewer than asked for, all of them are.
        foreach (var (item, _) in fire.EnhancementInventory.Items.Where(entry => entry.Item is Equipment && entry.Item != piece)
            .Reverse().Take(others).ToArray())
        {
            fire.Click(item);
        }
    }

    /// <summary>Lays some plain swords into the mill.</summary>
    private static void Grind()
    {
        Stock();
        Find<Grind>().Show();
        // The range takes indices 0 to 4, so ids 10113000 to 10122000. The best piece is not among
        // them and stays out of the mill.
        foreach (var plain in States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(piece => Swords[..5].Contains(piece.Id)))
        {
            Find<Grind>().GrindModule.Click(plain);
        }
    }

    private static void Register()
    {
        // The popup has to be open with auras selected before its registration button means
        // anything.
        Choose();
        Find<SynthesisRegistrationPopup>().RegistrationButton.Press();
    }

    /// <summary>Opens the choice of auras for a hero who has plenty of them.</summary>
    private static void Choose()
    {
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // The count is taken afresh each time round, so a hero with 15 fitting auras gets 5 more
        // and one with 20 or more gets none. PlainAura must be of a kind that Find counts, or the
        // loop would not end.
        while (SynthesisMaterials.Find(ItemSubType.Aura, Grade.Epic).Count < 20)
        {
            bag.AddItem(Make(PlainAura));
        }

        Find<Synthesis>().Show();
        // Takes the first cell whose active background shows, so at least one place must be open
        // for choosing.
        var place = Find<Synthesis>().SynthesisScroll.SceneObject.GetAllInChildren<SynthesisCell>()
            .First(cell => cell.ActiveBackgroundObject.ActiveSelf);
        place.SelectButton.Press();
        Find<SynthesisRegistrationPopup>().AutoSelectAllButton.Press();
    }

    /// <summary>
    /// The remainder walks round the pool: with 3 ids and a count of 7 the indices run 0, 1, 2, 0,
    /// 1, 2, 0. An empty pool would make it divide by zero. A result above Epic, the grade of the
    /// materials, is marked as the better outcome.
    /// </summary>
    private static void Merge(int count) => Find<SynthesisResultScreen>().Show(
        [.. Enumerable.Range(0, count).Select(i => Make(Pool[i % Pool.Count]))
            .Select(item => new SynthesizeResult(item, item.Grade > (int)Grade.Epic, 0, 0))]);

    /// <summary>
    /// Every piece gets its own new id, so two made from one table row remain different things in
    /// the bag and in the windows.
    /// </summary>
    private static ItemUsable Make(int id) =>
        ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[id], Guid.NewGuid(), 0);
}
