namespace Realm.Game.Modules.Achievements.Titles;

/// <summary>A title in the list; veiled while it is not owned.</summary>
public sealed class TitleItem : UIEntry<SysTitleVo>
{
    [Child("")]               UIToggle tog;
    [Child("title")]          SceneObject title;
    [Child("title/bg")]       UIWidget bg;
    [Child("title/0/effect")] SceneObject effect;
    [Child("title/mask")]     SceneObject mask;
    [Child("worn")]           SceneObject worn;

    SysTitleVo? drawn;
    bool hasEffect;

    public bool isInited => drawn != null;

    static AchievementTitleView Page => AchievementTitleView.Instance;

    protected override void Init() => tog.onChange = OnStateChange;

    protected override void Show()
    {
        // Drawn again, an effect would begin anew.
        UpdateData(data, Page.ListsOwnedOnly, reset: !isInited || drawn != data);
        tog.Set(data == Page.curTitleVo, notify: false);
    }

    /// <param name="filter">A title that is not owned is left out.</param>
    /// <param name="reset">Draws its look.</param>
    /// <returns>Whether the row is shown.</returns>
    public bool UpdateData(SysTitleVo vo, bool filter, bool reset)
    {
        bool owned = RoleMode.Instance.HaveTitle((uint)vo.id);
        if (filter && !owned) return node.Active = false;
        mask.Active = !owned;
        worn.Active = RoleMode.Instance.IsCurTitle((uint)vo.id);
        if (!reset) return node.Active;
        drawn = vo;
        node.Active = RoleMode.SetTitleTools_ForView(title, vo, bg, on: true);
        hasEffect = effect.Active;
        return node.Active;
    }

    public void Select(bool selected)
    {
        tog.Set(selected, notify: false);
        if (selected) Page.UpdateCurTitle(drawn);
    }

    void OnStateChange(bool state) => Select(state);

    public void KeepEffectNear(Vector3 middle, float reach)
    {
        if (hasEffect) effect.Active = MathF.Abs(node.Position.Y - middle.Y) < reach;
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
