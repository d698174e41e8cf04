namespace Realm.Game.Ui;

/// <summary>Which red dots are on. Who decides calls <see cref="Set"/>; the dots of windows listen.</summary>
public class RedPointModel : BaseMode<RedPointModel>
{
    public enum RedPointShowType { Default, BreathingState, Effect }

    /// <summary>A dot that follows others: on when any of them is, or when all are.</summary>
    public readonly record struct CombineRedPoint(int id, IReadOnlyList<int>? list, bool isOr)
    {
        public CombineRedPoint Build(int id, IReadOnlyList<int> keyList, bool isOr) => new(id, keyList, isOr);
        public bool IsChildId(int id) => list?.Contains(id) == true;

        /// <summary>Whether a change of one dot touches this one, and what it is then.</summary>
        public bool OnChange(int id, bool state, ref bool rest)
        {
            if (!IsChildId(id)) return false;
            rest = state == isOr ? state : isOr ? list!.Any(Instance.Get) : list!.All(Instance.Get);
            return true;
        }
    }

    readonly Dictionary<int, bool> dic_state = [];
    readonly Dictionary<int, HandlerList<Action<bool>>> dic_cb = [];
    protected readonly OrderedDictionary<int, CombineRedPoint> dic_combine = [];

    /// <summary>Where scripts say which dots follow others.</summary>
    public virtual void ReadCombineKey() { }

    public void AddCombine(CombineRedPoint combined) => dic_combine[combined.id] = combined;

    public void Register(int id, Action<bool> callback)
    {
        if (!dic_cb.TryGetValue(id, out var callbacks)) dic_cb.Add(id, callbacks = new());
        if (!callbacks.All.Contains(callback)) callbacks.Add(callback);
    }

    public void UnRegister(int id, Action<bool> callback)
    {
        if (dic_cb.TryGetValue(id, out var callbacks)) callbacks.Remove(callback);
    }

    public bool Get(int id) => dic_state.GetValueOrDefault(id);

    /// <param name="checkCombineKey">Also changes the dots that follow this one, but not those that follow them.</param>
    public void Set(int id, bool state, bool checkCombineKey = true)
    {
        if (Get(id) != state)
        {
            dic_state[id] = state;
            Send(id, state);
        }
        if (!checkCombineKey) return;
        foreach (var (key, combined) in dic_combine.ToArray())
        {
            bool rest = false;
            if (combined.OnChange(id, state, ref rest) && Get(key) != rest) Set(key, rest, false);
        }
    }

    public void Send(int id, bool state)
    {
        if (!dic_cb.TryGetValue(id, out var callbacks)) return;
        foreach (var callback in callbacks.All) callback(state);
    }

    public override void Clear()
    {
        dic_state.Clear();
        dic_cb.Clear();
        dic_combine.Clear();
        base.Clear();
    }
}
