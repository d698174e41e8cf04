/*
 * Splits one rules text of a function's row into entries and lays them out as numbered rows.
 * OpenView stores the row's id first, because HandleAfterOpenView looks the text up by it and
 * fills contents; the loader then calls ShowEntry, which reads contents by index.
 */
namespace Realm.Game.Ui;

/// <summary>
/// Rules as a numbered list: <c>Rules_1_View.Instance.OpenView(panelID)</c>. The function's row has them in <c>rules2</c>, as
/// "heading@text#heading@text".
/// </summary>
public sealed class Rules_1_View : BaseView<Rules_1_View>
{
    const string Ink = "[925d3c]";

    public override string url => "UI/Rules/Rules_1_View.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("list/sv_")]      UIScrollView sv_;
    [Child("list/sv_/tab_")] UITable tab_;
    [Child("temp_")]         SceneObject temp_;

    uint id;
    string[] contents = [];

    public override void OpenView(object? param)
    {
        // Null, or anything that is no unsigned number, such as "-1", becomes 0; where no row has
        // that id, the list stays empty.
        id = uint.TryParse(param?.ToString(), out uint panel) ? panel : 0;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        string rules = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id)?.rules2 ?? "";
        // Empty entries are dropped, so "a@b##c@d#" gives two rows, numbered 1 and 2 without a
        // gap.
        contents = rules.Split('#', StringSplitOptions.RemoveEmptyEntries);
        sv_.ResetPosition();
        tab_.Owner.RecycleGFLoader();
        tab_.Owner.BuildGFLoader(temp_, contents.Length, minIndex: 0, pFrameNum: 1, ShowEntry).Boot();
    }

    void ShowEntry(SceneObject item, int index, int minIndex, bool reposition)
    {
        item.Active = index < contents.Length;
        if (item.Active)
        {
            // An entry without "@" is all heading: its second part is null, which adds nothing
            // after the ink.
            string[] parts = contents[index].Split('@');
            item.Find("lab_index")?.Get<UILabel>()?.text = (index + 1).ToString();
            item.Find("lab_title")?.Get<UILabel>()?.text = parts[0];
            item.Find("lab_content")?.Get<UILabel>()?.text = Ink + parts.ElementAtOrDefault(1);
        }
        if (reposition) tab_.Reposition();
    }
}
