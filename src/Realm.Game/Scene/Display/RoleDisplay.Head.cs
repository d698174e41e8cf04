namespace Realm.Game.Scene.Display;

// What a player shows above its head.
public partial class RoleDisplay
{
    public uint CurTitleId;
    public SceneObject? GoTitle;
    public bool isBossOwner;

    public void InitGoAutoRoad(bool isMe) { } // TODO
    public void SetAutoRoadEffectState(bool state) { } // TODO
    public void ResetName(string name) { } // TODO
    public void ResetNameColor(bool isMe, bool isEmeny, bool isTeamer) { } // TODO
    public void InitGoTitle() { } // TODO
    public void SetTitleId(List<uint> titleList) { } // TODO
    public void UpdateTitleScreenState(bool state) { } // TODO
    public void SetGuildName(string name, byte pos, ulong id, bool isEmeny) { } // TODO
    public void SetLoveName(string name) { } // TODO
    public void SetFightPointTitle(uint fightTitle) { } // TODO
    public void SetTitlePos() { } // TODO
    public void HideInfo(bool b) { } // TODO
    public void ResetHealth(bool isEnemy) { } // TODO
    public void SetGoHealthStyle(int style) { } // TODO
    public void UpdateForce(bool force) { } // TODO
    public void UpdateShield(bool force) { } // TODO
    public void UpdateShieldType() { } // TODO
    public void SetHeadTipsByBuff() { } // TODO
    public void InitHeadTips(string text) { } // TODO
    public void DestroyHeadTips() { } // TODO
}
