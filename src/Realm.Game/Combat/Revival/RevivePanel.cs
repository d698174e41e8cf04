/*
 * Holds what the revive panels share: Open stores the terms of the revival, the opening hook turns
 * them into labels and buttons, and Update counts down to the safe way. Clicks and the end of the
 * countdown lead either to ReLife with a code for the chosen way or out of the dungeon. Subclasses
 * supply the texts and the message, and may bend the countdown through SecondsLeft and TimeOver.
 */
namespace Realm.Game.Combat.Revival;

/// <summary>What a panel of the revive window says.</summary>
public sealed record ReviveTexts(string SafeAtDoor, string SafeInCity, string SafeHere, string FirstInCity, string FirstHere, string Revive, string Leave, string Free,
    string CountAtDoor, string CountInCity, string CountHere, string LeaveTip, string LeaveCommand);

/// <summary>
/// Two ways back to life: on the spot, for an item or for money, or safely, which happens by itself when the time is over.
/// The revive window gives the panel its place and opens it.
/// </summary>
public abstract class RevivePanel<T> : BaseView<T> where T : class, new()
{
    public const uint defaultAutoSafeReviveTime = 10;

    const uint ReviveItem = 100055;
    /// <summary>
    /// Codes for ReLife: 2 spends the item, 4 is the safe way, 1 is the way on the spot without the
    /// item.
    /// </summary>
    const uint WithItem = 2, Safely = 4, OnTheSpot = 1;

    [Child("lab_time")] protected UILabel lab_time;
    [Child("btn_queding/cost/lab_num")] protected UILabel lab_cost;
    [Child("btn_queding/cost")] protected UISprite costIcon;
    [Child("lab")] protected UILabel lab;
    [Child("btn_queding")] protected Button btnRevive;
    [Child("btn_safe")] protected ButtonDelay btnSafeRevive;

    public uint reviveCost, itemCount;
    /// <summary>
    /// Open doesn't set this. It is the number shown at opening, while the countdown itself runs to
    /// reviveTime, so the two have to agree.
    /// </summary>
    public uint autoSafeReviveTime = defaultAutoSafeReviveTime;
    /// <summary>When the safe way is taken by itself; real time.</summary>
    public double reviveTime;
    /// <summary>
    /// isShowBtnSafe is also the switch of the countdown: Update does nothing while it is false,
    /// and clears it when the time is over.
    /// </summary>
    public bool isShowBtnSafe, isReviveInTheMainCity, CanRevive;

    protected abstract ReviveTexts Texts { get; }

    static bool AtDoor => MapParser.Instance.IsZazeDoorBoss;
    protected static bool AtDarkBoss => MapParser.Instance is { IsDarkBoss: true } or { IsFalseDarkBoss: true };

    /// <summary>
    /// The fields must be filled before OpenView, since the opening hook reads them. The time is a
    /// moment on the real clock, not a length.
    /// </summary>
    protected void Open(bool isShowBtnSafe, bool isReviveInTheMainCity, bool CanRevive, double reviveTime, uint reviveCost)
    {
        this.isShowBtnSafe = isShowBtnSafe;
        this.isReviveInTheMainCity = isReviveInTheMainCity;
        this.CanRevive = CanRevive;
        this.reviveTime = reviveTime;
        this.reviveCost = reviveCost;
        OpenView();
    }

