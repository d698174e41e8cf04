namespace Realm.Game.Scene.Control;

/// <summary>
/// The kinds of traps. From <see cref="TYPE_CANDY"/> to <see cref="TYPE_WILDBOX_COLLECT"/> they are gathered, but for the hazard.
/// </summary>
public enum TrapVoIdType
{
    TYPE_SOLID = 1, TYPE_LOCK, TYPE_THING, TYPE_BUFF, TYPE_CANDY, TYPE_COLLECTION, TYPE_SKYDROPITEM, TYPE_RESOURCE_FIGHT, TYPE_CRYSTA,
    TYPE_MTASK, TYPE_GUILDWAR, TYPE_STARWAR, TYPE_CAMP, TYPE_HP_PERCENT, TYPE_MANUAL_OPERATION, TYPE_SUBSKILL_COLLECT,
    TYPE_WILDBOX_COLLECT, TYPE_TRIGGER_STORY, TYPE_TITLE_TRIGGER_STORY, TYPE_GOODS, TYPE_REFRESH_MONSTER,
}

/// <summary>
/// How a hazard hurts: by its model, by what that shoots, or by an effect that stands. The last kind shows for one quest.
/// </summary>
public enum TrapSubType { MODEL = 1, MODEL_BULLET, EFFECT, TASK_TRIGGER }
