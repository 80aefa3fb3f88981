namespace Velmora;

using Velmora.Engine;
using Velmora.L10n;
using ItemCountableAndPricePopup = Velmora.UI.Model.ItemCountableAndPricePopup;

// What the client misses when something is not as it was built: a part of a figure, a window, a field, an asset.
public class GameActionResultNullException : Exception;

public class GameActionResultUnexpectedException : Exception;

public class FailedToInstantiateSceneObjectException(string? name = null, Exception? inner = null) : Exception(
    name is null ? "Failed to instantiate a `SceneObject`." : $"Failed to instantiate a `SceneObject` by template named `{name}`.", inner);

public class NotFoundSceneObjectException(string? name = null, Exception? inner = null) : Exception(
    name is null ? "Not found `SceneObject`." : $"Not found `SceneObject` named `{name}`.", inner);

public class SkeletonBoneNotFoundException(string? slotName = null, Exception? inner = null) : Exception(
    slotName is null ? null : $"Not found `{slotName}` skeleton bone.", inner);

public class SkeletonSlotNotFoundException(string? slotName = null, Exception? inner = null) : Exception(
    slotName is null ? null : $"Not found `{slotName}` skeleton slot.", inner);

public class SkeletonAttachmentNotFoundException(string? slotName = null, Exception? inner = null) : Exception(
    slotName is null ? null : $"Not found `{slotName}` skeleton attachment.", inner);

public class SerializeFieldException(string message) : Exception(message);

public class SerializeFieldNullException(string? message = null) : Exception(message);

public class AssetNotFoundException(string message) : Exception(message);

public class WidgetNotFoundException(string widgetName) : Exception(widgetName);

public class WidgetNotFoundException<T>() : Exception($"Widget not found. type: `{typeof(T).Name}`.");

public class FailedToSaveAsTemplateAssetException(string? path = null, Exception? inner = null) : Exception(
    path is null ? "Failed to save as template." : $"Failed to save as template to `{path}`.", inner);

/// <summary>Nothing is offered for less than one whole coin.</summary>
public class InvalidSellingPriceException(ItemCountableAndPricePopup offer) : Exception(
    $"Selling price of `{offer.Item.Value?.ItemBase.Value?.GetLocalizedName()}` is invaild. `{offer.Price.Value}`.");

public class WorldBossStateNotFoundException()
    : Exception("RaiderState is null, you need to enter the world boss season in lobby.");

public class NotFoundComponentException<T> : Exception
{
    public NotFoundComponentException()
        : base($"Not found `{typeof(T).Name}` component.")
    {
    }

    public NotFoundComponentException(SceneObject sceneObject)
        : base($"Not found `{typeof(T).Name}` component in {sceneObject.Name}.")
    {
    }

    public NotFoundComponentException(string message, Exception? inner = null)
        : base(message, inner)
    {
    }
}

public class AddOutOfSpecificRangeException<T> : Exception
{
    public AddOutOfSpecificRangeException(int? specificRange = null)
        : base(
            $"Add out of specific range. type: `{typeof(T).Name}`" + (specificRange is { } range ? $", specific range: `{range}`." : "."))
    {
    }

    public AddOutOfSpecificRangeException(string message, Exception inner)
        : base(message, inner)
    {
    }
}