    public override void Init()
    {
        btnRevive.onClick = OnReviveNowClick;
        btnSafeRevive.onClick = OnReviveNowClick;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        ShowMessage();
        var texts = Texts;
        btnSafeRevive.isEnabled = reviveCost == 0;
        if (AtDoor) btnSafeRevive.SetInitLabel(Word(texts.SafeAtDoor), 0);
        else btnSafeRevive.SetInitLabel(Word(isReviveInTheMainCity ? texts.SafeInCity : texts.SafeHere), MapParser.Instance.MapVo?.revive ?? 0);
        btnSafeRevive.Owner.Active = isShowBtnSafe;
        // Has to follow the line that enables the button by cost, or a cost of 0 would open the
        // safe way early on these maps.
        if (AtDarkBoss) AllowSafeButton(false);
        // Stands only until the first Update writes the seconds that are really left.
        lab_time.text = isShowBtnSafe ? autoSafeReviveTime + Word(isReviveInTheMainCity ? texts.FirstInCity : texts.FirstHere) : "";

        btnRevive.label?.text = Word(CanRevive ? texts.Revive : texts.Leave);
        costIcon.Owner.Active = CanRevive;
        // Without a revival on the spot the button only leaves, so there is no price to work out.
        if (!CanRevive) return;
        itemCount = GoodsMode.Instance.getGoodsCountInBag(ReviveItem);
        // An item in the bag goes before money: with three of them the button shows the item and
        // "1", with none it shows the diamond icon and the cost, or the word for free at 0.
        uint shown = itemCount > 0 ? ReviveItem : GoodsConst.DIAM_GOODS_ID;
        ItemSpriteExt.SetItemIcon(costIcon, BaseDataMgr.instance.getGoodsVo(shown)?.icon ?? 0);
        lab_cost.text = itemCount > 0 ? "1" : reviveCost == 0 ? Word(texts.Free) : reviveCost.ToString();
    }

    /// <summary>What happened.</summary>
    protected abstract void ShowMessage();

    /// <summary>On the dark boss's maps nobody gets up before the time is over.</summary>
    protected void AllowSafeButton(bool allowed)
    {
        btnSafeRevive.isEnabled = allowed;
        btnSafeRevive.Enabled = allowed;
    }

    // ---- the countdown

    public override void Update()
    {
        base.Update();
        if (!isShowBtnSafe) return;
        var texts = Texts;
        double left = SecondsLeft(!AtDoor && !isReviveInTheMainCity);
        // The fraction is cut off, so 4.7 seconds show as 4, and a passed deadline shows 0 and not
        // a negative number.
        lab_time.text = (int)Math.Max(0, left) + Word(AtDoor ? texts.CountAtDoor : isReviveInTheMainCity ? texts.CountInCity : texts.CountHere);
        if (left > 0) return;
        // Cleared before TimeOver, so the safe way is taken once and not again in each following
        // frame.
        isShowBtnSafe = false;
        TimeOver();
    }

    protected virtual double SecondsLeft(bool onTheMap) => reviveTime - Platform.Clocks.Real;

    protected virtual void TimeOver()
    {
        SafeRevive();
        if (AtDarkBoss) AllowSafeButton(true);
    }

    // ---- the two ways

    public void SafeRevive()
    {
        // On Auto the hero would walk straight back to the great beast that has just beaten it.
        if (AppMap.Instance.me is { TaskMonster: { } prey } me && BaseDataMgr.instance.getSysMonsterVo(prey.monsterId)?.quality == MonsterConst.BossQuality)
            me.SetHalfAi(false);
        // The main city and the door boss are reached by quitting the dungeon; only a revival on
        // the map itself is a ReLife request.
        if (isReviveInTheMainCity || AtDoor) LeaveDungeon();
        else RoleMode.Instance.ReLife(Safely);
    }

    public void OnRevive() => RoleMode.Instance.ReLife(OnTheSpot);

    static void LeaveDungeon() => CopyMode.Instance.ApplyQuitCopy();

    /// <summary>
    /// Serves both buttons, and the order of the tests matters. The safe button is recognised
    /// first; then a player who can't revive is asked before leaving. With a cost of 20, one item
    /// in the bag sends code 2 and an empty bag sends code 1.
    /// </summary>
    public void OnReviveNowClick(object? go)
    {
        if (go == btnSafeRevive.Owner) SafeRevive();
        else if (!CanRevive) ConfirmMgr.Instance.ShowOkCancelAlert(Word(Texts.LeaveTip), Word(Texts.LeaveCommand), LeaveDungeon);
        else if (reviveCost > 0 && itemCount > 0) RoleMode.Instance.ReLife(WithItem);
        else OnRevive();
    }
}
