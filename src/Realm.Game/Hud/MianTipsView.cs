/*
 * Shows the dig button from level 15 while DiggerModle asks for it, and sends the dig request.
 * Update looks once a second whether to show it, but hides it on the very frame in which the
 * player acts or the map changes. When it appears, CheckGuide may set a timer that digs without a
 * click.
 */
namespace Realm.Game.Hud;

/// <summary>The button to dig, while the player stands where a treasure map points.</summary>
public sealed class MianTipsView : BaseView<MianTipsView>
{
    const int DigLevel = 15, AutomaticLevel = 40;
    const float AutomaticDelay = 3;
    const string HasDug = "wa_bao";

    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    public override bool isFastestAssetBundleLoad => false;

    [Child("WabaoTips")] Button btn_wabao;

    double nextShowTipsTime;

    public override void Init()
    {
        btn_wabao.onClick = OnClickDig;
        btn_wabao.Owner.Active = false;
    }

    public override void Update()
    {
        var button = btn_wabao.Owner;
        if (button.Active && (AppMap.Instance.me is { ActState: not 0 } || MapParser.Instance.IsChange))
        {
            // ShowTips is cleared too, or the next check would bring the button back.
            DiggerModle.Instance.ShowTips = button.Active = false;
            return;
        }
        if (Platform.Clocks.Game <= nextShowTipsTime) return;
        nextShowTipsTime = Platform.Clocks.Game + 1;
        bool shows = MeVo.instance.Level >= DigLevel && DiggerModle.Instance.ShowTips;
        // Must run before the button is switched on, since its being off marks a new appearance.
        if (shows && !button.Active) CheckGuide();
        button.SetActive_EX(shows);
    }

    // The first dig is left to the player.
    void CheckGuide()
    {
        if (!LocalVarManager.GetBool(HasDug))
        {
            LocalVarManager.SetBool(HasDug, true);
            return;
        }
        // A button that reappears within three seconds starts the wait afresh.
        Platform.Timers.Cancel(DigByItself);
        Main.Session.After(AutomaticDelay, DigByItself);
    }

    [OutlivesWindow]
    void DigByItself()
    {
        // Checked when the timer fires, as the button may have gone meanwhile. Levels 15 to 39
        // have to click.
        if (MeVo.instance.Level >= AutomaticLevel && btn_wabao.Alive() && btn_wabao.Owner.ActiveInTree) OnClickDig(btn_wabao.Owner);
    }

    void OnClickDig(SceneObject go) => DiggerModle.Instance.Request67_2();
}
