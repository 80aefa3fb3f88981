namespace Velmora.Tests.Playthroughs;

using Velmora.Action;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Chains;

/// <summary>Plays as a newcomer would: the next stage, and whatever the bag allows to craft.</summary>
internal sealed class Climber(ChainPlayer player)
{
    /// <summary>Each fight, with the stage.</summary>
    public List<Move> Fights { get; } = [];

    /// <summary>The last stage that was won.</summary>
    public int Stage { get; private set; }

    /// <summary>Fights for the next stage.</summary>
    public bool Advance()
    {
        Fight(Stage + 1);
        if (!player.State.WorldInformation.IsStageCleared(Stage + 1))
        {
            return false;
        }

        Stage++;
        return true;
    }

    /// <summary>Fights where it won before, for what lies there.</summary>
    public void Gather() => Fight(Stage);

    public bool CanCraft(int recipeId)
    {
        var world = player.Chain.World;
        var recipe = world.GetSheet<EquipmentItemRecipeSheet>()[recipeId];
        var subRecipe = world.GetSheet<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[0]];
        return subRecipe.Materials.Select(material => (material.Id, material.Count)).Append((recipe.MaterialId, recipe.MaterialCount))
            .All(material => player.Count(material.Item1) >= material.Item2);
    }

    /// <summary>Gathers what the recipe needs and begins the work.</summary>
    public Move Craft(int recipeId, int slotIndex = 0)
    {
        while (!CanCraft(recipeId))
        {
            Gather();
        }

        return player.Do(new CombinationEquipment
        {
            AvatarAddress = player.Avatar,
            RecipeId = recipeId,
            SubRecipeId = player.Chain.World.GetSheet<EquipmentItemRecipeSheet>()[recipeId].SubRecipeIds[0],
            SlotIndex = slotIndex,
        });
    }

    /// <summary>Pays hourglasses for the rest of the work.</summary>
    public Move Finish(params int[] slots) => player.Do(new RapidCombination { AvatarAddress = player.Avatar, SlotIndexList = [.. slots] });

    private void Fight(int stageId)
    {
        if (player.Chain.World.GetActionPoint(player.Avatar) < player.Chain.World.GetSheet<StageSheet>()[stageId].CostAP)
        {
            player.Do(new ChargeActionPoint { AvatarAddress = player.Avatar });
        }

        Fights.Add(player.Fight(stageId));
    }
}
