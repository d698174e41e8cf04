namespace Realm.Game.Modules.Achievements.Titles;

public sealed record TitleChoice(SysTitleVo Title, bool IsChosen);

/// <summary>A title in the list; veiled while it is not owned.</summary>
public sealed class TitleItem : UIEntry<TitleChoice>
{
    [Child("select")]         SceneObject select;
    [Child("title")]          SceneObject title;
    [Child("title/bg")]       UIWidget bg;
    [Child("title/0/effect")] SceneObject effect;
    [Child("title/mask")]     SceneObject mask;
    [Child("worn")]           SceneObject worn;

    SysTitleVo? drawn;

    protected override void Show()
    {
        uint id = (uint)data.Title.id;
        select.Active = data.IsChosen;
        mask.Active = !RoleMode.Instance.HaveTitle(id);
        worn.Active = RoleMode.Instance.IsCurTitle(id);
        // An effect would begin anew each time.
        if (drawn == data.Title) return;
        drawn = data.Title;
        RoleMode.SetTitleTools_ForView(title, drawn, bg, on: true);
        // The list does not cut effects off at its edge.
        node.GetOrAdd<EffectModelAutoHideInUISV>().Set(effect.Active, node.GetAbove<UIScrollView>(), effect);
    }
}

/// <summary>An attribute and its value; without them, the note that a title gives none.</summary>
public sealed class TitleAttributeItem : UIEntry<int[]>
{
    [Child("")] AttributeLine line;

    protected override void Show()
    {
        string attribute = Word("AchievementTitleView_100"), amount = "";
        if (data.Length > 0) VoUtils.GetAttr4(data, out attribute, out amount);
        line.Show(attribute, amount);
    }
}
