/*
 * Fills one day's cell of a sign-in calendar from its table row and LoginAwardMode. Show compares
 * the day with the mode's SignDay and signed days; only an unsigned SignDay gets the glow and the
 * button, whose tap goes back to the mode.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>A day of the calendar. Today's is signed by a tap, until it was; the others explain what they bring.</summary>
public sealed class SignItem : UIEntry<SysSignVo>
{
    [Child("item")]     ItemContainer item;
    [Child("day")]      UILabel dayLabel;
    [Child("outGlow")]  SceneObject outGlow;
    [Child("tag")]      UISprite tag;
    [Child("tag/text")] UILabel tagText;
    [Child("getTag")]   SceneObject getTag;
    [Child("btn_sign")] Button btnSign;

    protected override void Init() => btnSign.onClick = OnSign;

    protected override void Show()
    {
        var mode = LoginAwardMode.Instance;
        bool signed = mode.IsSigned(data.day), today = data.day == mode.SignDay && !signed;
        // Fewer than two numbers in the goods text leave both item and count at 0.
        var (goods, count) = ItemRules.Numbers(data.goods) is [var id, var many, ..] ? (id, many) : default;
        item.Show(goods, count);
        item.IsGray = signed;
        dayLabel.text = Word("LoginAwardView.Day", data.day);
        dayLabel.color = signed ? ColorConst.GrayColor : Color32.White;
        tag.Owner.Active = data.vip != 0;
        // The sprite counts from 0: vip 1 takes mall_30, vip 2 takes mall_31.
        if (data.vip != 0) tag.spriteName = $"mall_3{data.vip - 1}";
        tagText.text = Word("LoginAwardView.Vip", data.vip);
        getTag.Active = signed;
        outGlow.Active = btnSign.Owner.Active = today;
        item.SetClickEventViable(!today);
    }

    void OnSign(SceneObject go) => LoginAwardMode.Instance.ApplyGetSignAward((ushort)data.day);
}
