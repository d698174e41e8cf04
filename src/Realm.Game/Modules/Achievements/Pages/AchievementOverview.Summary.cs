namespace Realm.Game.Modules.Achievements.Pages;

// The summary: the points of each type, and what was completed last.
public sealed partial class AchievementOverview
{
    enum Category { All, Role, Pet, Equipt, Activity, Goude, Social }

    const int RowsPerPage = 4;

    [Child("rightView2/info")]              SceneObject info;
    [Child("rightView2/ScrollView")]        UIScrollView RecentAchievementsSV;
    [Child("rightView2/ScrollView/grid")]   UIGrid RecentAchievementsGrid;
    [Child("rightView2/ScrollView/grid/0")] SceneObject RecentAchievementsMode;

    /// <summary>The points that were claimed, and those that there are: of all, and of the types 1 to 6.</summary>
    public int CurAllData, CurRoleData, CurPetData, CurEquiptData, CurActivityData, CurGoudeData, CurSocialData;
    public int MaxAllData, MaxRoleData, MaxPetData, MaxEquiptData, MaxActivityData, MaxGoudeData, MaxSocialData;

    /// <summary>How many rows of the history are filled, and where the next page of them ends.</summary>
    public int startCount, UpdateCount = RowsPerPage;

    // ---- points

    public void GetAllInfo()
    {
        SetTotals(category => AchievementMode.Instance.PointsOf(category == Category.All ? null : (int)category));
        updateRightView();
    }

    void SetTotals(Func<Category, (int Earned, int Possible)> pointsOf)
    {
        (CurAllData, MaxAllData) = pointsOf(Category.All);
        (CurRoleData, MaxRoleData) = pointsOf(Category.Role);
        (CurPetData, MaxPetData) = pointsOf(Category.Pet);
        (CurEquiptData, MaxEquiptData) = pointsOf(Category.Equipt);
        (CurActivityData, MaxActivityData) = pointsOf(Category.Activity);
        (CurGoudeData, MaxGoudeData) = pointsOf(Category.Goude);
        (CurSocialData, MaxSocialData) = pointsOf(Category.Social);
    }

    public void updateRightView()
    {
        ShowPoints(Category.All, CurAllData, MaxAllData);
        ShowPoints(Category.Role, CurRoleData, MaxRoleData);
        ShowPoints(Category.Pet, CurPetData, MaxPetData);
        ShowPoints(Category.Equipt, CurEquiptData, MaxEquiptData);
        ShowPoints(Category.Activity, CurActivityData, MaxActivityData);
        ShowPoints(Category.Goude, CurGoudeData, MaxGoudeData);
        ShowPoints(Category.Social, CurSocialData, MaxSocialData);
    }

    /// <summary>The layout names each card as its category is named.</summary>
    void ShowPoints(Category category, int earned, int possible)
    {
        info.Find($"{category}/slider")?.Get<UISlider>()?.ShowProgress(earned, possible);
        if (listType.Find(type => type.type == (int)category) is not { } vo) return;
        info.Find($"{category}/name")?.Get<UILabel>()?.text = vo.name;
        info.Find($"{category}/icon")?.Get<UISprite>()?.SetItemIcon(vo.icon);
    }

    // ---- history

    public void InitRecentAchievementsSV()
    {
        RecentAchievementsMode.Active = false;
        RecentAchievementsSV.onDragProgress = OnDragRecent;
    }

    /// <summary>Two rows can be seen at once: more are filled when the last two come into view.</summary>
    void OnDragRecent()
    {
        var view = RecentAchievementsSV.panel.finalClipRegion;
        int screen = (int)((RecentAchievementsSV.ContentBounds.Top - view.Y) / view.W) + 1;
        if (2 * screen >= startCount && startCount < AchievementMode.Instance.historyList.Count) UpdateRecentAchievements();
    }

    public void UpdateRecentAchievements()
    {
        var history = AchievementMode.Instance.historyList;
        bool first = startCount == 0;
        startCount = Math.Min(UpdateCount, history.Count);
        UpdateCount = startCount + RowsPerPage;
        RecentAchievementsGrid.Fill<RecentAchievementItem, PKeyValue>(history[..startCount]);
        if (first) RecentAchievementsSV.ResetPosition();
    }

    void ClearSummary()
    {
        SetTotals(_ => (0, 0));
        (startCount, UpdateCount) = (0, RowsPerPage);
    }
}
