/*
 * Fills the charm and the intimacy tips when Hold answers true for the press, reading the figures
 * at that moment.
 */
namespace Realm.Game.Modules.Equipment.Worn;

// What charm and intimacy add.
public sealed partial class EquipList
{
    public override void onFlowerPress(SceneObject button, bool pressed)
    {
        if (Hold(flowerTips, pressed))
            ShowCharm(Word("EquipList_300"), FlowerMode.Instance.MyCharm,
                new("EquipList_100", "EquipList_200", "EquipList_500", "EquipList_400"));
    }

    public override void onLovePress(SceneObject button, bool pressed)
    {
        if (!Hold(loveTips, pressed)) return;
        // Without a partner's name the intimacy is 0, and a partner who is missing from the friend
        // list also counts as 0.
        bool alone = string.IsNullOrEmpty(Me.loveName);
        ShowIntimacy(alone ? Word("RoleView_600") : $"[d248fa]{UILabel.Literal(Me.loveName)}[-]{Word("RoleView_700")}",
            "RoleView_1000", alone ? 0 : FriendMode.Instance.findFriend(Me.loveId)?.intimate ?? 0,
            new("RoleView_800", "RoleView_900", "RoleView_1200", "RoleView_1100"));
    }
}
