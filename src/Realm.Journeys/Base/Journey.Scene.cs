namespace Realm.Journeys;

// Setting the scene: who plays, what the world grants, and what befalls the connection.
public abstract partial class Journey
{
    string? heroName;
    bool isMan;

    /// <summary>Goes past the login windows and stands in the world as a new heroine, or hero. Call it again to go on as somebody else.</summary>
    protected void Begin(Job? job = null, int level = 1, uint map = Maps.Town, string name = "Tilda", bool isMan = false)
    {
        if (heroName != null) SignOut();
        (heroName, this.isMan) = (name, isMan);
        Enter(job);
        if (level > 1) Level(level);
        if (map != MapParser.Instance.MapId) Travel(map);
    }

    /// <summary>Goes past the login windows, and waits for nothing.</summary>
    protected void SignIn(string name, Job? job = null) => Platform.Tasks.Start(QuickStart.Play(heroName = name, (int)(job ?? Venue.Job), isMan));

    void Enter(Job? job = null)
    {
        SignIn(heroName!, job);
        Until(Stands, "the player stands in the world");
        Arrive(MapParser.Instance.MapId);
    }

    /// <summary>Waits for the news that cover the login screen of a first start, and pages through them.</summary>
    protected void ReadNews()
    {
        if (AppStart.clientUpdate.announceUrl.Length == 0) return;
        Until(() => UpdateAnnounceMode.Instance.curAnnounceCode != null, "the news are there");
        Frames(Settling);
        while (UpdateAnnounceView.Instance.IsOpened)
        {
            Opened<UpdateAnnounceView>().Tap("btn_get");
            Frames(Settling);
        }
    }

    /// <summary>Gives the practice world an order, as its console does, and lets the game hear what follows.</summary>
    protected string Order(string order)
    {
        lastTap = null;
        toasts.Clear();
        int level = Me.Level;
        var (understood, answer) = Venue.Home.Order(order);
        Log.Info($"{order}: {answer}");
        if (!understood) throw new JourneyException($"the order \"{order}\" was not carried out: {answer}");
        Frames(2);
        UIHand.Wait(UIHand.Rests);
        while (AppNet.main.connected && AppNet.main.GetDataPackNum() > 0) Frame();
        // As after a sign-in: what is open by now is simply there.
        if (Me.Level == level || WatchesFlights) return answer;
        FunOpenMgr.Instance.Clear();
        // A button that waited for its icon.
        MainView.CheckButtonsAgain();
        FuncRecommendTipView.Instance.CloseView();
        SkillOpenView.Instance.Withdraw();
        return answer;
    }

    /// <summary>Functions that an order opens are announced and fly to their buttons, as those do that are earned by playing.</summary>
    protected bool WatchesFlights { get; set; }

    /// <summary>Waits until a function that has just opened has been shown and has its button.</summary>
    protected void LetFunctionsLand()
    {
        Until(() => !MainView.Instance.AwaitsNewButtons, "the new level has been celebrated");
        Frames(Settling);
        Until(() => !FunOpenMgr.Instance.IsRunning, "the icon has landed");
    }

    protected void Give(uint goodsId, int count = 1) => Order($"give {goodsId} {count}");

    /// <summary>Lets the hero grow, and waits until the screen has calmed down.</summary>
    protected void Level(int level)
    {
        Order($"level {level}");
        Expect(() => (int)Me.Level, level);
        Arrive(MapParser.Instance.MapId);
    }

    /// <summary>Signs out as a change of the account does: the login screen comes.</summary>
    protected void SignOut()
    {
        HoldKeys();
        Frames(Consequence);
        AppNet.main.ClearData(true);
        LoginView.Instance.ReLogin();
        Frames(Settling);
    }

    /// <summary>Signs out and in again: the game knows only what the world has kept.</summary>
    protected void SignInAnew() => Away(TimeSpan.Zero);

    /// <summary>Signs out, and in again after this time.</summary>
    protected void Away(TimeSpan time)
    {
        heroName ??= Me.Name;
        SignOut();
        Venue.Pass(time.TotalSeconds);
        Enter();
    }

    /// <summary>Ends game and world and starts both again, at once or after a while: only what was saved is left.</summary>
    protected void Restart(TimeSpan after = default)
    {
        heroName ??= Me.Name;
        Venue.Sleep(after.TotalSeconds);
        StartAgain();
        Enter();
    }

    /// <summary>The same, and the player stands before the first screen.</summary>
    protected void StartAgain()
    {
        HoldKeys();
        Frames(Consequence);
        Venue.Close();
        Open();
    }

    /// <summary>The line breaks, and the game notices. It tries again by itself: see <see cref="Reconnected"/>.</summary>
    protected void CutLink()
    {
        Order("cut");
        Until(() => !AppNet.main.connected, "the loss of the connection is noticed");
    }

    protected void Reconnected()
    {
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the connection comes back");
        Until(Stands, "the player stands in the world again");
        Arrive(MapParser.Instance.MapId);
    }

    /// <summary>Somebody else comes into the town with a new character, who grows with the hero from now on.</summary>
    protected OtherPlayer Join(string name, Job job = Job.Knight)
    {
        lastTap = null;
        var other = new OtherPlayer(Venue.Home, name, job);
        Frames(Settling);
        return other;
    }

    /// <summary>Waits until another player is sent a reply of this kind, and hands over the oldest.</summary>
    protected T Hears<T>(OtherPlayer other, Predicate<T>? fits = null) where T : class, IMessage, new()
    {
        T? heard = null;
        Until(() => (heard = other.Take<T>()) != null && fits?.Invoke(heard) != false, () => $"{other.Name} is sent {typeof(T).Name}");
        return heard!;
    }

    /// <summary>Lets the better pieces that are offered go on by themselves, and turns down those that would not.</summary>
    protected void SettleOffers()
    {
        for (Wait(1); EquipPutOnView.Instance.IsOpened && !GuideScriptManager.IsInGuide && !NpcDialogView.Instance.IsOpened; Wait(1))
            // Stories, talks and fights put them off.
            if (FadeView.Instance.IsOpened || EquipPutOnView.Instance.FindChild("anchor") is not { ActiveInTree: true }) continue;
            else if (CommonNewItemsAlertView.Instance.IsOpened) Close<CommonNewItemsAlertView>();
            else if (GoodsMindUseView.Instance is { IsOpened: true } offer && offer.FindChild("anchor") is { ActiveInTree: true })
                TurnDown(static () => GoodsMindUseView.Instance.gameObject);
            else if (EquipPutOnView.Instance.curGoods is { } piece && (piece.type != 1 || piece.canAuction != 0))
                TurnDown(static () => EquipPutOnView.Instance.gameObject);

        // Somebody may have begun to talk meanwhile, a gift has come, or the offer has gone by itself.
        void TurnDown(Func<SceneObject?> offer)
        {
            Frames(2 * Settling);
            if (NpcDialogView.Instance.IsOpened) return;
            if (RoleLevelGiftView.Instance.IsOpened || FlowerAlertView.Instance.IsOpened) Press(Key.Escape);
            else if (offer() is { } card) new UIHand(card).Tap("anchor/btn_close");
        }
    }
}
