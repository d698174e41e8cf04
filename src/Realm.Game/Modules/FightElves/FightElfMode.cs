namespace Realm.Game.Modules.FightElves;

public class FightElfMode : BaseMode<FightElfMode>
{
    public bool needCheckStrengthen;
    public bool needCheckSkillUp;
    public bool needChecnCombine;
}
