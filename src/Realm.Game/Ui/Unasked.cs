namespace Realm.Game.Ui;

/// <summary>What the player is busy with.</summary>
[Flags]
public enum Busy
{
    None = 0, Loading = 1, Scene = 2, Talk = 4,
    /// <summary>In a dungeon or a duel that is not decided yet.</summary>
    Fight = 8,
    /// <summary>Somebody strikes the hero, wherever that is.</summary>
    Blows = 16,
    Result = 32, Lesson = 64, Window = 128, Question = 256,
    /// <summary>Something else that came unasked has the middle of the screen.</summary>
    Another = 512,
    All = 1023,
}

/// <summary>How something appears. What nobody has asked for comes in this order.</summary>
public enum Kind
{
    /// <summary>The player has opened it.</summary>
    Asked,
    /// <summary>It cannot wait: a danger, or a part of the scene that plays.</summary>
    Alarm,
    /// <summary>A line, a banner or petals, gone in a moment.</summary>
    Word,
    /// <summary>Somebody waits for an answer.</summary>
    Call,
    Level, Skill, Goods, Title, Power,
    /// <summary>A whole window.</summary>
    Window,
    /// <summary>An offer or news at the side.</summary>
    Card,
}

/// <summary>The one place that knows what may cover what, and lets what has to wait come one at a time, the earliest kind first.</summary>
public static class Unasked
{
    /// <summary>What comes so soon after a click is most likely its answer, and may stand over the window that was clicked.</summary>
    const double Answers = 1;
    /// <summary>So soon after a click a window may still be on its way that the player has asked for.</summary>
    const double Settles = 1.5;
    /// <summary>A fight in the open is over so long after the last blow.</summary>
    const double Calm = 4;
    /// <summary>What stands for less time has hardly been seen.</summary>
    const double Glance = 2;
    /// <summary>So long it takes to read a card. Who has turned to something else since does not get it again.</summary>
    public const float ReadingTime = 5;

    /// <param name="View">The window that waits; none when something else does.</param>
    /// <param name="Over">What the click that had just asked for it lets it stand over, also when it comes late.</param>
    /// <param name="Until">The game time at which it gives up.</param>
    sealed record Waiting(Kind Kind, IView? View, Action Show, Busy Over, double Until);

    static readonly List<Waiting> waiting = [];
    /// <summary>It is its turn.</summary>
    static Waiting? next;
    /// <summary>The turn that opened an ordinary window, which could have been asked for as well.</summary>
    static readonly Dictionary<Type, Waiting> openedBy = [];

    /// <summary>What each kind waits for.</summary>
    public static Busy YieldsTo(Kind kind) => kind switch
    {
        Kind.Asked => Busy.None,
        Kind.Alarm => Busy.Loading,
        Kind.Word or Kind.Call => Busy.Loading | Busy.Scene,
        Kind.Level => Busy.Loading | Busy.Scene | Busy.Result | Busy.Question | Busy.Another,
        Kind.Goods => Busy.Loading | Busy.Scene | Busy.Talk | Busy.Question | Busy.Another,
        Kind.Power => Busy.Loading | Busy.Scene | Busy.Result | Busy.Lesson | Busy.Question | Busy.Another,
        // A lesson may be about this very thing.
        Kind.Skill or Kind.Title => Busy.All & ~Busy.Lesson,
        // It stands aside, where no blow is missed.
        Kind.Card => Busy.All & ~Busy.Blows,
        _ => Busy.All,
    };

    public static Busy Now => GuideScriptManager.Instance is { HoldsPlayer: true } or { IsDue: true } ? NowBesidesLessons | Busy.Lesson : NowBesidesLessons;

