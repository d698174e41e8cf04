/*
 * Draws one list entry for a daily or a timed activity and leads the player to it. Each typed
 * InitData fills the shared fields, sets one of m_taskDailyVo and m_taskLimitVo and clears the
 * other, and ends in InitData(), which redraws everything. Later code tells the kinds apart by
 * which of the two is null. Step then keeps the timed button and the ticket button current, and a
 * click on the button reaches Go, mostly by way of the map check.
 */
namespace Realm.Game.Modules.Daily.Hub;

/// <summary>One activity in the hub's list, daily or timed: what it gives, what is left of it, and the button that leads there.</summary>
public sealed partial class ExperienceItem : ItemRender
{
    /// <summary>
    /// InitIcon casts the numbers of an activity's jb array to this enum, so the order of the names
    /// and the start at 1 must match that data.
    /// </summary>
    public enum JbType { recommend = 1, singlePlayer, teamPlay, timeLimited, expTips, goldTips, euiptTips, ItemTips }

    const int ButtonWidth = 105, ButtonHeight = 48;
    const string RunningEffect = "560001";
    /// <summary>Seconds after a fill from which on it keeps itself up to date.</summary>
    const float Rest = 1;

    [Child("btn")]                           Button btn;
    [Child("btn/hhhd")]                      SceneObject btnDot;
    [Child("btn/btn_effect")]                EffectSlot btnEffect;
    [Child("info")]                          SceneObject info;
    [Child("info/hhhd")]                     SceneObject dot;
    [Child("info/title")]                    UILabel title;
    [Child("info/times")]                    UILabel times;
    [Child("info/l_jb")]                     UISprite l_jb;
    [Child("info/r_jb")]                     UISprite r_jb;
    [Child("info/v0")]                       UILabel attempts;
    [Child("info/v1")]                       UILabel gain;
    [Child("info/lvl")]                      UILabel lvl;
    [Child("info/countdowntime")]            UILabel countdown;
    [Child("info/over")]                     UILabel over;
    [Child("info/over/bg")]                  UISprite overBg;
    [Child("info/add")]                      Button add;
    [Child("info/add/hhhd")]                 SceneObject addDot;
    [Child("info/guildtips")]                SceneObject guildtips;
    [Child("info/item/0")]                   Button cell;
    [Child("info/item/0/icon")]              UISprite icon;
    [Child("info/item/0/effect_background")] UISprite ground;
    [Child("info/item/0/color_border")]      UISprite border;

    uint m_taskID;
    SysDailyActivityVo? m_taskDailyVo;
    SysCrontabActivity? m_taskLimitVo;
    /// <summary>
    /// initBtn tells that SetBtnState has drawn the button since the last InitData().
    /// </summary>
    bool m_isOpen, initBtn;
    string m_strName = "", m_icon = "";
    int m_color;
    uint[] m_jb = [];
    /// <summary>
    /// Real time of the last fill. Step does not move it, so once Rest has passed, each call of
    /// Step refreshes the entry.
    /// </summary>
    double timer;

    public uint TaskID => m_taskID;
    public bool ActivityIsOpen => m_isOpen;
    /// <summary>Its body, whose click chooses it.</summary>
    public SceneObject Info => info;

    static ExperienceMode Mode => ExperienceMode.Instance;

    public override void Init()
    {
        base.Init();
        // Comes before the handlers are set, because it fills the Child fields that they are
        // attached to.
        Binder.Bind(this, Owner, nameof(ExperienceItem));
        (btn.onClick, add.onClick, cell.onClick) = (OnClickGo, OnClickAdd, OnClickIcon);
    }

    protected override void Step()
    {
        if (!IsInitial || Platform.Clocks.Real - timer < Rest) return;
        UpdateBtn();
        updateAddTips();
    }

    // ---- what both kinds share

