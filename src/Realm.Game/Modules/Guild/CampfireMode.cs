namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class CampfireMode : BaseMode<CampfireMode>
{
    public const int UPDATE_TIME = 1;

    /// <summary>The party at the guild's fire; its end is 0 while there is none.</summary>
    public CampfireStateMsg_142_1 taskInfo = new();
    /// <summary>Not 0 while the dice are thrown.</summary>
    public byte DiceState;
}
