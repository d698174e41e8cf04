/*
 * Shows a window that takes a new name for a role or a pet and hands it to a callback. OpenView
 * stores the callback, the kind of name and the price before the window opens, and
 * HandleAfterOpenView reads them to fill the labels and the length limit. OnOk then checks the
 * input and answers with a message, the guide to getting cards, or the callback. While the window
 * listens to GoodsMode, a change of goods draws the card count anew.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Roles.Renaming;

public enum ChangeNameType { role, pet }

public delegate void ChangeNameCallBack(string name);

/// <summary>Asks for a new name, which costs a rename card.</summary>
public sealed class ChangeNameView : BaseView<ChangeNameView>
{
    public const uint RenameCard = 100046;
    const int LongestOfRole = 6, LongestOfPet = 5;

    public override string url => "UI/ChangeName/ChangeNameView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("close")]         Button close;
    [Child("title1")]        UILabel title1;
    [Child("title2")]        UILabel title2;
    [Child("input")]         UIInput input;
    [Child("btn_ok")]        Button btn_ok;
    [Child("money")]         UILabel money;
    [Child("item/itemNum")]  UILabel itemNum;
    [Child("item/itemicon")] UISprite itemicon;

    ChangeNameCallBack? callback;
    ChangeNameType type;
    /// <summary>
    /// A price of 0 or less hides the money label.
    /// </summary>
    int showMoney;

    static uint Cards => GoodsMode.Instance.getGoodsCountInBag(RenameCard);

    /// <param name="callback">Gets the name; the window stays open until its owner closes it.</param>
    public void OpenView(ChangeNameCallBack? callback, ChangeNameType type, int showMoney)
    {
        (this.callback, this.type, this.showMoney) = (callback, type, showMoney);
        OpenView();
    }

    public override void Init()
    {
        close.onClick = OnClickClose;
        btn_ok.onClick = OnOk;
        itemicon.SetItemIcon(GoodsConst.GetIcon(RenameCard));
        input.filter = static sign => !char.IsWhiteSpace(sign);
        input.onSubmit = _ => OnReturn();
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        bool ofRole = type == ChangeNameType.role;
        (money.Owner.Active, money.text) = (showMoney > 0, $"{showMoney}");
        title1.text = Word(ofRole ? "ChangeNameView_200" : "ChangeNameControl_400");
        // Set before title2, which prints this same limit: 6 signs for a role, 5 for a pet.
        input.characterLimit = ofRole ? LongestOfRole : LongestOfPet;
        title2.text = Word("ChangeNameView_300", input.characterLimit);
        input.isSelected = true;
        ShowCards();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) ShowCards();
    }

    void ShowCards() => (itemNum.text, itemNum.color) = ($"{Cards}", Layouts.Color(Cards > 0 ? "good" : "bad"));

    /// <summary>
    /// Submitting the input goes through the button, so the checks of OnOk apply here too.
    /// </summary>
    public override void OnReturn() => btn_ok.PressByKey();

    /// <summary>
    /// The first test that fails decides the answer: empty input, a filtered word, then no card. No
    /// card is taken from the bag here; that is left to the callback's side.
    /// </summary>
    void OnOk(SceneObject go)
    {
        if (StringUtils.isEmpty(input.value)) MessageManager.Show(Word("ChangeNameView_100"));
        else if (ChatView.Instance.ContainsFilterName(input.value)) MessageManager.Show(Word("RoleCreateView_700"));
        else if (Cards == 0) GoodsGuideToGetView.Instance.OpenTheView(RenameCard);
        else callback?.Invoke(input.value);
    }
}
