/*
 * Lists the diggers of other players from MiningWarMode.minerList, with the robberies left below
 * their daily maximum. Opening fills both; a later UPDATE_MINER_LIST rebuilds the list, while the
 * count changes through UpdateTimes. A Victim entry works out its own texts and loot, and its
 * button sends the robbery request for that digger.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>Whose diggers can be robbed: the best first, each with its employer's strength and what there is to take.</summary>
public sealed class MiningPillageView : BaseView<MiningPillageView>
{
    const int ServersOfAgent = 100000;

    public override string url => "UI/MiningWar/MiningPillageView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("scrollview/grid")] UIGrid grid;
    [Child("lab_num")]         UILabel lab_num;

    static MiningWarMode Mode => MiningWarMode.Instance;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        UpdateTimes();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == MiningWarMode.UPDATE_MINER_LIST) UpdateInfo();
    }

    /// <summary>
    /// The player's own digger is left out. Among diggers of equal level the one with the stronger
    /// employer comes first.
    /// </summary>
    public void UpdateInfo() => grid.Fill<Victim, PMiningWarMiner>([.. Mode.minerList.Where(static miner => miner.minerId != MeVo.instance.Id)
        .OrderByDescending(static miner => miner.minerLevel).ThenByDescending(static miner => miner.employerFightPoint)]);

    public void UpdateTimes()
    {
        var info = Mode.info;
        lab_num.text = Word("MiningPillageView_200", info.pillageRemainTimes > 0 ? "[25a750]" : "[ff0000]", info.pillageRemainTimes, info.pillageMaxTimes);
    }

    sealed class Victim : UIEntry<PMiningWarMiner>
    {
        const string Stronger = "[c=bad]", Weaker = "[c=good]";

        [Child("btn_pillage")] Button btn_pillage;
        [Child("miner")]       UILabel miner;
        [Child("player")]      UILabel player;
        [Child("fight")]       UILabel fight;
        [Child("num")]         UILabel num;
        [Child("icon")]        UISprite icon;

        protected override void Init() => btn_pillage.onClick = _ => MiningWarControl.Instance.Sen_160_5(data.minerId);

        protected override void Show()
        {
            var row = MiningWarMode.RowOf(data.minerLevel);
            miner.text = MiningWarMode.NameOf(row);
            string employer = UILabel.Literal(data.employerName);
            // The server id holds two numbers: 300012 gives agent 300012 / 100000 = 3 and server
            // 300012 % 100000 = 12. With id 0 the name stands alone.
            player.text = data.serverId == 0 ? employer : Word("MiningPillageView_100",
                BaseDataMgr.instance.GetDataById<SysAgentName>(data.serverId / ServersOfAgent)?.c_name ?? "", data.serverId % ServersOfAgent, employer);
            // Equal strength counts as weaker.
            fight.text = (data.employerFightPoint > MeVo.instance.FightPoint ? Stronger : Weaker) + CommonPart.Amount(data.employerFightPoint);
            // With a base count of 10, award_correct 500 and employer level 100, the loot is 10 +
            // 10 × 500 / 10000 × 100 = 60. Without a table row or drop, both goods and count are
            // 0.
            var (goods, count) = MiningWarMode.LootOf(row, data.employerLevel);
            icon.SetItemIcon(GoodsConst.GetIcon(goods));
            num.text = $"×{count}";
        }
    }
}
