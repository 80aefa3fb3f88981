namespace Velmora.L10n;

using R3;
using Velmora.Engine;

/// <summary>Gives the image beside it the picture of the player's language, or else the English one.</summary>
public sealed class L10nImage : Component
{
    public required IReadOnlyDictionary<LanguageType, Sprite> SpritePairs { get; init; }

    public Image Image => SceneObject.Get<Image>()!;

    public void SetLanguage(LanguageType languageType)
    {
        if (SpritePairs.TryGetValue(languageType, out var sprite) || SpritePairs.TryGetValue(LanguageType.English, out sprite))
        {
            Image.Sprite = sprite;
        }
    }

    protected override void OnCreated()
    {
        SetLanguage(L10nManager.CurrentLanguage);
        Own(L10nManager.OnLanguageChange.Subscribe(SetLanguage));
    }
}
