/*
 * Shows one monster's HP as a stack of layers, with its name, shields and a countdown. A battle
 * code leads through UpdateTopRightHpBar to GetMonsterInfo, which compares the monster with
 * MonsterInfo and shownHp to decide what to redraw. ShowLayers sets the bar and a goal for the
 * trail; StepTarget, called from Update, moves the trail and counts the shield down. InitTarget
 * must run before the rest, as it reads the full width of the bar from the layout. HideTarget ends
 * the showing but leaves MonsterInfo set, which keeps a dead boss from coming back.
 */
using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

// The boss that is fought, at the top of the screen: its HP lies in layers, and what it lost trails behind for a moment.
public sealed partial class MainTopLeftView
{
    const int Boss = 3, ShieldBuff = 400001, VigourIcon = 900042;
    /// <summary>
    /// Both in seconds: PulseTime is the least gap between two pulses, DeathTime how long the bar
    /// of a fallen boss stays up.
    /// </summary>
    const double PulseTime = 0.2, DeathTime = 1.5;

    /// <summary>
    /// UpdateIconGroup moves this root, while HideTarget switches off the info node below it, so
    /// neither undoes the other.
    /// </summary>
    [Child("btn_Otherhead/root")] SceneObject go_hpRoot;
    /// <summary>The head of whom the player fights.</summary>
    [Child("btn_Otherhead/root/info")] public Button btn_othershead;
    [Child("btn_Otherhead/root/info/background")] UISprite othersheadSprite;
    [Child("btn_Otherhead/root/info/name")] UILabel labothersName;
    [Child("btn_Otherhead/root/info/lab_owner_tips")] SceneObject go_ownerTips;
    /// <summary>
    /// The topmost layer. othersBackImg is the layer under it, and sp_hpM is the trail, sized by
    /// Fill with the same full width.
    /// </summary>
    [Child("btn_Otherhead/root/info/hp/img")] UISprite othershpImg;
    [Child("btn_Otherhead/root/info/hp/back")] UISprite othersBackImg;
    [Child("btn_Otherhead/root/info/hp/img_M")] UISprite sp_hpM;
    [Child("btn_Otherhead/root/info/hp/value")] UILabel othersHpValue;
    [Child("btn_Otherhead/root/info/hp/value1")] UILabel othersHpValuePer;
    [Child("btn_Otherhead/root/info/sheild")] UISlider sli_monsterSheild;
    [Child("btn_Otherhead/root/info/buffSheild")] UISlider sli_buffSheild;
    [Child("btn_Otherhead/root/info/buffSheild/value")] UILabel lab_buffSheild;
    [Child("btn_Otherhead/root/info/naili")] UISlider nali;

    [Child("btn_Otherhead/root/info/go_vig")] SceneObject go_vig;
    [Child("btn_Otherhead/root/info/go_vig/sp_vig")] UISprite sp_vig;
    [Child("btn_Otherhead/root/info/go_vig/lab_vig")] UILabel lab_vig;
    [Child("btn_Otherhead/root/info/sp_icon_attr")] UISprite sp_icon_attr;

    // From the last layer's colour up; more than eight begin again.
    static readonly string[] Cycle = ["xt_r", "xt_o", "xt_p1", "xt_p2", "xt_b2", "xt_b1", "xt_g2", "xt_g1"];
    /// <summary>
    /// Indexed by the total number of layers, 0 to 8. Row n holds n names, so an index from 1 to n,
    /// less one, stays inside it.
    /// </summary>
    static readonly string[][] Tables =
    [
        [], ["xt_r"], ["xt_g1", "xt_r"], ["xt_g1", "xt_o", "xt_r"], ["xt_g1", "xt_p1", "xt_o", "xt_r"], ["xt_g1", "xt_p2", "xt_p1", "xt_o", "xt_r"],
        ["xt_g1", "xt_b2", "xt_p2", "xt_p1", "xt_o", "xt_r"], ["xt_g1", "xt_b1", "xt_b2", "xt_p2", "xt_p1", "xt_o", "xt_r"],
        ["xt_g1", "xt_g2", "xt_b1", "xt_b2", "xt_p2", "xt_p1", "xt_o", "xt_r"],
    ];

