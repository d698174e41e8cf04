/*
 * Shows what a finished dig has brought and who visited it, and collects the reward. OpenView asks
 * for the data, and UpdateInfo draws once after opening and again on UPDATE_REWARD. Collecting
 * goes from OnClickGet, which may first ask about an unsettled raid, to Collect, which sends the
 * request and closes the window. OfferNext runs later from the reward alert and may suggest
 * another dig. Each visit is a Story row, whose state and replayId decide its text and buttons.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>The dig is over: what it has brought, who came by meanwhile, and the way to take back what they took.</summary>
public sealed class HireMinersView : BaseView<HireMinersView>
{
    /// <summary>
    /// The lowest level at which OfferNext suggests another dig.
    /// </summary>
    const int NextDigFrom = 90;

    public override string url => "UI/MiningWar/HireMinersView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("stage/digger")]    UIModel digger;
    [Child("btn_get")]         Button btn_get;
    [Child("grid")]            RewardRow rewards;
    [Child("scrollview/grid")] UIGrid log;
    [Child("npcTips/times")]   UILabel times;

    static MiningWarMode Mode => MiningWarMode.Instance;

    public override void OpenView()
    {
        // Sent with 0 to ask for the contents; Collect sends the same request with 1. The window
        // does not wait for the answer and first draws what the mode already holds.
        MiningWarControl.Instance.Sen_160_9(0);
        base.OpenView();
    }

    public override void Init() => btn_get.onClick = _ => OnClickGet();
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void HandleAfterOpenView() => UpdateInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code == MiningWarMode.UPDATE_REWARD) UpdateInfo();
    }

    void UpdateInfo()
    {
        digger.address = MinerItem.FigureOf(Mode.info.minerLevel);
        rewards.Show(Mode.rewardInfo.rewards);
        var stories = Mode.rewardInfo.logList;
        log.Fill<Story, PMiningPillageLog>(stories);
        // The texts differ for no visit, a single one, and two or more.
        times.text = Word(stories.Count switch { 0 => "HireMinersView_1300", 1 => "HireMinersView_1400", _ => "HireMinersView_1500" });
    }

    // ---- collecting

    void OnClickGet()
    {
        // Takes the last open entry in list order. If there is none, or its replayId is 0, there
        // is nothing to ask about and the reward is collected directly.
        var open = Mode.rewardInfo.logList.FindLast(static one => one.state == Story.Open);
        if (open is not { replayId: not 0 and var replay })
        {
            Collect();
            return;
        }
        // Both answers collect the reward. The first also sends request 160_14 for the raid
        // beforehand, the same one that btn_help sends from its row.
        ConfirmMgr.Instance.ShowCommonAlert(Word("HireMinersView_100") + UILabel.Literal(open.pillager) + Word("HireMinersView_200"), "",
            () =>
            {
                MiningWarControl.Instance.Sen_160_14(replay);
                Collect();
            }, Word("HireMinersView_300"), Collect, Word("HireMinersView_400"));
    }

    void Collect()
    {
        // A refusal leaves no question behind for the next reward of any kind.
        MiningWarControl.Instance.Sen_160_9(1, static () => CommonNewItemsAlertView.Instance.CallBack += OfferNext);
        // Closes without waiting for the answer. The callback above is static and OfferNext uses
        // no field of the window, so the offer still works once this is gone.
        CloseView();
    }

    static void OfferNext()
    {
        // All three have to hold when the reward alert calls back: digs left, a wild map, and the
        // level. Otherwise the player is not asked.
        if (Mode.info.digRemainTimes > 0 && MapParser.Instance.IsWildMap && MeVo.instance.Level >= NextDigFrom)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("HireMinersView_500"), ConfirmCommands.OK_CANCEL, static () => UIGuideConst.openByUIGuideID(Function.MiningWar));
    }

    public override void OnReturn() => btn_get.PressByKey();

    /// <summary>Who came by during the dig.</summary>
    sealed class Story : UIEntry<PMiningPillageLog>
    {
        public const byte Open = 0;
        const byte DrivenOff = 3, ForMenu = 2;
        const string Time = "[96612d]", Name = "[e1513b][u]";

        [Child("tip/words")]     UILabel tip;
        [Child("tip")]           Button look;
        [Child("btn_help")]      Button btn_help;
        [Child("btn_recapture")] Button btn_recapture;
        [Child("none")]          SceneObject none;

        protected override void Init()
        {
            // The handlers read data when clicked, not when hooked up, so they act on the entry
            // the row shows at that time.
            look.onClick = _ => ChatMode.Instance.requestChatRoleInfo(data.pillagerId, ForMenu);
            btn_help.onClick = _ => MiningWarControl.Instance.Sen_160_14(data.replayId);
            btn_recapture.onClick = _ => MiningWarControl.Instance.Sen_160_16(MeVo.instance.Id, data.replayId);
        }

        protected override void Show()
        {
            tip.text = Tell();
            // Only an open raid can be answered. States 1 and 2 show the "none" node instead, and
            // state 3 shows neither buttons nor node.
            btn_help.Owner.Active = btn_recapture.Owner.Active = data.state == Open;
            none.Active = data.state is not (Open or DrivenOff);
        }

        string Tell()
        {
            string time = Time + TimeUtil.GetSaidTime(data.time), who = UILabel.Literal(data.pillager);
            var row = MiningWarMode.RowOf(data.minerLevel);
            // A replay means that something was taken, so the text names the goods and their
            // count. This is tested before the state, so an entry with a replay is told as a loss
            // even if it was driven off.
            if (data.replayId != 0)
            {
                var (goods, count) = MiningWarMode.LootOf(row, data.employerLevel);
                var item = BaseDataMgr.instance.GetDataById<SysItemVo>(goods);
                // Item colours count from 1 and the table from 0: colour 3 reads index 2. A
                // missing item counts as colour 1, and values outside the table are drawn to its
                // nearest end.
                string color = ColorUtils.ColorStrings[Math.Clamp((item?.color ?? 1) - 1, 0, ColorUtils.ColorStrings.Length - 1)];
                return $"{time}\n{Name}{who}[/u]{Word("HireMinersView_1000")}{row?.name}{Word("HireMinersView_1100")}{color}{item?.name}{Time} ×{count}";
            }
            if (data.state == DrivenOff) return $"{time}\n{Name}{who}[/u]{Word("HireMinersView_600")}{row?.name}{Word("HireMinersView_700")}";
            // A visit under the player's own name gets a text without a name.
            return data.pillager == MeVo.instance.Name ? time + Word("HireMinersView_800") : $"{time}    {Name}{who}[/u]{Word("HireMinersView_900")}";
        }
    }
}
