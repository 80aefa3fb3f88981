namespace Velmora;

using Libzarn.Crypto;

public static class DozaRidezu
{
    /// <summary>Who stands for new players' fees; a setting of the program that runs the rules. Unset it matches nobody.</summary>
    public static Address? PatronAddress { get; set; }
}
