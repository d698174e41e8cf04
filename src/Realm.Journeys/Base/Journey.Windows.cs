namespace Realm.Journeys;

// What the player sees on the screen: windows, texts, messages and questions.
public abstract partial class Journey
{
    /// <summary>The messages that rose since the last tap or order.</summary>
    readonly List<string> toasts = [];
    int toastDepth;

    const double LongestLook = 20;
    const string More = "topright/container/content/btn_show";

    /// <summary>Whatever is on the screen, in any window or none.</summary>
    protected static UIHand Anywhere => new(Platform.Scene.Root);

    /// <summary>Waits for a window to open and come to rest.</summary>
    protected UIHand Opened<T>() where T : BaseView<T>, new()
    {
        Until(() => BaseView<T>.Instance is { IsOpened: true, gameObject: { } node } && node.Alive(),
            () => $"{typeof(T).Name} opens; busy with {Unasked.Now}; open are {string.Join(", ", ViewManager.OpenViews.Select(view => view.GetType().Name))}", Patience);
        Frames(2 * Settling);
        // What stands in it comes later.
        for (double end = Platform.Clocks.Game + 2 * Venue.Load; Platform.Clocks.Game < end && AssetManager.Instance.IsLoading;) Frames(1);
        var window = new UIHand(BaseView<T>.Instance.gameObject ?? throw new JourneyException($"{typeof(T).Name} closed again at once"));
        // Only functions wait for their reader; what comes unasked, or ends a fight, may go by itself.
        if (BaseView<T>.Instance.panelID != 0 && MapParser.Instance.MapVo?.type != MapTypeConst.COPY_MAP && Venue.HasRead?.Add(typeof(T)) == true) Wait(Math.Min(LongestLook, SecondsToRead(window.Reading())));
        return window;
    }

    /// <summary>As long as a person takes for a text, at four words a second.</summary>
    protected static double SecondsToRead(string text) => text.Length / 20.0;

    /// <summary>An achievement is announced.</summary>
    protected static bool IsPraised => ViewTree.go.Find("achievementmessageview(Clone)") != null
        || AchievementMode.Instance.messageList.Count > 0 && (Unasked.Now & ~Busy.Another & Unasked.YieldsTo(Kind.Card)) == Busy.None;

    /// <summary>The praise for an achievement lies over some buttons, and new ones move the others.</summary>
    void LetNewsPass()
    {
        for (double end = Platform.Clocks.Game + LongestPraise; Platform.Clocks.Game < end && (IsPraised || MainView.Instance.AwaitsNewButtons || FunOpenMgr.Instance.IsRunning);)
            Frames(1);
        // The first week greets its hero by itself, and darkens the main screen.
        if (SevenDayActivityView.Instance.IsStanding) Close<SevenDayActivityView>();
        PutAwayPresents();
    }

    /// <summary>The gift for a level and the note that comes with flowers darken the main screen, too.</summary>
    protected void PutAwayPresents()
    {
        if (RoleLevelGiftView.Instance.HasTurn) Close<RoleLevelGiftView>();
        if (FlowerAlertView.Instance.HasTurn) Close<FlowerAlertView>();
    }

    /// <summary>Taps the button of this name on the main screen, and waits for its window.</summary>
    protected UIHand Open<T>(string button) where T : BaseView<T>, new()
    {
        LetNewsPass();
        // In the fields the functions are folded away.
        // A new button stands in its row a moment after its icon has landed.
        for (int i = 0; i < 2 * Settling && !Screen.ShowsNamed(button) && !Screen.Shows(More) && GroupOf(button) == null; i++) Frames(1);
        if (!Screen.ShowsNamed(button) && Screen.Shows(More))
        {
            Screen.Tap(More);
            Wait(0.5);
        }
        // Several functions may wait behind one.
        if (!Screen.ShowsNamed(button) && GroupOf(button) is { } group)
        {
            new UIHand(group).Tap();
            Wait(0.5);
        }
        PutAwayPresents();
        Screen.Named(button).Tap();
        return Opened<T>();
    }

    protected static SceneObject? GroupOf(string button) => MainTopRightView.Instance.GroupOf(MainTopRightView.Instance.gameObject?
        .AllBelow<Button>(includeInactive: true).FirstOrDefault(one => one.Owner.Name == button)?.Owner);