    /// <summary>
    /// Stays set after HideTarget, so that GetMonsterInfo can tell the return of the same monster
    /// from a new one.
    /// </summary>
    MonsterVo? MonsterInfo;
    (ulong Hp, ulong Full) shownHp;
    /// <summary>
    /// -1 is neither a number of layers nor a percentage that occurs, so the first bar writes both
    /// labels.
    /// </summary>
    int hpWidth, shownLayers = -1, shownPercent = -1, hideTimer;
    /// <summary>
    /// The trail and its target are parts of one layer, from 0 to 1, not of the whole HP. The speed
    /// is in such parts per second.
    /// </summary>
    float trail, doHpMoveTarget, doHpMoveSpeed;
    Vector3 ownerTipsPlace;
    bool doHpMove, isRunShield;
    /// <summary>
    /// lastStep and pulseEnd belong to the game clock, while shieldEndTime is compared with the
    /// real one; the two must not be mixed.
    /// </summary>
    double lastStep, pulseEnd, shieldEndTime, shieldTotalTime;

    /// <summary>
    /// Notes the width and the place of the layout before anything changes them. Run again after a
    /// hit, it would take the shortened bar for a full one.
    /// </summary>
    void InitTarget()
    {
        (hpWidth, ownerTipsPlace) = (othershpImg.width, go_ownerTips.LocalPosition);
        btn_othershead.Owner.Active = false;
    }

    /// <summary>
    /// Makes the next report count as another monster, so that name, layers and HP are drawn anew
    /// even if it is the same one.
    /// </summary>
    void ClearTarget()
    {
        UpdateBuffSheildInfo(null);
        MonsterInfo = null;
        shownHp = default;
        HideTarget();
    }

    void HideTarget()
    {
        // A timer left from a death would fire later and hide whatever bar is up by then.
        Platform.Timers.Cancel(hideTimer);
        btn_othershead.Owner.Active = false;
        StopShield();
    }

    // ---- whom it shows

    public bool ShowsBoss => btn_othershead is { IsActiveAndEnabled: true };

    public void UpdateMonstarHp(object sender, int code)
    {
        if (code == BattleMode.UpdateTopRightHpBar) UpdateTopRightHpBar();
    }

    public void UpdateTopRightHpBar()
    {
        if (MapParser.Instance.IsDoubleEggRobber || BattleMode.Instance.curMonster is not { } monster) return;
        switch (BattleMode.Instance.MonsterType)
        {
            case 1 or 2 or 4:
                DamageCheck.Instance.ShowOtherHead = false;
                // The bar of a boss that has just fallen is seen to its end.
                if (MonsterInfo is not { CurHp: 0 }) HideTarget();
                break;
            case Boss when MapMode.Instance.isShowHead != 0:
                GetMonsterInfo(monster);
                break;
        }
    }

    public void TryCloseHP()
    {
        if (IsOpened && gameObject != null) HideTarget();
    }

    /// <summary>Players who fight each other see their bars over their heads.</summary>
    public void GetPlayerInfo(PlayerVo temp) { }

    // A boss that was left alone has gone home, and with it its bar.
    void CheckTargetIsHere()
    {
        // A boss without HP is passed over: it may be gone from the list while hideTimer still
        // keeps its bar up.
        if (MonsterInfo is not { CurHp: > 0 } monster || !btn_othershead.Owner.Active) return;
        foreach (var display in AppMap.Instance.monsterList)
            if (display.MonsterVo == monster) return;
        HideTarget();
    }

    // ---- the bar

