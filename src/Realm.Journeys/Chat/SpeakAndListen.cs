/*
 * Tries the voice button first where it must refuse, below the level and without a microphone, and
 * then with a microphone that gives a tone. Recordings counts what has really arrived, so a
 * dragged or short hold must leave it at zero, and each good one adds one.
 */
namespace Realm.Journeys.Chat;

/// <summary>A recording goes through the voice server and comes back; dragged away, or without a microphone, it goes nowhere.</summary>
public sealed class SpeakAndListen : ChatJourney
{
    const string Button = Bar + "btn_sound";

    static int Recordings => ChatMode.Instance.recMsgList.Count(line => line is { IsMine: true, soundLen: > 0 });

    protected override void Play()
    {
        Begin(level: 14);
        var chat = OpenChat();
        chat.Hold(Button, 1.5f);
        Toast("level 15");
        Close<ChatView>("btn_close");
        Level(ChatView.SOUND_LEVEL);

        chat = OpenChat();
        chat.Hold(Button, 1.5f);
        Toast("No microphone");
        Order("whistle Petra");
        Listen("Petra");

        // Set only now, since the hold before had to find no microphone.
        var microphone = new ToneMicrophone();
        Platform.Microphone = microphone;
        chat.Drag(Button, new(0, 160), frames: 60);
        Require(!microphone.IsOn && !SoundMgr.Instance.Mute);
        chat.Hold(Button, 0.5f);
        Toast("too short");
        // Watches for a second after both the drag and the short hold, so a late arrival of either
        // would be noticed.
        Never(() => Recordings > 0, seconds: 1);

        chat.Hold(Button, 2.5f);
        Expect(() => Recordings, 1);
        See("3 s", chat);
        Listen(Me.Name!);
        chat.Hold(Button, 1.5f);
        Toast("every 30 seconds");
        Close<ChatView>("btn_close");

        // On the main screen, and held for too long: it stops by itself.
        Wait(ChatView.worldSoundTimeInterval);
        // Held a second beyond the limit, so the recording must end without the button being let
        // go.
        Strip.Hold("btn_sound/grid/btn_sound1", ChatView.SoundTotalTime + 1);
        Expect(() => Recordings, 2);
        Require(ChatMode.Instance.recMsgList.FindLast(line => line.IsMine)!.soundLen == 16 && !microphone.IsOn);
        Picture("recordings on the main screen");

        // Climbs from the speaker's name to the whole line to find its button. Mute is on while a
        // recording plays, and waiting for its end keeps the next step from running into it.
        void Listen(string speaker)
        {
            new UIHand(See(speaker, chat[Lines]).Window.Parent!.Parent!).Tap("btn_sound");
            Until(() => SoundMgr.Instance.IsSoundPlaying() && SoundMgr.Instance.Mute);
            Picture($"the recording of {speaker} plays");
            Until(() => !SoundMgr.Instance.Mute);
        }
    }
}