    /// <summary>The same for a door at the lower right, where the functions take the place of the skills.</summary>
    protected UIHand OpenDoor<T>(string door) where T : BaseView<T>, new()
    {
        // The row is folded again behind an icon that has flown there.
        do
        {
            LetNewsPass();
            if (MainBottomRightView.Instance.IsHideIcon) Screen.Tap("right/btn_hide");
            Wait(1);
        }
        while (MainBottomRightView.Instance.IsHideIcon || FunOpenMgr.Instance.IsRunning);
        return Open<T>($"bottomright/container/{door}");
    }

    protected void Closed<T>() where T : BaseView<T>, new()
    {
        Until(() => !BaseView<T>.Instance.IsOpened, $"{typeof(T).Name} closes");
        Frames(Settling);
    }

    /// <summary>Waits for the window that tells what was gained, and closes it.</summary>
    protected void CloseGains()
    {
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
    }

    /// <summary>Closes a window by one of its buttons, or by Escape.</summary>
    protected void Close<T>(string? button = null) where T : BaseView<T>, new()
    {
        // The flight of a new function has put it away for a moment.
        Until(() => !FunOpenMgr.Instance.IsRunning, "the new function has its place");
        UIHand.Look(() => BaseView<T>.Instance.IsStanding ? this : null);
        object? top = ViewManager.Topmost();
        if (BaseView<T>.Instance is { IsOpened: true, gameObject: { } window })
        {
            if (button == null) Press(Key.Escape);
            else new UIHand(window).Tap(button);
        }
        try { Closed<T>(); }
        catch (JourneyException) when (top is not T) { throw new JourneyException($"{typeof(T).Name} does not close; on top was {top ?? "nothing"}"); }
    }

    protected static void Press(Key key) => Anywhere.Press(key);

    /// <summary>Waits until these words can be read somewhere, or within a window.</summary>
    protected UIHand See(string words, UIHand? within = null)
    {
        within ??= Anywhere;
        Until(() => within.Says(words), () => $"\"{words}\" can be read; there is {within.Reading()}");
        return within.Label(words);
    }

    /// <summary>Clicks these words of a line.</summary>
    protected void TapLink(UIHand within, string words)
    {
        var label = See(words, within).Window.Get<UILabel>()!;
        var (corner, height) = label.PlaceOf(label.text.LastIndexOf(words, StringComparison.Ordinal) + 1);
        var pixel = Camera.Of(label.Owner.Layer)!.WorldToScreen(label.Owner.ToWorld(new(corner.X + 2, corner.Y - height / 2, 0)));
        UIHand.TapAt(new(pixel.X, pixel.Y));
    }

    /// <summary>A message has come since the last tap.</summary>
    protected bool WasTold => toasts.Count > 0;

    /// <summary>Waits for a rising message or a refusal with these words; one that came since the last tap or order counts.</summary>
    protected void Toast(string words) => Until(() => toasts.Exists(toast => toast.Contains(words, StringComparison.OrdinalIgnoreCase)),
        () => $"a message says \"{words}\"; there came [{string.Join(" | ", toasts)}]");

    void NoteToasts()
    {
        if (toastDepth == MessageView.Index) return;
        toasts.AddRange(Viewport.go.AllBelow<MessageView>().Where(view => view.Owner.Get<UIPanel>()!.depth > toastDepth)
            .Select(view => new UIHand(view.Owner).Text()));
        toastDepth = MessageView.Index;
    }

    /// <summary>Waits for a dialog that says these words.</summary>
    protected Question Asked(string words)
    {
        Until(() => Dialog()?.Says(words) == true, () => $"a dialog says \"{words}\"; there is {Dialog()?.Reading() ?? "none"}", Patience);
        Frames(Settling);
        return new(ConfirmMgr.Instance.CurrentConfirmView!);

        static UIHand? Dialog() => ConfirmMgr.Instance.CurrentConfirmView is { visible: true, gameObject: { } node } ? new(node) : null;
    }

    /// <summary>Better pieces are offered as soon as they are there, and would go on by themselves.</summary>
    protected void TurnDownOffers()
    {
        for (Wait(0.7); EquipPutOnView.Instance.IsOpened; Wait(0.2)) Opened<EquipPutOnView>().Tap("anchor/btn_close");
    }

    /// <summary>A dialog that waits for its answer.</summary>
    protected sealed class Question(ConfirmView view)
    {
        public UIHand Window => new(view.gameObject!);

        public void Ok() => new UIHand(view.btnOk.Owner).Tap();
        public void Cancel() => new UIHand(view.btnCancel.Owner).Tap();
    }
}
