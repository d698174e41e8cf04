/*
 * Lists the player's raids and the raids suffered as lines of coloured text in one grid. InitInfo
 * keeps the message and either refills the open window or opens it, in which case
 * HandleAfterOpenView fills the grid from the kept message. CreateLootRecordItem turns both logs
 * into pairs of text and flag, and RecordItem draws one pair.
 */
namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>Whom the player has plundered, and by whom it was. The log in the hall of the lords says the same; a script may open this one.</summary>
public sealed class LootRecordView : BaseView<LootRecordView>
{
    const uint Settings = 1;
    const byte AnySex = 1, Won = 1;

    public override string url => "UI/ChallengeTheLords/LootRecordView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("close_btn")]                 Button close_btn;
    [Child("loot_list/loot_list/Grid")]  UIGrid m_listGrid;

    /// <summary>
    /// Starts as an empty message, so that HandleAfterOpenView has something to read when the
    /// window is opened without InitInfo.
    /// </summary>
    ChallengeLordSnatchLogMsg_127_8 m_recordInfo = new();

    public override void Init() => close_btn.onClick = _ => CloseView();
    public override void HandleAfterOpenView() => CreateLootRecordItem(m_recordInfo);

    public void InitInfo(ChallengeLordSnatchLogMsg_127_8 msg)
    {
        m_recordInfo = msg;
        if (IsOpened && gameObject != null) CreateLootRecordItem(msg);
        else OpenView();
    }

    /// <summary>
    /// The player's own raids come first, then those suffered. The flag beside the text chooses the
    /// icon in RecordItem.
    /// </summary>
    public void CreateLootRecordItem(ChallengeLordSnatchLogMsg_127_8 msg) => m_listGrid.Fill<RecordItem, (string Text, bool Mine)>(
        [.. msg.snatchLog.Select(static log => (TellDone(log), true)), .. msg.snatchedLog.Select(static log => (TellSuffered(log), false))]);

    /// <summary>
    /// Empties the grid but keeps m_recordInfo, so the next opening fills it again.
    /// </summary>
    public void ClearItem() => m_listGrid.Fill<RecordItem, (string Text, bool Mine)>([]);

    static string NameOf(PChallengeLordSnatchLog log) => $"[96612d]{UILabel.Literal(ArenaMode.GetChallengerName(AnySex, log.roleId, log.roleName))}[-]";

    /// <summary>
    /// A lost raid takes its score from score_fail in settings row 1, not from the log; without
    /// that row the number is blank.
    /// </summary>
    static string TellDone(PChallengeLordSnatchLog log) => log.isWin != 0
        ? $"{Word("LootRecordView_400")}{NameOf(log)}{Word("LootRecordView_500")}[15B218]{log.score}{Word("LootRecordView_600")}[-]"
        : $"{Word("LootRecordView_100")}{NameOf(log)}{Word("LootRecordView_200")}[15B218]{BaseDataMgr.instance.GetDataById<SysChallengeLordVo>(Settings)?.score_fail}{Word("LootRecordView_300")}[-]";

    /// <summary>
    /// Here isWin is the success of the other player, so 1 gives the line with a score and anything
    /// else a line without one.
    /// </summary>
    static string TellSuffered(PChallengeLordSnatchLog log) => log.isWin == Won
        ? $"{NameOf(log)}{Word("LootRecordView_700")}[ee7474]{log.score}{Word("LootRecordView_800")}[-]"
        : $"{NameOf(log)}{Word("LootRecordView_900")}";

    sealed class RecordItem : UIEntry<(string Text, bool Mine)>
    {
        [Child("Label")]      UILabel label;
        [Child("background")] UISprite background;

        protected override void Show()
        {
            label.text = data.Text;
            background.spriteName = data.Mine ? "icon_fight" : "icon_shield";
        }
    }
}
