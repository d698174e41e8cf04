/*
 * Shows a card that names a daily activity which has just opened, and closes it after ten seconds.
 * OpenTheView copies the table row into public fields before it opens the view, because
 * HandleAfterOpenView fills the widgets from those fields. The button, or the key behind OnReturn,
 * leads on to the activity through ExperienceMode.
 */
namespace Realm.Game.Modules.Daily;

/// <summary>Tells for a while that a daily activity has opened, and offers the way there.</summary>
public sealed class ActivityOpenHintView : BaseView<ActivityOpenHintView>
{
    const float Seconds = 10;

    public override string url => "UI/ActivityOpen/ActivityOpenHintView.assetbundle";
    public override Kind Kind => Kind.Card;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("title/label")]           UILabel title_name;
    [Child("icon")]                  UISprite icon;
    [Child("icon/effectBackground")] UISprite effect_background;
    [Child("btn_queding")]           Button btn_go;

    public string ActivityName = "", ActivityDesc = "", IconId = "";
    public int ActivityId, color;

    int closeTimer;

    public void OpenTheView(SysDailyActivityVo vo)
    {
        (ActivityId, ActivityName, ActivityDesc, IconId, color) = (vo.id, vo.name, vo.des, vo.icon, vo.color);
        OpenView();
    }

    public override void Init() => btn_go.onClick = OnClickGo;

    public override void HandleAfterOpenView()
    {
        title_name.text = ActivityName;
        icon.SetCommon(IconId);
        effect_background.spriteName = UIUtils.getItemRoundFrameBg(color);
        // A countdown left from an earlier opening could close this card before its own ten
        // seconds are up.
        Platform.Timers.Cancel(closeTimer);
        closeTimer = Opening.After(Seconds, CloseView);
    }

    void OnClickGo(SceneObject go)
    {
        CloseView();
        ViewManager.CloseAllView();
        // A missing map row does not match the pattern, so it leads on to the activity as well.
        if (BaseDataMgr.instance.GetMapVo(MapParser.Instance.MapId) is { type: MapTypeConst.COPY_MAP })
            MessageManager.Show(Word("ActivityOpenHintView_100"));
        else ExperienceMode.Instance.OpenExperieItem(ActivityId);
    }

    public override void OnReturn() => btn_go.PressByKey();
}
