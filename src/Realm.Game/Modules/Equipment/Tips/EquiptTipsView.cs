/*
 * Shows the tips for one piece of equipment. OpenViewByVo is the way in, and OpenViewById goes
 * through it with a record built from an id; it stores the piece and works out whose it is before
 * the view opens. HandleAfterOpenView then fills the panel, in an order that matters, because
 * power depends on the attributes gathered before it. While open, the panel follows the auction
 * clock, goods updates and praise. Closing one panel of a comparison closes the comparison, and
 * HandleBeforeCloseView resets the state for the next opening.
 */
using Realm.Engine.Motion;
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Equipment.Tips;

/// <summary>Explains a piece of equipment. The comparison shows two: the shared one and one of its own.</summary>
public sealed partial class EquiptTipsView : BaseView<EquiptTipsView>
{
    const int NoSet = 99, LastPlainGrade = 9, Red = 10, EquipmentPraise = 1, ButtonsHeight = 50;
    const uint GoldEquipPower = 360000;
    const float FadeSeconds = 0.12f, BesideSource = -300;
    const string Lacking = "[DB0606]", Met = "[00cc2d]";

    public override string url => "UI/Tips/EquipmentTips/EquiptTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IsAdaptive => true;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;

    [Child("bg")]                        UIWidget spr_background;
    [Child("info/item")]                 UISprite EquipIcon;
    [Child("info/lab_suit")]             UILabel lab_suit;
    [Child("info/lab_name")]             UILabel lab_name;
    [Child("info/lab_parts")]            UILabel lab_parts;
    [Child("info/lab_quality")]          UILabel lab_quality;
    [Child("info/lab_job")]              UILabel lab_job;
    [Child("info/lab_lv")]               UILabel lab_lv;
    [Child("info/lab_lvl")]              UILabel lab_lvl;
    [Child("info/wjbxz")]                SceneObject go_wjbxz;
    [Child("info/bind")]                 UILabel bindLabel;
    [Child("info/equipped")]             SceneObject equipped;
    [Child("info/EquipmentSuitBg")]      SceneObject EquipmentSuitBg;
    [Child("info/Score/lab_fightPoint")] UILabel lab_fightPoint;
    [Child("info/Score/jiantou")]        UISprite lab_fightjiantou;
    [Child("info/Score/gain")]           UILabel powerGain;
    [Child("btn_Praise/label")]          UILabel lab_Prasie;
    [Child("btn_close")]                 Button btn_close;

    /// <summary>
    /// Picks the buttons and also decides how CloseView works. It goes back to NoBtns on closing.
    /// </summary>
    public EquiptTipsState State { get; private set; }
    /// <summary>
    /// Set by UpdateFightInfo; the comparison reads it from both panels.
    /// </summary>
    public uint FightPoint { get; private set; }
    public byte bind { get; private set; }
    public byte EquipmentSuit { get; private set; }
    public bool isChatShow { get; private set; }

    TipsFrame? frame;
    PGoods? _pGoodsInfo;
    SysEquipVo? _equipVo;
    SysEquipSuit? _equipSuit;
    /// <summary>
    /// The slot of the piece, which holds its strengthening. Null where it is unknown, and then no
    /// strengthening is shown.
    /// </summary>
    PEquipPos? _equipPos;
    uint _goodsId;
    ulong roleId;
    /// <summary>
    /// Runs once, at the end of the opening that it was given for.
    /// </summary>
    Action? openCallBack;
    bool isSource, isMine, isEquiped, isAuction;
    double timer;

    static MeVo Me => MeVo.instance;

    /// <summary>
    /// The first entry of the forged suit's color_last overrides the colour of the piece's own row.
    /// Without either it is 0.
    /// </summary>
    int Quality => _equipSuit?.color_last is [var raised, ..] ? raised : _equipVo?.color ?? 0;

    // ---- ways in

