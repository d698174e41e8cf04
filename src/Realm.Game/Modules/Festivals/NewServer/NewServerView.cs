namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>
/// Greets who has come far in a young world, on up to two pages: what VIPs get, and the lords who can be challenged. Each page has a button
/// that leads there, and one that goes on.
/// </summary>
public sealed class NewServerView : BaseView<NewServerView>
{
    const int VipPage = 0, ChallengePage = 1, SkipsVipPageFrom = 8;
    const int OverAll = 1000000;

    /// <summary>What the hero of the second page holds, by job.</summary>
    const uint Weapons = 1070;

    const float ModelScale = 166.66667f;
    const int ModelAngle = 100, ModelTilt = 345;

    public override string url => "UI/NewServer/NewServerView.assetbundle";
    public override int panelID => Function.Welcome;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;

    [Child("vip")]               SceneObject go_vip;
    [Child("vip/btn_vip")]       Button btn_vip;
    [Child("challenge")]         SceneObject go_challenge;
    [Child("challenge/icon")]    ItemContainer go_icon;
    [Child("challenge/model")]   SceneObject m_ModePoint;
    [Child("challenge/btn_vip")] Button btn_challenge;
    [Child("closeview")]         Button closeview;

    /// <summary>What the lords' best gets, by job.</summary>
    readonly uint[] id = [301109100, 301209100, 301309100];

    int index;
    RoleDisplay? m_role;

    static int Job => MeVo.instance.job - 1;

    public override void Init()
    {
        go_challenge.Active = false;
        go_icon.Show(id.ElementAtOrDefault(Job));
        btn_vip.onClick = _ =>
        {
            CloseView();
            ChapterView.Instance.OpenView();
        };
        btn_challenge.onClick = _ =>
        {
            CloseView();
            ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank);
        };
        closeview.onClick = _ => GoOn();
    }

    public override void HandleAfterOpenView()
    {
        index = (byte)MeVo.instance.vip >= SkipsVipPageFrom ? ChallengePage : VipPage;
        UpdateInfo();
        if (!IsOpened) return;
        gameObject!.Get<UIPanel>()!.depth = OverAll;
        loadRoleMode();
    }

    void GoOn()
    {
        index++;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        // Nobody is told of lords who cannot be challenged yet.
        if (index > ChallengePage || index == ChallengePage && !OpenLevelLimitManager.CheckOpenState(Function.ChallengeLords))
        {
            CloseView();
            return;
        }
        (go_vip.Active, go_challenge.Active) = (index == VipPage, index == ChallengePage);
    }

    public void loadRoleMode()
    {
        DisposeMode();
        var hero = MeVo.instance.Clone(false);
        if (Misc.Row(Weapons).ElementAtOrDefault(Job) is not 0 and var weapon) hero.WeaponId = weapon;
        m_role = DisplayCreater.CreatePlayer(hero);
        m_role?.AddToUINode(m_ModePoint, new(0, 30, 0), ModelScale, ModelAngle, Layers.Viewport, null, ModelTilt);
        m_role?.IsShowFootTrace = false;
    }

    public void DisposeMode()
    {
        m_role?.Dispose();
        m_role = null;
    }

    public override void HandleBeforeCloseView()
    {
        DisposeMode();
        base.HandleBeforeCloseView();
    }

    public override void OnEscape() => GoOn();
    public override void OnReturn() => (index == VipPage ? btn_vip : btn_challenge).PressByKey();
}
