/*
 * Runs the gift page and draws the rights and the model that both pages share. Each title stands
 * for the VIP level given by its place in the grid. Choosing one sets curGiftVip, and
 * UpdateCurVipAwardState then redraws the button, the dots, the offer, the rights and the model
 * from it. The model is kept between redraws and replaced only when its type or id changes;
 * DisposeModel lets go of it.
 */
namespace Realm.Game.Modules.Story.Chapters;

// The gift page, and what both pages show of a VIP level: its rights and the companion that comes with it.
public sealed partial class ChapterView
{
    const uint PetModel = 5, GuardianModel = 6;
    const int PetTilt = 345;

    /// <summary>
    /// The order must match the titles: Chapter3 has index 2 and so opens the third title, which is
    /// level 3.
    /// </summary>
    static readonly int[] paneIdList =
    [
        Function.Chapter1, Function.Chapter2, Function.Chapter3, Function.Chapter4, Function.Chapter5, Function.Chapter6,
        Function.Chapter7, Function.Chapter8, Function.Chapter9, Function.Chapter10, Function.Chapter11, Function.Chapter12,
    ];

    [Child("go/gift")]                             SceneObject go_gift;
    [Child("go/gift/scrollview/scrollview/title")] UIGrid grid_giftTitle;
    [Child("go/gift/scrollview/reward")]           RewardRow grid_reward;
    [Child("go/gift/vip")]                         UILabel lab_giftLvl;
    [Child("go/gift/why")]                         UILabel lab_why;
    [Child("go/gift/price")]                       SceneObject go_giftPrice;
    [Child("go/gift/price/icon")]                  UISprite sp_giftIcon;
    [Child("go/gift/price/price")]                 UILabel lab_giftPrice;
    [Child("go/gift/price/now")]                   UILabel lab_giftPriceNow;
    [Child("go/gift/btn_buy")]                     Button btn_buy;
    [Child("go/model/stand")]                      UIWidget stand;
    [Child("go/model/name")]                       UILabel lab_name;
    [Child("go/model/lvl")]                        UISprite sp_lvl;
    [Child("go/fightPoint")]                       SceneObject goPoint;
    [Child("go/getLvl")]                           UILabel lab_getLvl;
    [Child("go/getLvl/icon")]                      UISprite sp_getIcon;
    [Child("go/tex")]                              UITextureLoader tl_tex;
    [Child("go/vip/heading")]                      UILabel lab_rights;
    [Child("go/vip/scrollview/grid")]              UIGrid grid_vipDesc;

    int curGiftVip = 1;
    /// <summary>The gifts that have been looked at.</summary>
    readonly HashSet<SceneObject> ClickTitleList = [];
    BaseDisplay? m_model;
    (uint Type, uint Id) shownModel;

    IReadOnlyList<SceneObject> Titles => grid_giftTitle.Owner.Children;

    List<PLimitGoods> Offers => VIPModel.GiftsOf(curGiftVip);

    void InitGifts()
    {
        tl_tex.makePixelPerfect = goPoint.Active = false;
        btn_buy.onClick = OnClickBuy;
        foreach (var title in Titles)
        {
            title.Get<UIToggle>()!.onChange = on => OnSelect(title, on);
            // Inactive labels are included because OnSelect keeps either "hl" or "bg" switched
            // off, and a label below it would be skipped.
            foreach (var label in title.AllBelow<UILabel>(includeInactive: true)) label.text = Word("ChapterView.Vip", LevelOf(title));
        }
    }

    static int LevelOf(SceneObject title) => title.SiblingIndex + 1;

    void UpdateGiftTitleList()
    {
        // The first title counts as looked at from the start, even if a jump chooses another.
        ClickTitleList.Add(Titles[0]);
        // IndexOf gives -1 for a plain opening or an unknown id, and Max turns that into the first
        // title.
        Titles[Math.Max(Array.IndexOf(paneIdList, openId), 0)].Get<UIToggle>()!.ForceOn();
    }

    void OnSelect(SceneObject title, bool on)
    {
        title.Find("hl")!.Active = on;
        title.Find("bg")!.Active = !on;
        // A title that goes off only changes its look; the one that goes on brings the redraw.
        if (!on) return;
        curGiftVip = LevelOf(title);
        ClickTitleList.Add(title);
        UpdateCurVipAwardState();
    }

    void UpdateCurVipAwardState()
    {
        var state = VIPModel.Instance.GetVipRewardState(curGiftVip);
        btn_buy.isEnabled = state is VIPRewardState.canGet or VIPRewardState.canBuy;
        btn_buy.text = Word(state switch
        {
            VIPRewardState.cannotGet => "ChapterView_1200",
            VIPRewardState.canGet => "ChapterView_1300",
            VIPRewardState.cannotBuy => "ChapterView_1500",
            _ => "ChapterView_1400",
        });
        UpdateHHHD();
        UpdateGiftInfo();
        // On the target page the rights are those of the chapter in progress, or of the player's
        // own level when no chapter is left.
        UpdateVIpDescribe(isTask ? (int?)curChapter?.chapter ?? Vip : curGiftVip);
    }

