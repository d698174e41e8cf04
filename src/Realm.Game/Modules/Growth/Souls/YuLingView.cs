/*
 * Hosts the forging and refining pages and passes the model's updates on to them. InitOpenView
 * notes the wanted page and opens the window; Init then builds the pages, and HandleAfterOpenView
 * chooses one. Plain updates go through DataUpdated and those with a parameter through
 * DataUpdateWithParam. Both heed the model's canUpdateRedPoint, which is false while the answers
 * to one tap arrive, so that costly redraws and red points wait.
 */
namespace Realm.Game.Modules.Growth.Souls;

/// <summary>The element souls: the orbs with their cards, and the level of all souls.</summary>
public sealed class YuLingView : BaseView<YuLingView>
{
    const int Forging = 0, Refining = 1;

    public override string url => "UI/YuLingView/YuLingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.YuLing;

    [Child("")]                     PageHost pages;
    [Child("dazao")]                SceneObject dazao;
    [Child("ronglian")]             SceneObject ronglian;
    [Child("tog/tog_dazao")]        UIToggle m_dazao;
    [Child("tog/tog_ronglian")]     UIToggle m_ronglian;
    [Child("tog/tog_dazao/hhhd")]   RedDot m_dzRedPoint;
    [Child("tog/tog_ronglian/hhhd")] RedDot m_rlRedPoint;
    [Child("btn_rule")]             Button btn_rule;

    YuLingDZView m_daZaoView = new();
    YuLingRLView m_rongLianView = new();
    int UI_OPEN_TYPE = Function.YuLing;

    static YuLingModel Model => YuLingModel.Instance;

    /// <param name="openType">The function of the page that is wanted.</param>
    public void InitOpenView(int openType)
    {
        // The other windows are closed first, and the wanted page must be stored before OpenView,
        // because HandleAfterOpenView reads it.
        ViewManager.CloseAllView();
        UI_OPEN_TYPE = openType;
        OpenView();
    }

    public override void Init()
    {
        // A page belongs to one layout, and this one is new.
        (m_daZaoView, m_rongLianView) = (new(), new());
        m_daZaoView.buildView(dazao);
        m_rongLianView.buildView(ronglian);
        // The order matters: the constants Forging and Refining, 0 and 1, are the indexes in which
        // the pages are added.
        pages.Add(m_dazao, m_daZaoView, Function.YuLing);
        pages.Add(m_ronglian, m_rongLianView, Function.YuLingSecondPage);
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(Model, DataUpdateWithParam);
        // Passing a floor can change what the forging page shows, though the soul model itself has
        // told nothing.
        Listen(MysteriousPlacesMode.Instance, OnFloorPassed);
    }

    public override void HandleAfterOpenView()
    {
        // Any function other than the first page's own opens refining.
        pages.Open(UI_OPEN_TYPE == Function.YuLing ? Forging : Refining);
        UpdateTogRedPoint();
    }

    /// <summary>
    /// Codes without a case, such as a told set of all orbs or the settled end of one tap, redraw
    /// the forging page.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case YuLingModel.Update_LingLi: m_rongLianView.UpdateOwenrLingLi(); break;
            case YuLingModel.Update_Level: m_rongLianView.UpdateLvlInfo(true); break;
            // While one tap fills the orbs, the bag is drawn once, at the end.
            case YuLingModel.Update_BagItems when !Model.canUpdateRedPoint: return;
            default: m_daZaoView.Redraw(); break;
        }
        UpdateTogRedPoint();
    }

    /// <summary>
    /// During one tap only the cards are renewed for each answer; the whole page is redrawn when
    /// updates are allowed again.
    /// </summary>
    void DataUpdateWithParam(object sender, int code, object? param)
    {
        // What lies in the bag is better or worse than before, too.
        if (Model.canUpdateRedPoint) m_daZaoView.Redraw();
        else m_daZaoView.UpdateCards();
        UpdateTogRedPoint();
    }

    void OnFloorPassed(object sender, int code)
    {
        m_daZaoView.Redraw();
        UpdateTogRedPoint();
    }

    void UpdateTogRedPoint()
    {
        // While answers are still coming in, the dots keep their last state instead of flickering
        // with each half-finished one.
        if (!Model.canUpdateRedPoint) return;
        m_dzRedPoint.Show(Model.CheckDZTogRedPoint());
        m_rlRedPoint.Show(Model.CheckRLTogRedPoint());
    }
}
