/*
 * Shows one tower layer with its number, its boss and whether the player has passed it. UpdateInfo
 * is the way in: it calls Init itself, then keeps the layer and its pass state in public fields
 * for others to read.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>A layer in the column of <see cref="heroExpeditionView"/>.</summary>
public sealed class heroExpeditionItem : ItemRender
{
    const float UnmetAlpha = 0.16f;

    [OwnState, Child("hhhd")]      SceneObject hhhd;
    [OwnState, Child("head/suo")]  SceneObject suo;
    [OwnState, Child("tips")]      SceneObject tips;
    [OwnState, Child("head/head")] UISprite head;
    [OwnState, Child("name")]      UILabel monsterName;
    [OwnState, Child("num")]       UILabel num;

    [OwnState] public SysEctypeTower? vo;
    [OwnState] public bool IsPass;
    [OwnState] bool isInit;

    public override void Init()
    {
        // Init can be reached again with every UpdateInfo, so the binding and the hiding of marks
        // happen once.
        if (isInit) return;
        Binder.Bind(this, Owner, nameof(heroExpeditionItem));
        (isInit, hhhd.Active, suo.Active) = (true, false, false);
        base.Init();
    }

    public void UpdateInfo(SysEctypeTower vo)
    {
        // Binding must come first, as the labels are used below. With MaxPass at 12, layer 12
        // counts as passed and 13 does not.
        Init();
        (this.vo, IsPass) = (vo, heroExpeditionMode.Instance.MaxPass >= vo.id);
        var boss = BaseDataMgr.instance.getSysMonsterVo((uint)vo.monster_id);
        (monsterName.text, num.text) = (boss?.name ?? "", Word("heroExpeditionView_500", vo.id));
        // Clearing the sprite keeps an item that is filled again from showing the previous boss.
        if (boss == null) head.spriteName = "";
        else head.SetMonsterIcon(boss.icon, isCircle: true);
        head.alpha = IsPass ? 1 : UnmetAlpha;
        tips.Active = vo.open_type != 0 && !IsPass;
    }
}
