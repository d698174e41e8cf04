namespace Realm.Game.Modules.Settings;

public class MPAutomaticKillFight : BaseView<MPAutomaticKillFight>
{
    public void HideAdd() { }
}
