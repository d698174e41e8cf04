/*
 * Presents one earned title at a time, with a button that puts it on and a mask that passes it by.
 * OpenView stores the id and then either redraws the window that is there or opens it, after which
 * HandleAfterOpenView draws. Equipping, skipping and Escape end in CheackShowTitle, which takes
 * the next id from titleIds or closes the window.
 */
namespace Realm.Game.Modules.Achievements.Titles;

/// <summary>Shows a title that was just earned and offers to wear it; several come one after the other.</summary>
public sealed class TitlePutOnView : BaseView<TitlePutOnView>
{
    public override string url => "UI/Achievement/TitlePutOnView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ViewType viewType => ViewType.CityView;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;

    [Child("mask")]      Button mask;
    [Child("bg_")]       UISprite bg;
    [Child("title")]     SceneObject title;
    [Child("btn_equip")] Button btn_equip;

    /// <summary>Titles that came while it was open, oldest first.</summary>
    public readonly List<uint> titleIds = [];
    uint titleId;

    public void OpenView(uint titleId)
    {
        this.titleId = titleId;
        if (gameObject != null) UpdateTitle(titleId);
        else OpenView();
    }

    public override void Init()
    {
        mask.onClick = OnClickMask;
        btn_equip.onClick = OnClickEquip;
    }

    public override void HandleAfterOpenView() => UpdateTitle(titleId);

    void UpdateTitle(uint id)
    {
        // An id without a row in the data is passed over: this method and CheackShowTitle call
        // each other until a row is found or the list runs out.
        if (BaseDataMgr.instance.GetDataById<SysTitleVo>(id) is { } vo) RoleMode.SetTitleTools(title, vo, bg, on: true);
        else CheackShowTitle();
    }

    void OnClickEquip(SceneObject go)
    {
        RoleMode.Instance.PutOnTitle(titleId);
        CheackShowTitle();
    }

    void OnClickMask(SceneObject go) => CheackShowTitle();
    public override void OnEscape() => CheackShowTitle();
    public override void OnReturn() => btn_equip.PressByKey();

    void CheackShowTitle()
    {
        if (titleIds is not [var next, ..])
        {
            CloseView();
            return;
        }
        titleIds.RemoveAt(0);
        // titleId moves on together with the drawing, so that the button puts on the title in
        // view.
        UpdateTitle(titleId = next);
    }
}
