/*
 * Decides where a reward from the server appears, by the type that comes with it. In Fun_5_21 some
 * types go to a window or model of their own and return; the rest, after any preparation, reach
 * Alert, which fills the common window for new items. That window and CopyWinReward are filled
 * piece by piece and shown by addComplete, so a callback is set before it. showNewItemGet serves
 * the answers to used goods.
 */
namespace Realm.Game.Modules.Bag;

// Which window shows what the player was given.
public sealed partial class GoodsControl
{
    void Fun_5_21(INetData data)
    {
        var msg = data.Read<GoodsRewardPopUpMsg_5_21>();
        // On this map the reward is only kept in AwardList and no window opens from here; pets are
        // the exception.
        if (MapParser.Instance.Is3_10 && msg.type != RewardPopUp.Pets)
        {
            BraveChallengeModel.Instance.AwardList = msg.reward;
            return;
        }
        switch (msg.type)
        {
            case RewardPopUp.Lines:
                foreach (var goods in msg.reward) GetItemView.Instance.SetPGoods(goods);
                GetItemView.Instance.OpenView();
                return;
            case RewardPopUp.None: return;
            case RewardPopUp.TeamDungeon: DungeonTeamMode.Instance.BattleSuccess(msg); return;
            case RewardPopUp.MaterialDungeon: MaterialCopyModel.Instance.ResultReward(msg); return;
            case RewardPopUp.DarkBoss: DarkBossBattleModel.Instance.UpdateBattleFinish(msg); return;
            case RewardPopUp.WorldLeader: ShowLeaderResult(msg.reward); return;
            case RewardPopUp.LateAlert: Platform.Timers.After(2, () => Alert(msg, false), Main.Session); return;
            case RewardPopUp.Tower:
                ViewManager.CloseAllView();
                TowerCopyWinRewardView.Instance.OpenView(msg.reward);
                return;
            case RewardPopUp.Dungeon or RewardPopUp.Dungeon2 or RewardPopUp.Dungeon3: WinDungeon(msg.reward); return;
            case RewardPopUp.Pets:
                // Completed one by one, so that each pet is an entry of its own, where Alert
                // gathers the whole reward before it completes once.
                foreach (var pet in msg.reward)
                {
                    CommonNewItemsAlertView.Instance.addOneGoods(pet.id, pet.count, pet.bind, false, true);
                    CommonNewItemsAlertView.Instance.addComplete();
                }
                return;
            case RewardPopUp.MainScreen:
                foreach (var goods in msg.reward) MainView.goodsQueue.Enqueue([goods.id, goods.count]);
                return;
            case RewardPopUp.Victory or RewardPopUp.Victory2: SuccessView_general.Instance.OpenView(msg.reward); return;
            // If the pass does want its reward shown, the condition fails, no other case matches,
            // and the reward goes on to Alert.
            case RewardPopUp.BattlePass when !TaierPassMode.Instance.isShowReward: return;
            case RewardPopUp.VoidInvasion: VoidInvasionMode.Instance.CopyFinished(); break;
            case RewardPopUp.BloodTask: BloodTaskBattleModel.Instance.BattleSuccess(msg); break;
            // The callback stays on the shared window, so an empty one replaces whatever an
            // earlier reward may have left there.
            case RewardPopUp.Alert: CommonNewItemsAlertView.Instance.CallBack = static () => { }; break;
            case RewardPopUp.BloodRuin: CommonNewItemsAlertView.Instance.CallBack = LeaveRuin; break;
        }
        Alert(msg, showAnim: msg.type == RewardPopUp.MovingAlert);
    }

    /// <summary>A world boss has fallen: the window names whose prey it was, if that is known.</summary>
    static void ShowLeaderResult(List<PGoodsSimple> reward)
    {
        const int SecondsToLeave = 10;
        // This comes before ownerInfo is read. With no owner known, an empty record stands in and
        // the window gets an empty name.
        if (MapParser.Instance.IsFalseWildLeaderMap) WorldLeaderMode.Instance.SetFalseOwner(MeVo.instance);
        var owner = WorldLeaderMode.Instance.ownerInfo ?? new();
        bool isMine = DarkBossBattleModel.Instance.GetBelongerID() == MeVo.instance.Id;
        string caption = Word(isMine ? "GoodsControl_2400" : "GoodsControl_2500");
        SuccessView.Instance.OpenView(reward, owner.name ?? "", owner.sex, owner.roleId, owner.customIcon ?? "", owner.job,
            owner.turnLvl, 0, SecondsToLeave, caption, true);
    }

    static void LeaveRuin()
    {
        // The map is checked when the callback runs, not when the reward came, since the player
        // may have left the ruin by then.
        if (MapParser.Instance.IsBloodRuin) CopyMode.Instance.ApplyQuitCopy();
    }

    static void Alert(GoodsRewardPopUpMsg_5_21 msg, bool showAnim)
    {
        foreach (var goods in msg.reward) CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count, goods.bind, false, false);
        CommonNewItemsAlertView.Instance.addComplete(showAnim);
    }

    static void WinDungeon(List<PGoodsSimple> reward)
    {
        foreach (var goods in reward) CopyWinReward.Instance.addOneGoods(goods.id, goods.count, goods.bind);
        CopyWinReward.Instance.CallBack = static () => CopyMode.Instance.ApplyQuitCopy();
        CopyWinReward.Instance.addComplete(false);
    }

    public static void showNewItemGet(List<PGoodsSimple> rewardGoods)
    {
        if (rewardGoods.Count == 0) return;
        // An id that is neither an item nor a piece of equipment in the tables is left out.
        foreach (var goods in rewardGoods)
            if (BaseDataMgr.instance.GetDataById<SysItemVo>(goods.id) != null || BaseDataMgr.instance.getEquipVo(goods.id) != null)
                CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count, goods.bind, false, false);
        CommonNewItemsAlertView.Instance.addComplete();
    }

    /// <summary>An icon flies over the main screen to the button of the buffs.</summary>
    public static void RewardItemMoveToTarget(string iconName, GameUtils.ItemsMoveToTargetType type)
    {
        // The flight needs both ends: without the button or the layer of the main screen nothing
        // happens.
        if (GlobalBuffView.Instance.btn_buff is { } button && MainView.Instance.RewardItems is { } layer)
            GameUtils.RewardItemMoveToTarget(null, button.Owner.ToLocal(layer.Position), iconName, type, 1);
    }
}
