namespace Realm.Practice.Features;

/// <summary>The hero window asks for the wardrobe at each opening. Nobody in this world owns a piece yet.</summary>
sealed class Wardrobe : PracticeFeature
{
    protected override void Register() => On<Request_72_1>((hero, _) => hero.Send(Reply_72.write_72_1()));
}
