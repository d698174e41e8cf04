/*
 * Runs one window with two halves: go for a single player, choose for everybody else.
 * HandleAfterOpenView picks the half and fills the three cells from the table of kinds. A toggle
 * that goes on writes the field type, which OnChoose hands to MarryOrderRoomView, while OnPropose
 * checks the team and opens MarryPrayView. Both handlers close this window once the next one is
 * opened.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The way to a wedding: who is single proposes here, and who is engaged chooses one of three kinds.</summary>
public sealed class MarryGoView : BaseView<MarryGoView>
{
    const int Kinds = 3, Couple = 2;

    public override string url => "UI/Marry/MarryGoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;

    [Child("go")]            SceneObject go;
    [Child("choose")]        SceneObject go_choose;
    [Child("go/btn_go")]     Button btn_go;
    [Child("choose/btn_go")] Button btn_choose;

    /// <summary>The kind that is chosen, from 1.</summary>
    byte type = 1;

    public override void Init()
    {
        (btn_go.onClick, btn_choose.onClick) = (OnPropose, OnChoose);
        for (int kind = 1; kind <= Kinds; kind++) go_choose.Find($"{kind}")!.Get<UIToggle>()!.onChange = OnStateChange;
    }

    public override void HandleAfterOpenView()
    {
        go_choose.Find("1")!.Get<UIToggle>()!.ForceOn();
        go.Active = MeVo.instance.IsSingleDog;
        go_choose.Active = !go.Active;
        for (int kind = 1; kind <= Kinds; kind++) ShowKind(go_choose.Find($"{kind}")!, MarryMode.KindOf(kind));
    }

    static void ShowKind(SceneObject cell, SysLoveChoic? row)
    {
        // A kind without a row hides its cell, and the lookups below are then skipped.
        cell.Active = row != null;
        if (row == null) return;
        cell.Find("icon")!.Get<UISprite>()!.SetItemIcon(row.icon);
        cell.Find("name")!.Get<UILabel>()!.text = row.name;
        cell.Find("price")!.Get<UILabel>()!.text = $"{row.diam:N0}";
        cell.Find("priceType")!.Get<UISprite>()!.SetPrice(row.monetype);
        cell.Find("item")!.Get<RewardRow>()!.Show(DropGoods.Of((uint)row.reward));
    }

    public void OnStateChange(bool on)
    {
        // Only the toggle that goes on counts. The cells are named "1" to "3", so "2" gives type
        // 2, which KindOf later turns into index 1.
        if (on && UIToggle.current is { } chosen) type = byte.Parse(chosen.Owner.Name);
    }

    /// <summary>The one who proposes leads a team of two, with somebody of the other sex.</summary>
    void OnPropose(SceneObject sender)
    {
        var members = TeamMode.Instance.Members;
        // The count is tested before members[1] is read, so a smaller team ends in the message and
        // not in an index error.
        if (!TeamMode.Instance.IsLeader() || members.Count != Couple || members[1].sex == MeVo.instance.sex)
        {
            MessageManager.Show(Word("MarryGoView_100"));
            return;
        }
        MarryPrayView.Instance.OpenTheView(true, false);
        CloseView();
    }

    void OnChoose(SceneObject sender)
    {
        MarryOrderRoomView.Instance.OpenView(type);
        CloseView();
    }

    public override void OnReturn() => (go.Active ? btn_go : btn_choose).PressByKey();
}