    void UpdateGiftInfo()
    {
        // Only the first offer is drawn, while OnClickBuy applies for each of them.
        var offer = Offers.FirstOrDefault();
        if (offer != null)
        {
            (lab_giftPrice.text, lab_giftPriceNow.text) = (Word("ChapterView.Worth", offer.value), $"{offer.price}");
            sp_giftIcon.SetItemIcon(VoUtils.GetMoneyIcon(offer.moneyType));
        }
        // Without an offer the limit counts as 0, so the level does not hide the button.
        bool reached = Vip >= (offer?.vipLimit ?? 0);
        // Gifts are taken in turn: gift 4 opens only when the state of gift 3 is cannotBuy. Gift 1
        // has none before it.
        bool inTurn = curGiftVip == 1 || VIPModel.Instance.GetVipRewardState(curGiftVip - 1) == VIPRewardState.cannotBuy;
        btn_buy.Owner.Active = go_giftPrice.Active = reached && inTurn;
        lab_why.text = !reached ? Word("ChapterView.NeedsLevel", curGiftVip) : inTurn ? "" : Word("ChapterView.NeedsGift", curGiftVip - 1);
        lab_giftLvl.text = Word("ChapterView_1100", curGiftVip);
        grid_reward.Show([.. offer?.items.Select(goods => (goods.id, goods.count)) ?? []]);
    }

    void UpdateHHHD()
    {
        // The loop must not stop at the first hit, since the same expression sets the dot of each
        // title. A free gift keeps its dot; one for sale loses it once looked at, or once
        // HandleBeforeCloseView has set isOpenView.
        bool showTips = false;
        foreach (var title in Titles)
            showTips |= title.Find("hhhd")!.Active = VIPModel.Instance.GetVipRewardState(LevelOf(title)) switch
            {
                VIPRewardState.canBuy => !ChapterMode.isOpenView && !ClickTitleList.Contains(title),
                var state => state == VIPRewardState.canGet,
            };
        go_changeHhhd.Active = showTips && isTask;
    }

    void OnClickBuy(SceneObject sender)
    {
        var state = VIPModel.Instance.GetVipRewardState(curGiftVip);
        if (state == VIPRewardState.canGet) VIPControl.Instance.getReward((uint)curGiftVip);
        else if (state == VIPRewardState.canBuy)
            foreach (var offer in Offers) MallMode.Instance.ApplyBuyGoods(VIPModel.GiftPage, offer.id, 1);
    }

    // ---- a VIP level

    void UpdateVIpDescribe(int level)
    {
        // A level without a row falls back to the player's own.
        if (LevelRow(level) == null) level = Vip;
        // The higher level gives the model: at VIP 4, gift 2 still shows the model of level 4,
        // while gift 6 shows that of level 6.
        if (GiftRow(Math.Max(curGiftVip, Vip)) is { } gift) LoadModel(gift);
        lab_rights.text = Word("ChapterView.Rights", level);
        grid_vipDesc.Fill<RightItem, string>(LevelRow(level)?.describe.Split('|') ?? []);
        tl_tex.Load($"UI/Chapter/texture/z_VIP{level}");
    }

    static SysVipInfoVo? LevelRow(int level) => BaseDataMgr.instance.GetDataById<SysVipInfoVo>(level);
    static SysVipGiftVo? GiftRow(int level) => BaseDataMgr.instance.GetDataById<SysVipGiftVo>(level);

    void LoadModel(SysVipGiftVo gift)
    {
        // Without both an id and a level, the model and labels drawn before stay as they are.
        if (gift.model is not [var id, var level, ..]) return;
        lab_getLvl.Owner.Active = Vip != VIPModel.VIP_LVEVLCAP;
        lab_getLvl.text = Word("ChapterView.ComesWith", level);
        sp_getIcon.spriteName = level == VIPModel.VIP_LVEVLCAP ? "VIP_kqsl" : "vip_mf";
        if (gift.model_type is PetModel or GuardianModel)
        {
            goPoint.Active = gift.model_type == GuardianModel;
            // The same model is left standing, so frequent redraws do not rebuild it. The null
            // check lets a model that could not be created be tried again.
            if (m_model != null && shownModel == (gift.model_type, id)) return;
            // The old display has to go before m_model is overwritten, or nothing could dispose of
            // it any more.
            DisposeModel();
            shownModel = (gift.model_type, id);
            m_model = gift.model_type == PetModel ? CreatePet(id) : CreateGuardian(id);
        }
        // The turn is the second entry of show_angle, or 0 if the list is shorter.
        m_model?.AddToUINode(stand.Owner, new(0, gift.model_height, 0), gift.model_size, gift.show_angle.ElementAtOrDefault(1),
            XRotation: shownModel.Type == PetModel ? PetTilt : 0, widget: stand);
    }

    PetDisplay? CreatePet(uint id)
    {
        // An unknown id blanks the name and the sprite, so that those of the model before do not
        // remain.
        var pet = BaseDataMgr.instance.GetSysPet(id);
        (lab_name.text, sp_lvl.spriteName) = (pet?.name ?? "", pet == null ? "" : $"dj_{pet.type}");
        return pet == null ? null : DisplayCreater.CreatePet(new PetVo { PetId = id });
    }

    GuarderDisplay? CreateGuardian(uint id)
    {
        var guardian = BaseDataMgr.instance.GetDataById<SysGuarder>(id);
        (lab_name.text, sp_lvl.spriteName) = (guardian?.name ?? "", "");
        return guardian == null ? null : DisplayCreater.CreateGuarder(id, false, null, false);
    }

    void DisposeModel()
    {
        m_model?.Dispose();
        // Cleared so that a second call does nothing and the next LoadModel builds the model anew.
        m_model = null;
    }

    sealed class RightItem : UIEntry<string>
    {
        [Child("label")] UILabel label;

        protected override void Show() => label.text = data;
    }
}
