namespace Velmora.ApiClient.Market;

/// <summary>What the market sorts by, called as in its addresses.</summary>
public enum MarketOrderType
{
    cp,
    cp_desc,
    price,
    price_desc,
    grade,
    grade_desc,
    crystal,
    crystal_desc,
    crystal_per_price,
    crystal_per_price_desc,
    level,
    level_desc,
    opt_count,
    opt_count_desc,
    unit_price,
    unit_price_desc,
}
