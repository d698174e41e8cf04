/*
 * Shows the couple's ring as a page, and in a second window the ring with both oaths. MarryMode
 * holds the ring's state and GoodsMode the bag; the page keeps only the material chosen for
 * feeding. Opening the page or a change in MarryMode leads to RingNow, which redraws the name and
 * oaths and then runs RingAttr, UpdateSkill and ZfValue, while a change in the bag redraws just
 * the material slots. Feeding sends a request and draws nothing itself: the new state comes back
 * through DataUpdated.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The couple's ring, which grows with what both of them feed it.</summary>
public sealed class MarryRingView : BaseView<MarryRingView>
{
    /// <summary>
    /// Materials has to match the slots named "0" to "2" under go_jinjie, since a slot that isn't
    /// found is used without a check. The other two serve UpdateSkill: a row with at most
    /// LeastSkills skills gives way to the row at index RowWithSkills.
    /// </summary>
    const int Materials = 3, LeastSkills = 3, RowWithSkills = 4;

    public override int panelID => Function.MarriedLife;

    [Child("left/icon")]                       UISprite sp_ring;
    [Child("left/name/name")]                  UILabel ringName;
    [Child("left/zhanlisprite/zhanli")]        UILabel zhanlivalue;
    [Child("new/none")]                        SceneObject none;
    [Child("new/none/label")]                  UILabel lab_none;
    [Child("new/attr/advance/attr")]           AttributeList attrgrid;
    [Child("new/attr/advance/zhi")]            UISlider slider;
    [Child("new/attr/advance/zhi/lvl")]        UILabel lvl;
    [Child("new/attr/advance/zhi/txt")]        UILabel txt;
    [Child("new/attr/advance/jinjie")]         SceneObject go_jinjie;
    [Child("new/attr/advance/jinjie/btn_use")] Button btn_use;
    [Child("skill")]                           UIGrid skillGrid;
    [Child("oaths")]                           Button btn_oaths;
    [Child("oaths/lab_my")]                    UILabel lab_my;
    [Child("oaths/lab_love")]                  UILabel lab_love;
    [Child("tips")]                            SceneObject go_tips;
    [Child("tips/lvl")]                        UILabel lab_skillLvl;
    [Child("tips/nextLvl")]                    UILabel lab_skillNextLvl;
    [Child("tips/name")]                       UILabel lab_skillName;
    [Child("tips/tips")]                       UILabel lab_desc;
    [Child("tips/tipsNext")]                   UILabel lab_nextDesc;
    [Child("tips/icon")]                       UISprite icon_skillIcon;
    [Child("tips/close")]                      Button btn_closeTips;
    [Child("getSkill")]                        SceneObject go_get;
    [Child("getSkill/btn_close")]              Button btn_closeGet;

    /// <summary>The material that the next feeding takes.</summary>
    uint curItem;

    static MarryMode Mode => MarryMode.Instance;

    /// <summary>The row that the page shows: a couple without a ring sees the first one.</summary>
    static SysLoveRingVo? ringNow => Mode.RingRow;

    public override void Init()
    {
        lab_none.text = Word("MarryRingView_100");
        zhanlivalue.text = "";
        go_tips.Active = go_get.Active = false;
        // The lambda reads curItem when the button is pressed, so it sends the material chosen by
        // then and not the one from the time of Init.
        btn_use.onClick = _ => MarryControl.Instance.Request_152_27(curItem);
        btn_oaths.onClick = static _ => ShowOaths();
        btn_closeTips.onClick = _ => go_tips.Active = false;
        btn_closeGet.onClick = _ => go_get.Active = false;
        go_tips.ClosesOnEscape(() => go_tips.Active = false);
        for (int i = 0; i < Materials; i++)
        {
            // Each handler needs its own copy. A for loop has one i for all its rounds, so
            // handlers that captured i itself would all see 3 once the loop is over.
            int place = i;
            var slot = go_jinjie.Find($"{i}")!;
            slot.Get<UIToggle>()!.onChange = on =>
            {
                // A change of choice can report twice, once for the slot switched off and once for
                // the one switched on. Only the latter may set curItem; the gains are redrawn in
                // both cases.
                if (on) curItem = MaterialOf(place);
                RingAttr();
            };
            // The row is asked at the click, so the guide opens for the material of the ring's
            // level at that moment.
            slot.Find("jia")!.Get<Button>()!.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(MaterialOf(place));
        }
    }

    public override void RegisterUpdateHandler()
    {
        // Both sources report to the same DataUpdated, which has to tell them apart by the sender
        // because their codes are separate sets of numbers.
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The choice goes back to the first slot at each opening. curItem is set by hand because
        // the toggle is switched without notice, and it must stand before RingNow, whose RingAttr
        // works out the gains from it.
        curItem = MaterialOf(0);
        go_jinjie.Find("0")!.Get<UIToggle>()!.Set(true, notify: false);
        RingNow();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The "or" belongs to the pattern, so this reads as a MarryMode sender with either of the
        // two codes. A new code of MarryMode that changes the ring has to be added here, or the
        // page stays as it was.
        if (sender is MarryMode && code is MarryMode.UPDATE_ADVANCE or MarryMode.UPDATE_INFO) RingNow();
        else if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) UpdateGoodsNum();
    }

    /// <summary>
    /// The first number of each goods entry is the item's id. With goods [[501, 1], [502, 1]],
    /// place 1 gives 502 and place 2 gives 0, as does a missing row or an empty entry.
    /// </summary>
    static uint MaterialOf(int place) => ringNow?.goods.ElementAtOrDefault(place)?.FirstOrDefault() ?? 0;

    // ---- drawing

    public void RingNow()
    {
        ringName.text = ringNow?.name ?? "";
        sp_ring.SetItemIcon(ringNow?.icon ?? 0);
        // Feeding and the notice for the top ring exclude each other. OnReturn relies on this, as
        // it looks at go_jinjie to know whether feeding is possible.
        go_jinjie.Active = !Mode.IsTopRing;
        none.Active = Mode.IsTopRing;
        // Without a ring (id 0) there is no way to the oaths, so ShowOaths is reached only by
        // those who have one.
        btn_oaths.Owner.Active = Mode.ringInfo.id != 0;
        // The pattern fails for null as well as for an empty text, and then the label asks for an
        // oath or says that the other has not spoken yet.
        lab_my.SetLiteral(Mode.ringInfo.oathA is { Length: > 0 } mine ? mine : Word("MarryRingView.Write"));
        lab_love.SetLiteral(Mode.ringInfo.oathB is { Length: > 0 } theirs ? theirs : Word("MarryRingView.Unsaid"));
        RingAttr();
        UpdateSkill();
        ZfValue();
    }

    /// <summary>Whoever had no words when it was time can still find them.</summary>
    static void ShowOaths()
    {
        // The player's own oath decides, not the partner's. While it is empty, the proposal window
        // opens with isSend false and isbarrage true, which goes straight to the writing of an
        // oath.
        if (Mode.ringInfo.oathA.Length > 0) MarryRingTipsView.Instance.OpenView();
        else MarryPrayView.Instance.OpenTheView(false, true);
    }

    /// <summary>
    /// Lists what the ring gives now, with the gain that the chosen material would bring beside it.
    /// It runs apart from RingNow too, because another choice of material changes the gains alone.
    /// </summary>
    public void RingAttr()
    {
        var attributes = Mode.AllAttr();
        // At the top nothing can be fed, so no gains are looked up and each attribute shows a gain
        // of 0.
        int[][] gains = Mode.IsTopRing ? [] : MarryMode.GainsOf(curItem);
        // Negative values are raised to 0 before the cast, which would otherwise turn -1 into a
        // huge number. Gains are pairs of attribute and amount: with [[3, 50]], attribute 3 shows
        // 50 and the others 0. A gain for an attribute that AllAttr does not hold is not listed.
        attrgrid.Show([.. attributes.Select(pair => (pair.Key, (ulong)Math.Max(0, pair.Value),
            (long)(Array.Find(gains, gain => gain.Length > 1 && gain[0] == pair.Key)?[1] ?? 0)))]);
        zhanlivalue.text = $"{GoodsConst.CalcFightPoint(attributes, VoUtils.getAttType(MeVo.instance.job), MeVo.instance.Level, true):N0}";
    }

    /// <summary>
    /// Draws the progress from this level to the next and then the material slots, so that RingNow
    /// needs no call of its own for them.
    /// </summary>
    public void ZfValue()
    {
        // Both rows are needed to measure a span. If either is missing, the other branch shows a
        // full bar and the word for the top level.
        if (ringNow is { } row && Mode.RingOf(row.lvl + 1) is { } next)
        {
            // The exp in the rows is a running total, so both numbers are counted from the current
            // row. With 100 in this row, 300 in the next and 150 on the ring, the label reads
            // 50/200 and the bar stands at 0.25.
            uint have = Mode.ringInfo.exp.Less(row.exp), need = next.exp.Less(row.exp);
            // Two rows with the same exp would mean a division by zero; the bar is shown full
            // instead.
            slider.value = need == 0 ? 1 : (float)have / need;
            (lvl.text, txt.text) = ($"Lv. {row.lvl}", $"{have}/{need}");
        }
        else
        {
            slider.value = 1;
            (lvl.text, txt.text) = (Word("Marry.Top"), "");
        }
        UpdateGoodsNum();
    }

    /// <summary>
    /// Used by ZfValue and by each change of the bag. The ids come from the row anew every time, so
    /// the slots follow the ring's level.
    /// </summary>
    public void UpdateGoodsNum()
    {
        for (int i = 0; i < Materials; i++) SetGoods(go_jinjie.Find($"{i}")!, i);
    }

    public void SetGoods(SceneObject slot, int i)
    {
        uint goodsId = MaterialOf(i);
        ulong count = GoodsMode.Instance.getGoodsCountInBag(goodsId);
        slot.Find("num")!.Get<UILabel>()!.text = $"{count:N0}";
        // The button that leads to ways of getting the material shows only when the bag has none
        // of it.
        slot.Find("jia")!.Active = count == 0;
        slot.Find("icon")!.Get<UISprite>()!.SetItemIcon(GoodsConst.GetIcon(goodsId));
        // An id without an item row, such as the 0 of an empty place, gets the frame of color 1.
        slot.Find("bg")!.Get<UISprite>()!.SetCommon(UIUtils.getItemFrameBorder(BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId)?.color ?? 1));
        slot.Find("hhhd")!.Active = count > 0 && !Mode.IsTopRing;
    }

    // ---- skills

    /// <summary>What the next level brings, too. At the top there is none, and the last row holds.</summary>
    public void UpdateSkill()
    {
        // The level serves as an index that starts at 0, so it points one row beyond the current
        // one: level 3 takes index 3, the fourth row. Without a ring row it is the first row, and
        // past the end the last.
        var source = Mode.ringDic.ElementAtOrDefault((int)(ringNow?.lvl ?? 0)) ?? Mode.ringDic.LastOrDefault();
        // A row with 3 skills or fewer is replaced by the one at index 4, so that low levels can
        // also see what is to come. If the table is too short for that, the row stays. A missing
        // source compares as false and leaves the grid empty.
        if (source?.skill.Length <= LeastSkills) source = Mode.ringDic.ElementAtOrDefault(RowWithSkills) ?? source;
        // Ids without a skill row are dropped, so the grid may hold fewer entries than the row has
        // ids. UpdateSkillTips is handed over to receive an entry's skill.
        skillGrid.Fill<RingSkillItem, SysSkillBaseVo>([.. (source?.skill ?? []).Select(id => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id)).OfType<SysSkillBaseVo>()],
            UpdateSkillTips);
    }

    public void UpdateSkillTips(SysSkillBaseVo skill)
    {
        go_tips.Active = true;
        (lab_skillLvl.text, lab_desc.text) = ($"Lv. {skill.skill_lvl}", skill.desc);
        lab_skillName.text = ColorUtils.GetEquipColor(skill.color, skill.name);
        icon_skillIcon.SetSkillIcon(skill.icon);
        // There is no next level when next is 0 or when its row is missing; both leave the two
        // lower labels empty, which also clears what the last skill had put there.
        var next = skill.next == 0 ? null : BaseDataMgr.instance.GetDataById<SysSkillBaseVo>((uint)skill.next);
        lab_skillNextLvl.text = next == null ? "" : Word("MarryRingView_200", next.skill_lvl, next.lvl);
        lab_nextDesc.text = next?.desc ?? "";
    }

    sealed class RingSkillItem : UIEntry<SysSkillBaseVo>
    {
        [Child("bg")]   UISprite bg;
        [Child("icon")] UISprite icon;
        [Child("lvl")]  UILabel lvl;

        protected override void Show()
        {
            // The grid is filled from a later row, but ownership is judged by the current one. A
            // skill that only the later row has is therefore grey and shows the level it needs.
            bool isOwned = ringNow?.skill.Contains((uint)data.id) == true;
            bg.SetCommon(UIUtils.getItemFrameBorder(data.color));
            icon.SetSkillIcon(data.icon);
            icon.grey = !isOwned;
            lvl.text = isOwned ? "" : Word("MarryRingView_300", data.lvl);
        }
    }

    public override void OnReturn()
    {
        // At the top the feeding area is hidden, and the key must not press a button that cannot
        // be seen.
        if (go_jinjie.Active) btn_use.PressByKey();
    }
}

/// <summary>The ring by itself, with what the two have promised each other.</summary>
public sealed class MarryRingTipsView : BaseView<MarryRingTipsView>
{
    public override string url => "UI/Marry/MarryRingTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("lab_lv")]                     UILabel lab_lvl;
    [Child("lab_name")]                   UILabel lab_name;
    [Child("item/background")]            UISprite go_item;
    [Child("panel/table/baseAttr/lab")]   UILabel lab_pro;
    [Child("panel/table/baseAttr/value")] UILabel lab_value;
    [Child("promise")]                    SceneObject promise;
    [Child("promise/lab_my")]             UILabel lab_my;
    [Child("promise/lab_love")]           UILabel lab_love;
    [Child("none")]                       SceneObject none;
    [Child("btn_marry")]                  Button btn_marry;

    public override void Init() => btn_marry.onClick = _ =>
    {
        CloseView();
        UIGuideConst.openByUIGuideID(Function.Matchmaker);
    };

    public override void HandleAfterOpenView()
    {
        var (mode, ring) = (MarryMode.Instance, MarryMode.Instance.ringInfo);
        // An id of 0 means that there is no ring. The window then shows its notice in place of the
        // oaths, with name and icon of level 1 as a preview.
        bool isThere = ring.id != 0;
        promise.Active = isThere;
        none.Active = !isThere;
        btn_marry.Owner.Active = false;
        uint level = isThere ? ring.level : 1u;
        lab_lvl.text = $"Lv. {level}";
        lab_name.text = mode.RingOf(level)?.name ?? "";
        go_item.SetItemIcon(mode.RingOf(level)?.icon ?? 0);
        lab_love.SetLiteral(ring.oathB);
        lab_my.SetLiteral(ring.oathA);
        // The attributes come from MarryMode, as in RingAttr, and not from the previewed row.
        MarryParts.ShowAttributes(lab_pro, lab_value, mode.AllAttr().Select(pair => (pair.Key, (long)pair.Value)));
    }
}
