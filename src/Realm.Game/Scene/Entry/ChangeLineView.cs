/*
 * Lists the lines of a map with how many play on each, and sets the least crowded one apart as a
 * recommendation. InitOpenView keeps the counts and opens the view; HandleAfterOpenView then draws
 * the grid rows and the recommended row, both through SetData. A line has no number of its own in
 * the data: it is the index in the list plus one. A click passes the chosen line to
 * ChangeLineProgressView, and the request goes out only when that bar has filled.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>The lines of the map, each with how crowded it is; the emptiest is recommended.</summary>
public sealed class ChangeLineView : BaseView<ChangeLineView>
{
    const uint Quiet = 10;
    const float SwitchTime = 1;

    public override string url => "UI/ChangeLine/ChangeLineView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("scrollview/grid")] UIGrid m_grid;
    [Child("Recommend")]       SceneObject m_recommend;

    /// <summary>How many play on each line, from the first.</summary>
    List<uint> m_lines = [];

    /// <summary>
    /// The first number of the map row's role is the limit. Without a row or a number the limit is
    /// uint.MaxValue, so that ordinary counts do not read as full.
    /// </summary>
    static uint Full => BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId)?.role is [var most, ..] ? (uint)most : uint.MaxValue;

    public void InitOpenView(List<uint> lines)
    {
        m_lines = lines;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        m_grid.Fill<LineItem, (uint, uint)>([.. m_lines.Select((pop, i) => ((uint)i + 1, pop))]);
        m_recommend.Active = m_lines.Count > 0;
        if (m_lines.Count > 0) SetData(m_recommend, (uint)m_lines.IndexOf(m_lines.Min()) + 1, m_lines.Min());
    }

    public void SetData(SceneObject row, uint line, uint pop)
    {
        bool current = line == SystemSettingMode.Instance.My_instance;
        row.Find("Label")!.Get<UILabel>()!.text = Word("ChangeLineView_100", line) + (current ? Word("ChangeLineView_200") : "");
        row.Find("color")!.Get<UISprite>()!.spriteName = GetColorByPopulation(pop);
        row.Find("crowd")!.Get<UILabel>()!.text =
            pop >= Full ? Word("ChangeLineView.Full") : pop > Quiet ? Word("ChangeLineView.Busy") : Word("ChangeLineView.Quiet");
        row.Find("on")!.Active = current;
        // The current line does nothing when clicked. A full one only shows a message and leaves
        // the view open, so that another can be picked.
        row.Get<Button>()!.onClick = current ? null : pop >= Full ? OnFullClick : _ =>
        {
            OnChangeLineClick(line);
            CloseView();
        };
    }

    /// <summary>
    /// With a limit of 50, a count of 10 is green, 11 to 49 orange, and 50 or more red.
    /// </summary>
    public string GetColorByPopulation(uint pop) => pop <= Quiet ? "hx_green" : pop < Full ? "hx_orange" : "hx_red";

    static void OnFullClick(SceneObject go) => MessageManager.Show(Word("ChangeLineView_300"));

    /// <summary>
    /// The bar fills in half the time given, so a SwitchTime of 1 sends the request after about
    /// half a second, unless the hero acts first.
    /// </summary>
    public void OnChangeLineClick(uint line) =>
        ChangeLineProgressView.Instance.InitOpenView(() => SystemSettingMode.Instance.RequestMyMap_instance(line), SwitchTime, false);

    /// <summary>
    /// Goes through the recommended row's own button, and so through whatever SetData has put
    /// there, the message for a full line included.
    /// </summary>
    public override void OnReturn() => m_recommend.Get<Button>()!.PressByKey();

    sealed class LineItem : UIEntry<(uint Line, uint Players)>
    {
        [Child("Label")] SceneObject label;

        /// <summary>
        /// SetData looks its parts up by name from the row, so it is given the label's parent and
        /// not the label.
        /// </summary>
        protected override void Show() => Instance.SetData(label.Parent!, data.Line, data.Players);
    }
}
