/*
 * Shows the clock, the task and the notices of the hunt. Messages from RobberTreasureBattleMode
 * only store end times and flags and set the texts; Update then counts down from them against the
 * server's time about once a second. One notice, go_desc, is shared by the announcement of the
 * balloons, the countdown to a wave and the countdown to the end of a phase, so isFirstWave and
 * isEnding record which of them may hide it. A panel that opens late takes the phase and the wave
 * from the Mode.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.EventGames;

/// <summary>The hunt for the robbers' hoard: first their chief, then the balloons that carry it away.</summary>
public sealed class RobberTreasureBattleView : BattleNodeView<RobberTreasureBattleView>
{
    /// <summary>
    /// None marks a time that is not set, Balloons is the number of the phase in which they fly,
    /// and the other two say how many seconds before a wave or the end of a phase the notice
    /// counts.
    /// </summary>
    const int None = -1, Balloons = 2, WaveSeconds = 3, LastSeconds = 5;
    const float FoldSeconds = 0.2f, PanelWay = 324, ButtonWay = 262.5f;

    /// <summary>The clock's place, and the one that makes room for the icons of the main screen.</summary>
    static readonly Vector3 InPlace = new Vector3(-50, 282, 0) * 1.5f, Aside = new Vector3(-150, 282, 0) * 1.5f;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("center/Sprite")]                   SceneObject anchor;
    [Child("center/Sprite/time")]              UILabel m_time;
    [Child("center/Sprite/Label")]             UILabel caption;
    [Child("left/task/panel")]                 SceneObject panel;
    [Child("left/task/btnLeft")]               Button btn_fold;
    [Child("left/task/panel/task/stage")]      UILabel m_stageTip;
    [Child("left/task/panel/task/taskContent")] UILabel m_taskContent;
    [Child("left/task/panel/task/taskDesc")]   UILabel m_descTip;
    [Child("left/task/panel/task/wancheng")]   SceneObject m_completeObj;
    [Child("desc")]                            SceneObject go_desc;
    [Child("desc/desc")]                       UILabel lab_desc;

    int timeLeft = None;
    /// <summary>
    /// The game clock at the last tick; None lets the next Update tick without waiting.
    /// </summary>
    double time = None;
    /// <summary>When the phase ends, and when the next balloons come.</summary>
    int m_endTime = None, nextTime = None;
    uint remainWave;
    bool isFolded, isFirstWave;
    /// <summary>Balloons are flying.</summary>
    bool stage;
    /// <summary>The notice counts the last seconds of a phase.</summary>
    bool isEnding;

    /// <summary>
    /// The unfolded places, read once in Init. Slide reckons from them, so repeated folding adds up
    /// no error.
    /// </summary>
    Vector3 panelPlace, buttonPlace;

    public override void Init()
    {
        btn_fold.onClick = OnFoldClick;
        (panelPlace, buttonPlace) = (panel.LocalPosition, btn_fold.Owner.LocalPosition);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(RobberTreasureBattleMode.Instance, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        stage = false;
        // The icons may be spread already, and then no message would come to move the clock aside.
        anchor.LocalPosition = MainTopRightView.Instance.IsSpread ? Aside : InPlace;
        m_descTip.Owner.Active = true;
        MainBottomView.Instance.BallonToolTip.OpenRobberTreasureBtn(false);
        go_desc.Active = false;
        var hunt = RobberTreasureBattleMode.Instance;
        // A phase is taken up only if it belongs to the present map and its end is still to come.
        if (hunt.phase is not { } phase || phase.mapId != MapParser.Instance.MapId || phase.endTime <= ServerTime.Instance.Timestamp) return;
        ShowPhase(phase);
        // The Mode drops its wave with each new phase, so a wave found here belongs to the phase
        // just shown.
        if (hunt.wave is { } wave) (nextTime, remainWave) = ((int)wave.nextTime, wave.remainWave);
    }

    public override void HandleBeforeCloseView()
    {
        anchor.LocalPosition = InPlace;
        // A time left standing would be counted again at the next opening.
        nextTime = None;
        go_desc.Active = false;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is not CMessageModel) return;
        if (code == CMessageModel.UPDATE_MAINICON_IN) anchor.LocalPosition = InPlace;
        else if (code == CMessageModel.UPDATE_MAINICON_OUT) anchor.LocalPosition = Aside;
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        switch (code, param)
        {
            case (RobberTreasureBattleMode.UpdateMapPhaseInfo, MapPhaseMsg_4_58 phase):
                ShowPhase(phase);
                break;
            case (RobberTreasureBattleMode.UpdateMapDungeonForenoticeInfo, MapDungeonForenoticeMsg_4_63 { phase: Balloons }):
                (isFirstWave, isEnding) = (true, false);
                // With isEnding off, the tick that clears away a finished countdown leaves this
                // notice alone; isFirstWave makes the first drop of balloons spare it too.
                ShowNotice(Word("RobberTreasureBattleView_800"));
                break;
            case (RobberTreasureBattleMode.DropBubbleInfo, BubbleBossBubbleMsg_139_1 wave):
                (nextTime, remainWave) = ((int)wave.nextTime, wave.remainWave);
                // What has announced the balloons stays until the next countdown.
                if (!isFirstWave) go_desc.Active = false;
                isFirstWave = false;
                break;
        }
    }

    void ShowPhase(MapPhaseMsg_4_58 phase)
    {
        // Not the time of the last phase under the name of this one.
        (m_endTime, time) = ((int)phase.endTime, None);
        SetTaskContentColor(phase.phase == Balloons);
        caption.text = Word(phase.phase == Balloons ? "RobberTreasureBattleView_600" : "RobberTreasureBattleView_700");
    }

    void ShowNotice(string text) => (go_desc.Active, lab_desc.text) = (true, text);

    /// <summary>What there is to do: catch balloons, or fight.</summary>
    public void SetTaskContentColor(bool state)
    {
        stage = state;
        m_stageTip.text = Word(state ? "RobberTreasureBattleView_400" : "RobberTreasureBattleView_100");
        m_descTip.text = Word(state ? "RobberTreasureBattleView_500" : "RobberTreasureBattleView_300");
        // For balloons it counts the time.
        if (!state) m_taskContent.text = Word("RobberTreasureBattleView_200");
        m_completeObj.Active = false;
    }

    public override void Update()
    {
        base.Update();
        // Everything below waits until the game clock has moved by more than 1, so whole seconds
        // can be skipped and the tests below use ranges, not exact values.
        if (Platform.Clocks.Game - time <= 1) return;
        time = Platform.Clocks.Game;
        int now = ServerTime.Instance.Timestamp;
        timeLeft = m_endTime - now;
        if (timeLeft > 0) m_time.text = TimeUtil.GetTimeMmss(timeLeft);
        // Once the end is past, m_time is no longer written, so the task line gets its own 00:00.
        if (stage) m_taskContent.text = timeLeft < 0 ? Word("RobberTreasureBattleView_1000", "00:00") : Word("RobberTreasureBattleView_900", m_time.text);
        // A tick may miss the very second, and a phase may end early.
        if (isEnding && (timeLeft is < 1 or > LastSeconds)) (go_desc.Active, isEnding) = (false, false);
        // Counted before the end of the phase, whose notice thus wins: with a wave 2 seconds off
        // and 4 seconds left, the player reads 4.
        if (nextTime != None) CountWave(nextTime - now);
        if (timeLeft is < 1 or > LastSeconds) return;
        isEnding = true;
        ShowNotice(Word("RobberTreasureBattleView_1200", timeLeft));
    }

    void CountWave(int left)
    {
        // With nextTime 100, the notice shows from 97 to 99 and goes at 100, when nextTime is
        // cleared so that this happens once. More than 3 seconds ahead nothing is touched, and
        // another notice may stay.
        if (left is > 0 and <= WaveSeconds) ShowNotice(Word("RobberTreasureBattleView_1100", left, remainWave));
        // A tick may miss the very second.
        else if (left <= 0) (go_desc.Active, nextTime) = (false, None);
    }

    public void OnFoldClick(SceneObject? go)
    {
        isFolded = !isFolded;
        // Half a turn each time, so the arrow is back after two clicks.
        btn_fold.Owner.LocalAngles += new Vector3(0, 0, 180);
        Slide(panel, panelPlace, PanelWay);
        Slide(btn_fold.Owner, buttonPlace, ButtonWay);
    }

    /// <summary>
    /// The target comes from the stored place and not from where the part is now, so a click in
    /// mid-slide still ends right. A panel at X 100 folds to -224.
    /// </summary>
    void Slide(SceneObject part, Vector3 place, float way) =>
        TweenPosition.Begin(part, FoldSeconds, isFolded ? place with { X = place.X - way } : place);
}
