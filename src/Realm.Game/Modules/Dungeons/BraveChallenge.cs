namespace Realm.Game.Modules.Dungeons;

/// <summary>One stage of the challenge of the brave.</summary>
[Unbuilt]
public class BraveChallenge
{
    public List<PKeyValue> reward = [];
}
