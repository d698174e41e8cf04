namespace Realm.Engine.Models;

/// <summary>A clip on one player: where it stands and how fast it goes.</summary>
public sealed class ClipState
{
    readonly ClipPlayer player;
    float time;
    ClipEvent[] events;
    internal int NextEvent;

    internal ClipState(ClipPlayer player, ClipData clip) => (this.player, Clip, events) = (player, clip, clip.Events);

    public ClipData Clip { get; }
    public string Name => Clip.Name;
    public float Length => Clip.Length;
    public float Speed { get; set; } = 1;

    /// <summary>Seconds into the clip. Setting it passes over the events before that moment.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            FindNextEvent();
            player.Moved(this);
        }
    }

    void FindNextEvent()
    {
        events = Clip.Events;
        NextEvent = 0;
        while (NextEvent < events.Length && events[NextEvent].Time < time) NextEvent++;
    }

    /// <summary>The clip's events, which may have been attached while it was playing already.</summary>
    internal ClipEvent[] Events()
    {
        if (events != Clip.Events) FindNextEvent();
        return events;
    }

    internal void Reach(float moment) => time = moment;
}

/// <summary>
/// Plays named clips on the model of the same object or, where there is none, on the objects below. One clip plays at a time
/// and starts at once, without a cross-fade. Its events are told while time advances: in order, also when a frame jumps over
/// several, also at the clip's end, also off screen; only the pose is left out there.
/// </summary>
public sealed class ClipPlayer : MovingComponent
{
    ClipData[] clips = [];
    [OwnState] ClipState?[] states = [];
    [OwnState] ClipState? current;
    [OwnState] ClipData? posed;
    [OwnState] ModelRenderer? model;
    [OwnState] ObjectPose? objects;
    [OwnState] int run, startFrame;
    [OwnState] bool stale, chosen;

    /// <summary>Tells each event of the playing clip. The handler may play something else: what the old clip still had to tell is dropped.</summary>
    public event Action<ClipPlayer, ClipEvent>? Told;

    /// <summary>What can be played. Without own clips those of the model.</summary>
    public IReadOnlyList<ClipData> Clips
    {
        get => clips.Length > 0 || Model?.Model is not { } data ? clips : data.Clips;
        set { clips = [.. value]; ModelChanged(); }
    }

    /// <summary>The clip that <see cref="PlayDefault"/> starts; none = the first.</summary>
    public string? DefaultClip { get; set; }

    /// <summary>Starts the default clip by itself when nothing else was asked for.</summary>
    public bool AutoPlay { get; set; } = true;

    /// <summary>Factor for all clips, on top of their own speeds.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Poses the model off screen too.</summary>
    public bool AlwaysPose { get; set; }

    /// <summary>The clip that was played last, also when it has ended or was stopped.</summary>
    public ClipState? Current => current;

    /// <summary>Whether time advances. A clip that does not loop ends on its last pose.</summary>
    public bool Playing { get; private set; }

    ModelRenderer? Model
    {
        get
        {
            if (model.Alive()) return model;
            model = Owner.Get<ModelRenderer>();
            model?.Player = this;
            return model;
        }
    }

    // ---- clips

    int IndexOf(string name)
    {
        var all = Clips;
        for (int i = 0; i < all.Count; i++)
            if (all[i].Name == name) return i;
        return -1;
    }

    public bool Has(string name) => IndexOf(name) >= 0;

    /// <summary>The state of a clip, none when there is no such clip.</summary>
    public ClipState? this[string name] => IndexOf(name) is var index and >= 0 ? State(index) : null;

    ClipState State(int index)
    {
        if (states.Length != Clips.Count) Array.Resize(ref states, Clips.Count);
        return states[index] ??= new(this, Clips[index]);
    }

    internal void ModelChanged()
    {
        states = [];
        posed = null;
        objects = null;
        if (current != null && this[current.Name] is { } same)
        {
            // The new model goes on where the old one stood.
            same.Speed = current.Speed;
            same.Reach(current.Time);
            same.NextEvent = current.NextEvent;
            current = same;
        }
        else (current, Playing) = (null, false);
        run++;
        stale = true;
    }

    // ---- playing

    /// <summary>Plays a clip from its beginning; false when there is none of that name.</summary>
    public bool Play(string name)
    {
        int index = IndexOf(name);
        if (index < 0) return false;
        Start(State(index));
        return true;
    }

    public bool PlayDefault()
    {
        if (DefaultClip != null && Play(DefaultClip)) return true;
        if (Clips.Count == 0) return false;
        Start(State(0));
        return true;
    }

