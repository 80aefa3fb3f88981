namespace Velmora.Dispatch.Market;

/// <summary>Offers: made, changed, taken back and bought.</summary>
public static class MarketSends;
