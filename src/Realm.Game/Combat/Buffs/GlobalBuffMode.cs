namespace Realm.Game.Combat.Buffs;

/// <summary>Tells windows that the main screen's list of buffs has changed. It has no data of its own.</summary>
public sealed class GlobalBuffMode : BaseMode<GlobalBuffMode>
{
    public const int UPDATE_BUFF = 1000;
}
