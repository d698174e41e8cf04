/*
 * Plays the opening of a way to the floors below the hall. The go button only sends a request;
 * when GuildMode reports UPDATE_SAREA_OPEN, the button shrinks away, one of three ways is drawn,
 * and the view of the area follows.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Explores the way to the floors below the guild's hall. It is drawn before the player's eyes, and leads on to the guardian.</summary>
public sealed class GuildSecretAreaTipsView : BaseView<GuildSecretAreaTipsView>
{
    /// <summary>
    /// UntilWay is slightly longer than ShrinkSeconds, so the button is gone before the way
    /// appears.
    /// </summary>
    const float ShrinkSeconds = 0.2f, UntilWay = 0.22f, WaySeconds = 2;
    const uint AllLeft = 3, TwoLeft = 2;

    public override string url => "UI/Guild/GuildSecretAreaTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("btn_close")]            Button btn_close;
    [Child("root/btn_go")]          Button btn_go;
    [Child("root/go_way/go_way_1")] SceneObject go_way_1;
    [Child("root/go_way/go_way_2")] SceneObject go_way_2;
    [Child("root/go_way/go_way_3")] SceneObject go_way_3;

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_go.onClick = static _ => GuildControl.Instance.Request_8_86();
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Restores what a run changes: the ways shown, the close button hidden and the go button
        // scaled to zero.
        go_way_1.Active = go_way_2.Active = go_way_3.Active = false;
        btn_go.Owner.Active = btn_close.Owner.Active = true;
        btn_go.Owner.LocalScale = Vector3.One;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != GuildMode.UPDATE_SAREA_OPEN) return;
        btn_close.Owner.Active = false;
        TweenUtils.AddTweenScaleComponent(btn_go.Owner, Vector3.One, Vector3.Zero, ShrinkSeconds);
        Opening.After(UntilWay, ShowWay);
    }

    void ShowWay()
    {
        // Three remaining times pick the first way, two the second, and any other number the
        // third.
        var way = GuildMode.Instance.SAreaRemainTimes() switch { AllLeft => go_way_1, TwoLeft => go_way_2, _ => go_way_3 };
        way.Active = true;
        way.GetOrAdd<WayItem>().Show(WaySeconds, () =>
        {
            // The window may have been closed during the drawing; the area's view opens in either
            // case.
            if (IsOpened) CloseView();
            GuildSecretAreaView.Instance.OpenView();
        });
    }
}
