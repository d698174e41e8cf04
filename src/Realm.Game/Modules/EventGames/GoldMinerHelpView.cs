/*
 * Shows a guild member's call with up to two goods as thanks, and sends the help on a click or the
 * return key. InitOpenView stores the message first, because the title and the button read it.
 * GoldMinerControl also compares its roleId, to close the window when that dig ends.
 */
namespace Realm.Game.Modules.EventGames;

/// <summary>A member of the guild asks for a hand in its gold mine.</summary>
public sealed class GoldMinerHelpView : BaseView<GoldMinerHelpView>
{
    const int Thanks = 1000050, ForMine = 5;

    public override string url => "UI/GoldMiner/GoldMinerHelpView.assetbundle";
    public override Kind Kind => Kind.Window;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("title")]    UILabel title;
    [Child("item1")]    ItemContainer item1;
    [Child("item2")]    ItemContainer item2;
    [Child("btn_help")] Button btn_help;

    public MinerAssistMsg_151_5 msg = new();

    public void InitOpenView(MinerAssistMsg_151_5 msg)
    {
        this.msg = msg;
        OpenView();
    }

    public override void Init() => btn_help.onClick = _ =>
    {
        GoldMinerControl.Instance.HelpOther(msg.roleId);
        CloseView();
    };

    public override void HandleAfterOpenView()
    {
        title.text = Word("GoldMinerTip", UILabel.Literal(msg.name));
        // A missing row or gift ends as an empty list, which hides both cells.
        var goods = BaseDataMgr.instance.GetGiftListByID(Thanks).Find(static gift => gift.type == ForMine)?.goods?.FirstOrDefault() ?? [];
        foreach (var (place, cell) in new[] { item1, item2 }.Index())
        {
            // A cell needs an id and a count; this test also keeps the next line from indexing
            // past the list.
            cell.Owner.Active = goods.ElementAtOrDefault(place) is { Length: >= 2 };
            if (cell.Owner.Active) cell.Show(goods[place][0], goods[place][1]);
        }
    }

    public override void OnReturn() => btn_help.PressByKey();
}
