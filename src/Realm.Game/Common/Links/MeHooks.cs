namespace Realm.Game.Common.Links;

/// <summary>How features react to changes of the local player's record, before its own event goes out.</summary>
public static class MeHooks
{
    public enum Hp { Warning }
    public enum FightMode { Map, Role }
    public enum Vip { Mall, Treasure, Activities, Functions, Guild }

    public static readonly HookList<Hp> HpChanged = new();
    public static readonly HookList<FightMode> FightModeChanged = new();
    public static readonly HookList<Vip> VipChanged = new() { [Vip.Functions] = () => CMessageModel.Instance.OnHeroLevelChanged() };
}
