using static Realm.Game.Resources.SpeechConst;

namespace Realm.Game.Resources;

/// <summary>The cries of the local player's hero, one at a time. Mages and rangers have a voice; knights keep silent.</summary>
public class SpeechMgr : Singleton<SpeechMgr>
{
    const int Mage = 2, Ranger = 3;

    readonly Dictionary<int, BaseCommand> commandDictionary = [];

    public bool IsMagicSpeech => MeVo.instance.job == Mage;
    public bool IsAssassinSpeech => MeVo.instance.job == Ranger;

    /// <summary>Cooldowns go on across logouts.</summary>
    public override void Clear() { }

    public bool HasCommandRun()
    {
        foreach (var command in commandDictionary.Values)
            if (command.IsPlaying) return true;
        return false;
    }

    /// <summary>Whoever names a type has checked the job.</summary>
    public void PlaySpeech(int commandType)
    {
        if (!commandDictionary.TryGetValue(commandType, out var command))
        {
            if ((command = SpeechFactory.GetSpeechComand(commandType)) == null) return;
            commandDictionary[commandType] = command;
        }
        if (!HasCommandRun()) command.Run();
    }

    public void PlayEnterCopySpeech() => PlayOneOf(MagicEnterCopy, AssassinEnterCopy);
    public void PlayAttackedAndMonster0to4Speech() => PlayOneOf(MagicAttackedAndMonster0to4, AssassinAttackedAndMonster0to4);
    public void PlayAttackedAndMonster4to7Speech() => PlayOneOf(MagicAttackedAndMonster4to7, AssassinAttackedAndMonster4to7);
    public void PlayKillBossSpeech() => PlayOneOf(MagicKillBoss, AssassinKillBoss);
    public void PlayWinSpeech() => PlayOneOf(MagicWin, AssassinWin);
    public void PlayFailedSpeech() => PlayOneOf(MagicClearanceFailed, AssassinClearanceFailed);

    void PlayOneOf(int ofMage, int ofRanger)
    {
        if (IsMagicSpeech) PlaySpeech(ofMage);
        else if (IsAssassinSpeech) PlaySpeech(ofRanger);
    }
}

/// <summary>The lines of one moment, how likely one is spoken, and how soon again.</summary>
public class BaseCommand
{
    const int Certain = 100;

    /// <summary>Seconds from the choice of one line to that of the next.</summary>
    public float cd = 10;
    /// <summary>In percent.</summary>
    public int probability = Certain;
    public double lastRunTime = -1000;
    public readonly List<string> soundList = [];
    public string curSoundId = "";

    public BaseCommand() => InitData();

    /// <summary>The folder of its voice.</summary>
    public virtual string roleType => "";
    public bool IsPlaying => curSoundId != "" && SoundMgr.Instance.IsPlaying(curSoundId);

    public virtual void InitData() { }

    protected void Says(ReadOnlySpan<string> lines, int percent, float rest)
    {
        soundList.AddRange(lines);
        (probability, cd) = (percent, rest);
    }

    public bool ConditionMatched() =>
        soundList.Count > 0 && MathUtils.Random(1, Certain + 1) <= probability && Platform.Clocks.Game - lastRunTime >= cd;

    public void Run()
    {
        if (!ConditionMatched() || IsPlaying) return;
        (curSoundId, lastRunTime) = (soundList[MathUtils.Random(soundList.Count)], Platform.Clocks.Game);
        SoundMgr.Instance.PlaySpeechAudio(curSoundId, roleType);
    }
}
