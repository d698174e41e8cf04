namespace Realm.Game.Modules.Strengthening.Pieces;

/// <param name="Thing">None for a cell that only fills the list.</param>
public readonly record struct Spare<T>(T? Thing, bool IsChosen, Action<T> Toggle) where T : class;

/// <summary>
/// A list from which the player ticks what an operation shall use up. The page keeps the chosen things and says when there are enough.
/// </summary>
/// <typeparam name="E">The cell; it hands its thing to <see cref="Spare{T}.Toggle"/> when it is tapped.</typeparam>
public sealed class SpareChooser<E, T>(UIGrid grid, List<T> chosen, int leastCells = 0) where E : UIEntry<Spare<T>>, new() where T : class
{
    List<T> offered = [];

    public Func<bool>? isEnough;
    /// <summary>Another one was tapped although there are enough.</summary>
    public Action? onTooMany;
    public Action? onChange;

    public void Show(List<T> things)
    {
        offered = things;
        grid.Fill<E, Spare<T>>([.. Enumerable.Range(0, Math.Max(leastCells, things.Count))
            .Select(i => i < things.Count ? new Spare<T>(things[i], chosen.Contains(things[i]), Toggle) : new(null, false, Toggle))]);
    }

    /// <summary>Ticks them in their order until there are enough.</summary>
    public void TickAll(List<T> things)
    {
        chosen.Clear();
        foreach (var thing in things)
        {
            if (isEnough?.Invoke() == true) break;
            chosen.Add(thing);
        }
        Show(things);
        onChange?.Invoke();
    }

    void Toggle(T thing)
    {
        if (!chosen.Remove(thing))
        {
            if (isEnough?.Invoke() == true)
            {
                onTooMany?.Invoke();
                return;
            }
            chosen.Add(thing);
        }
        Show(offered);
        onChange?.Invoke();
    }
}
