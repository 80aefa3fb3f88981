namespace Velmora.Battle;

using Libzarn.Action;
using Serilog;

/// <summary>
/// Draws entries from a pool by weight. One random number decides a whole selection, and what was chosen leaves the pool.
/// </summary>
public class WeightedSelector<T>(IRandom random)
{
    private readonly List<Item> _items = [];

    public int Count => _items.Count;

    public void Clear() => _items.Clear();

    public void Add(T item, decimal weight)
    {
        if (weight > 0)
        {
            _items.Add(new Item(item, weight));
        }
        else
        {
            Log.Warning("weight must be greater than 0.");
        }
    }

    public List<T> Select(int count) => Select(count, scaled: true, restart: true);

    /// <summary>The older draw, kept for one action: it decides only where the row of chosen entries begins.</summary>
    public List<T> SelectV1(int count) => Select(count, scaled: false, restart: false);

    /// <summary>The older draw that takes the weights as they are.</summary>
    public List<T> SelectV2(int count) => Select(count, scaled: false, restart: true);

    private List<T> Select(int count, bool scaled, bool restart)
    {
        Validate(count);
        var draw = random.Next(1, 100001) * 0.00001m;
        var ratio = scaled ? 1.0m / _items.Sum(item => item.Weight) : 1m;
        var cumulative = 0m;
        var result = new List<T>();
        while (result.Count < count)
        {
            foreach (var item in _items.OrderBy(item => item.Weight).ToArray())
            {
                cumulative += item.Weight * ratio;
                if (draw > cumulative)
                {
                    continue;
                }

                result.Add(item.Value);
                _items.Remove(item);
                cumulative = restart ? 0 : cumulative;
                if (result.Count == count)
                {
                    break;
                }
            }
        }

        return result;
    }

    private void Validate(int count)
    {
        if (count < 1)
        {
            throw new InvalidCountException();
        }

        if (_items.Count == 0)
        {
            throw new ListEmptyException("list is empty. add value first");
        }

        if (count > _items.Count)
        {
            throw new InvalidCountException($"{count} of {_items.Count} entries cannot be selected.");
        }
    }

    private readonly record struct Item(T Value, decimal Weight);
}

public class InvalidCountException(string message = "count must be greater than 0.") : InvalidOperationException(message);

public class ListEmptyException(string message) : InvalidOperationException(message);