    public void InitData()
    {
        timer = Platform.Clocks.Real;
        (title.text, times.text, lvl.Owner.Active) = (m_strName, "", !m_isOpen);
        (attempts.Owner.Active, gain.Owner.Active, countdown.Owner.Active) = (true, true, false);
        // The entry may have shown another activity, or this one while it was locked.
        initBtn = false;
        // UpdateBtn returns early for a daily or locked activity and would leave the effect of an
        // earlier one running.
        btnEffect.Stop();
        InitIcon();
        // UpdateLiveness sets the default button and UpdateBtn replaces it for an open timed
        // activity, so the order matters.
        UpdateLiveness();
        UpdateBtn();
    }

    public void InitIcon()
    {
        icon.SetCommon(m_icon);
        UIUtils.ShowFrame(border, ground, m_color);
        // SetJb only switches tags on, so both go off first.
        l_jb.Owner.Active = r_jb.Owner.Active = false;
        foreach (uint tag in m_jb) SetJb((JbType)tag);
    }

    public void SetJb(JbType jbType)
    {
        // There is one tag on each side, and a later one on the same side replaces the earlier: 1
        // then 4 leaves "xianshi" on the left, while 1 and 3 show side by side. An unknown number
        // changes nothing.
        var (tag, sprite) = jbType switch
        {
            JbType.recommend => (l_jb, "mall_14"),
            JbType.singlePlayer => (r_jb, "danren"),
            JbType.teamPlay => (r_jb, "zudui"),
            JbType.timeLimited => (l_jb, "xianshi"),
            JbType.expTips => (l_jb, "mall_52"),
            JbType.goldTips => (l_jb, "mall_53"),
            JbType.euiptTips => (l_jb, "mall_54"),
            JbType.ItemTips => (l_jb, "mall_55"),
            _ => (null, ""),
        };
        if (tag != null) (tag.spriteName, tag.Owner.Active) = (sprite, true);
    }

    /// <param name="isAction">Otherwise the words stand in the button's place, and the entry is grey.</param>
    public void SetBtnState(bool isAction, string str, string spriteName = "", int x = ButtonWidth, int y = ButtonHeight)
    {
        // A locked entry shows neither the button nor the words in its place; InitData() shows the
        // level label instead.
        bool shown = isAction && m_isOpen, resting = !isAction && m_isOpen;
        // Spares the redraw when Step repeats the same state. Only the text and the button's
        // visibility are compared, so a call that differs just in sprite or size is dropped unless
        // InitData() has cleared initBtn.
        if (initBtn && btn.text == str && btn.Owner.Active == shown) return;
        initBtn = true;
        (btn.text, btn.Owner.Active, over.Owner.Active) = (str, shown, resting);
        var face = btn.background!;
        (face.spriteName, face.width, face.height) = (spriteName != "" ? spriteName : "btn_main2", x, y);
        // Assigned on each redraw, so an entry that becomes active again gets its colours back.
        icon.grey = ground.grey = border.grey = l_jb.grey = resting;
        if (isAction) return;
        (over.text, overBg.spriteName) =
            str == Word("ExperienceItem_3500") ? ($"[179537]{str}", "bq_ditu") : ($"[565656]{str}", "bq_ditu1");
    }

    // ---- timed activities

    public void InitData(SysCrontabActivity vo)
    {
        (m_taskLimitVo, m_taskDailyVo, m_taskID, m_isOpen) = (vo, null, vo.id, ExperienceMode.HasLevelFor(vo));
        (m_strName, m_icon, m_color, m_jb) = (vo.name, vo.icon, vo.color, vo.jb);
        (guildtips.Active, add.Owner.Active, curDailyActivityId) = (vo.is_guild && MeVo.instance.guildId == 0, false, 0);
        // The three texts are set here because UpdateLiveness returns before gain and attempts
        // when there is no daily activity.
        lvl.text = VoUtils.GetLevelString(OpenLevelLimitManager.GetOpenLevel((int)vo.id), false)[0] + Word("ExperienceItem_1700");
        attempts.text = Word("ExperienceItem_1800") + vo.instruction;
        gain.text = vo.each != 0 ? Word("ExperienceItem_100", vo.each) : "";
        InitData();
    }

