/*
 * Lists the robberies held in MiningWarMode.pillageList, one Story entry for each. The list is
 * filled on opening and again whenever the mode raises UPDATE_PILLAGE_LOG. Each entry words itself
 * by its replay id and robber, and its buttons open the robber's profile or send a request through
 * MiningWarControl.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>Who has robbed the player's diggers lately, also on earlier digs.</summary>
public sealed class MiningLogView : BaseView<MiningLogView>
{
    public override string url => "UI/MiningWar/MiningLogView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("scrollview/grid")] UIGrid grid;

    public override void RegisterUpdateHandler() => Listen(MiningWarMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => UpdateInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code == MiningWarMode.UPDATE_PILLAGE_LOG) UpdateInfo();
    }

    void UpdateInfo() => grid.Fill<Story, PMiningPillageLog>(MiningWarMode.Instance.pillageList);

    sealed class Story : UIEntry<PMiningPillageLog>
    {
        const string Time = "[96612d]", Name = "[e1513b]";

        [Child("tips")]        UILabel tips;
        [Child("btn_replay")]  Button btn_replay;
        [Child("btn_help")]    Button btn_help;
        [Child("btn_pillage")] Button btn_pillage;
        [Child("over")]        UILabel over;

        protected override void Init()
        {
            btn_replay.onClick = _ =>
            {
                // The id is read before the window closes, so that opening the profile does not
                // depend on an entry whose window has gone.
                ulong robber = data.pillagerId;
                MiningLogView.Instance.CloseView();
                OtherInfoView.Instance.OpenView(robber);
            };
            btn_help.onClick = _ => MiningWarControl.Instance.Sen_160_14(data.replayId);
            // For the player's own digger this starts the fight at once; for another's the control
            // asks the server first.
            btn_pillage.onClick = _ => MiningWarControl.Instance.Sen_160_16(data.minerId, data.replayId);
        }

        protected override void Show()
        {
            string time = Time + TimeUtil.GetSaidTime(data.time), who = UILabel.Literal(data.pillager);
            var row = MiningWarMode.RowOf(data.minerLevel);
            // State 0 alone offers help and taking back; any other state hides both buttons and
            // shows the closing word instead.
            bool isOpen = data.state == 0;
            // The replay id decides first. Without one, a robber bearing the player's own name
            // gets a line with no name in it.
            tips.text = data.replayId != 0
                    ? $"{time}    {Name}{who}{Word("MiningLogView_300")}{MiningWarMode.NameOf(row)}"
                : data.pillager == MeVo.instance.Name ? time + Word("MiningLogView_100") : $"{time}    {Name}{who}{Word("MiningLogView_200")}";
            btn_replay.Owner.Active = data.replayId != 0;
            btn_help.Owner.Active = btn_pillage.Owner.Active = isOpen;
            over.text = isOpen ? "" : Word("MiningLogView_400");
        }
    }
}
