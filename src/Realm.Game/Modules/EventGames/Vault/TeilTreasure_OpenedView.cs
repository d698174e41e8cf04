/*
 * Draws the open vault from TeilTreasureModel: the countdown, the score, the boxes along the path
 * and the mark between two of them. Opening the page shows what the model already holds and
 * requests fresh state; the model's update codes then decide which parts are redrawn. Boxes are
 * tied to their rows by object name, which ShowBoxInfo sets and both the mark and the tap handler
 * read back. The page for joining or the task list is chosen when the model reports a change.
 */
using System.Globalization;

namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>The open vault, as a page of the hub: its boxes along a path, and a mark that comes further with every point.</summary>
public sealed class TeilTreasure_OpenedView : BaseView<TeilTreasure_OpenedView>
{
    const string Box = "btn_box_";
    /// <summary>
    /// Positions within icon_reward; the scale is in percent.
    /// </summary>
    const int BoxIcon = 0, BoxCount = 1, BoxScale = 2;

    [Child("lab_time")]                     UILabel lab_time;
    [Child("lab_score")]                    UILabel lab_score;
    [Child("lab_ownerV")]                   UILabel lab_ownerV;
    [Child("go_info")]                      SceneObject go_info;
    [Child("go_path")]                      SceneObject go_path;
    [Child("go_markRoot")]                  SceneObject go_markRoot;
    [Child("go_markRoot/go_boxMark")]       SceneObject go_boxMark;
    [Child("go_markRoot/go_boxMark/lab_boxV")] UILabel lab_boxV;
    [Child("go_child")]                     PageHost go_child;

    double timer;

    static TeilTreasureModel Model => TeilTreasureModel.Instance;
    static List<SysTeilTreasureReward> Boxes => BaseDataMgr.instance.GetDataListByType<SysTeilTreasureReward>();

    public override void Init()
    {
        go_child.Add<TeilTreasure_Opened_ApplyView>();
        go_child.Add<TeilTreasure_Opened_ListView>();
        // Handlers are attached by the prefab's names, so this has to run before ShowBoxInfo
        // renames the boxes to plain numbers, which no longer match the prefix.
        foreach (var box in go_info.Children)
            if (box.Name.StartsWith(Box, StringComparison.Ordinal)) box.Get<Button>()!.onClick = OnBoxBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The lines below draw the state held so far; the answer redraws boxes and head through
        // UPDATE_INFO and also picks the child page.
        TeilTreasureControl.Instance.Request_165_1();
        timer = Platform.Clocks.Real;
        ShowTime();
        ShowBoxInfo();
        ShowHead("TeilTreasure_OpenedView_100");
    }

