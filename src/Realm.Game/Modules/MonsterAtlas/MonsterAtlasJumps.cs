namespace Realm.Game.Modules.MonsterAtlas;

/// <summary>The ways into the monster atlas.</summary>
public sealed class MonsterAtlasJumps : Jumps
{
    [Jump(Function.MonsterAtlas)]
    void Atlas()
    {
        if (Gate(Id, "UIGuideConst_3800")) MonsterAtlasView.Instance.OpenView();
    }
}