    public void UpdateBtn()
    {
        if (!m_isOpen || m_taskLimitVo is not { } vo) return;
        // The comparisons below rest on the numeric order of the states: the button needs one
        // under SignedUp, the dot one no higher than Announced. A running activity that is spent
        // shows words instead of the button.
        int state = ExperienceMode.GetActivityState(vo.key);
        bool runs = state == ExperienceMode.Running, spent = ExperienceMode.IsSpent(vo);
        string text = GetBtnString(state);
        if (runs && spent) SetBtnState(isAction: false, LanguageManager.GetWord("ExperienceItem_2400"));
        else SetBtnState(isAction: state < ExperienceMode.SignedUp, text);
        btnEffect.Show(RunningEffect, runs && !spent);
        // A missing status counts as not having taken part, since the negated pattern also holds
        // for null.
        dot.Active = Mode.GetActivityStatus(vo.key) is not { signUp: ExperienceMode.TookPart } && state <= ExperienceMode.Announced
            && vo.hd == 1 && !spent && text != LanguageManager.GetWord("ExperienceItem_2500");
    }

    /// <summary>An activity with rules for its rewards has a look at the guilds in the place of a gift.</summary>
    public string GetBtnString(int state) => (state, string.IsNullOrEmpty(m_taskLimitVo?.rules_awr)) switch
    {
        (ExperienceMode.Running, _) => LanguageManager.GetWord("ExperienceItem_2600"),
        (ExperienceMode.Announced, var gift) => LanguageManager.GetWord(gift ? "ExperienceItem_2700" : "ExperienceItem_2800"),
        (ExperienceMode.SignedUp, var gift) => LanguageManager.GetWord(gift ? "ExperienceItem_2900" : "ExperienceItem_3000"),
        (ExperienceMode.Over, _) => LanguageManager.GetWord("ExperienceItem_3100"),
        _ => "",
    };

    // ---- clicks

    /// <summary>Opens one of the two sheets on its activity.</summary>
    public void Describe<T>(ActivitySheet<T> sheet) where T : class, new()
    {
        // Before the first fill both are null, and no sheet opens.
        if (m_taskLimitVo != null) sheet.openViewByVO(m_taskLimitVo);
        else if (m_taskDailyVo != null) sheet.openViewByVO(m_taskDailyVo);
    }

    void OnClickIcon(SceneObject go) => Describe(ActivityTips.Instance);

    void OnClickGo(SceneObject go)
    {
        // Taking a prize leaves no map.
        bool leaves = m_taskDailyVo is { is_inter: true } && Progress is not { isReward: 1 };
        // Offline training skips both the map check and Go. For the rest Go is handed over as a
        // callback; a timed activity passes false for leaves, as m_taskDailyVo is null.
        if (m_taskDailyVo?.id == ActivityId.OfflineTraining) ExperienceView.Instance.OnClickAddHook(go);
        else MapMode.Instance.CheckMapAction(Go, leaves);
    }

    void Go()
    {
        ExperienceView.Instance.OnItemJobBtnClickCB();
        if (m_taskLimitVo is not { } timed)
        {
            // A waiting prize is requested by the activity's id in place of entering it.
            if (Progress is { isReward: 1 }) ExperienceControl.Instance.Send_53_6(m_taskID);
            else ExperienceView.Instance.ItemOnClick(this);
            return;
        }
        // The state is read again at the click, since it may have changed after the button was
        // drawn. A state without a case here does nothing.
        switch (ExperienceMode.GetActivityState(timed.key))
        {
            case ExperienceMode.Running:
                // Who is on the way needs no news of it.
                if (ActivitysShowView.Instance is { IsOpened: true } news && news.ActivitysId == timed.key) news.CheckCanShow();
                ExperienceView.Instance.ItemOnClick(this);
                break;
            // SignedUp splits on rules_awr: without rules the click opens the sheet, with them it
            // sends the same request as Announced.
            case ExperienceMode.SignedUp when string.IsNullOrEmpty(timed.rules_awr): Describe(ActivityTips.Instance); break;
            case ExperienceMode.Announced or ExperienceMode.SignedUp: ExperienceControl.Instance.Request53_9(timed.unikey, timed.id); break;
        }
    }
}
