namespace Realm.Game.Scene.Display;

/// <summary>How full a bar is. A maximum of 0 gives an empty one.</summary>
static class HpShare
{
    public static float Of(ulong current, ulong full) => full == 0 ? 0 : (float)Math.Min(1, (double)current / full);
    public static float Of(BaseRoleVo? role) => role == null ? 0 : Of(role.CurHp, role.Hp);
}
