/*
 * Runs the buttons and notices around the head: it binds them in InitButtons, subscribes to their
 * models in ListenForButtons and draws them all in ShowButtons. After that each model's message
 * redraws only its own part, while the job button waits behind the flag needCheckFunOpen until
 * UpdateButtonByOpenState runs. The three looping effects are created on demand and arrive by
 * callback; Keep lets one of each kind live, and the callback checks the model or the scroll again
 * because things may have changed meanwhile.
 */
using System.Globalization;

namespace Realm.Game.Hud;

// Functions that have a place beside the head: VIP and chapters, the way to the next job, the egg that hatches, gifts and blessings for a fight.
public sealed partial class MainTopLeftView
{
    const int GiftFunction = 501;
    const byte MysteryGift = 7;
    /// <summary>
    /// ScrollLength counts seconds of the game clock; StepScroll widens the visible strip over that
    /// time.
    /// </summary>
    const uint InspireItem = 100119, BlessedMap = 25002, ScrollLength = 18;
    const string HatchEffect = "10019", RewardEffect = "10513", ScrollEffect = "10628";

    [Child("juese/vip")] SceneObject go_vip;
    [Child("juese/vip/value")] UILabel labVip;
    [Child("juese/vip/times")] UILabel lab_vipTimes;
    [Child("juese/vip/ding")] UISprite sp_vipIcon;
    [Child("juese/btn_vip")] Button btn_vip;
    [Child("juese/btn_vip/hhhd")] SceneObject hhhd_vip;
    [Child("juese/btn_vip/tips")] SceneObject tips_vip;
    [Child("btn_zz")] Button btn_zz;
    [Child("btn_zz/icon")] UISprite sp_zz;
    [Child("btn_zz/label")] UILabel lockLabel;
    [Child("btn_zz/hhhd")] SceneObject hhhd_btn_zz;
    /// <summary>The egg that hatches.</summary>
    [Child("pet")] public SceneObject go_pet;
    [Child("pet/icon")] UISprite spr_icon;
    [Child("pet/name")] UILabel lbl_name;
    [Child("pet/time")] UILabel lbl_time;
    [Child("btn_Otherhead/root/info/gift")] Button btn_gift;
    [Child("btn_Otherhead/root/info/buyBuff")] Button buyBuffBtn;
    [Child("ChangeJob_Scroll")] SceneObject changeJob_Scroll;
    [Child("ChangeJob_Scroll/sprite")] UIWidget scrollGround;
    [Child("ChangeJob_Scroll/ScrollView")] UIPanel scroll_changeJob;
    [Child("ChangeJob_Scroll/ScrollView/Label")] UILabel scrollText;

    /// <summary>
    /// Empty until the first one is needed. The hatching effect and the VIP effect are then only
    /// switched on and off, while the scroll's is destroyed and made anew at each showing.
    /// </summary>
    SceneObject? effect, maxEffect, effect_changeJob;
    /// <summary>
    /// The moment on the game clock when the unrolling ends, or 0 while the scroll is put away.
    /// </summary>
    double changeJobScrollTime;
    /// <summary>The way to the next job can be taken.</summary>
    bool zzOpend;

    void InitButtons()
    {
        btn_vip.onClick += OnVipClick;
        btn_zz.onClick += OnChangeJobClick;
        go_pet.Get<Button>()!.onClick += OnPetClick;
        btn_gift.onClick += OnGiftClick;
        buyBuffBtn.onClick += OnClickBuyBuffBtn;
    }

    void ShowButtons()
    {
        // Draws from the models as they are now; the listeners only bring later changes.
        updateVipInfo();
        ShowVipEffect();
        UpdateGiftTips();
        UpdatePetInfo();
        IsShowBuyBuffView();
    }