    public void GetMonsterInfo(MonsterVo temp)
    {
        if (temp.SysMonsterVO is not { } record) return;
        bool another = MonsterInfo != temp, appears = !btn_othershead.Owner.Active;
        // A repeated report of the same dead boss must leave the timer running. Its HP is
        // unchanged, so the method returns before a new timer is set, and the bar would stay.
        if (another || temp.CurHp > 0) Platform.Timers.Cancel(hideTimer);
        MonsterInfo = temp;
        // The bar of this boss has already closed after its death; a late report must not open it
        // again.
        if (appears && !another && temp.CurHp == 0) return;
        btn_othershead.Owner.Active = true;
        if (another || appears)
        {
            HideMenu(null);
            isPlayer = false;
            ShowWho(temp, record);
        }
        // The vigour that is left changes during the fight.
        else if (go_vig.Active) ShowName(temp, record);
        // Both shields come before the comparison of the HP, because they can change while the HP
        // stands still.
        ShowElementShield(temp);
        StartShield(temp);
        // This also keeps the steps for a death from repeating: a second report with 0 HP equals
        // shownHp and ends here.
        if (!another && !appears && shownHp == (temp.CurHp, temp.Hp)) return;
        Pulse();
        // An hp_count of 0 becomes one layer, since LayersOf and SpritesOf divide by the count.
        ShowLayers(temp, Math.Max(1, record.hp_count), another || appears);
        shownHp = (temp.CurHp, temp.Hp);
        if (temp.CurHp > 0) return;
        DamageCheck.Instance.ShowOtherHead = false;
        // The map's own kind of clearing stands in the place of the report's.
        CopyClearManager.Instance.addCopyClearData((CopyClearDataType)MapParser.Instance.ClearType, temp.monsterId, 0);
        Platform.Timers.Cancel(hideTimer);
        hideTimer = btn_othershead.Owner.Scope.After((float)DeathTime, HideTarget);
    }

    void ShowWho(MonsterVo monster, SysMonsterVo record)
    {
        othersheadSprite.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
        othersheadSprite.spriteName = monster.Icon.ToString(CultureInfo.InvariantCulture);
        ShowName(monster, record);
        go_ownerTips.Active = MapParser.Instance.IsBossMap || MapParser.Instance.IsWildBossMap;
    }

    // Fights with the bosses between worlds cost vigour.
    void ShowName(MonsterVo monster, SysMonsterVo record)
    {
        int level = (int)(monster.Level != 0 ? monster.Level : record.lvl);
        labothersName.text = $"{record.name}  Lv. {level}";
        // On other maps this stays null, which hides the vigour, empties the attribute icon and
        // keeps the plain name.
        var boss = MapParser.Instance.IsCrossBoss ? BaseDataMgr.instance.GetItem<SysCrossBoss>(row => row.id == monster.monsterId) : null;
        go_vig.SetActive_EX(boss != null);
        sp_icon_attr.spriteName = boss == null ? "" : WorldServerModel.Instance.GetAttrIconName(boss.element_type);
        if (boss == null) return;
        if (!WorldServerModel.Instance.CanCollection(boss.task_type))
            labothersName.text = StringUtils.Fill(LanguageManager.GetWord(monster.Level != 0 ? "MainTopLeftView_800" : "MainTopLeftView_700"), record.name, level);
        lab_vig.text = $"[{(WorldServerModel.Instance.remainFightVig < boss.vigour ? "ff2d2d" : "5cd85c")}]x{boss.vigour}";
        sp_vig.SetItemIcon(VigourIcon);
        // Placed by the width of the label, so it must follow the last change of the name.
        go_vig.LocalPosition = labothersName.Owner.LocalPosition + new Vector3(labothersName.width + 30, 0, 0);
    }

