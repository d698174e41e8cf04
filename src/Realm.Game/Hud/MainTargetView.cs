/*
 * Routes the news of four models to one card and decides when its job button shows. Init takes the
 * chapter list and binds the click, RegisterUpdateHandler points the models at UpdateHandler, and
 * that either calls UpdateInfo or sets btn_changeJob. UpdateInfo also runs after each opening; its
 * body here does nothing.
 */
namespace Realm.Game.Hud;

/// <summary>A card that leads to the chapters. Only scripts open and fill it.</summary>
public sealed class MainTargetView : BaseView<MainTargetView>
{
    [Child("")]              Button btn_openView;
    [Child("item/pzk")]      public UISprite spr_pzk;
    [Child("item/icon")]     public UISprite spr_icon;
    [Child("name")]          public UILabel lab_name;
    [Child("slider")]        public UISlider slider;
    [Child("slider/num")]    public UILabel lab_slider;
    [Child("tips")]          public SceneObject go_tips;
    [Child("btn_changeJob")] Button btn_changeJob;

    public List<SysChapterVo> infoList = [];

    public override void Init()
    {
        infoList = ChapterMode.Instance.sysInfoList;
        btn_openView.onClick = OnClickOpen;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(ChapterMode.Instance, UpdateHandler);
        Listen(TaskModel.Instance, UpdateHandler);
        Listen(ChangeJobTaskModel.Instance, UpdateHandler);
        Listen(MapMode.Instance, UpdateHandler);
    }

    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateHandler(object sender, int code)
    {
        switch (sender, code)
        {
            // Both ends of the chapter range count, so the order of those codes in ChapterMode
            // matters. A ChangeJobTaskModel message passes with any code.
            case (ChapterMode, >= ChapterMode.UPDATE_INFO and <= ChapterMode.UPDATE_GET_REWARD):
            case (TaskModel, TaskModel.UpdateAllTask or TaskModel.UpdateAddTask or TaskModel.UpdateTaskProgress):
            case (ChangeJobTaskModel, _):
                UpdateInfo();
                break;
            case (MapMode, MapMode.CHANGE_MAP_OVER):
                // Decided here only when a map change has ended: level 1 on a wild map shows the
                // button, level 0 or 3 hides it.
                btn_changeJob.Owner.Active = MapParser.Instance.IsWildMap && MeVo.instance.ChangeJobLevel is 1 or 2;
                break;
        }
    }

    /// <summary>For scripts.</summary>
    public void UpdateInfo() { }

    void OnClickOpen(SceneObject go) => ChapterView.Instance.OpenView();
}
