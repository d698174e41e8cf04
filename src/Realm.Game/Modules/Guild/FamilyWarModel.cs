namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class FamilyWarModel : BaseMode<FamilyWarModel>
{
    /// <summary>The war has reached another stage.</summary>
    public const int Update_55_1 = 16;

    public bool IsInFightTime { get; set; }
}
