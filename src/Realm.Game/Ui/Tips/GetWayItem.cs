namespace Realm.Game.Ui.Tips;

/// <summary>A row of the monster books: a map on which a monster lives, and the button that leads there.</summary>
public sealed class GetWayItem(SceneObject obj)
{
    /// <summary>Nobody walks into a training camp: its window takes one there.</summary>
    const int Camp = 6;

    readonly SceneObject m_thisObj = obj;
    readonly UILabel? m_sceneName = obj.Find("name")?.Get<UILabel>();
    uint m_sceneId, posX, posY;

    /// <param name="info">The map, and the tile on it.</param>
    public void SetData(uint[] info)
    {
        var map = info.Length >= 3 ? BaseDataMgr.instance.GetDataById<SysMapVo>(info[0]) : null;
        m_sceneName?.text = map?.name ?? "";
        var button = ViewManager.FindIn<Button>(m_thisObj, "go_btn");
        button?.SetActive(map != null);
        if (map == null) return;
        (m_sceneId, posX, posY) = (info[0], info[1], info[2]);
        button?.onClick = OnGoSceneButtonClick;
    }

    public void OnGoSceneButtonClick(SceneObject go)
    {
        IllustratedHandbookView.Instance.CloseView();
        MonsterAtlasView.Instance.CloseView();
        if (BaseDataMgr.instance.GetDataById<SysMapVo>(m_sceneId) is { type: Camp })
        {
            UIGuideConst.openByUIGuideID(Function.TrainingCamp);
            return;
        }
        AutoRoad.intance.moveTo(new RunPathVo(m_sceneId, posX, posY, "", "", 1, false), null, false);
    }
}
