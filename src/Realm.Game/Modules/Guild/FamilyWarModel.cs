namespace Realm.Game.Modules.Guild;

public class FamilyWarModel : BaseMode<FamilyWarModel>
{
    /// <summary>The war has reached another stage.</summary>
    public const int Update_55_1 = 16;
}
