namespace Realm.Game.Hud;

/// <summary>Balloons over the bottom bar that tell of something new; no feature has one yet.</summary>
[Unbuilt]
public class BallonToolTipView : SimpleView
{
    /// <summary>The balloon of new mail was tapped; it stays away until more comes.</summary>
    public bool isOpenNewMailTips;

    public void UpdateShowTips(bool reset) { }
    public void OpenRobberTreasureBtn(bool state) { }
}
