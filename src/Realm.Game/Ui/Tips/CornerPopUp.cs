namespace Realm.Game.Ui.Tips;

/// <summary>A card at the side of the screen. Of several only the newest shows, and the others wait for their turn.</summary>
public interface ICornerCard
{
    int Turn { get; }
    bool IsShown { get; }

    static bool AnyShown => ViewManager.IsAnyOpen(static view => view is ICornerCard { IsShown: true });
}

/// <summary>A card that offers one thing at a time, each for ten seconds, and closes when nothing more waits.</summary>
public abstract class CornerPopUp<T> : BaseView<T>, ICornerCard where T : class, new()
{
    const float Seconds = 10;

    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    public override Kind Kind => Kind.Card;
    public override bool StepsAside => true;

    [Child("anchor")]           UIWidget card;
    [Child("anchor/time")]      UISlider timeBar;
    [Child("anchor/btn_close")] Button? btn_close;

    /// <summary>The game time at which it moves on; none while it stays.</summary>
    double? closeTime;

    public int Turn { get; private set; }

    /// <summary>Other cards would lie over what one fights, and wait for the end.</summary>
    protected virtual bool ShowsInFights => false;

    /// <summary>Most cards stand behind windows. One that does not waits until they are closed.</summary>
    protected virtual bool IsInFront => false;

    /// <summary>Takes the next thing that waits and shows it; false when there is none.</summary>
    protected virtual bool ShowNext() => false;

    public override void Init()
    {
        btn_close?.onClick = OnClickClose;
        Turn = ViewManager.OpenViews.OfType<ICornerCard>().Select(other => other.Turn).DefaultIfEmpty().Max() + 1;
        StartTime();
    }

    /// <summary>No other card lies over it, and the player has eyes for it.</summary>
    protected bool IsSeen => card.Owner.Active;

    public bool IsShown => isInited && IsSeen;

    protected bool IsMyTurn
    {
        get
        {
            foreach (var view in ViewManager.OpenViews)
                if (view is ICornerCard other && other.Turn > Turn) return false;
            return true;
        }
    }

    /// <summary>What it steps aside for. It stands behind most windows, and beside what is celebrated in the middle.</summary>
    Busy YieldsTo => Unasked.YieldsTo(Kind) & ~Busy.Another & ~(IsInFront ? Busy.None : Busy.Window | Busy.Lesson) & ~(ShowsInFights ? Busy.Fight : Busy.None);

    /// <summary>The player has eyes for it. The ways to grow stronger stand in the place of the cards, and so do the way on from a dungeon and what a quest asks one to do.</summary>
    protected bool HasRoom => (Unasked.Now & YieldsTo) == Busy.None && !PopUps.AnyShown && !(IsInFront && MapView.Instance.IsOpened)
        && !MainRightView.Instance.AscensionTips.ListsWays && !PassConditionView.Instance.LeadsOn && !TaskSpecialView.Instance.IsOpened;

    protected void StartTime(bool runs = true)
    {
        closeTime = runs ? Platform.Clocks.Game + Seconds : null;
        timeBar.Owner.Active = runs;
        timeBar.value = 1;
    }

    public override void Update()
    {
        bool shows = IsMyTurn && HasRoom;
        card.Owner.SetActive_EX(shows);
        if (closeTime - Platform.Clocks.Game is not { } left) return;
        // Who watches a scene, talks, reads a window or is being taught something has no eyes for it, and the teacher may stand in front of it.
        bool isTaught = GuideModel.Instance.IsShowGuide, isLeft = !shows || ViewManager.hasOpen;
        if (left < 0 || isLeft && !isTaught && Seconds - left >= Unasked.ReadingTime) MoveOn();
        else if (isLeft || isTaught) StartTime();
        else timeBar.value = (float)left / Seconds;
    }

    public override void OnClickClose(object? go) => MoveOn();

    protected void MoveOn()
    {
        // Whoever was asked to do something may answer when the card is gone.
        if (gameObject == null) return;
        StartTime();
        if (!ShowNext()) CloseView();
    }
}