    void ShowLayers(MonsterVo monster, int count, bool another)
    {
        var (layers, rate) = LayersOf(monster.CurHp, monster.Hp, count);
        // Another monster can have the same number of layers out of a different count, and so
        // other colours; the number alone does not decide.
        if (another || layers != shownLayers)
        {
            shownLayers = layers;
            var (front, back) = SpritesOf(layers, count);
            othershpImg.spriteName = front;
            othersBackImg.Owner.Active = back != null;
            if (back != null) othersBackImg.spriteName = back;
            othersHpValue.text = count == 1 ? "" : VoUtils.ConvertToColorStr($"x{layers}", "bs_");
        }
        // The share of the whole HP, not of the layer, rounded to hundredths first: 1,234 of
        // 10,000 is 0.1234, then 0.12, then 12%.
        int percent = monster.Hp == 0 ? 0 : (int)MathF.Round(MathF.Round((float)monster.CurHp / monster.Hp, 2) * 100);
        if (percent != shownPercent)
        {
            shownPercent = percent;
            othersHpValuePer.text = $"{percent}%";
        }
        Fill(othershpImg, rate);
        // A rate above the trail means healing or a fresh layer, and the trail jumps along.
        // Otherwise it stays and gets the speed that closes the gap in 0.2 seconds: from 0.9 to
        // 0.5 that is 2 per second. After a jump the speed is 0, and the next DoHpMove ends the
        // move.
        if (another || rate > trail) Fill(sp_hpM, trail = rate);
        (doHpMove, doHpMoveTarget, doHpMoveSpeed) = (true, rate, Math.Max(0, (trail - rate) / 0.2f));
    }

    /// <summary>Layers that still hold something, and how full the topmost is.</summary>
    public static (int Layers, float Rate) LayersOf(ulong hp, ulong full, int count)
    {
        // A layer is full divided by count, rounded up and at least 1; count must be above 0. With
        // 900 HP in 3 layers it holds 300, so 450 HP leave 150 on top: 2 layers, the topmost at
        // 0.5.
        ulong layer = Math.Max(1, (full + (ulong)count - 1) / (ulong)count), top = hp % layer;
        // HP on the edge of a layer leaves no remainder although that layer is full: 600 of 900
        // gives 2 layers at rate 1. With 0 HP both results are 0.
        if (top == 0 && hp != 0) top = layer;
        return ((int)((hp + layer - 1) / layer), (float)top / layer);
    }

    /// <summary>The colour of the topmost layer and of the one that shows behind it.</summary>
    public static (string Front, string? Back) SpritesOf(int layers, int count)
    {
        // When all layers are left the remainder is 0, which the next line turns back into count.
        // An index below 2 has no layer behind it, so ShowLayers hides the back sprite.
        int index = layers % count;
        if (index == 0 && layers >= 1) index = count;
        if (index < 2) return ("xt_r", null);
        // Counts up to 8 have their own row, larger ones go round Cycle. Layer 10 of 12 takes
        // Cycle[9 % 8], xt_o, in front of Cycle[8 % 8], xt_r.
        return count < Tables.Length ? (Tables[count][index - 1], Tables[count][index - 2]) : (Cycle[(index - 1) % Cycle.Length], Cycle[(index - 2) % Cycle.Length]);
    }

    // Its ends keep their shape.
    void Fill(UISprite bar, float rate)
    {
        // With a full width of 200, a rate of 0.01 gives 2 and hides the bar, while 0.02 gives 4
        // and shows it.
        int width = (int)MathF.Round(hpWidth * rate);
        bar.Owner.Active = width > 3;
        bar.width = width;
    }

    void Pulse()
    {
        // Hits within PulseTime of the last pulse start no new one. Growing and shrinking take
        // 0.05 seconds each, which fits into that gap.
        if (Platform.Clocks.Game < pulseEnd) return;
        pulseEnd = Platform.Clocks.Game + PulseTime;
        var head = btn_othershead.Owner;
        // Back to rest first, so that an offset or scale left by an earlier tween does not add up.
        head.LocalPosition = Vector3.Zero;
        head.LocalScale = Vector3.One;
        TweenShake.Begin(head, 0.1f, new(2, 2, 0));
        TweenScale.Begin(head, 0.05f, new(1.05f)).onFinished.AddOnce(PulseBack);
    }

    void PulseBack() => TweenScale.Begin(btn_othershead.Owner, 0.05f, Vector3.One);

