/*
 * Shows the count of robbers in fight on a panel that the arrow button slides out and in. Opening
 * puts panel, button and flag back to the visible state through SetDefault; after that OnBtnClick
 * flips flag and moves both parts, while GuildMode's event only rewrites the count. The arrow's
 * angle is worked out from flag, so TurnArrow must follow each change of it.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Guild.Robbers;

/// <summary>For scripts: a panel that says how many robbers are fought, and slides out of the way.</summary>
public sealed class MainRobberStatView : BaseView<MainRobberStatView>
{
    const float SlideSeconds = 0.3f;
    const string Green = "63eb63";
    /// <summary>
    /// The panel moves 300 to the left but the button only 144, from 164 to 20, so it stays in
    /// reach to bring the panel back.
    /// </summary>
    static readonly Vector3 shownInfo = Vector3.Zero, hiddenInfo = new(-300, 0, 0), shownButton = new(164, 0, 0), hiddenButton = new(20, 0, 0);

    public override string url => "UI/Guild/MainRobberStatView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IgnoresKeys => true;

    [Child("btn_moveLeft")]         Button btn_move;
    [Child("btn_moveLeft/Sprite")]  SceneObject arrow;
    [Child("root")]                 SceneObject tp_info;
    [Child("root/Label")]           UILabel lab_stat;
    [Child("root/title/lab_title")] UILabel lab_title;

    /// <summary>It has slid out of sight.</summary>
    bool flag;

    public override void Init()
    {
        btn_move.onClick = OnBtnClick;
        lab_title.text = Word("MainRobberStatView_100");
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => SetDefault();

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_ROBBERNUM) ShowCount("MainRobberStatView_200");
    }

    public void SetDefault()
    {
        (tp_info.LocalPosition, btn_move.Owner.LocalPosition, flag) = (shownInfo, shownButton, false);
        TurnArrow();
        ShowCount("MainRobberStatView_300");
    }

    void ShowCount(string key) => lab_stat.text = Word(key, Green, GuildMode.Instance.RobberNumInFighting);

    public void OnBtnClick(SceneObject go)
    {
        // Flipped first, since both targets and the arrow are chosen by the new value.
        flag = !flag;
        TweenPosition.Begin(tp_info, SlideSeconds, flag ? hiddenInfo : shownInfo);
        TweenPosition.Begin(btn_move.Owner, SlideSeconds, flag ? hiddenButton : shownButton);
        TurnArrow();
    }

    void TurnArrow() => arrow.LocalAngles = new(0, 0, flag ? 270 : 90);
}
