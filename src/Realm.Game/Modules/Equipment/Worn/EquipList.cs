/*
 * Shows what the player wears as pages: one per set, one for star gear and one for blood gear.
 * OpenTheView or OnChangeEquiptBySet notes what is asked for, and HandleAfterOpenView builds the
 * toggles, mounts the list and opens that page. Changing the page sets CurEquiptType first, then
 * FlipEnd refills the cells for it. Model events refill only what is on show, and the figure waits
 * for Update, which makes it once wantsModel is set. Closing puts the page state back, while the
 * chosen set stays in RoleMode.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Equipment.Worn;

/// <summary>What the player wears, set by set, around its figure. It stands in the bag or in the role window.</summary>
public sealed partial class EquipList : WornList<EquipList>
{
    public enum OpenMode { RoleViewMode, BagMode }
    public enum ShowEquiptType { RoleEquipt = 2, BloodEquipt = 3, StarEquip = 25 }

    /// <summary>The pages that an opening may ask for.</summary>
    const byte AsksNothing = 2, AsksSecondSet = 10, AsksStars = 25, AsksBlood = 36;
    const int UnlockIdOfSet0 = 5, UnlockOperation = 1, SecondDeedSet = 2;
    const float UnlockSeconds = 0.1f, UnlockEffectSeconds = 1.5f;
    const string LockEffect = "10602", OpenEffect = "10603";

    static readonly Vector3 PlaceInBag = new(-252, 0, 0);

    /// <summary>The slots have been filled anew.</summary>
    public static event Action<object?>? EquipListLoadFinished;

    /// <summary>Set at each logout, for scripts.</summary>
    [OutlivesLogout]
    public static bool ReLoginTag;

    [Child("ground")]                              SceneObject ground;
    [Child("Background/name")]                     UILabel playerName;
    [Child("Background/vip")]                      UISprite vip;
    [Child("Background/exp")]                      UISlider experience;
    [Child("Background/exp/label")]                UILabel experienceText;
    [Child("Background/TypeTog/btn_Blood/hhhd")]   SceneObject bloodDot;
    [Child("Background/TypeTog/btn_Star/hhhd")]    SceneObject starDot;
    [Child("Background/role/model")]               TurningModel model;
    [Child("Background/role/fight_bg/Label")]      CountUp fightPoint;
    [Child("unlock")]                              Button btn_unlock;
    [Child("unlock/effect")]                       EffectSlot go_LockEffect;
    [Child("unlocking")]                           EffectSlot go_OpenEffect;

    OpenMode _openMode;
    /// <summary>
    /// One of the Asks codes above, not the index of a set.
    /// </summary>
    byte set = AsksNothing;
    /// <summary>A set that was asked for while the layout was on its way.</summary>
    int? wantedSet;
    /// <summary>
    /// The first tells whether the last press really changed the page, so that the columns have to
    /// turn; the second asks Update for a new figure.
    /// </summary>
    bool initequiptInfo, wantsModel;
    int unlockTimer;

    public ShowEquiptType CurEquiptType { get; private set; } = ShowEquiptType.RoleEquipt;
    public int subPanelId { get; private set; }

    /// <summary>
    /// Null while the model holds nothing or something other than a RoleDisplay, so callers use it
    /// with a null check.
    /// </summary>
    RoleDisplay? display => model.Display as RoleDisplay;

    static MeVo Me => MeVo.instance;
    static byte ShownSet => RoleMode.Instance.curSet;

    // ---- ways in

    public void setParent(SceneObject parent, OpenMode openMode) => (this.parent, mParentObject, _openMode) = (parent, parent, openMode);

    public void OpenTheView(byte set, int subPanelId)
    {
        (this.set, this.subPanelId) = (set, subPanelId);
        OpenView();
    }

    public void OnChangeEquiptBySet(int set)
    {
        // Before the layout is ready there are no toggles to find, so the wish is kept and
        // OpenAskedPage brings it back here. A set without a toggle is ignored.
        if (!IsOpened || !isInited) wantedSet = set;
        else if (set != ShownSet && go_typeTog.Owner.Find(set.ToString()) is { } toggle)
        {
            SetPos();
            OnEquipBtnClick(toggle);
        }
    }

    // ---- opening

    public override void Init()
    {
        base.Init();
        (btn_blood.onClick, btn_star.onClick, btn_unlock.onClick) = (OnBloodBtnClick, OnStarBtnClick, OnUnlockClick);
        btn4.Owner.Active = btn5.Owner.Active = !GameConfig.IS_BANSHU;
        foreach (var (place, cell) in equipList)
            if (BloodMode.Instance.IsBloodPos(place)) bloodHDs[place] = cell.FindChild("hhhd")!;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, RoleUpdated);
        Listen(SpriteDeedDModel.Instance, DeedsUpdated);
        Listen(GuarderMode.Instance, GuardsUpdated);
        Listen(BloodMode.Instance, BloodUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The toggles come first, since the set below is found by the name of its toggle.
        BuildToggles();
        Mount();
        ShowText();
        // The last set goes on show before the asked page, because OnChangeEquiptBySet does
        // nothing when asked for the set that is already current. If its toggle is missing or
        // hidden, btn_mode stands in.
        ShowSet(go_typeTog.Owner.Find(ShownSet.ToString()) is { Active: true } shown ? shown : btn_mode);
        OpenAskedPage();
        if (GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK) vip.Owner.Active = false;
        // Follows the choice of page, since it decides by CurEquiptType whether a figure is wanted
        // and whether the cells of a set are filled.
        ResetModel();
    }

    void BuildToggles()
    {
        var strip = go_typeTog.Owner;
        // Runs past the job level to hide toggles left from a higher one. With level 2 and toggles
        // named 0 to 4, the first three are shown and 3 and 4 hidden; a number without a toggle is
        // passed over.
        for (int i = 0; i <= Math.Max(Me.ChangeJobLevel, strip.ChildCount); i++)
        {
            var toggle = strip.Find(i.ToString());
            if (i > Me.ChangeJobLevel)
            {
                toggle?.Active = false;
                continue;
            }
            toggle ??= btn_mode.Clone(strip);
            (toggle.Name, toggle.SiblingIndex, toggle.Active) = (i.ToString(), i, true);
            // The name given above is the set's number, which OnEquipBtnClick and ShowSet parse
            // back.
            var button = toggle.Get<Button>()!;
            (button.text, button.onClick) = (Word("EquipList_1300", i), OnEquipBtnClick);
        }
        btn_blood.SetActive(OpenLevelLimitManager.CheckOpenState(Function.BloodEquip));
        go_typeTog.Reposition();
    }

    void Mount()
    {
        bool inBag = _openMode == OpenMode.BagMode;
        gameObject!.PlaceLocally(inBag ? PlaceInBag : Vector3.Zero, Quaternion.Identity, Vector3.One);
        // The role window has slots of its own in this place.
        ground.Active = !inBag;
        RiseOverHost();
    }

    void OpenAskedPage()
    {
        // The first match wins: a set wished for during loading, then the asked code, then newly
        // dressed blood gear, then a recorded deed, and btn_mode when nothing else applies.
        if (wantedSet is { } wanted) OnChangeEquiptBySet(wanted);
        else if (set == AsksSecondSet) OnChangeEquiptBySet(1);
        else if (set == AsksStars) OnStarBtnClick(btn_star.Owner);
        else if (set == AsksBlood || BloodMode.Instance.HasDressedEquip()) OnBloodBtnClick(btn_blood.Owner);
        else if (SpriteDeedDModel.Instance.HasDressRecord(out byte deedSet) && deedSet == SecondDeedSet)
        {
            // Deed set 2 is index 1 here. It is written directly, without ShowSet, as the star
            // page opens next; Update returns to this set once that window is closed.
            RoleMode.Instance.curSet = 1;
            OnStarBtnClick(btn_star.Owner);
        }
        else ShowSet(btn_mode);
        wantedSet = null;
    }

    void ShowText()
    {
        UIUtils.SetVipSprite(vip, Me.vip);
        playerName.SetLiteral(Me.Name ?? "");
        // A full value of 0 gives an empty bar instead of a division by zero. The cast keeps the
        // fraction: 150 of 600 gives 0.25.
        experience.value = Me.expFull == 0 ? 0 : (float)Me.exp / Me.expFull;
        experienceText.text = $"{Me.exp}/{Me.expFull}";
        fightPoint.Show(Me.fightPoint);
    }

    void ResetModel()
    {
        // A figure that already has the player's skin is kept; otherwise only the wish is noted,
        // and Update makes it.
        if (CurEquiptType == ShowEquiptType.RoleEquipt && !(display?.PlayerVo is { } shown && Me.SkinEquals(shown))) wantsModel = true;
        display?.PlayShowAnimation();
        // The blood page is left out because FlipEnd fills it.
        if (CurEquiptType != ShowEquiptType.BloodEquipt) UpdateRoleEquipInfo();
    }

    public override void Update()
    {
        bloodDot.SetActive_EX(BloodMode.Instance.CanStren || BloodMode.Instance.CompoundHHHD);
        starDot.SetActive_EX(StarEquipMode.Instance.ShowTips);
        // The star page lies in another window: when the player comes back from it, the set is here again.
        if (CurEquiptType == ShowEquiptType.StarEquip && !StarEquipView.Instance.IsOpened && !AlchemyView.Instance.IsOpened)
            OnEquipBtnClick(go_typeTog.Owner.Find(ShownSet.ToString()) ?? btn_mode);
        // The figure comes after the slots and the cells of the bag: no frame has to make them all.
        if (!wantsModel || GoodsView.Instance.IsFilling) return;
        // Cleared before the figure is made, so that one wish makes one figure.
        wantsModel = false;
        model.ShowMe();
        display?.PlayShowAnimation();
    }

    // ---- pages

    void OnEquipBtnClick(SceneObject toggle)
    {
        int chosen = int.Parse(toggle.Name);
        // A set needs as many job changes as its number: at level 1, set 2 only brings a message.
        if (Me.ChangeJobLevel < chosen)
        {
            MessageManager.Show(Word("EquipList_1400", chosen));
            return;
        }
        // Has to be worked out before ShowSet, which overwrites both values compared here.
        initequiptInfo = chosen != ShownSet || CurEquiptType != ShowEquiptType.RoleEquipt;
        ShowSet(toggle);
        // FlipEnd is handed to TurnAway, so the cells are refilled as part of the turn. Pressing
        // the set on show turns nothing.
        if (initequiptInfo) TurnAway(FlipEnd);
    }

    void ShowSet(SceneObject toggle)
    {
        (RoleMode.Instance.curSet, CurEquiptType) = (byte.Parse(toggle.Name), ShowEquiptType.RoleEquipt);
        // Reads the set and the page, so it must follow their assignment.
        ShowLock();
        // Asks for a figure only where none stands, so going from set to set keeps the same one.
        wantsModel = display == null;
        model.Owner.Active = EquiptList.Active = true;
        GoodsView.Instance.SetStarViable(true);
        Mark(toggle, "yq_dz_1");
    }

    void OnStarBtnClick(SceneObject button)
    {
        if (!OpenLevelLimitManager.CheckOpenState(Function.StarMarks, isShowTips: true) || StarEquipView.Instance.IsOpened) return;
        Leave(ShowEquiptType.StarEquip);
        BloodEquipView.Instance.CloseView();
        model.Owner.Active = false;
        StarEquipView.Instance.OpenView();
        Mark(button, "bb_diban1");
    }

    void OnBloodBtnClick(SceneObject button)
    {
        if (!OpenLevelLimitManager.CheckOpenState(Function.BloodEquip, isShowTips: true)) return;
        // Compared before Leave changes the page, or it would always be false.
        initequiptInfo = CurEquiptType != ShowEquiptType.BloodEquipt;
        Leave(ShowEquiptType.BloodEquipt);
        GoodsView.Instance.SetStarViable(false);
        Mark(button, "yq_dz_1");
        // Newly dressed gear is filled in at once, without turning the columns away first.
        if (initequiptInfo && BloodMode.Instance.HasDressedEquip()) FlipEnd();
        else if (initequiptInfo) TurnAway(FlipEnd);
        // By now the page is no longer StarEquip, so Update doesn't take the closed star window
        // for a return to the set.
        StarEquipView.Instance.CloseView();
    }

    /// <summary>
    /// Drops a figure still wished for as well as the one that stands, so neither turns up on the
    /// new page; ShowSet asks for another on the way back.
    /// </summary>
    void Leave(ShowEquiptType page)
    {
        (CurEquiptType, wantsModel) = (page, false);
        model.Clear();
        ShowLock();
    }

    /// <summary>
    /// Reads the page when it runs, so a page chosen during the turn is the one that gets filled.
    /// </summary>
    void FlipEnd()
    {
        RefillIfShown();
        // Between blood gear stands the soul that the hero wears.
        bool hasSoul = CurEquiptType == ShowEquiptType.BloodEquipt && Me.soulId != 0;
        model.Owner.Active = hasSoul || CurEquiptType == ShowEquiptType.RoleEquipt;
        if (hasSoul) model.Show(DisplayCreater.CreateSoul(Me.soulId));
        TurnBack();
    }

    // ---- the lock of a new set

    void ShowLock()
    {
        // A timer still running from OnUnlockClick could otherwise hide the button of a set chosen
        // just after the press.
        Platform.Timers.Cancel(unlockTimer);
        // Set 0 is never locked. The others look for their number plus 5: set 1 needs 6 in
        // unLockList, set 2 needs 7.
        bool locked = CurEquiptType == ShowEquiptType.RoleEquipt && ShownSet != 0
            && !RoleMode.Instance.unLockList.Contains((ushort)(ShownSet + UnlockIdOfSet0));
        btn_unlock.SetActive(locked);
        go_LockEffect.Show(LockEffect, locked);
    }

    void OnUnlockClick(SceneObject button)
    {
        go_OpenEffect.Play(OpenEffect, UnlockEffectSeconds);
        Platform.Timers.Cancel(unlockTimer);
        // The button goes after 0.1 seconds without waiting for an answer. When UPDATE_UNLOCK
        // arrives, ShowLock decides again from unLockList.
        unlockTimer = Opening.After(UnlockSeconds, () => btn_unlock.SetActive(false));
        RoleControl.Instance.Send_3_72(UnlockOperation, (ushort)(ShownSet + UnlockIdOfSet0));
    }

    // ---- what changes meanwhile

    void RoleUpdated(object sender, int code)
    {
        switch (code)
        {
            case RoleMode.UPDATE_ROLE_ATTR or RoleMode.PLAYER_UPGRADE_INFO: ShowText(); break;
            case RoleMode.UPDATE_EQUIP: RefillIfShown(); break;
            case RoleMode.UPDATE_WEAPON:
                // The standing figure is changed in place; without one there is nothing to do, as
                // a new figure is made from Me.
                display?.ChangeWeapon(Me.WeaponId, true, false);
                display?.ChangeBody(null, Me.fashionId, false);
                break;
            case RoleMode.UPDATE_UNLOCK: ShowLock(); break;
        }
    }

    void DeedsUpdated(object sender, int code)
    {
        if (code is SpriteDeedDModel.Update_Info or SpriteDeedDModel.UPDATE_SPRITE_DRESSED) RefillIfShown();
    }

    void GuardsUpdated(object sender, int code)
    {
        if (code == GuarderMode.EQUIP_GUARDER) UpdateGuarder();
    }

    void BloodUpdated(object sender, int code)
    {
        if (code == BloodMode.BLOOD_EQUIPT && CurEquiptType == ShowEquiptType.BloodEquipt) UpdateBloodEquipInfo();
    }

    /// <summary>
    /// The star page has no refill here, because its cells lie in another window.
    /// </summary>
    void RefillIfShown()
    {
        if (CurEquiptType == ShowEquiptType.RoleEquipt) UpdateRoleEquipInfo();
        else if (CurEquiptType == ShowEquiptType.BloodEquipt) UpdateBloodEquipInfo();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        (set, wantedSet, CurEquiptType, initequiptInfo, wantsModel) = (AsksNothing, null, ShowEquiptType.RoleEquipt, false, false);
        // A timer left running would still act on the list after it has closed.
        foreach (int timer in (ReadOnlySpan<int>)[VpTimeId, unlockTimer]) Platform.Timers.Cancel(timer);
        // A list closed in mid turn would keep its columns askew, so each turn is stopped, rewound
        // and set straight.
        foreach (var column in EquiptList.Children)
        {
            var turn = column.Get<TweenRotation>()!;
            (turn.Enabled, turn.tweenFactor, column.LocalAngles) = (false, 0, Vector3.Zero);
        }
        EndDeedFlight();
        // A tip still held down at closing would otherwise stay active for the next opening.
        flowerTips.Active = loveTips.Active = false;
        base.HandleBeforeCloseView();
    }

    /// <summary>A role window that waited below the bag takes the list over.</summary>
    public override void CloseView()
    {
        // Read before the base closes the list, since IsOpened no longer answers this afterwards.
        bool leavesBag = IsOpened && _openMode == OpenMode.BagMode;
        base.CloseView();
        if (leavesBag && RoleView.Instance is { IsOpened: true, gameObject.ActiveInTree: true })
            RolePropView.Instance.showRolePropEquipList();
    }
}
