namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamControl : BaseControl<TeamControl>
{
    public void ChangeMap(uint mapId, ushort minLvl, ushort maxLvl) { }

    public void ExitFollow() { }

    public void CallFollow() { }
}
