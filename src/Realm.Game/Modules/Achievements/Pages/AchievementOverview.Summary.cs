namespace Realm.Game.Modules.Achievements.Pages;

// The summary: the points of each type, and what was completed last.
public sealed partial class AchievementOverview
{
    const int RowsPerPage = 4;
    /// <summary>The layout's bars for the types 1 to 6.</summary>
    static readonly string[] Categories = ["Role", "Pet", "Equipt", "Activity", "Goude", "Social"];

    [Child("rightView2/info")]            SceneObject info;
    [Child("rightView2/ScrollView")]      UIScrollView RecentAchievementsSV;
    [Child("rightView2/ScrollView/grid")] UIGrid RecentAchievementsGrid;

    /// <summary>How many rows of the history are filled.</summary>
    int startCount;

    void GetAllInfo()
    {
        ShowPoints("All", AchievementMode.Instance.PointsOf());
        foreach (var type in AchievementMode.Types)
        {
            if (Categories.ElementAtOrDefault(type.type - 1) is not { } category) continue;
            info.Find($"{category}/name")?.Get<UILabel>()?.text = type.name;
            info.Find($"{category}/icon")?.Get<UISprite>()?.SetItemIcon(type.icon);
            ShowPoints(category, AchievementMode.Instance.PointsOf(type.type));
        }
    }

    void ShowPoints(string category, (int Earned, int Possible) points) =>
        info.Find($"{category}/slider")?.Get<UISlider>()?.ShowProgress(points.Earned, points.Possible);

    void InitRecentAchievementsSV()
    {
        RecentAchievementsGrid.Fill<RecentAchievementItem, RecentAchievement>([]);
        RecentAchievementsSV.onDragProgress = OnDragRecent;
    }

    /// <summary>Two rows can be seen at once: more are filled when the last two come into view.</summary>
    void OnDragRecent()
    {
        var view = RecentAchievementsSV.panel.finalClipRegion;
        int screen = (int)((RecentAchievementsSV.ContentBounds.Top - view.Y) / view.W) + 1;
        if (2 * screen >= startCount && startCount < AchievementMode.Instance.historyList.Count) UpdateRecentAchievements();
    }

    void UpdateRecentAchievements()
    {
        var history = AchievementMode.Instance.historyList;
        bool first = startCount == 0;
        startCount = Math.Min(startCount + RowsPerPage, history.Count);
        RecentAchievementsGrid.Fill<RecentAchievementItem, RecentAchievement>(history[..startCount]);
        if (first) RecentAchievementsSV.ResetPosition();
    }
}
