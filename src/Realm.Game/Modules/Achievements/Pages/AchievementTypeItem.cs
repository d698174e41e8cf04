namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>A type in the tree. A tap opens it, a second one closes it.</summary>
public sealed class AchievementTypeItem : Component
{
    const float ClosedAngle = -180;

    [Child("")]          UIToggle toggle;
    [Child("")]          UIWidgetContainer button;
    [Child("item/icon")] UISprite? icon;    // not on the history page
    [Child("name")]      UILabel name;
    [Child("arrow")]     SceneObject arrow;
    [Child("tips")]      RedDot tips;

    Action<AchievementTypeItem>? clicked;

    public int Type { get; private set; }
    public bool IsOpen { get => toggle.value; set => toggle.value = value; }
    public bool HasTip { set => tips.Show(value); }

    protected override void Created()
    {
        Binder.Bind(this, Owner);
        toggle.onChange = onTypeChange;
        button.onClick = OnClick;
    }

    public void InitAchievementType(SysAchievementTypeVo vo, Action<AchievementTypeItem> clicked)
    {
        (Type, this.clicked) = (vo.type, clicked);
        icon?.SetItemIcon(vo.icon);
        name.text = vo.name;
        arrow.Active = AchievementMode.All.Exists(achievement => achievement.type == Type);
        onTypeChange(IsOpen);
    }

    void onTypeChange(bool state) => arrow.LocalAngles = new(0, 0, state ? 0 : ClosedAngle);
    void OnClick(SceneObject go) => clicked?.Invoke(this);
}

/// <param name="Id">A mid type on the overview, a subtype on the history page.</param>
public sealed record AchievementBranch(int Id, string Name, bool IsChosen, bool IsWaiting);

/// <summary>A branch of the open type.</summary>
public sealed class AchievementBranchItem : UIEntry<AchievementBranch>
{
    [Child("name")]   UILabel name;
    [Child("select")] SceneObject select;
    [Child("tips")]   RedDot tips;

    protected override void Show()
    {
        node.Name = data.Id.ToString();
        name.text = data.Name;
        select.Active = data.IsChosen;
        tips.Show(data.IsWaiting);
    }
}
