namespace Realm.Game.Modules.HangUp.Meditating;

/// <summary>Whether the hero meditates, and what has built up by it.</summary>
public sealed class MeditationMode : BaseMode<MeditationMode>
{
    public const int UPDATE_INFO = 111;             // with the message
    public const int UPDATE_STATE = 112;            // with the state
    public const uint FullTime = 12 * 3600;

    public MeditationInfoMsg_83_1? MeditationInfo { get; private set; }
    public bool IsOnMeditation { get; private set; }

    /// <summary>It is the character's own: the next one has not meditated yet.</summary>
    public static bool IsFull => Instance.MeditationInfo is { time: >= FullTime };
    public bool HasGains => IsFull || MeditationInfo is { exp: > 0 };
    public override bool ShowTips => IsFull;

    public void UpDateMeditationInfo(MeditationInfoMsg_83_1 msg)
    {
        MeditationInfo = msg;
        DataUpdateWithParam(UPDATE_INFO, msg);
    }

    public void UpDateState(bool isOn)
    {
        IsOnMeditation = isOn;
        DataUpdateWithParam(UPDATE_STATE, isOn);
    }
}
