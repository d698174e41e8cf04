namespace Realm.Game.Modules.Pets;

public class PetMode : BaseMode<PetMode>
{
    public bool NeedReCheckTips { get; set; }
}