    internal static Busy NowBesidesLessons
    {
        get
        {
            var now = Busy.None;
            if (MapMode.Instance.IsChangingScene) now |= Busy.Loading;
            if (StoryMode.IsWatched) now |= Busy.Scene;
            if (NpcDialogView.Instance.IsOpened) now |= Busy.Talk;
            // The hunt in a camp has no end: a pause is enough, as in the open country.
            if (MapControl.Instance.IsFighting && !MapParser.Instance.IsHangUp) now |= Busy.Fight;
            if (IsStruck) now |= Busy.Blows;
            if (ResultStands) now |= Busy.Result;
            if (PopUps.AnyShown) now |= Busy.Window;
            if (ConfirmMgr.Instance.IsShown) now |= Busy.Question;
            if (FunOpenMgr.Instance.IsRunning || GodHeadUpStarView.Instance.IsFlying || ChangeJobTaskModel.Instance.AwaitsName) now |= Busy.Another;
            // Asked several times a frame: an enumerator would be garbage each time.
            var (open, loading) = (ViewManager.OpenViews, ViewManager.LoadingViews);
            for (int i = 0; i < open.Count; i++) now |= Takes(open[i], ViewManager.IsOrdinary(open[i]));
            for (int i = 0; i < loading.Count; i++) now |= Takes(loading[i], loading[i].IsCloseCantrol && loading[i] is not WaitingView);
            return now;
        }
    }

    static bool IsStruck => AppMap.Instance.me is { } me && Platform.Clocks.Real - me.StruckTime < Calm;
    public static bool IsFighting => MapControl.Instance.IsFighting || IsStruck;

    /// <summary>The result of a fight takes the middle of the screen.</summary>
    public static bool ResultStands => SuccessView.Instance.IsOpened || CopyWinReward.Instance.IsOpened || BattleView.Instance.ShowsResult;

    static Busy Takes(IView view, bool isOrdinary) => view.Kind switch
    {
        Kind.Asked => isOrdinary && view is not (NpcDialogView or GuideView) ? Busy.Window : Busy.None,
        // An invitation, or the ways back to life.
        Kind.Alarm or Kind.Call when view is { IgnoresKeys: false, layerType: not ViewLayer.NoneLayer } => Busy.Question,
        >= Kind.Level and <= Kind.Window when view.gameObject is null or { ActiveInTree: true } => Busy.Another,
        _ => Busy.None,
    };

    /// <summary>Whether it may appear now.</summary>
    public static bool MayShow(Kind kind) => MayShow(kind, Clicked);

    /// <summary>What the last click has asked for stands, and was seen.</summary>
    public static bool HasSettled => UIEvents.SecondsSinceClick > Settles;

    internal static bool IsAnswer => UIEvents.SecondsSinceClick < Answers;

    /// <summary>An answer may stand over a window. Whoever clicks in one has turned away from what bites meanwhile; whoever clicks to strike has not.</summary>
    static Busy Clicked => !IsAnswer ? Busy.None : (Now & Busy.Window) == 0 ? Busy.Window : Busy.Window | Busy.Fight | Busy.Blows;

    /// <summary>What was asked for by a click stands over its window also when it comes late.</summary>
    internal static Busy MayStandOver(IView view) => next is { } turn && turn.View == view ? turn.Over : Clicked;

    internal static bool MayShow(Kind kind, Busy over)
    {
        var busy = Now & YieldsTo(kind);
        if (kind < Kind.Window && (busy & Busy.Window) != 0) busy &= ~over;
        return busy == Busy.None && (kind != Kind.Window || HasSettled && !TaskUtil.IsOnItsWay);
    }

    internal static bool MayOpen(IView view) => view.Kind == Kind.Asked || next?.View == view || MayShow(view.Kind);

    /// <summary>An ordinary window lies over a scene, though no click is near that may have asked for it.</summary>
    public static bool CoversScene(IView view) => StoryMode.IsFramed && UIEvents.SecondsSinceClick > Answers && ViewManager.IsOrdinary(view)
        && view is not (StoryView or NpcDialogView or GuideView);

    /// <summary>Something that is told before this will come in the next moment.</summary>
    public static bool ComesBefore(Kind kind) => waiting.Exists(one => one.Kind < kind && IsDue(one));

    /// <summary>It has waited, and comes in the next moment.</summary>
    public static bool IsNext(IView view) => waiting.Exists(one => one.View == view && IsDue(one));

    /// <summary>Shows it now, or as soon as there is room for it. What waits already waits once.</summary>
    /// <param name="patience">After so many seconds it gives up.</param>
    public static void InTurn(Kind kind, Action show, double patience = double.PositiveInfinity)
    {
        var turn = new Waiting(kind, null, show, Clicked, Platform.Clocks.Game + patience);
        if (MayShow(kind)) Take(turn);
        else if (!waiting.Exists(one => one.Show == show)) waiting.Add(turn);
    }

