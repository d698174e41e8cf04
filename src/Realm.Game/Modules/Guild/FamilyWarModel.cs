namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class FamilyWarModel : BaseMode<FamilyWarModel>
{
    /// <summary>The war has reached another stage.</summary>
    public const int Update_55_1 = 16;

    public bool IsInFightTime { get; set; }

    /// <summary>The grade that a guild has won in wars.</summary>
    public static string GetDjstr(int index) => index switch { 1 => "S", 2 => "A", 3 => "B", 4 => "C", _ => Word("FamilyWarModel_100") };
}
