using Realm.Engine.Motion;

namespace Realm.Game.Modules.Achievements;

/// <summary>
/// Slides in from the top to say that an achievement is complete. Unlike other windows there is one object for each message:
/// <see cref="AchievementMode"/> makes them and keeps their queue.
/// </summary>
public sealed class AchievementMessageView : BaseView<AchievementMessageView>
{
    /// <summary>The depth of its panel: over all windows.</summary>
    const int Index = 900000;
    const float SlideSeconds = 0.5f, StaySeconds = 1.5f;
    static readonly Vector3 upPos = Vector3.Zero, downPos = new(0, -126, 0);

    public override string url => "UI/Achievement/AchievementMessageView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IgnoresKeys => true;
    public override Kind Kind => Kind.Card;

    [Child("")]                    UIPanel panel;
    [Child("container")]           SceneObject container;
    [Child("container/icon")]      UISprite iconSprite;
    [Child("container/name")]      UILabel nameLabel;
    [Child("container/condition")] UILabel conditionLabel;
    [Child("container/enter")]     Button enter;

    readonly List<AchievementMessageView> messageList = AchievementMode.Instance.messageList;
    string name = "", condition = "";
    uint icon;
    SysAchievementVo? vo;
    bool isAutoClose;

    public void Show(string name, string condition, uint icon) => (this.name, this.condition, this.icon) = (name, condition, icon);
    public void SetData(SysAchievementVo vo) => this.vo = vo;

    // The Mode, the message before it and the new map may all ask for the same one.
    public override void OpenView()
    {
        if (messageList.Contains(this)) base.OpenView();
    }

    public override void Init() => enter.onClick = OnEnterClick;

    public override void HandleAfterOpenView()
    {
        messageList.Remove(this);
        // It may have been on its way out when something else took the screen.
        isAutoClose = true;
        panel.depth = Index;
        nameLabel.text = name;
        conditionLabel.text = condition;
        iconSprite.SetItemIcon(icon);
        Slide(upPos, downPos, toAlpha: 1);
        Opening.After(StaySeconds, MyCloseView);
    }

    void MyCloseView()
    {
        if (!isAutoClose) return;
        isAutoClose = false;
        Slide(downPos, upPos, toAlpha: 0);
        Opening.After(SlideSeconds, CloseView);
        messageList.FirstOrDefault()?.OpenView();
    }

    void Slide(Vector3 from, Vector3 to, float toAlpha)
    {
        container.LocalPosition = from;
        TweenPosition.Begin(container, SlideSeconds, to);
        container.Get<UIWidget>()?.alpha = 1 - toAlpha;
        TweenAlpha.Begin(container, SlideSeconds, toAlpha);
    }

    // Those behind it wait for the next progress: they would cover the window that was asked for.
    public void OnEnterClick(SceneObject go)
    {
        ViewManager.CloseAllView();
        if (vo != null) AchievementOverview.Instance.SetData(vo);
        AchievementView.Instance.OpenView();
    }

    public override void HandleBeforeCloseView()
    {
        if (ComesAgain)
        {
            // One that is sliding away was read, and has called the next.
            if (isAutoClose) messageList.Insert(0, this);
        }
        // Cut short by a change of maps: the next one comes when the map is there.
        else if (MapMode.Instance.IsChangingScene) messageList.FirstOrDefault()?.OpenView();
        base.HandleBeforeCloseView();
    }
}
