namespace Realm.Game.Modules.Wars;

/// <summary>Both sides of a duel for the crown.</summary>
[Unbuilt]
public class KingwarBattleView : BattleNodeView<KingwarBattleView>
{
    public void UpdatePetHp(PetVo vo) { }
    public void UpdateMePetHp(PetVo vo) { }
}
