namespace Velmora.UI;

using System.Globalization;
using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Binds streams to what a screen shows, until the subscription is disposed.</summary>
public static class StreamBindingExtensions
{
    public static IDisposable SubscribeTo(this Observable<bool> source, SceneObject sceneObject) =>
        source.Subscribe(sceneObject, static (isActive, target) => target.SetActive(isActive));

    public static IDisposable SubscribeTo(this Observable<bool> source, Component behaviour) =>
        source.Subscribe(behaviour, static (isEnabled, target) => target.Enabled = isEnabled);

    public static IDisposable SubscribeTo(this Observable<Sprite?> source, Image image) =>
        source.Subscribe(image, static (sprite, target) => target.Sprite = sprite);

    public static IDisposable SubscribeTo(this Observable<int> source, Label label) =>
        source.Subscribe(label, static (number, target) => target.Text = number.ToString(CultureInfo.InvariantCulture));

    public static IDisposable SubscribeTo(this Observable<string> source, Label label) =>
        source.Subscribe(label, static (text, target) => target.Text = text);

    public static IDisposable SubscribeTo(this Observable<string> source, PushButton button) =>
        source.Subscribe(button, static (text, target) => target.Text = text);

    public static IDisposable SubscribeTo(this Observable<string> source, ConditionalButton button) =>
        source.Subscribe(button, static (text, target) => target.Text = text);

    public static IDisposable SubscribeTo<T>(this Observable<T> source, ReactiveValue<T> value) =>
        source.Subscribe(value, static (next, target) => target.Value = next);

    public static IDisposable SubscribeToPrice(this Observable<FungibleAssetValue> source, Label label) =>
        source.Subscribe(label, static (price, target) => target.Text = price.GetQuantityString());

    /// <summary>Shows the text of a key; an empty key stays empty.</summary>
    public static IDisposable SubscribeL10nKeyTo(this Observable<string> source, Label label) =>
        source.Subscribe(label, static (key, target) => target.Text = string.IsNullOrEmpty(key) ? key : L10nManager.Localize(key));

    /// <summary>Starts something for each value, and does not wait for its end.</summary>
    public static IDisposable Subscribe<T>(this Observable<T> source, Func<T, Task> onNext) =>
        source.Subscribe(onNext, static (value, start) => start(value).Forget("What a stream has started"));

    /// <summary>Disposes the held value, and then its holder.</summary>
    public static void DisposeAll<T>(this ReactiveValue<T> property)
        where T : IDisposable?
    {
        property.Value?.Dispose();
        property.Dispose();
    }

    /// <inheritdoc cref="DisposeAll{T}(ReactiveValue{T})"/>
    public static void DisposeAll<T>(this ReactiveValue<List<T>> property)
        where T : IDisposable
    {
        property.Value?.DisposeAllAndClear();
        property.Dispose();
    }

    public static void DisposeAllAndClear<T>(this ReactiveList<T> collection)
        where T : IDisposable?
    {
        foreach (var item in collection)
        {
            item?.Dispose();
        }

        collection.Set([]);
    }
}