    void ListenForButtons()
    {
        Listen(PetMode.Instance, UpdatePet);
        Listen(VIPModel.Instance, UpdateVip);
        Listen(ChapterMode.Instance, UpdateChapter);
        Listen(NewServerActivityMode.Instance, DataUpdated);
        Listen(ChangeJobTaskModel.Instance, DataUpdated);
        Listen(BuffMode.Instance, DataUpdated);
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        switch (sender)
        {
            case NewServerActivityMode when code == NewServerActivityMode.UPDATE_GIFT: UpdateGiftTips(); break;
            case BuffMode when code is BuffMode.UPDATE_ME_BUFF or BuffMode.REMOVE_ME_BUFF: IsShowBuyBuffView(); break;
            case ChangeJobTaskModel when code == ChangeJobTaskModel.CHANGE_JOB_LEVEL_UP: UpdateHeadInfo(); break;
            // Only marks the job button for a new check; the work is left to
            // UpdateButtonByOpenState, which clears the mark.
            case ChangeJobTaskModel when code is ChangeJobTaskModel.FINISH_CHAGEJOBTASK or ChangeJobTaskModel.TWOTURN_PAHSE_UPDATE: needCheckFunOpen = true; break;
        }
    }

    // Once a second.
    void ShowDots()
    {
        var chapters = ChapterMode.Instance;
        hhhd_btn_zz.SetActive_EX(ChangeJobTaskModel.Instance.ShowTips);
        hhhd_role.SetActive_EX(RoleHeadIconModel.Instance.ShowTips);
        hhhd_vip.SetActive_EX(VIPModel.Instance.ShowTips);
        // Either sign is enough: a count of at least one, or the flag that also drives the VIP
        // effect.
        tips_vip.SetActive_EX(chapters.canGetNum >= 1 || chapters.canGet);
    }

    // ---- VIP and chapters

    void UpdateVip(object sender, int code)
    {
        if (code == VIPModel.UPDATE_VIP_INFO) updateVipInfo();
    }

    void UpdateChapter(object sender, int code)
    {
        // Both ends of the range count. The numbers and the effect are drawn from the same model,
        // so they are renewed together.
        if (code is not (>= ChapterMode.UPDATE_INFO and <= ChapterMode.UPDATE_GET_REWARD)) return;
        updateVipInfo();
        ShowVipEffect();
    }

    void updateVipInfo()
    {
        var chapters = ChapterMode.Instance;
        int level = MeVo.instance.vip, count = chapters.info.list.Count;
        // Both lead to the chapters: a world without them shows neither.
        go_vip.SetActive_EX(count > 0);
        btn_vip.Owner.SetActive_EX(count > 0);
        labVip.text = level.ToString(CultureInfo.InvariantCulture);
        // With 3 chapters over out of 10 this reads "[3/10]". It stays empty at level 0 and at the
        // level cap.
        lab_vipTimes.text = level is > 0 and not VIPModel.VIP_LVEVLCAP ? $"[{chapters.overNum}/{count}]" : "";
        MallMode.Instance.CheckVipRedPoint();
    }

    void ShowVipEffect()
    {
        bool waits = ChapterMode.Instance.canGet;
        // Nothing is created until something waits for the first time. The effect comes later by
        // callback, so several calls before it arrives can ask for several; Keep sorts that out.
        if (maxEffect.Alive()) maxEffect.SetActive_EX(waits);
        else if (waits) EffectMgr.Instance.CreateUIEffect(RewardEffect, Vector3.Zero, createdCallBack: OnVipEffect);
    }

    void OnVipEffect(SceneObject? made)
    {
        // Asks the model again, as the reward may have been taken while the effect was being made.
        if (Keep(made, ref maxEffect, sp_vipIcon, Vector3.Zero, 0.4f)) made!.SetActive_EX(ChapterMode.Instance.canGet);
    }

    // Of several that were asked for, the first one stays.
    static bool Keep(SceneObject? made, ref SceneObject? kept, UIWidget ground, Vector3 place, float scale)
    {
        if (!made.Alive()) return false;
        // A late double, or an effect whose place is gone, has no owner any more and must be
        // destroyed here, or it would linger. The false result tells the callback to leave it
        // alone.
        if (kept.Alive() || !ground.Alive())
        {
            made.Destroy();
            return false;
        }
        kept = made;
        made.Get<EffectControler>()?.SetLoop(true);
        UtilsHelper.AddChild(ground.Owner, made, true, new(scale), place, Vector3.Zero);
        // The depth is tied to the sprite it lies on, and that after AddChild has put it there.
        made.GetOrAdd<EffectDepth>().AddLayer(ground, LayerType.UI);
        return true;
    }

    void OnVipClick(SceneObject go)
    {
        ViewManager.CloseAllView();
        ChapterView.Instance.OpenView();
    }

    // ---- the next job

