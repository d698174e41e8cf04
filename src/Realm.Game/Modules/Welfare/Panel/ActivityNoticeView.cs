/*
 * Takes a notice from ActivityMode while the window is built, keeps it in activityInfo and writes
 * its title and content. When there is none, the field is null and both labels stay as the layout
 * has them.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>One notice of the server's; each opening shows the next. Only scripts open it.</summary>
public sealed class ActivityNoticeView : BaseView<ActivityNoticeView>
{
    public override string url => "UI/Activity/ActivityNoticeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("titel")]          UILabel title;
    [Child("scrollview/txt")] UILabel text;

    public PActivityNotice? activityInfo;

    public override void Init()
    {
        activityInfo = ActivityMode.Instance.GetActivityNotice();
        if (activityInfo != null) (title.text, text.text) = (activityInfo.title, activityInfo.content);
    }
}