    // ---- shields

    void ShowElementShield(MonsterVo monster)
    {
        // A full strength of 0 means that there is no such shield, and it also keeps the division
        // below away from zero.
        bool has = monster.ElementStren != 0;
        if (sli_monsterSheild.Owner.Active != has) sli_monsterSheild.Owner.Active = has;
        if (has) sli_monsterSheild.value = (float)monster.CurElementStren / monster.ElementStren;
    }

    public void UpdateBuffSheildInfo(PMonShield? p)
    {
        if (!isInited) return;
        sli_buffSheild.Owner.Active = p is { shield: > 0 };
        if (p is not { shield: > 0 }) return;
        // A shieldFull of 0 counts as 1, so the division always has a divisor.
        sli_buffSheild.value = (float)p.shield / Math.Max(1, p.shieldFull);
        lab_buffSheild.text = Word("MainTopLeftView_600") + p.shield.ToString("N0", CultureInfo.InvariantCulture);
    }

    void StartShield(MonsterVo monster)
    {
        var map = MapParser.Instance;
        // The && binds before the ||: it returns when a countdown already runs, or when none of
        // the three kinds of map applies.
        if (isRunShield || !map.IsNotCutHpMonsterMap(monster) && !map.IsFalseWildLeaderMap && !map.IsFalseDarkBoss) return;
        foreach (var buff in monster.Buffer)
        {
            if (buff.id != ShieldBuff) continue;
            // Milliseconds become seconds: 8000 gives 8. Without a buffVo the total is 0 and no
            // countdown starts, so StepTarget does not divide by zero.
            shieldTotalTime = (buff.buffVo?.last_val ?? 0) / 1000.0;
            shieldEndTime = buff.endTime;
            isRunShield = shieldTotalTime > 0;
            return;
        }
    }

    void StopShield()
    {
        // Dropped even without a layout, so that no later step goes on with an old shield.
        isRunShield = false;
        // Maps also change before this view has its layout.
        if (!isInited) return;
        nali.Owner.Active = false;
        SetOwnerTipsPos(true);
    }

    /// <summary>The hint stands right below the HP, or steps down for the countdown of the shield.</summary>
    public void SetOwnerTipsPos(bool state) => go_ownerTips.LocalPosition = ownerTipsPlace - new Vector3(0, state ? 0 : 12, 0);

    // ---- every step

    void StepTarget()
    {
        StepScroll();
        double now = Platform.Clocks.Game;
        DoHpMove((float)(now - lastStep));
        // Moved on even while nothing trails. Otherwise the first step after a quiet time would
        // get all of that time as its delta and finish the trail at once.
        lastStep = now;
        if (!isRunShield) return;
        double left = shieldEndTime - Platform.Clocks.Real;
        if (left <= 0 || !btn_othershead.Owner.Active)
        {
            StopShield();
            return;
        }
        nali.Owner.SetActive_EX(true);
        SetOwnerTipsPos(false);
        // The share of the time that is left: 2 of 8 seconds give 0.25.
        nali.value = (float)(left / shieldTotalTime);
    }

    public void DoHpMove(float delta)
    {
        if (!doHpMove) return;
        trail -= doHpMoveSpeed * delta;
        // A long step can carry the trail past its target, so it is set exactly there before it
        // stops.
        if (trail <= doHpMoveTarget)
        {
            trail = doHpMoveTarget;
            doHpMove = false;
        }
        Fill(sp_hpM, trail);
    }

    // The icons that unfold take its place.
    void UpdateIconGroup(object sender, int code)
    {
        // Moved out of sight rather than switched off, so the Active state that the other checks
        // read still tells whether a boss is shown.
        if (code == CMessageModel.UPDATE_MAINICON_OUT) go_hpRoot.LocalPosition = new(0, 1000, 0);
        else if (code == CMessageModel.UPDATE_MAINICON_IN) go_hpRoot.LocalPosition = Vector3.Zero;
    }
}
