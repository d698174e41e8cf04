namespace Realm.Game.Modules.Wars.WorldServer;

// Who may strike whom where several realms fight for a boss.
public sealed partial class WorldServerModel
{
    bool serverCanPK;

    /// <summary>The player strikes everybody outside their own guild; otherwise only those of other realms.</summary>
    public bool ServerCanPK
    {
        get => serverCanPK;
        set
        {
            serverCanPK = value;
            AppMap.Instance.InitAllRoleName();
            OnSetPKMode();
        }
    }

    public void OnSetPKMode()
    {
        AppMap.Instance.me?.OnResetPKMode();
        DataUpdate(UPDATE_PK_MODE);
    }

    /// <param name="rest">The answer where this rule has none.</param>
    public bool CanAttack(DisplayVo? enemy, bool rest) => !MapParser.Instance.IsCrossBoss ? rest : enemy switch
    {
        MonsterVo monster => Row(monster.monsterId) is { } row ? CanCollection(row) : rest,
        PetVo pet => CanAttack(pet.MasterVo, rest),
        BaseRoleVo role => MayStrike(role),
        _ => rest,
    };

    bool MayStrike(BaseRoleVo role)
    {
        var me = MeVo.instance;
        return me.serverId != role.servId || serverCanPK && (me.guildId == 0 || me.guildId != role.guildId);
    }
}
