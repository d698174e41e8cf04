namespace Realm.Game.Modules.Settings;

/// <summary>The panel of a private map for unattended fighting.</summary>
[Unbuilt]
public class MPAutomaticKillFight : BattleNodeView<MPAutomaticKillFight>
{
    public void HideAdd() { }
}
