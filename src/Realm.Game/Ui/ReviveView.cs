/*
 * Decides on what terms a dead player may come back, and hands them to one of two panels. OpenView
 * with arguments works out price, permission and deadline from the current map, stores them in
 * fields, and only then opens the window. Init gives both panels their nodes; HandleAfterOpenView
 * opens the one for a named killer or the one for other deaths, and closing the window closes
 * both.
 */
namespace Realm.Game.Ui;

/// <summary>Opens when the local player has died: works out what the map allows, and shows the panel that fits the death.</summary>
public class ReviveView : BaseView<ReviveView>
{
    const uint defaultAutoSafeReviveTime = 15;
    const uint SafeInCity = 2;

    public uint reviveCost;
    public string? killer;
    public uint autoSafeReviveTime = defaultAutoSafeReviveTime;
    public double reviveTime;
    public bool isShowBtnSafe, isReviveInTheMainCity, CanRevive;

    public override string url => "UI/Battle/ReviveView.assetbundle";
    public override Kind Kind => Kind.Alarm;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool MustStay => true;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("go_child/go_playerKillView")] SceneObject playerKillView;
    [Child("go_child/go_otherKillView")] SceneObject otherKillView;

    /// <param name="reviveNum">Paid ways back that are left on this map.</param>
    /// <param name="limitTime">Their number is limited.</param>
    public void OpenView(int reviveNum, bool IsShowBtnSafe, bool limitTime, string? killer)
    {
        this.killer = killer;
        var map = MapParser.Instance.MapVo;
        uint[] costs = map?.revive_cost ?? [];
        // Read it as "unlimited, or some left and a price known": && binds tighter than ||. An
        // unlimited map thus allows it even without a price list, and the cost is then 0.
        CanRevive = !limitTime || reviveNum > 0 && costs.Length > 0;
        // The price goes by how many ways back are used up. With can_revive 3 and 2 left, 1 is
        // used and costs[1] applies. Beyond the end of the list the last price stays in force, and
        // an unlimited map stays at the first.
        int used = limitTime ? (map?.can_revive ?? 0) - reviveNum : 0;
        reviveCost = CanRevive && costs.Length > 0 ? costs[Math.Clamp(used, 0, costs.Length - 1)] : 0;
        isShowBtnSafe = IsShowBtnSafe;
        isReviveInTheMainCity = map?.revive_type == SafeInCity;
        // A point on the real clock, not a length of time: the panels get the moment at which the
        // wait ends, by default 15 seconds from now.
        reviveTime = Platform.Clocks.Real + autoSafeReviveTime;
        OpenView();
    }

    public override void Init()
    {
        Revive_PlayerKillView.Instance.gameObject = playerKillView;
        Revive_OtherKillView.Instance.gameObject = otherKillView;
        playerKillView.Active = otherKillView.Active = false;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Dark boss maps overrule the revive_type that OpenView read, so this has to stand before
        // the panels are opened.
        if (MapParser.Instance is { IsDarkBoss: true } or { IsFalseDarkBoss: true }) isReviveInTheMainCity = false;
        if (string.IsNullOrEmpty(killer)) Revive_OtherKillView.Instance.OpenView(isShowBtnSafe, isReviveInTheMainCity, CanRevive, reviveTime, reviveCost);
        else Revive_PlayerKillView.Instance.OpenView(isShowBtnSafe, isReviveInTheMainCity, CanRevive, reviveTime, reviveCost, killer);
    }

    public override void HandleBeforeCloseView()
    {
        Revive_PlayerKillView.Instance.CloseView();
        Revive_OtherKillView.Instance.CloseView();
        base.HandleBeforeCloseView();
        // The killer picks the panel, so a name left over from this death would show the wrong one
        // if the next opening set none.
        killer = null;
        isShowBtnSafe = false;
    }
}
