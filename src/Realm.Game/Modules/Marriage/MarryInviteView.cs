/*
 * Shows both partners' names and the player's own, read once at each opening from the last wedding
 * message, and lets btn_ok lead to the wedding's map; MarryMode opens the card for invited guests
 * and closes it when the wedding's state no longer calls for it.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The card that asks a friend to come: a wedding has begun.</summary>
public sealed class MarryInviteView : BaseView<MarryInviteView>
{
    const byte Man = 1;

    public override string url => "UI/Marry/MarryInviteView.assetbundle";
    public override Kind Kind => Kind.Call;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("nameA")]  UILabel nameA;
    [Child("nameB")]  UILabel nameB;
    [Child("myName")] UILabel myName;
    [Child("btn_ok")] Button btn_ok;

    public override void Init() => btn_ok.onClick = static _ => MarryMode.Instance.GoToWedding();

    public override void HandleAfterOpenView()
    {
        myName.SetLiteral(MeVo.instance.Name ?? "");
        var wedding = MarryMode.Instance.MarryWeddingStateMsg;
        // The man's name goes to nameA whichever partner he is: with aSex 1 that is aName, with
        // another value bName.
        bool manFirst = wedding.aSex == Man;
        nameA.SetLiteral(manFirst ? wedding.aName : wedding.bName);
        nameB.SetLiteral(manFirst ? wedding.bName : wedding.aName);
    }

    public override void OnReturn() => btn_ok.PressByKey();
}