    public override void Update()
    {
        base.Update();
        // Redraws about once a second. The time left is worked out from the end time on each pass,
        // so a late tick loses nothing.
        if (Platform.Clocks.Real - timer < 1) return;
        timer = Platform.Clocks.Real;
        ShowTime();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case TeilTreasureModel.UPDATE_INFO:
                ShowPhase();
                ShowBoxInfo();
                ShowHead("TeilTreasure_OpenedView_200");
                break;
            case TeilTreasureModel.UPDATE_APPLY: ShowPhase(); break;
            case TeilTreasureModel.UPDATE_BOX: ShowBoxInfo(); break;
        }
    }

    void ShowPhase()
    {
        // UPDATE_INFO can come repeatedly, for example after points are collected, so a page that
        // is already open is left alone.
        if (Model.Joined())
        {
            if (!TeilTreasure_Opened_ListView.Instance.IsOpened) go_child.Open<TeilTreasure_Opened_ListView>();
        }
        else if (!TeilTreasure_Opened_ApplyView.Instance.IsOpened) go_child.Open<TeilTreasure_Opened_ApplyView>();
    }

    void ShowHead(string scoreKey)
    {
        lab_score.text = Word(scoreKey, Model.GetScore());
        lab_ownerV.SetLiteral(Model.Opener);
    }

    public void ShowTime() => lab_time.text = Word("TeilTreasure_OpenedView_300", Countdown.Clock(Model.CD()));

    // ---- the path

    /// <summary>The first child is where the path begins. A box is called by the points that it needs.</summary>
    public void ShowBoxInfo()
    {
        var places = go_info.Children;
        int i = 1;
        foreach (var row in Boxes)
        {
            // Rows beyond the places in the prefab are not drawn; PlaceOf then finds nothing for
            // them.
            if (i >= places.Count) break;
            var box = places[i++];
            byte state = Model.BoxState(row.id);
            (box.Active, box.Name) = (true, row.id.ToString(CultureInfo.InvariantCulture));
            box.Find("label")!.Get<UILabel>()!.text = $"{row.id}";
            var picture = box.Find("sp_box")!.Get<UISprite>()!;
            // The first icon is the shut box and the second the opened one; a missing entry gives
            // an empty name.
            picture.SetItemIcon(row.icon.ElementAtOrDefault(state == TeilTreasureModel.Opened ? 1 : 0) ?? "");
            picture.grey = state == TeilTreasureModel.Locked;
            box.Find("tips")!.Active = state == TeilTreasureModel.Ready;
            var icon = box.Find("sp_icon")!.Get<UISprite>()!;
            icon.SetItemIcon((int)row.icon_reward.ElementAtOrDefault(BoxIcon));
            // An entry of 80 gives a scale of 0.8.
            icon.Owner.LocalScale = new(row.icon_reward.ElementAtOrDefault(BoxScale) / 100f);
            box.Find("lab_num")!.Get<UILabel>()!.text = "x" + VoUtils.GetStringValue(row.icon_reward.ElementAtOrDefault(BoxCount)).Grouped();
        }
        // Places left without a row are hidden, while the start of the path at index 0 is never
        // touched.
        for (; i < places.Count; i++) places[i].Active = false;
        // Comes after the loop because the mark finds its boxes by the names given there.
        ShowProgress();
    }

    /// <summary>The last box that the points reach, and the next one.</summary>
    public static void Get(uint cur, out SysTeilTreasureReward? begin, out SysTeilTreasureReward? end)
    {
        // Relies on rows in ascending order of points. With boxes at 100 and 300, a score of 100
        // gives 100 as begin and 300 as end.
        var boxes = Boxes;
        (begin, end) = (boxes.FindLast(box => box.id <= cur), boxes.Find(box => box.id > cur));
    }

    public void ShowProgress()
    {
        uint score = Model.GetScore();
        Get(score, out var begin, out var end);
        lab_boxV.text = $"[39dc28]{score}[-]";
        // Below the first box the way starts at child 0; past the last box both ends are the same
        // place, so the mark rests there.
        var from = begin == null ? go_info.Child(0) : PlaceOf(begin);
        var to = end == null ? from : PlaceOf(end);
        // Without rows there is no path, and a box without a place gives no position; the mark is
        // hidden in both cases.
        if (begin == null && end == null || from == null || to == null)
        {
            HideMark();
            return;
        }
        uint start = begin?.id ?? 0;
        // With boxes at 100 and 300, a score of 150 gives 50 / 200 = 0.25. Since end lies above
        // the score and start does not, the divisor is above zero.
        float way = end == null ? 0 : (float)(score - (double)start) / (end.id - (float)start);
        go_boxMark.SetParent(go_path, keepWorldPlace: false);
        // The positions are local to go_info but the mark now hangs under go_path, so both need
        // the same origin, rotation and scale for the mark to meet the boxes.
        go_boxMark.PlaceLocally(Vector3.Lerp(from.LocalPosition, to.LocalPosition, way), Quaternion.Identity, Vector3.One);
        go_boxMark.Active = true;
    }

    SceneObject? PlaceOf(SysTeilTreasureReward box) => go_info.Find(box.id.ToString(CultureInfo.InvariantCulture));

    void HideMark()
    {
        go_boxMark.SetParent(go_markRoot, keepWorldPlace: false);
        go_boxMark.Active = false;
    }

    /// <summary>One that is not ready only shows what it holds.</summary>
    public void OnBoxBtnClick(SceneObject go)
    {
        // A box that ShowBoxInfo has not yet named after its points does not parse, and its tap is
        // ignored.
        if (!uint.TryParse(go.Name, CultureInfo.InvariantCulture, out uint id)) return;
        // The box is not changed here; it turns to opened when the accepted answer raises
        // UPDATE_BOX.
        if (Model.BoxState(id) == TeilTreasureModel.Ready) TeilTreasureControl.Instance.Request_165_4(id);
        else if (Boxes.Find(box => box.id == id) is { } row)
            GoodsPackageView.Instance.OpenWithDropId(row.goods, go.Position, go.Get<UIWidget>()!.width);
    }

    public override void HandleBeforeCloseView()
    {
        // Returns the mark to its own root before the page closes; ShowProgress moves it back to
        // the path at the next opening.
        HideMark();
        base.HandleBeforeCloseView();
    }
}
