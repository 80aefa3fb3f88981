namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What the samples of summons, runes, pets and collections have in common.</summary>
internal static class MagicStage
{
    public const string Items = "UI/Icons/Item/", Currencies = "UI/Icons/FungibleAssetValue/";

    private static readonly Lazy<GameTables> All = new(() => new(GameDataFolder.Find()));

    /// <summary>With a picture for all that they hold.</summary>
    public static GameTables Tables
    {
        get
        {
            ArtCatalogue.Tell(All.Value.Items, All.Value.Get<RuneSheet>(), All.Value.Get<PetSheet>(), All.Value.Get<CustomEquipmentCraftIconSheet>());
            return All.Value;
        }
    }

    public static void Hide(params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            part.SetActive(false);
        }
    }
}
