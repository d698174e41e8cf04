/*
 * Decides which buttons a piece gets and what a press on them sends. InitButtons binds the
 * handlers; UpdateBtnGroup then hides the grid's buttons and shows those that State, ownership and
 * the kind of equipment allow. The handlers read _pGoodsInfo, _goodsId and _equipVo, which
 * OpenViewByVo sets. Closing clears the first two, so whatever is needed afterwards has to be read
 * before the panel closes.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Equipment.Tips;

// What can be done with the piece.
public sealed partial class EquiptTipsView
{
    const uint AppraisalPrice = 4906;
    const int DialogDepth = -700;

    [Child("Grid")]               UIGrid btnGrid;
    [Child("Grid/btn_func")]      SceneObject funcTemplate;
    [Child("Grid/btn_auction")]   Button btn_auction;
    [Child("Grid/btn_recycling")] Button btn_recycling;
    [Child("Grid/btn_show")]      Button btn_show;
    [Child("Grid/btn_unDress")]   Button btn_unDress;
    [Child("Grid/btn_streng")]    Button btn_streng;
    [Child("Grid/btn_compose")]   Button btn_compose;
    [Child("Grid/btn_equip")]     Button btn_equip;
    [Child("btn_Praise")]         Button btn_Praise;
    [Child("btn_train")]          Button btn_train;

    /// <summary>
    /// Buttons waiting for the next showing; ShowFuncButtons uses them up.
    /// </summary>
    readonly List<(string Label, UIWidgetContainer.VoidDelegate Handler)> funcBtnsData = [];
    /// <summary>
    /// Clones of the template, kept so that a later showing adds just the ones that are missing.
    /// </summary>
    readonly List<Button> funcButtons = [];

    /// <summary>A button of the caller's own for the next opening with <see cref="EquiptTipsState.FuncBtns"/>.</summary>
    public void AddFuncBtns(string lab, UIWidgetContainer.VoidDelegate handler) => funcBtnsData.Add((lab, handler));

    /// <summary>
    /// Null before the view is initialised or when no visible button has this text. Among several
    /// with the same text, the last one in the grid is returned.
    /// </summary>
    public Button? GetActiveBtnByLabel(string str) => !isInited ? null
        : btnGrid.Owner.Children.Where(node => node.Active).Select(node => node.Get<Button>()).LastOrDefault(button => button?.text == str);

    void InitButtons()
    {
        (btn_equip.onClick, btn_unDress.onClick, btn_auction.onClick) = (OnEquipBtnClick, OnEquipUnDressBtnClick, OnAuctionBtnClick);
        (btn_streng.onClick, btn_compose.onClick, btn_recycling.onClick) = (OnStrengBtnClick, OnCompose, OnRecycling);
        (btn_show.onClick, btn_Praise.onClick, btn_train.onClick) = (OnShowEquip, OnPraiseClick, OnTrain);
    }

    public void UpdateBtnGroup()
    {
        if (_pGoodsInfo is not { } goods || _equipVo is not { } row) return;
        // The branches below hardly need to hide anything, because they start from an empty grid;
        // a state without a branch therefore shows no buttons here. Praise and train stand outside
        // the grid and are not touched.
        foreach (var button in btnGrid.Owner.Children) button.Active = false;
        bool isBadge = row.EquipKind == EquipType.Badge, isDue = GoodsConst.BindTipsShow(goods);
        switch (State)
        {
            case EquiptTipsState.FuncBtns: ShowFuncButtons(); break;
            case EquiptTipsState.BagShow: ShowBagButtons(true, isDue ? "EquiptTipsView_7500" : "EquiptTipsView_7600"); break;
            case EquiptTipsState.BagShowCompare:
                // In a comparison a piece for another job cannot be put on, whereas the plain bag
                // tips offer the button regardless of job.
                ShowBagButtons(IsMyJob(row), isDue ? "EquiptTipsView_7300" : "EquiptTipsView_7400");
                // Recycling is offered for a bag badge whose goodsId equals that of the badge worn
                // in the same position and transfer, that is, for a duplicate.
                btn_recycling.SetActive(isBadge && !isEquiped
                    && RoleMode.Instance.getBadgeEquipByPos((uint)row.pos, row.transfer)?.goodsId == _goodsId);
                break;
            // Another player's piece fails this guard and so gets no buttons in this state.
            case EquiptTipsState.EquipListShow when isMine:
                btn_unDress.SetActive(isEquiped);
                btn_streng.SetActive(GoodsConst.IsCommonEquip(goods.EquipData) && !isBadge && row.EquipKind != EquipType.ChuanSEquip
                    && OpenLevelLimitManager.CheckOpenState(Function.Strengthen));
                btn_compose.SetActive(isBadge && row.combine != 0);
                break;
        }
        frame?.Arrange();
    }

    void ShowBagButtons(bool wearable, string key)
    {
        btn_auction.SetActive(isAuction);
        btn_equip.SetActive(wearable && !isEquiped);
        btn_equip.text = Word(key);
    }

    /// <summary>
    /// Zip stops at the shorter list: with three clones and two entries, the third clone stays
    /// hidden as UpdateBtnGroup left it.
    /// </summary>
    void ShowFuncButtons()
    {
        while (funcButtons.Count < funcBtnsData.Count) funcButtons.Add(funcTemplate.Clone(btnGrid.Owner).Get<Button>()!);
        foreach (var (button, (label, handler)) in funcButtons.Zip(funcBtnsData))
            (button.Owner.Active, button.text, button.onClick) = (true, label, handler);
        // The entries serve one showing, so a caller adds its buttons again before the next.
        funcBtnsData.Clear();
    }

    public override void OnReturn() => btn_equip.PressByKey();

    public static void AskForAppraisal(Action agreed)
    {
        // Without the price row no question is asked, and agreed is not called.
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(AppraisalPrice) is { } price)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("EquiptTipsView_6400", GoodsConst.GetCostType(price)), ConfirmCommands.OK_CANCEL,
                () => agreed());
    }

    /// <summary>
    /// The branches that break fall through to CloseView, while those that return leave the panel
    /// open: the elf branch for good, the appraisal branch until the player agrees.
    /// </summary>
    void OnEquipBtnClick(SceneObject button)
    {
        if (_pGoodsInfo is not { } goods) return;
        switch (_equipVo!.EquipKind)
        {
            case EquipType.ElfEquip:
                Equip1Control.Instance.Send5_6(goods.id, GoodsConst.REPOS_ELF, EquipSetMode.ElfSet);
                return;
            case EquipType.ChuanSEquip: ChuanShiEquipControl.Instance.Sen_5_57(goods); break;
            case EquipType.Badge: GoodsControl.Instance.Sen_5_61(goods.id); break;
            // Tested after the three special kinds, so those are put on without being asked for
            // appraisal.
            case var _ when GoodsConst.BindTipsShow(goods):
                AskForAppraisal(() =>
                {
                    Equip1Control.Instance.requestSmeltAppraise(goods.id, GoodsMode.GOODS_REPOS);
                    // The answer comes later, when the panel may have been closed by other means.
                    if (IsOpened) CloseView();
                });
                return;
            default:
                // A weaker piece may be chosen for its suit: the one that makes way must not come back by itself.
                if (RoleMode.Instance.getEquipByPos((uint)_equipVo!.pos, _equipVo.transfer) is { } replaced)
                    EquipPutOnMode.Instance.NoteTakenOff(replaced.id);
                Equip1Control.Instance.requestTakeOnEquip(goods, GoodsMode.GOODS_REPOS, RoleMode.Instance.curSet, true);
                break;
        }
        CloseView();
    }

    void OnEquipUnDressBtnClick(SceneObject button)
    {
        if (_pGoodsInfo is not { id: var id }) return;
        // Noted for whichever kind it is, before the request goes out, so that the piece is
        // already marked when it comes off.
        EquipPutOnMode.Instance.NoteTakenOff(id);
        if (_equipVo!.EquipKind == EquipType.ChuanSEquip) ChuanShiEquipControl.Instance.Sen_5_58(id);
        else if (_equipVo!.EquipKind == EquipType.Badge) GoodsControl.Instance.Sen_5_62(id);
        else Equip1Control.Instance.requestTakeOffEquip(id, RoleMode.Instance.curSet);
        CloseView();
    }

    void OnAuctionBtnClick(SceneObject button)
    {
        // Read first, because closing the views can close this panel too, which sets _pGoodsInfo
        // to null.
        uint id = _pGoodsInfo!.id;
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, id);
    }

    void OnStrengBtnClick(SceneObject button)
    {
        ViewManager.CloseAllView();
        // The row can still be read after closing, because HandleBeforeCloseView leaves _equipVo
        // alone.
        UIGuideConst.openByUIGuideID(Function.Strengthen, _equipVo);
    }

    void OnCompose(SceneObject button)
    {
        if (_equipVo!.EquipKind != EquipType.Badge) return;
        // Has to come before CloseView, which sets _goodsId to 0.
        UIGuideConst.openByUIGuideID2(Function.BagSynthesis4, _goodsId);
        CloseView();
    }

    void OnRecycling(SceneObject button)
    {
        // Taken now, since the dialog's callback runs when the player answers and the panel may be
        // gone by then.
        uint id = _pGoodsInfo!.id;
        ConfirmMgr.Instance.ShowSelectOneAlert(Word("EquiptTipsView_9000"), ConfirmCommands.SELECT_ONE,
            () => SkillDestoryControl.Instance.Sen_164_2([new() { key = id, val = 1 }]), Z: DialogDepth);
    }

    void OnShowEquip(SceneObject button)
    {
        uint id = _pGoodsInfo!.id;
        // Without a guild there is no choice to make, so the piece goes straight to the world
        // channel. Otherwise the dialog's first answer sends it to the world and the second to the
        // guild.
        if (Me.guildId == 0) ChatControl.Instance.ReqShowEquip(id, (byte)ChatType.World);
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("TrumpInfoView_1700"), ConfirmCommands.SELECT_ONE,
                () => ChatControl.Instance.ReqShowEquip(id, (byte)ChatType.World), Word("TrumpInfoView_1900"),
                () => ChatControl.Instance.ReqShowEquip(id, (byte)ChatType.Guild), Word("TrumpInfoView_1800"));
    }

    void OnPraiseClick(SceneObject button)
    {
        if (_pGoodsInfo is not { } goods) return;
        // A roleId of 0 stands for the player's own piece, but the request needs a real id.
        if (roleId == 0) roleId = Me.Id;
        ChatControl.Instance.ReqParise(roleId, EquipmentPraise, goods.id);
    }

    /// <summary>For scripts: rings are not trained from here.</summary>
    void OnTrain(SceneObject button) { }
}
