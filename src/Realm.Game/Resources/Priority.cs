namespace Realm.Game.Resources;

/// <summary>Which loads come first; the highest number wins.</summary>
public enum Priority
{
    defalt, skillSound, sceneEff, npc, mode, trap, mp, pet, role, music, owner, skillEff, mon, UIObj, View, cgMusic, speech, sound, scene, res, fastUI,
}