    void Start(ClipState state)
    {
        current = state;
        state.Time = 0;
        Playing = chosen = true;
        startFrame = Platform.Clocks.FrameCount;
        run++;
    }

    /// <summary>Stands still in the last pose.</summary>
    public void Stop()
    {
        Playing = false;
        chosen = true;
        run++;
    }

    /// <summary>Goes on with the stopped clip where it stands.</summary>
    public void Resume()
    {
        if (current == null) return;
        Playing = true;
        run++;
    }

    internal void Moved(ClipState state)
    {
        if (state != current) return;
        run++;
        stale = true;
    }

    private protected override MovingList List => Platform.Clips;

    /// <summary>Advances the clip and tells its events.</summary>
    internal override void Advance()
    {
        float seconds = Platform.Clocks.Delta * Speed;
        if (!chosen && AutoPlay) PlayDefault();
        if (!Playing || current is not { } state) return;
        // In the frame in which it was started, the clip shows its beginning.
        if (startFrame == Platform.Clocks.FrameCount) seconds = 0;
        startFrame = -1;
        float time = state.Time + seconds * state.Speed;
        if (seconds * state.Speed < 0) GoBack(state, time);
        else GoOn(state, time);
        stale = true;
        // Attached parts hang on the bones' places even before anything is drawn.
        if (Model is not { } drawn || AlwaysPose || drawn.HasBones && (drawn.SeenLately || Camera.All.Count == 0)) Refresh();
    }

    void GoOn(ClipState state, float time)
    {
        int now = run;
        var clip = state.Clip;
        var events = state.Events();
        while (true)
        {
            bool end = time >= clip.Length;
            while (state.NextEvent < events.Length && (end || events[state.NextEvent].Time <= time))
            {
                var told = events[state.NextEvent++];
                state.Reach(Math.Min(told.Time, clip.Length));
                Tell(told);
                if (now != run || !IsActiveNow) return;
            }
            if (!end) break;
            if (!clip.Loop || clip.Length <= 0)
            {
                time = clip.Length;
                Playing = false;
                break;
            }
            time -= clip.Length;
            state.NextEvent = 0;
        }
        state.Reach(time);
    }

    static void GoBack(ClipState state, float time)
    {
        if (time < 0) time = state.Clip.Loop && state.Length > 0 ? state.Length + time % state.Length : 0;
        state.Time = time;
    }

    void Tell(ClipEvent told)
    {
        try { Told?.Invoke(this, told); }
        catch (Exception error) { Log.Exception(error, $"clip event {current?.Name} {told.Name} at {Owner}"); }
    }

    // ---- pose

    /// <summary>Brings the pose up to the clip's time, if it is behind.</summary>
    public void Refresh()
    {
        if (!stale || current is not { } state) return;
        stale = false;
        bool other = posed != state.Clip;
        posed = state.Clip;
        if (Model is { } drawn) drawn.Pose(state.Clip, state.Time, other);
        else (objects ??= new(Owner)).Pose(state.Clip, state.Time, other);
    }

    protected internal override void Created() => _ = Model;
}

/// <summary>The objects below a player without a model, as far as its clips name them.</summary>
sealed class ObjectPose(SceneObject root)
{
    readonly List<SceneObject> nodes = [];
    readonly Dictionary<ClipData, BoundClip> bound = [];
    NodePlace[] places = [], rest = [];

    /// <summary>A track names an object by its path, by its name anywhere below, or the player's own object by nothing.</summary>
    int Find(string name)
    {
        var node = name.Length == 0 ? root : root.Find(name) ?? Below(root, name);
        if (node == null) return -1;
        int index = nodes.IndexOf(node);
        if (index >= 0) return index;
        nodes.Add(node);
        Array.Resize(ref places, nodes.Count);
        Array.Resize(ref rest, nodes.Count);
        places[^1] = rest[^1] = new() { Position = node.LocalPosition, Rotation = node.LocalRotation, Scale = node.LocalScale };
        return nodes.Count - 1;
    }

    static SceneObject? Below(SceneObject from, string name)
    {
        foreach (var child in from.Children)
            if (child.Name == name) return child;
            else if (Below(child, name) is { } found) return found;
        return null;
    }

    public void Pose(ClipData clip, float time, bool fromRest)
    {
        if (!bound.TryGetValue(clip, out var tracks)) bound[clip] = tracks = new(clip, Find);
        if (fromRest) rest.CopyTo(places, 0);
        tracks.Sample(time, places);
        for (int i = 0; i < nodes.Count; i++)
            if (nodes[i].Alive()) nodes[i].PlaceLocally(places[i].Position, places[i].Rotation, places[i].Scale);
    }
}