    /// <param name="roleId">Its owner, where that is another player.</param>
    public void OpenViewByVo(PGoods equip, EquiptTipsState state, PopupRule rule, float posX, float posY, ulong roleId, bool isChatShow,
        PEquipPos? equipPos, byte set, Action? openCallBack)
    {
        // A record without an equipment row opens nothing, and its callback does not run.
        if (equip.EquipRow is not { } row) return;
        if (State == EquiptTipsState.BagShowCompare && state != State)
        {
            // This panel goes with the comparison that it stands in.
            CloseView();
            // Goes to the shared panel, since this one may be the comparison's own.
            // HandleBeforeCloseView sets State back, which keeps the repeated call out of this
            // branch.
            Instance.OpenViewByVo(equip, state, rule, posX, posY, roleId, isChatShow, equipPos, set, openCallBack);
            return;
        }
        (_pGoodsInfo, _goodsId, _equipVo, _equipSuit) =
            (equip, equip.goodsId, row, BaseDataMgr.instance.GetDataById<SysEquipSuit>(equip.trans));
        (State, popupRule, EquipmentSuit, bind) = (state, rule, set, equip.bind);
        (this.roleId, this.isChatShow, this.openCallBack) = (roleId, isChatShow, openCallBack);
        SetClickWorldPos(posX, posY);
        // Every player counts its pieces from 1, so the number alone does not say whose it is.
        isMine = (roleId == 0 || roleId == Me.Id) && !IsInspected(equip);
        // The lookup goes by id, but the goodsId has to match as well, so another kind of piece
        // under the same id does not pass for the worn one.
        isEquiped = isMine && RoleMode.Instance.getEquipById(equip.id)?.goodsId == equip.goodsId;
        // canAuction is 0 for a piece that cannot be auctioned, and otherwise the server time at
        // which its countdown ends. A worn piece is left out.
        isAuction = equip.canAuction != 0 && !isEquiped;
        // A slot given by the caller comes first. Otherwise it is looked up for the player's own
        // piece, and just in these two states; in the others the slot stays null.
        _equipPos =
            equipPos ?? (isMine && state is EquiptTipsState.BagShowCompare or EquiptTipsState.EquipListShow && equip.EquipData is { } data
            ? RoleMode.Instance.GetEquipPos((byte)row.transfer, data.pos) : null);
        TipsFrame.OpenAtOnce(this);
    }

    /// <summary>For a piece that nobody owns.</summary>
    public void OpenViewById(uint goodsId, EquiptTipsState state, PopupRule rule, float posX, float posY, PEquipPos? equipPos,
        bool isSource)
    {
        // OpenViewByVo does not set this flag, so it is set here, before SelfAdaptive needs it to
        // place the panel.
        this.isSource = isSource;
        // A first-pay piece is shown with the suit meant for the player's job, any other without
        // one.
        uint suit = GoodsMode.Instance.IsFristPayEquip(goodsId) ? GoodsMode.Instance.GetFristPayEquipSuitId(Me.job) : 0;
        OpenViewByVo(GoodsConst.BuildEquipPGoodsInfo(goodsId, suit, 0, 0, null), state, rule, posX, posY, 0, false, equipPos, 0, null);
    }

    /// <summary>
    /// Searches the three stores of the inspected player's gear by reference, because an equal id
    /// could belong to a piece of the player's own.
    /// </summary>
    static bool IsInspected(PGoods equip)
    {
        var role = RoleMode.Instance;
        return role.otherDicEquipt.Values.Concat(role.otherDicBadgeEquipt.Values).Append(role.otherDicChuanSEquipt)
            .Any(worn => worn.Contains(equip, ReferenceEqualityComparer.Instance));
    }

    // ---- opening

    public override void Init()
    {
        frame = new(gameObject!);
        // Added switched off, so that it does not start by itself.
        gameObject!.Add(new TweenAlpha { Enabled = false, duration = FadeSeconds, from = 0, to = 1 });
        InitButtons();
    }

