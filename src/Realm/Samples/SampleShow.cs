using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Effects;
using Realm.Engine.Packages;
using Realm.Engine.Scene;

namespace Realm.Samples;

/// <summary>Effects and sounds of the sample field, read once each.</summary>
sealed class SampleShow(SceneObject field)
{
    readonly Dictionary<string, SceneObject> effects = [];
    readonly Dictionary<string, SoundData> sounds = [];
    int music;

    /// <summary>Plays an effect at a place, in front of what stands there.</summary>
    public void Effect(int number, Vector3 place, float row, bool mirrored = false)
    {
        string address = $"Effect/Skill/{number}";
        if (!effects.TryGetValue(address, out var template))
        {
            var package = Platform.Folders.Packages.Open(address);
            effects[address] = template = PackagedObject.Read(package, package.AssetNames[0]).Make();
        }
        var effect = template.Clone(field);
        effect.SetLayer(Layers.Default);
        effect.LocalPosition = place;
        effect.LocalScale = new(mirrored ? -1 : 1, 1, 1);
        effect.GetOrAdd<DrawGroup>().Stand(0, row - 0.02f);
        Platform.Timers.After(Math.Max(0.5f, effect.Get<EffectTime>()?.time ?? 1), effect.Destroy);
    }

    public void Sound(string address, float volume = 0.6f)
    {
        if (!sounds.TryGetValue(address, out var sound)) sounds[address] = sound = Read(address);
        Platform.Speaker.Play(sound, volume, loop: false);
    }

    /// <summary>Repeats until the field ends. Music takes a while to unpack, so that is done elsewhere.</summary>
    public void Music(string address, float volume)
    {
        Platform.Workers.Run(address, () => Read(address), sound =>
        {
            if (field.Alive()) music = Platform.Speaker.Play(sound, volume, loop: true);
        });
    }

    public void StopMusic() => Platform.Speaker.Stop(music);

    static SoundData Read(string address) => Platform.Folders.Packages.Open($"Music/{address}").Load<SoundData>();
}
