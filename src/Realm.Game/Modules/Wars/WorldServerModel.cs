namespace Realm.Game.Modules.Wars;

public class WorldServerModel : BaseMode<WorldServerModel>
{
    public bool CanAttack(BaseRoleVo? enemy, bool rest) => rest;
}
