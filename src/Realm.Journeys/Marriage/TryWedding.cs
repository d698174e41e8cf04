namespace Realm.Journeys.Marriage;

/// <summary>Whoever is alone hears from the matchmaker how it is done.</summary>
public sealed class TryWedding : Journey, IFirstUse
{
    public int Opens => Function.Wedding;

    protected override void Play()
    {
        OpenDoor<MarryView>("btn_marry").Button("To the matchmaker").Tap();
        Until(() => MarryTalkView.Instance.IsOpened, "Philippa has time", seconds: 60);
        Wait(1);
        Close<MarryTalkView>();
    }
}
