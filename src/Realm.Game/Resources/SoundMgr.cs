namespace Realm.Game.Resources;

/// <summary>Everything that can be heard.</summary>
public sealed class SoundMgr
{
    public delegate void PlayEndCallback();

    /// <summary>Of recorded voices.</summary>
    public const int SOUND_SAMPLE = 8000, BIG_SOUND_LENGTH = 15;

    const string SceneFolder = "Music/Scene/";

    /// <summary>How a sound is to be played once it is loaded.</summary>
    sealed record AudioSetting(string SoundId, string filename, bool Loop, float Volumn, float Delay, uint npcId, Priority priority, int Stops);

    public static SoundMgr Instance { get; } = new();

    List<SoundPlayer> soundList = [];
    float sceneVolumn = 1, effectVolumn = 1;
    bool mute;
    /// <summary>How often everything was stopped: music that was asked for before that must not begin after it.</summary>
    int stops;
    /// <summary>The address of the piece that repeats.</summary>
    string? music;
    SoundPlayer? voice;
    int voiceTimer;

    SoundMgr()
    {
        UIWidgetContainer.OnClickStatic = onUIButtonClick;
        UIToggle.clickHook = onUIToggleClick;
    }

    public IReadOnlyList<SoundPlayer> Players => soundList;

    // ---- kinds of sounds

    /// <summary>A sound of a window. Unless it must be heard, one that still sounds is not played again.</summary>
    public void PlayUIAudio(string? soundId, float delay = 0, bool mustPlay = false)
    {
        if (effectVolumn == 0 || string.IsNullOrEmpty(soundId) || !mustPlay && IsPlaying(soundId)) return;
        PlayClip(soundId, GetUISoundAssetPath(soundId), false, effectVolumn, delay, 0, Priority.sound);
    }

    /// <summary>Music.</summary>
    public void PlaySceneAudio(string? soundId, bool isLoop)
    {
        if (string.IsNullOrEmpty(soundId)) return;
        string address = GetSceneSoundAssetPath(soundId);
        if (isLoop && address != music)
        {
            // A piece takes as much memory as a scenery, and whoever hears another one has mostly left its map.
            AssetManager.Instance.ReleaseCachedAssets(music);
            music = address;
        }
        PlayClip(soundId, address, isLoop, sceneVolumn, 0, 0, Priority.music);
    }

    public void PlaySkillAudio(string? soundId, float delay = 0, float volumnRadio = 1, bool loop = false)
    {
        if (effectVolumn == 0 || soundId is null or "" or "0") return;
        PlayClip(soundId, GetSkillSoundAssetPath(soundId), loop, effectVolumn * volumnRadio, delay, 0, Priority.skillSound);
    }

    /// <summary>A sound of a story.</summary>
    public void PlayCGAudio(string? soundId, float delay = 0, float volumnRadio = 1, bool loop = false, bool useSceneMusic = false)
    {
        if (effectVolumn == 0 || soundId is null or "" or "0") return;
        PlayClip(soundId, useSceneMusic ? GetSceneSoundAssetPath(soundId) : GetCGSoundAssetPath(soundId), loop, effectVolumn * volumnRadio, delay, 0, Priority.cgMusic);
    }

    /// <summary>Somebody speaks; what the same one said before ends.</summary>
    public void PlaySpeechAudio(string? soundId, string roleType = "", float delay = 0, uint npcId = 0)
    {
        if (effectVolumn == 0 || string.IsNullOrEmpty(soundId)) return;
        Stop(soundId, true, npcId);
        PlayClip(soundId, GetSpeechSoundAssetPath(soundId, roleType), false, effectVolumn, delay, npcId, Priority.speech);
    }

    public string GetUISoundAssetPath(string id) => $"Music/UI/{id}.assetbundle";
    public string GetSceneSoundAssetPath(string id) => $"{SceneFolder}{id}.assetbundle";
    public string GetSkillSoundAssetPath(string id) => $"Music/Skill/{id}.assetbundle";
    public string GetCGSoundAssetPath(string id) => $"Music/Cg/{id}.assetbundle";
    public string GetSpeechSoundAssetPath(string id, string roleType) => string.IsNullOrEmpty(roleType) ? $"Music/Speech/{id}.assetbundle" : $"Music/Speech/{roleType}/{id}.assetbundle";
    public static bool IsSceneAuio(string address) => address.StartsWith(SceneFolder, StringComparison.Ordinal);

    // ---- playing

    public void PlayClip(string soundId, string address, bool loop, float volume, float delay, uint npcId, Priority priority)
    {
        if (StringUtils.isEmpty(soundId)) return;
        var setting = new AudioSetting(soundId, address, loop, volume, delay, npcId, priority, stops);
        AssetManager.Instance.LoadAsset<SoundData>(address, clip => PlayAfterLoad(clip, setting), priority);
    }