    void UpdateButtonByOpenState()
    {
        // Returns before the mark is cleared, so a check asked for too early stays due.
        if (!isInited) return;
        needCheckFunOpen = false;
        var model = ChangeJobTaskModel.Instance;
        // The model is asked first, so zzOpend and level are filled in on each run, even where the
        // map then hides the button.
        bool shown = model.IsShowChangeJobBtn(out zzOpend, out uint level) && MapParser.Instance.IsCommonMap();
        // Phase 0 stands for the first job change. A player past it with no phase running has
        // nothing to do, so the next line hides the button, and the 0 cases below mean level 0
        // alone.
        int phase = MeVo.instance.ChangeJobLevel == 0 ? 0 : model.CurPhase;
        if (MeVo.instance.ChangeJobLevel != 0 && phase == 0) shown = false;
        // It may be flying in just now.
        shown = shown && FunOpenMgr.Instance.CheckNeedAddToOpenList(btn_zz.Owner);
        btn_zz.Owner.SetActive_EX(shown);
        if (!shown) return;
        lockLabel.text = phase switch
        {
            0 when zzOpend => Word("MainTopLeftView_100"),
            0 => Word("MainTopLeftView_200", level),
            1 => Word("MainTopLeftView_300"),
            2 => Word("MainTopLeftView_400"),
            _ => Word("MainTopLeftView_500"),
        };
        // At job level 1 and phase 2 the label is "MainTopLeftView_400" with "icon_job"; from
        // phase 3 on it is "MainTopLeftView_500" with "icon_king".
        sp_zz.spriteName = phase >= 3 ? "icon_king" : "icon_job";
    }

    public void ResetFunOpenState()
    {
        // Hidden at once and marked, so the button comes back only when the next check finds it
        // due.
        if (btn_zz.Alive()) btn_zz.Owner.Active = false;
        needCheckFunOpen = true;
    }

    void OnChangeJobClick(SceneObject go)
    {
        // The button can show before the way is open, with the needed level on its label; until
        // then a press does nothing.
        if (!zzOpend) return;
        if (MeVo.instance.ChangeJobLevel == 0) UIGuideConst.openByUIGuideID(Function.JobChange);
        else if (MeVo.instance.ChangeJobLevel == 1) UIGuideConst.openByUIGuideID(Function.SecondJobChange);
    }

    /// <summary>Unrolls a scroll over the screen, or puts it away.</summary>
    public void ShowChangeJobScroll(bool isShow, string str)
    {
        if (!isInited) return;
        changeJob_Scroll.SetActive_EX(isShow);
        // An empty text keeps the one shown before, which lets a caller put the scroll away
        // without naming it.
        if (str.Length > 0) scrollText.text = str;
        // Each call starts afresh, so the effect of an earlier showing goes even if the scroll was
        // still running.
        if (effect_changeJob.Alive()) effect_changeJob.Destroy();
        effect_changeJob = null;
        changeJobScrollTime = 0;
        if (!isShow) return;
        changeJobScrollTime = Platform.Clocks.Game + ScrollLength;
        // Sets the clip to its starting width right away, or the text would show at its old width
        // until the next step.
        StepScroll();
        EffectMgr.Instance.CreateUIEffect(ScrollEffect, changeJob_Scroll.Position, createdCallBack: OnScrollEffect);
    }

    void OnScrollEffect(SceneObject? made)
    {
        // The scroll may have been put away while the effect was being made; it is then kept, but
        // hidden.
        if (Keep(made, ref effect_changeJob, scrollGround, new(-254, -23, 0), 1)) made!.SetActive_EX(changeJob_Scroll.Active);
    }

    void StepScroll()
    {
        double left = changeJobScrollTime - Platform.Clocks.Game;
        // Grows by 300 a second: 6 seconds after the start 12 are left, and (18 - 12) * 300 gives
        // a width of 1800. Once the time is over, or was set to 0, the clip is no longer touched.
        if (left >= 0) scroll_changeJob.baseClipRegion = new(0, 0, (float)(ScrollLength - left) * 300, 200);
    }

    // ---- the egg that hatches

    void UpdatePet(object sender, int code)
    {
        // The egg has been collected, so the shared record is emptied before UpdatePetInfo reads
        // it and hides the egg.
        if (code == PetMode.UPDATE_GET_HATCH) PetMode.Instance.petHatch.type = 0;
        if (code is PetMode.UPDATE_GET_HATCH or PetMode.UPDATE_HATCH_INFO) UpdatePetInfo();
    }

