namespace Velmora.L10n;

using Velmora.Engine;

/// <summary>A language that tells when it changes.</summary>
public sealed class LanguageTypeReactiveProperty(LanguageType initialValue = default) : ReactiveValue<LanguageType>(initialValue);

/// <summary>Compares languages by their numbers.</summary>
public sealed class LanguageTypeComparer : IEqualityComparer<LanguageType>
{
    public static readonly LanguageTypeComparer Instance = new();

    public bool Equals(LanguageType x, LanguageType y) => x == y;

    public int GetHashCode(LanguageType obj) => (int)obj;
}
