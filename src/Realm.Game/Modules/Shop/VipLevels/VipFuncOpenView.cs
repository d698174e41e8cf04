/*
 * Shows one newly opened function and then sends its icon to the button that starts it.
 * OpenTheView stores the data, HandleAfterOpenView fills the panel from function_fly, and a tap on
 * the mask runs onCloseView. If the button is found, the icon moves under it and glides there
 * before Land closes the window, adds a burst and destroys the icon; otherwise the window closes
 * at once. HandleBeforeCloseView then lets a guide script or the main quest go on.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>What a VIP level, or another milestone, has opened: a tap lets its icon fly to its button, and the game goes on.</summary>
public sealed class VipFuncOpenView : BaseView<VipFuncOpenView>
{
    const string Glow = "10601", Burst = "Effect/UI/10008.assetbundle";
    const float FlightTime = 0.5f, BurstTime = 0.6f;
    const int OverAll = 5000;

    public override string url => "UI/Chapter/VipFuncOpenView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;
    public override bool MustStay => true;

    [Child("func")]        SceneObject go_func;
    [Child("func/mask")]   Button btn_mask;
    [Child("func/desc")]   UILabel lab_desc;
    [Child("func/effect")] EffectSlot go_effect;
    [Child("show")]        SceneObject go_show;
    [Child("show/icon")]   UISprite sp_icon;

    /// <summary>function_fly: [kind, icon, text, the button's path on the main screen].</summary>
    SysVipInfoVo vo = new();
    SceneObject? go_target;
    /// <summary>
    /// Set by the first tap, so that more taps during the flight cannot start a second one; each
    /// opening clears it.
    /// </summary>
    bool isInMove;

    public void OpenTheView(SysVipInfoVo vip)
    {
        vo = vip;
        OpenView();
    }

    public override void Init() => btn_mask.onClick = onCloseView;

    public override void HandleAfterOpenView()
    {
        AppMap.Instance.me?.StopMove();
        AppMap.Instance.me?.SetHalfAi(false);
        if (MainBottomRightView.Instance.IsOpened) MainBottomRightView.Instance.reset();
        go_effect.Play(Glow);
        isInMove = false;
        lab_desc.text = vo.function_fly.ElementAtOrDefault(2) ?? "";
        sp_icon.SetCommon(vo.function_fly.ElementAtOrDefault(1) ?? "");
        // The pattern needs four entries and a path that is not empty. With anything shorter the
        // target is null, and a tap closes the window without a flight.
        go_target = vo.function_fly is [_, _, _, { Length: > 0 } path, ..] ? MainView.Instance.FindChild(path) : null;
    }

    void onCloseView(SceneObject go)
    {
        if (isInMove || !IsOpened) return;
        isInMove = true;
        TweenAlpha.Begin(go_func, FlightTime, 0);
        if (!go_target.Alive())
        {
            CloseView();
            return;
        }
        // Keeping the world place stops the icon from jumping as its parent changes. From then on
        // local zero is the button's own origin, so the tween ends there.
        go_show.SetParent(go_target, keepWorldPlace: true);
        TweenPosition.Begin(go_show, FlightTime, Vector3.Zero);
        // By then it belongs to the main screen.
        var flown = go_show;
        Main.Session.After(FlightTime, () => Land(flown));
    }

    void Land(SceneObject icon)
    {
        CloseView();
        MainTopRightView.Instance.UpdateButtonByOpenState();
        BatchLoader.LoadUnit(Burst, null, (burst, _, _) =>
        {
            if (burst == null || !icon.Alive()) return;
            EffectMgr.Instance.SetRenderQ(burst, OverAll);
            burst.SetLayer(Layers.TopUI);
            UtilsHelper.AddChild(icon, burst, true);
        });
        Main.Session.After(BurstTime, () =>
        {
            icon.Destroy();
            TaskModel.Instance.AutoFindTask(false);
        });
    }

    public override void OnEscape() => btn_mask.PressByKey();
    public override void OnReturn() => btn_mask.PressByKey();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // The game goes on when it has been read.
        if (ComesAgain) return;
        // The callback reads this local, so a vo that a later OpenTheView puts in its place cannot
        // change which guide starts.
        int guide = vo.vip_guide;
        Main.Session.After(0, () =>
        {
            // A guide goes before the quest, and a main quest that counts as lost is not started.
            if (guide != 0) GuideScriptManager.Instance.BeginScript(guide);
            else if (TaskUtil.GetRunningMainTask() is { } quest && !TaskModel.Instance.IsLost(quest)) TaskUtil.DoTask(quest);
        });
    }
}
