namespace Realm.Game.Ui.Tips;

/// <summary>A card at the side of the screen; several at once take a place each.</summary>
public interface ICornerCard
{
    int Place { get; }
}

/// <summary>A card that offers one thing at a time, each for ten seconds, and closes when nothing more waits.</summary>
public abstract class CornerPopUp<T> : BaseView<T>, ICornerCard where T : class, new()
{
    const float Seconds = 10;
    const int Gap = 12, PerColumn = 2;

    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("anchor")]           UIWidget card;
    [Child("anchor/time")]      UISlider timeBar;
    [Child("anchor/btn_close")] Button? btn_close;

    /// <summary>The game time at which it moves on; none while it stays.</summary>
    double? closeTime;

    public int Place { get; private set; } = -1;

    /// <summary>Takes the next thing that waits and shows it; false when there is none.</summary>
    protected virtual bool ShowNext() => false;

    public override void Init()
    {
        btn_close?.onClick = OnClickClose;
        var taken = ViewManager.OpenViews.OfType<ICornerCard>().Select(other => other.Place).ToHashSet();
        for (Place = 0; taken.Contains(Place);) Place++;
        var shift = -new Vector2(Place / PerColumn * (card.width + Gap), Place % PerColumn * (card.height + Gap));
        card.Owner.LocalPosition += new Vector3(shift, 0);
        card.Owner.Get<UIAnchor>()?.unitOffset += shift;
        StartTime();
    }

    protected void StartTime(bool runs = true)
    {
        closeTime = runs ? Platform.Clocks.Game + Seconds : null;
        timeBar.Owner.Active = runs;
        timeBar.value = 1;
    }

    public override void Update()
    {
        card.Owner.SetActive_EX(!MapMode.InStory);
        if (closeTime - Platform.Clocks.Game is not { } left) return;
        // Who watches a scene or is being taught something has no eyes for it, and the teacher may stand in front of it.
        if (MapMode.InStory || GuideModel.Instance.IsShowGuide) StartTime();
        if (left < 0) MoveOn();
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
