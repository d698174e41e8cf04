/*
 * Lays out a grid of activity buttons, three to a row, and opens the window that belongs to the
 * one clicked. Init registers the keys with their pictures and takes the button of the scene as
 * the first of a pool. setItems opens the view, clones more buttons as needed and writes each key
 * into the name of its button. The click handler reads that name back, so key, node name and
 * switch case must agree.
 */
namespace Realm.Game.Hud;

/// <summary>A small grid of activities that drops from the upper right.</summary>
public sealed class MainActivityListView : BaseView<MainActivityListView>
{
    const int Columns = 3;
    static readonly Vector2 FirstPlace = new(-90, 88.5f), Cell = new(80, 100);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("btn_qiandao")] SceneObject btnObj;
    [Child("background")]  Button background;

    readonly List<Button> activityButtons = [];
    readonly List<string> activityFuncNames = [];
    readonly Dictionary<string, string> activityBgImages = [], activityNameImages = [];
    // For scripts: the game itself has no entries of this kind.
    public readonly List<string> benefitFuncNames = [];
    public readonly Dictionary<string, string> benefitBgImages = [], benefitNameImages = [];

    public override void Init()
    {
        SetActivityImage("wxt", "icon_fyb", "wangxiantai");
        SetActivityImage("dzfc", "icon_dzfc", "douzhanfachang");
        SetActivityImage("dmdb", "icon_dzfc", "douzhanfachang");
        activityButtons.Clear();
        AddButton(btnObj);
        background.onClick += tipbgOnClick;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public void SetActivityImage(string key, string bgImage, string nameImage)
    {
        // A key that is set again keeps its place in the grid and just gets new pictures.
        if (!activityFuncNames.Contains(key)) activityFuncNames.Add(key);
        (activityBgImages[key], activityNameImages[key]) = (bgImage, nameImage);
    }

    public void openActivityView() => setItems(activityFuncNames, activityBgImages, activityNameImages);

    public void setItems(List<string> FuncNames, Dictionary<string, string> bgImages, Dictionary<string, string> nameImages)
    {
        if (!IsOpened) OpenView();
        // Opening may not have taken effect, and then there is nothing to fill.
        if (!IsOpened) return;
        while (activityButtons.Count < FuncNames.Count) AddButton(btnObj.Clone(btnObj.Parent));
        // The pool never shrinks: buttons beyond the number of entries are hidden and serve again
        // later.
        foreach (var (i, button) in activityButtons.Index())
        {
            button.Owner.Active = i < FuncNames.Count;
            if (i >= FuncNames.Count) continue;
            string key = button.Owner.Name = FuncNames[i], stem = bgImages.GetValueOrDefault(key, "");
            // Fills from left to right, then downwards. Entry 4 has column 1 and row 1, which
            // gives x = -90 + 80 = -10 and y = 88.5 - 100 = -11.5.
            button.Owner.LocalPosition = new(FirstPlace.X + i % Columns * Cell.X, FirstPlace.Y - i / Columns * Cell.Y, 0);
            string picture = nameImages.GetValueOrDefault(key, ""), word = $"MainActivityListView.{key}";
            MainView.Instance.SetFuncIcon(button, stem + "_2", stem + "_1", picture);
            // An entry that the language table knows is written, not drawn.
            bool isWritten = LanguageManager.ContainsKey(word);
            button.text = isWritten ? Word(word) : "";
            // Hides the drawn name when the text is written, so the two don't lie over each other.
            button.SetActive("name", !isWritten);
        }
    }

    void AddButton(SceneObject node)
    {
        var button = node.GetOrAdd<Button>();
        button.onClick = activityItemOnClick;
        activityButtons.Add(button);
    }

    void activityItemOnClick(SceneObject go)
    {
        // Must come before the switch, or it would also close the window that the click has just
        // opened.
        ViewManager.CloseAllView();
        switch (go.Name)
        {
            // If the function isn't open yet, the check may tell the player so, no case matches
            // and the list still closes.
            case "qd" when OpenLevelLimitManager.CheckOpenState(Function.DailyRewards, isShowTips: true): LoginAwardView.Instance.OpenView(); break;
            case "dljl": ActivityView.Instance.OpenView(); break;
            case "youjian": MailView.Instance.OpenView(); break;
            case "fyb": ArenaView.Instance.OpenArenaMainView(); break;
        }
        CloseView();
    }

    void tipbgOnClick(SceneObject go) => CloseView();
}
