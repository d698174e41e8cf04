/*
 * Behaves exactly as RoleSkillControler does, adding and overriding nothing.
 */
namespace Realm.Game.Scene.Control;

public class MeSkillController : RoleSkillControler;
