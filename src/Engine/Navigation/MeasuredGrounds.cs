namespace Engine.Navigation;

/// <summary>The grounds measured last: whoever comes back to a place where all stands as it stood needn't measure again.</summary>
/// <param name="most">How many are kept; a town takes some 40 MB.</param>
public sealed class MeasuredGrounds(int most)
{
    private readonly Lock _lock = new();
    private readonly List<(string Place, Lazy<Ground> Ground)> _grounds = [];

    /// <param name="place">Differs for whatever differs in its ground.</param>
    internal Ground Get(string place, Func<Ground> measure)
    {
        Lazy<Ground> ground;
        lock (_lock)
        {
            var known = _grounds.FindIndex(one => one.Place == place);
            ground = known < 0 ? new Lazy<Ground>(measure) : _grounds[known].Ground;
            if (known >= 0 || _grounds.Count == most)
            {
                _grounds.RemoveAt(known >= 0 ? known : most - 1);
            }

            _grounds.Insert(0, (place, ground));
        }

        return ground.Value.Copy();
    }
}
