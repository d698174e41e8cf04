namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>A share of another player's power. A click sets the player's own beside it.</summary>
public sealed class FightItem
{
    [Child("")]     Button row;
    [Child("back")] UISprite back;
    [Child("icon")] UISprite icon;
    [Child("name")] UILabel name;
    [Child("val")]  UILabel amount;

    List<uint> keys = [];
    uint val;

    /// <param name="list">The sources that count together; the first gives its name.</param>
    /// <param name="pos">Counted from 1. Two stand in a line, and the first of them brings its stripe.</param>
    public void setInfo(SceneObject go, List<SysInforOthers> list, int pos, List<PKeyValue> fightPointList)
    {
        Binder.Bind(this, go);
        keys = list.ConvertAll(source => source.unikey);
        val = Sum(fightPointList);
        icon.SetCommon(list[0].icon);
        (name.text, amount.text) = (list[0].name, CommonPart.Amount(val));
        back.Owner.Active = pos % 2 == 1;
        back.spriteName = (pos + 1) / 2 % 2 == 1 ? "wenzi_diban2" : "wenzi_diban1";
        row.onClick = clicked => OtherInfoView.Instance.OpenAttrTips(clicked, Sum(MeVo.instance.RoleFightPointList ?? []), val);
    }

    uint Sum(List<PKeyValue> shares) => (uint)keys.Sum(key => shares.Find(share => share.key == key)?.val ?? 0L);
}