    static void Take(Waiting turn)
    {
        var outer = next;
        next = turn;
        try { turn.Show(); }
        finally { next = outer; }
    }

    /// <summary>An offer that others may take, too: if it has to wait, it is fetched anew in its turn.</summary>
    /// <returns>False when there is room for it now.</returns>
    public static bool FetchesLater(Action fetch)
    {
        if (MayShow(Kind.Call)) return false;
        InTurn(Kind.Call, fetch);
        return true;
    }

    /// <summary>A window that was told to open and may not yet. Closing it withdraws it.</summary>
    internal static void Await(IView view, Busy over)
    {
        if (!waiting.Exists(one => one.View == view)) waiting.Add(new(view.Kind, view, view.OpenInTurn, over, double.PositiveInfinity));
    }

    /// <summary>An ordinary window that somebody has opened needs no turn any more.</summary>
    internal static void NoteOpening(IView view)
    {
        // The signs of waiting come before the window does.
        if (view.Kind != Kind.Asked || view.layerType == ViewLayer.NoneLayer || view is WaitingView or TopMaskView) return;
        if (openedBy.Remove(view.GetType(), out var before)) waiting.Remove(before);
        // What a window brings along comes with it.
        if (next is { View: null } turn && !openedBy.ContainsValue(turn)) openedBy[view.GetType()] = turn;
    }

    /// <summary>
    /// All windows close for something else. What came unasked waits for another turn, unless there was time to see it, or the player has turned
    /// away from it. Whoever waits for an answer does so however long that takes.
    /// </summary>
    /// <returns>False when it is still to be closed.</returns>
    internal static bool TakesBack(IView view)
    {
        if (view.layerType == ViewLayer.NoneLayer || view.StoodFor >= Glance && view.Kind != Kind.Call || UIEvents.SecondsSinceClick < view.StoodFor) return false;
        if (view.Kind == Kind.Asked)
        {
            if (!openedBy.TryGetValue(view.GetType(), out var turn)) return false;
            if (!waiting.Contains(turn)) waiting.Add(turn);
            // The one that stood goes, and another comes.
            if (view.gameObject != null) return false;
        }
        else if (view.Kind < Kind.Call) return false;
        view.PutBack(Busy.None);
        return true;
    }

    /// <summary>One of those that wait comes in each frame at most: it is busy with the next.</summary>
    internal static void Update()
    {
        PutCardsAside();
        if (waiting.Count == 0) return;
        for (int i = waiting.Count - 1; i >= 0; i--)
            if (waiting[i].View is { IsOpened: true, IsPointless: true } view) view.CloseView();
        waiting.RemoveAll(static one => one.View is { IsOpened: false } || Platform.Clocks.Game > one.Until);
        Waiting? first = null;
        foreach (var one in waiting)
            if ((first == null || one.Kind < first.Kind) && IsDue(one)) first = one;
        if (first == null) return;
        waiting.Remove(first);
        try { Take(first); }
        catch (Exception error) { Log.Exception(error, $"{first.View?.GetType().Name ?? $"{first.Kind}"} when its turn came"); }
    }

    /// <summary>A card may stand for long, and a scene or a fight begin behind it. Some hide by rules of their own.</summary>
    static void PutCardsAside()
    {
        var open = ViewManager.OpenViews;
        for (int i = 0; i < open.Count; i++)
            if (open[i] is { Kind: Kind.Card, StepsAside: false, gameObject: { } card }) card.SetActive_EX((Now & YieldsTo(Kind.Card)) == 0);
    }

    /// <summary>Windows that bring an answer after a change of maps wait for that alone.</summary>
    static bool IsDue(Waiting one) => one.Kind == Kind.Asked ? !MapMode.Instance.IsChangingScene : MayShow(one.Kind, one.Over);

    internal static void Forget()
    {
        var left = waiting.ToArray();
        waiting.Clear();
        openedBy.Clear();
        // Those that have been shown before and kept end with all that are kept.
        foreach (var one in left)
            if (one.View is { gameObject: null } view) view.Clear();
    }
}
