namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class PetSamples
{
    internal const int Snail = 1001, Magpie = 1002, Newt = 1004;

    private const int Mouse = 1003;

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<PetEnhancementPopup>("magic-pet", behind: "place/den"),
        Drawn.Of<PetEnhancementPopup>("magic-pet-summon", popup => popup.ShowForSummon(Pets[Mouse]), "place/den"),
        Drawn.Of<PetEnhancementPopup>("magic-pet-grown", Grown, "place/den"),
        Drawn.Of<PetSummonResultScreen>("magic-pet-result"), Drawn.Of<PetLevelUpResultScreen>("magic-pet-result-level"),
        new("magic-companions", () => Theatre.Draw(Together)),
    ];

    private static PetSheet Pets => SampleTables.All.Get<PetSheet>();

    private static void Together()
    {
        foreach (var (i, id) in Pets.Keys.Index())
        {
            Puppet pet = new() { Data = Assets.Load<PuppetData>(FigureNames.Pet(id))! };
            pet.Tracks.Set(0, "Idle", true);
            Theatre.Put(new("Pet", pet), -4.6f + (i * 12.4f / Pets.Count), -1.6f, 9.2f / Pets.Count);
        }
    }

    /// <summary>The hero has two, and could call the third.</summary>
    private static void Tell()
    {
        SamplePlayer.Tell();
        foreach (var (id, level, stones) in ((int, int, int)[])[(Snail, 8, 42), (Magpie, 5, 200), (Mouse, 0, 24), (Newt, 0, 6)])
        {
            States.Instance.PetStates.UpdatePetState(id, level > 0 ? Raise(id, level) : null);
            States.Instance.SetCurrentAvatarBalance(PetHelper.GetSoulstoneCurrency(Pets[id].SoulStoneTicker) * stones);
        }
    }

    internal static PetState Raise(int id, int level)
    {
        PetState pet = new(id);
        for (var i = 0; i < level; i++)
        {
            pet.LevelUp();
        }

        return pet;
    }

    [Sample]
    private static void Fill(PetEnhancementPopup popup)
    {
        Tell();
        popup.ShowForLevelUp(Raise(Magpie, 5));
        popup.Slider.Slider.Value = 3;
    }

    private static void Grown(PetEnhancementPopup popup)
    {
        States.Instance.PetStates.UpdatePetState(Snail, Raise(Snail, 30));
        popup.ShowForLevelUp(States.Instance.PetStates.GetPetState(Snail)!);
    }

    [Sample]
    private static void Fill(PetSummonResultScreen screen)
    {
        Tell();
        screen.Show(Snail);
    }

    [Sample]
    private static void Fill(PetLevelUpResultScreen screen)
    {
        Tell();
        screen.Show(Magpie, 5, 8);
    }

    internal static void Grown(QelCollection screen)
    {
        States.Instance.PetStates.UpdatePetState(Snail, Raise(Snail, 30));
        screen.OnClickPetSlot(Snail);
    }

    /// <summary>The magpie helps already.</summary>
    [Sample]
    private static void Fill(PetSelectionPopup popup)
    {
        Tell();
        States.Instance.PetStates.LockPetTemporarily(Magpie);
        popup.Show(
            new(1, SampleTables.All.Get<EquipmentItemRecipeSheet>()[1].SubRecipeIds[0], Currencies.Crystal * 120, 400, 700), _ => { },
            ignoreShowAnimation: true);
    }

    [Sample]
    private static void Fill(QelCollection screen)
    {
        Tell();
        HeaderSamples.Over(screen, AssetVisibleState.Mileage);
        screen.OnClickPetSlot(Snail);
    }
}