    public override void AddOpenTween() => showTween = CommonMode.Instance.GetOpenViewAlphaTween(gameObject!);

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(ChatMode.Instance, PraiseUpdated);
    }

    public override void HandleAfterOpenView()
    {
        if (_pGoodsInfo is not { } goods || _equipVo is not { } row) return;
        SetToLayerTopUI();
        equipped.Active = isEquiped;
        ShowRequirements(row);
        // Has to precede UpdateFightInfo, which may work out the power from the attributes
        // gathered here.
        InitAttr();
        UpdateFightInfo();
        UpdateBtnGroup();
        ShowName(goods, row);
        bindLabel.Owner.Active = false;
        EquipIcon.SetEquiptIcon(row.icon);
        UpdateItemFloorAndBox();
        WatchPresses();
        btn_close.SetActive(!(State == EquiptTipsState.BagShowCompare && isEquiped));
        btn_Praise.SetActive(roleId != 0);
        lab_Prasie.text = goods.praise.ToString();
        // Taken out of the field before it runs, so it cannot run twice. It comes after the panel
        // is filled because the comparison reads power and base attributes, and hides the close
        // button that was set above.
        var opened = openCallBack;
        openCallBack = null;
        opened?.Invoke();
        SetEquipmentSuit();
    }

    void ShowRequirements(SysEquipVo row)
    {
        bool isRing = row.EquipKind == EquipType.Marry_Ring;
        lab_lvl.text = GoodsConst.GetColorName(Quality);
        // A ring names the partner where other pieces state their grade.
        lab_quality.text = isRing ? Partner() : Word("EquiptTipsView_6900") + row.grade + Word("EquiptTipsView_5500");
        // Offered for a ring while the role or bag view is open, but not while another player's
        // info is.
        btn_train.SetActive(isRing && !OtherInfoView.Instance.IsOpened && ShowsOwnGear);
        VoUtils.setJobName(lab_job, (byte)row.job, 0, "", IsMyJob(row) ? "[E1C9B0]" : "[ff0000]");
        lab_parts.text = GoodsConst.GetEquipPosName(row.pos);

        // A transfer of 99 or more together with level 0 shows this mark in place of the level
        // line.
        go_wjbxz.Active = row is { transfer: >= NoSet, lvl: 0 };
        string tier = row.transfer < 1 ? "" : row.transfer + Word("EquiptTipsView_7000");
        // Either shortfall is enough for the warning colour: at level 250 with job change 2, a
        // piece for level 200 and transfer 3 still counts as lacking.
        lab_lv.text = go_wjbxz.Active ? ""
            : Word("EquiptTipsView_7100", tier, row.lvl, Me.Level < row.lvl || Me.ChangeJobLevel < row.transfer ? Lacking : Met);
    }

    /// <summary>
    /// Job 0 fits every job.
    /// </summary>
    static bool IsMyJob(SysEquipVo row) => row.job == 0 || row.job == Me.job;

    static bool ShowsOwnGear => RoleView.Instance.IsOpened || GoodsView.Instance.IsOpened;

    /// <summary>
    /// The other player's info view comes first: if it is open, the partner is theirs, and missing
    /// data or a loveId of 0 reads as having none. Otherwise it is the player's own partner, or
    /// nothing if neither the role nor the bag view is open.
    /// </summary>
    static string Partner()
    {
        if (OtherInfoView.Instance.IsOpened)
            return RoleMode.Instance.otherAttr is [{ loveId: not 0 } other, ..]
                ? Word("EquiptTipsView_6600") + UILabel.Literal(other.loveName) : Word("EquiptTipsView_6500");
        return !ShowsOwnGear ? "" : Me.IsSingleDog ? Word("EquiptTipsView_6700")
            : Word("EquiptTipsView_6800") + UILabel.Literal(Me.loveName);
    }

    void ShowName(PGoods goods, SysEquipVo row)
    {
        string color = GoodsConst.ConvertColorFormat(Quality, true);
        // Strengthening follows the name, as in " +5", and is left out at 0 or without a slot. The
        // two kinds named below have the name on the suit line; the others have prefix and stars
        // there.
        string name = color + VoUtils.GetEquipNameShow(goods) + (_equipPos is { stren: > 0 } slot ? " +" + slot.stren : "");
        (lab_suit.text, lab_name.text) = row.EquipKind is EquipType.ChuanSEquip or EquipType.Badge ? (name, "")
            : (color + (_equipSuit == null ? "" : _equipSuit.prefix + "  ") + Word("EquiptTipsView_7200", row.StarCount), name);
    }

    /// <summary>
    /// Both limits are exclusive: grade 10 with quality 11 passes, while grade 9 or quality 10 does
    /// not.
    /// </summary>
    public void UpdateItemFloorAndBox() => frame?.ShowQuality(Quality, _equipVo?.grade > LastPlainGrade && Quality > Red);

    void UpdateFightInfo()
    {
        if (_pGoodsInfo is not { } goods) return;
        // The record's own power comes first, then a fixed figure for false gold pieces. Failing
        // both, it is calculated from attrDic, which InitAttr must have filled for this piece.
        FightPoint = goods.EquipPower != 0 ? goods.EquipPower
            : GoodsMode.Instance.IsFalseGoldEquip(goods) ? GoldEquipPower
            : GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(attrDic), true);
        lab_fightPoint.text = Word("EquiptTipsView_3900") + CommonPart.Amount(FightPoint);
    }

    public void SetEquipmentSuit() => EquipmentSuitBg.Active = false;
    public void SetToLayerTopUI() => gameObject?.SetLayer(Layers.TopUI);
    public void SetToLayerViewport() => gameObject?.SetLayer(Layers.Viewport);

    public override float GetPanelWidth() => spr_background.width;
    public override float GetPanelHeight() => spr_background.height + ButtonsHeight;

    public override void SelfAdaptive()
    {
        // Opened as a source, the panel stands 300 to the left and has no close button. Its depth
        // is kept.
        gameObject!.LocalPosition = new(isSource ? BesideSource : 0, 0, gameObject.LocalPosition.Z);
        if (isSource) btn_close.SetActive(false);
    }

    // ---- while it is open

    void WatchPresses() => Opening.After(0, () => UIEvents.pressHook = OnGlobalClickHandler);

    /// <summary>It holds the slot, so that what waited there for a press is told; a press beside the tips does not close them.</summary>
    public void OnGlobalClickHandler(SceneObject? pressed)
    {
        // The watch is set up again after a press on some object while the panel is open. It ends
        // with a press on nothing or once the panel is closed.
        if (IsOpened && gameObject != null && pressed != null) WatchPresses();
    }

    public override void Update()
    {
        // Refreshes the remaining time at most once a second, and not at all once the countdown is
        // hidden.
        if (!isAuction || !AuctionDescGo.Active || Platform.Clocks.Game - timer < 1) return;
        UpdateAuctionTime();
        if (!AuctionDescGo.Active) UpdateBtnGroup();
    }

    void UpdateAuctionTime()
    {
        timer = Platform.Clocks.Game;
        // A piece that is not for auction gets 0, which hides the countdown just as an expired one
        // does.
        long left = isAuction ? _pGoodsInfo!.canAuction - ServerTime.Instance.Timestamp : 0;
        AuctionDescGo.Active = left > 0;
        if (left > 0) AuctionTime.text = TimeUtil.GetRemainTime((int)left);
    }

    public override void DataUpdated(object sender, int code)
    {
        // This code refreshes the power alone. Any other makes the panel check whether the badge
        // offered for recycling is still in the bag.
        if (code == GoodsMode.UPDATE_EQUIP_FIGHT) UpdateFightInfo();
        // A badge that has been recycled leaves nothing to compare.
        else if (btn_recycling.Owner.Active && _pGoodsInfo is { } goods && GoodsMode.Instance.GetPGoodsById(goods.id) == null) CloseView();
    }

    void PraiseUpdated(object sender, int code, object? param)
    {
        if (code is not (ChatMode.UPDATE_PRAISE or ChatMode.UPDATE_PRAISE2) || _pGoodsInfo is not { } goods) return;
        // The message has to be exactly two numbers: the kind of praise, 1 for equipment, and the
        // id of the piece on show. Praise for anything else is ignored.
        if (param is not uint[] praised || praised is not [EquipmentPraise, var id] || id != goods.id) return;
        // One code shows the known count plus one, so 7 reads as 8. The other reads the stored
        // record again, or the piece on show if there is none. Neither writes to the record.
        uint count = code == ChatMode.UPDATE_PRAISE2 ? goods.praise + 1 : (GoodsConst.GetEquipPGoodsInfoById(id) ?? goods).praise;
        lab_Prasie.text = count.ToString();
    }

    // ---- closing

    public void OnCloseView(SceneObject button) => CloseView();

    public override void CloseView()
    {
        // Closing one panel of a comparison has to close both, so the call goes to the comparison,
        // which in turn closes its panels through BaseCloseView and so avoids a circle.
        if (State == EquiptTipsState.BagShowCompare && EquiptTipsCompareView.Instance.IsOpened) EquiptTipsCompareView.Instance.CloseView();
        else BaseCloseView();
    }

    public void BaseCloseView() => base.CloseView();

    public override void HandleBeforeCloseView()
    {
        (isSource, isChatShow, State, roleId, _goodsId) = (false, false, EquiptTipsState.NoBtns, 0, 0);
        (_pGoodsInfo, openCallBack) = (null, null);
        // Cleared only if it is this panel's own handler, so that a hook set by another panel or
        // view stays in place.
        if (UIEvents.pressHook == OnGlobalClickHandler) UIEvents.pressHook = null;
        base.HandleBeforeCloseView();
    }
}
