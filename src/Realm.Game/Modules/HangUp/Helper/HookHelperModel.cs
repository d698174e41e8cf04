namespace Realm.Game.Modules.HangUp.Helper;

[Unbuilt]
public class HookHelperModel : BaseMode<HookHelperModel>
{
    public bool IsOpen(uint type, bool isPanelId) => false;
    public bool IsScreenFunc(uint id) => true;
    public bool FuncIsOpen() => false;
    public int GetCurTimes(uint pId) => 1;
}
