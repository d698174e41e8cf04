/*
 * Adds a pause for shopping to the common revive panel. Each frame the countdown asks SecondsLeft,
 * which holds the time while the shop is open and puts this window beneath it; when the shop
 * closes, the window comes back up with a fresh deadline. isMallShow remembers which of the two
 * states was applied last.
 */
namespace Realm.Game.Combat.Revival;

/// <summary>The ways back after a death that was no player's doing. While the shop is open over it, the time stands still.</summary>
public class Revive_OtherKillView : RevivePanel<Revive_OtherKillView>
{
    const double ShownWhileShopping = 15;
    const int BelowShop = 80000, Above = 93000;

    static readonly ReviveTexts texts = new("Revive_OtherKillView_400", "Revive_OtherKillView_500", "Revive_OtherKillView_600", "Revive_OtherKillView_700",
        "Revive_OtherKillView_800", "Revive_OtherKillView_900", "Revive_OtherKillView_1000", "Revive_OtherKillView_1100", "Revive_OtherKillView_1200",
        "Revive_OtherKillView_1300", "Revive_OtherKillView_1400", "Revive_OtherKillView_1500", "Revive_OtherKillView_1600");

    [Child("title")] UILabel title;

    bool isMallShow;

    protected override ReviveTexts Texts => texts;

    public void OpenView(bool isShowBtnSafe, bool isReviveInTheMainCity, bool CanRevive, double reviveTime, uint reviveCost) =>
        Open(isShowBtnSafe, isReviveInTheMainCity, CanRevive, reviveTime, reviveCost);

    public override void Init()
    {
        base.Init();
        if (MapParser.Instance.IsZazeDoorBoss) lab.text = Word("Revive_OtherKillView_100");
    }

    protected override void ShowMessage()
    {
        isMallShow = false;
        title.text = Word("Revive_OtherKillView_200");
        lab.fontSize = 16;
        lab.text = Word("Revive_OtherKillView_300");
    }

    /// <summary>
    /// Only a revival on the map can be paused. During shopping the fixed 15 stays above zero, so
    /// TimeOver can't run. If the shop closes at 200 on the real clock, the default wait moves
    /// reviveTime to 210.
    /// </summary>
    protected override double SecondsLeft(bool onTheMap)
    {
        if (onTheMap && MallShopView.Instance.IsOpened)
        {
            // Only the change from closed to open moves the window, not each frame.
            if (!isMallShow) Place(BelowShop, Layers.Viewport);
            isMallShow = true;
            return ShownWhileShopping;
        }
        if (isMallShow)
        {
            Place(Above, Layers.TopUI);
            isMallShow = false;
            reviveTime = Platform.Clocks.Real + autoSafeReviveTime;
        }
        return base.SecondsLeft(onTheMap);
    }

    void Place(int depth, int layer)
    {
        // The panel that carries the depth sits two levels above; without it the window keeps its
        // place and the countdown goes on.
        if (gameObject?.Parent?.Parent is not { } window) return;
        window.Get<UIPanel>()?.depth = depth;
        window.SetLayer(layer);
    }

    protected override void TimeOver()
    {
        // The button is freed before the request here, the reverse of the base class.
        if (AtDarkBoss) AllowSafeButton(true);
        SafeRevive();
    }
}
