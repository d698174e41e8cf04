namespace Realm.Game.Common.Motion;

/// <summary>Clips that travel with an object, for scripts to play.</summary>
public sealed class AnimationReference : Component
{
    public List<ClipData> AnimationClips = [];
}