    void PlayAfterLoad(SoundData? clip, AudioSetting setting)
    {
        if (clip == null || IsSceneAuio(setting.filename) && setting.Stops != stops) return;
        var player = GetUnusedPlayer();
        player.Clip = clip;
        (player.npcId, player.soundId, player.filename) = (setting.npcId, setting.SoundId, setting.filename);
        (player.Loop, player.Delay, player.Mute) = (setting.Loop, setting.Delay, mute);
        // During a story only its own music is heard.
        bool closed = SystemSettingMode.Instance.isClosedSceneVolumn && IsSceneAuio(setting.filename) && setting.priority != Priority.cgMusic;
        player.Volumn = closed ? 0 : setting.Volumn;
        player.Play();
    }

    SoundPlayer GetUnusedPlayer()
    {
        foreach (var player in soundList)
            if (!player.IsPlaying) return player;
        var added = new SoundPlayer();
        soundList.Add(added);
        return added;
    }

    public bool IsPlaying(string soundId)
    {
        foreach (var player in soundList)
            if (player.soundId == soundId && player.IsPlaying) return true;
        return false;
    }

    /// <summary>Stops a sound, or what an NPC says; the first one or all.</summary>
    public void Stop(string soundId, bool isAll = false, uint npcId = 0)
    {
        foreach (var player in soundList)
        {
            if (!player.IsPlaying || (npcId != 0 ? player.npcId != npcId : player.soundId != soundId)) continue;
            player.Stop();
            if (npcId != 0) player.npcId = 0;
            if (!isAll) return;
        }
    }

    /// <summary>Stops all but the sound of a challenge, which leads into the next map.</summary>
    public void StopAll()
    {
        stops++;
        foreach (var player in soundList)
            if (player.soundId != SoundId.Sound_CopyChallenge) player.Stop();
    }

    /// <summary>The same, and forgets the sounds.</summary>
    public void Clear()
    {
        stops++;
        var kept = soundList.FindLast(player => player.soundId == SoundId.Sound_CopyChallenge && player.IsPlaying);
        foreach (var player in soundList)
            if (player != kept) player.Dispose();
        soundList = kept == null ? [] : [kept];
    }

    // ---- volumes

    /// <summary>Music, 0 to 1. What sounds follows when it repeats.</summary>
    public float SceneVolumn
    {
        get => sceneVolumn;
        set
        {
            sceneVolumn = Math.Clamp(value, 0, 1);
            foreach (var player in soundList)
                if (player.Loop) player.Volumn = sceneVolumn;
        }
    }

    /// <summary>All else, 0 to 1.</summary>
    public float EffectVolumn
    {
        get => effectVolumn;
        set
        {
            effectVolumn = Math.Clamp(value, 0, 1);
            foreach (var player in soundList)
                if (!player.Loop) player.Volumn = effectVolumn;
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            if (mute == value) return;
            mute = value;
            foreach (var player in soundList) player.Mute = value;
        }
    }

    // ---- recorded voices

    public bool IsSoundPlaying() => voice is { IsPlaying: true };

    /// <summary>Plays a recorded voice: 16-bit samples, low byte first. No volume and no mute touches it.</summary>
    public void PlaySound(byte[] bytes, PlayEndCallback? callback)
    {
        var samples = new float[(bytes.Length + 1) / 2];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(bytes[2 * i] | (2 * i + 1 < bytes.Length ? bytes[2 * i + 1] << 8 : 0)) / 32768f;
        voice ??= new();
        Platform.Timers.Cancel(voiceTimer);
        voice.Clip = new("Sound", SOUND_SAMPLE, 1, samples);
        voice.Play();
        voiceTimer = Platform.Timers.After((float)samples.Length / SOUND_SAMPLE, () =>
        {
            voice.Stop();
            callback?.Invoke();
        });
    }

    /// <summary>Ends the recording that plays, and tells nobody.</summary>
    public void StopSound()
    {
        Platform.Timers.Cancel(voiceTimer);
        voice?.Stop();
    }

    /// <summary>For scripts; a recording that the system has made.</summary>
    public void PlaySoundData(string fileName) => Log.Error("Get FilePath:" + fileName);

    // ---- clicks

    public void onUIButtonClick(SceneObject go)
    {
        // A toggle has its own.
        if (go.Get<Button>() is not { } button || go.Get<UIToggle>() != null) return;
        bool closes = button.background?.spriteName is "btn_Close_1" or "btn_return_1";
        PlayUIAudio(closes ? SoundId.Sound_ConfirmClose : SoundId.Sound_ConfirmSel, 0, !closes);
    }

    public void onUIToggleClick(SceneObject go) => PlayUIAudio(SoundId.Sound_ConfirmSel);
}
