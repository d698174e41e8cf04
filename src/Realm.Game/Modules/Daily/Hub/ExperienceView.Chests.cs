/*
 * Draws the liveness bar and its reward chests and answers the clicks on them.
 * RetSetLivenessReward takes the rows and the current points from Mode, places a box for each row
 * through ShowChest, which leaves its state to SetRewardEffect, and then fills the bar. A box
 * carries its points as its name, and SetRewardEffect and the click handlers parse that name to
 * find the row again. vigorList holds the thresholds that both the layout and the bar are worked
 * out from, so it is refilled before either.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Daily.Hub;

// The liveness bar and its chests. A chest is named by the points that it needs.
public sealed partial class ExperienceView
{
    const string Bar = "activitys/liveness/SliderScroll View/slider/", ReadyEffect = "10034";
    const int MostLines = 5, ListHeight = 308;
    const float BarLength = 970, ChestY = 7.5f, DetailStep = 150, FirstDetailX = -180;
    /// <summary>The points that the bar would need to reach one more chest.</summary>
    const uint vigor = 25;

    [Child("activitys/liveness/active")] UILabel lab_liveness;
    [Child(Bar + "for")]                 UISprite bar;
    [Child(Bar + "items")]               SceneObject chests;

    /// <summary>
    /// In row order. GetSliderValue needs the points to rise, since it stops counting at the first
    /// chest that is not passed.
    /// </summary>
    readonly List<uint> vigorList = [];

    static List<SysLivenessVo> m_lsList => Mode.Chests;

    /// <summary>
    /// Boxes are cloned from child 0 only when isFirst is set, so that call must come first and see
    /// as many rows as any later one.
    /// </summary>
    public void RetSetLivenessReward(bool isFirst)
    {
        lab_liveness.text = Mode.CurLivenessValue.ToString();
        vigorList.Clear();
        vigorList.AddRange(m_lsList.Select(row => row.unikey));
        chests.Active = vigorList.Count > 0;
        if (isFirst)
            while (chests.ChildCount < vigorList.Count) chests.Child(0)!.Clone(chests);
        foreach (var (index, row) in m_lsList.Index()) ShowChest(chests.Child(index)!, row, index);
        UpdateSlider();
    }

    void ShowChest(SceneObject box, SysLivenessVo row, int index)
    {
        // Set before SetRewardEffect runs, which parses it back into points; it must stay a plain
        // number that fits a ushort.
        box.Name = row.unikey.ToString();
        // With 4 chests a step is 970 / 4.5 = 215.6, so they stand at about 215.6, 431.1, 646.7
        // and 862.2. GetSliderValue divides by the same count plus a half; change one without the
        // other and the fill no longer meets the chests.
        box.LocalPosition = new(BarLength / (vigorList.Count + 0.5f) * (index + 1), ChestY, box.LocalPosition.Z);
        Part<UILabel>(box, "lab").text = row.unikey + Word("ExperienceView_1200");
        // The count is the second number of the first reward; a chest without rewards shows none.
        Part<UILabel>(box, "num").text = row.reward is [[_, var count, ..], ..] ? "×" + VoUtils.GetHpStringValue(count).Grouped() : "";
        Part<UISprite>(box, "bg").spriteName = row.back;
        box.Find("icon")!.GetOrAdd<Button>().onClick = OnClickChestIcon;
        box.Find("tips")!.GetOrAdd<Button>().onClick = tips => tips.Active = false;
        SetRewardEffect(box);
    }

    /// <summary>A chest that is reached and still full beats, and takes the click itself; the others explain what they hold.</summary>
    public void SetRewardEffect(SceneObject box)
    {
        ushort points = ushort.Parse(box.Name);
        var row = m_lsList[BoxToIndex(points)];
        bool claimed = Mode.RewardInfo.ContainsKey(points), ready = !claimed && Mode.CurLivenessValue >= points;
        Part<UISprite>(box, "icon").SetItemIcon(claimed ? row.icon1 : row.icon);
        // With the icon's collider off, the click lands on the box's own collider, which is
        // switched on below and claims the reward.
        Part<UICollider>(box, "icon").Enabled = !ready;
        Part<EffectSlot>(box, "r_effect").Show(ReadyEffect, ready);
        Part<RedDot>(box, "hhhd").Show(ready);
        var beat = Part<TweenScale>(box, "icon");
        SetTweenInfo(beat);
        // A beat that stops is put back to full size, or the icon would keep the scale it had just
        // reached.
        if (ready) beat.PlayForward();
        else (beat.Enabled, beat.value) = (false, Vector3.One);
        (box.Get<UICollider>()!.Enabled, box.Get<Button>()!.onClick) = (ready, OnClickReward);
    }

    public void SetTweenInfo(Tween tpl) => tpl.style = TweenStyle.PingPong;

    public void DestroyEffect()
    {
        foreach (var box in chests.Children) Part<EffectSlot>(box, "r_effect").Stop();
    }

    static C Part<C>(SceneObject box, string name) where C : Component => box.Find(name)!.Get<C>()!;

    /// <summary>
    /// FindIndex gives -1 for points without a row, which becomes 0, the first chest.
    /// </summary>
    public int BoxToIndex(int name) => Math.Max(0, m_lsList.FindIndex(row => row.unikey == name));

    // ---- the bar

    public void UpdateSlider() => bar.fillAmount = Math.Min(1, GetSliderValue(Mode.CurLivenessValue));

    /// <summary>The chests stand at equal steps, whatever their points; half a step is left behind the last.</summary>
    public float GetSliderValue(float cur)
    {
        if (vigorList is not [.., var last] || cur >= last + vigor) return 1;
        // With chests at 25, 50 and 100 and 75 points, 2 are passed, from and span are both 50,
        // and the fill is (2 + 0.5) / 3.5 = 0.71. A chest that is met exactly is not counted, but
        // its span is then filled whole, which ends at the same place.
        int passed = vigorList.TakeWhile(points => points < cur).Count();
        float step = 1 / (vigorList.Count + 0.5f), from = passed == 0 ? 0 : vigorList[passed - 1];
        // Past the last chest vigor is the span: 110 points give (3 + 10 / 25) / 3.5 = 0.97. From
        // 112.5 up to 125 the result exceeds 1, which UpdateSlider caps.
        float span = passed == vigorList.Count ? vigor : vigorList[passed] - from;
        // The span is zero when the first chest needs 0 points and there are none yet; the test
        // avoids dividing by it.
        return step * passed + (span > 0 ? step * (cur - from) / span : 0);
    }

    // ---- clicks

    public void OnClickReward(SceneObject box) => ExperienceControl.Instance.GetReward(ushort.Parse(box.Name));

    /// <summary>One kind of goods is explained at once; several are listed.</summary>
    void OnClickChestIcon(SceneObject icon)
    {
        var box = icon.Parent!;
        int index = BoxToIndex(int.Parse(box.Name));
        // Shuts the tips of the other chests in the same pass, so at most one list is open.
        foreach (var other in chests.Children) other.Find("tips")!.Active = other == box && m_lsList[index].reward.Length > 1;
        if (m_lsList[index].reward is [[var goods, ..]])
            GoodsDetailView.Instance.OpenView(Vector3.Zero, new PGoods { goodsId = goods }, isNoBag: true,
                x: index * DetailStep + FirstDetailX);
        else ListGoods(box, m_lsList[index].reward);
    }

    /// <summary>The list stands on its chest, and is as high as its lines.</summary>
    static void ListGoods(SceneObject box, uint[][] goods)
    {
        var lines = Part<UIGrid>(box, "tips/scrollview/grid");
        lines.Fill<ChestLine, uint[]>(goods);
        // With 3 goods two cell heights are spare: the background loses them and the scroll view
        // moves down by as much. More than 5 goods make it negative, and the list grows instead.
        int spare = (MostLines - goods.Length) * (int)lines.cellHeight;
        Part<UISprite>(box, "tips/bg").height = ListHeight - spare;
        box.Find("tips/scrollview")!.LocalPosition = new(0, -spare, 0);
    }

    sealed class ChestLine : UIEntry<uint[]>
    {
        [Child("icon")] ItemContainer icon;
        [Child("name")] UILabel name;

        protected override void Show()
        {
            icon.Show(data[0], data[1]);
            name.text = icon.MyName;
        }
    }
}