    void UpdatePetInfo()
    {
        var hatch = PetMode.Instance.petHatch;
        // A type of 0 means no egg and 1 a ready one; otherwise it is the server time from which
        // OnPetClick lets the egg be collected. Outside wild maps, or for a pet without base data,
        // the egg stays hidden.
        var pet = hatch.type != 0 && MapParser.Instance.IsWildMap ? BaseDataMgr.instance.GetSysPet(hatch.val) : null;
        go_pet.SetActive_EX(pet != null);
        if (pet == null) return;
        bool ready = hatch.type == 1;
        spr_icon.SetItemIcon(pet.head_icon);
        lbl_name.text = "[EFE05D]" + pet.name + (ready ? "" : Word("MainTopLeftView_1300"));
        lbl_time.text = LanguageManager.GetWord(ready ? "MainTopLeftView_1500" : "MainTopLeftView_1400");
        if (effect.Alive()) effect.SetActive_EX(ready);
        else if (ready) EffectMgr.Instance.CreateUIEffect(HatchEffect, Vector3.Zero, createdCallBack: OnHatchEffect);
    }

    void OnHatchEffect(SceneObject? made)
    {
        // Ready is checked again, since the egg may have been collected before the effect arrived.
        if (Keep(made, ref effect, spr_icon, Vector3.Zero, 0.8f)) made!.SetActive_EX(PetMode.Instance.petHatch.type == 1);
    }

    void OnPetClick(SceneObject go)
    {
        var hatch = PetMode.Instance.petHatch;
        // A type of 5000 lets the request out only from timestamp 5000 on; the ready value 1
        // passes at once by the same comparison.
        if (hatch.type != 0 && ServerTime.Instance.Timestamp >= hatch.type) PetControl.Instance.requset16(hatch.key);
    }

    // ---- beside the boss

    void UpdateGiftTips()
    {
        var gifts = NewServerActivityMode.Instance;
        // All four must hold: the right kind of map, the model's tip, the function open for the
        // player, and this gift not bought yet.
        btn_gift.Owner.SetActive_EX(MapParser.Instance.IsMySteriousPlacesMap && gifts.ShowGiftTip && OpenLevelLimitManager.CheckOpenState(GiftFunction)
            && !gifts.IsBuyedWithGiftType(MysteryGift));
    }

    void OnGiftClick(SceneObject go) => NewServerLimitGift_1View.Instance.OpenViewToType(MysteryGift);

    void IsShowBuyBuffView()
    {
        string map = MapParser.Instance.MapVo?.name ?? "";
        // The first test wins: on a map with that word in its name, lacking the blood blessing is
        // enough to show the button, whatever the second test would say. If neither test holds,
        // the button keeps the state it had.
        if (map.Contains(Word("MainTopLeftView_900")) && !HasBlessing(BuffMode.BUFFID_BLOOD)) buyBuffBtn.Owner.SetActive_EX(true);
        else if (HasBlessing(BuffMode.BUFFID_FIGHTER) || MeVo.instance.mapId != BlessedMap || !map.Contains(Word("MainTopLeftView_1000")))
            buyBuffBtn.Owner.SetActive_EX(false);
    }

    static bool HasBlessing(uint id)
    {
        foreach (var buff in MeVo.instance.Buffer)
            if (buff.id == id && VoUtils.IsGlobalBuff(buff.pBuff)) return true;
        return false;
    }

    public void OnClickBuyBuffBtn(SceneObject? go)
    {
        // Whoever carries the item goes straight to using it; the others get a window that offers
        // it, with the buff's name and description if it has base data.
        if (GoodsMode.Instance.GetPGoodsByGoodsId(InspireItem) != null)
        {
            UseInspireItemView.Instance.OpenViewById(InspireItem);
            return;
        }
        var buff = BaseDataMgr.instance.GetSysBuffVo(BuffMode.BUFFID_BLOOD, 1);
        ConfirmView6.Instance.InitOpenView(InspireItem,
            Word("MainTopLeftView_1100", GoodsConst.GetItemName(InspireItem, false), buff?.name, buff?.desc), 72, 0);
    }
}
