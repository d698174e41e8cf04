namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>A type in the tree, or a branch of the open one. While it is chosen, "select" shows with a label of its own.</summary>
public sealed class AchievementTreeItem : Component
{
    const float ClosedAngle = -180;
    static readonly string[] Labels = ["name", "Sprite/name", "select/name", "select/nameselect"];

    [Child("")]          public UIToggle toggle;
    [Child("tips")]      public RedDot tips;
    [Child("Sprite")]    SceneObject plain;
    [Child("select")]    SceneObject select;
    [Child("item/icon")] UISprite? icon;
    [Child("arrow")]     SceneObject? arrow;

    /// <summary>Its type; of a branch the mid type, or on the history page the subtype.</summary>
    public int Id { get; private set; }

    public static AchievementTreeItem Of(SceneObject go) => go.GetOrAdd<AchievementTreeItem>();

    protected override void Created() => Binder.Bind(this, Owner);

    public void Show(SysAchievementTypeVo vo)
    {
        Show(vo.type, vo.name);
        icon?.SetItemIcon(vo.icon);
        arrow?.Active = AchievementMode.All.Exists(achievement => achievement.type == Id);
    }

    public void Show(int id, string name)
    {
        Id = id;
        foreach (string path in Labels) Owner.Find(path)?.Get<UILabel>()?.text = name;
        ShowChosen(toggle.value);
    }

    public void ShowChosen(bool chosen)
    {
        (select.Active, plain.Active) = (chosen, !chosen);
        Owner.Find("name")?.Active = !chosen || select.ChildCount == 0;
        arrow?.LocalAngles = new(0, 0, chosen ? 0 : ClosedAngle);
    }
}
